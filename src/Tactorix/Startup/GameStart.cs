using System.Collections;
using Tactorix.Analytics;
using Tactorix.Assets.Packages;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Tables;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Net.Matches;
using Tactorix.Net.Payments;
using Tactorix.Player;
using Tactorix.Player.Identity;
using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;
using Tactorix.Player.Summons;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Startup;

// TODO: a beginning: without the player's consent and the hub.

/// <summary>
/// Finds the server, signs in, and loads texts, profile, tables and packages, one after the other. Each step begins when the one before
/// has ended. An error ends them all and offers a new start.
/// </summary>
/// <param name="findServer">Runs at each start: the server may have gone, or be another one.</param>
/// <param name="onReady">Runs when the game can be played, again after each restart.</param>
/// <param name="prepare">The last step behind the loading screen.</param>
public sealed class GameStart(Func<Task<Uri>> findServer, Action onReady, Func<IPromise>? prepare = null) : IGameStart
{
    private int _run;

    public void Begin()
    {
        Locator.Register<IGameStart>(this);
        GameServices.Register();
        LoadingScreen.Show();
        Initializer.instance.RunRoutine(FindServer(++_run));
    }

    public void TryStopLoading() => _run++;

    public void RestartGame(bool reload)
    {
        Log.Warning("The game starts anew");
        TryStopLoading();
        LeaveBattle();
        UiServices.Restart();
        var survivors = Keep<IBundleManager>() + Keep<INetworkErrorWindow>() + Keep<IRarityColors>() + Keep<IServerState>();
        GameServices.Reset();
        MvlClient.instance.BlockOnError();
        UserModulesUtils.ResetAll();
        Locator.Reset();
        Initializer.StopAllDelayedProcedures();
        survivors();
        if (!reload)
            LoginHelper.ResetLogin();
        Begin();
    }

    /// <summary>No part of a match may outlive the restart. One that a server runs goes on there, and the player comes back to it.</summary>
    private static void LeaveBattle()
    {
        if (Locator.GetService<IBattleController>() is not { } battles)
            return;
        if (battles.IsInMatch())
            battles.DisposeOnError();
        battles.GetBattleVisualController().DisposeOnError();
    }

    /// <summary>Registers a service again that a reset would drop.</summary>
    private static Action Keep<T>()
        where T : class
    {
        var service = Locator.GetService<T>();
        return () =>
        {
            if (!SceneObject.Gone(service))
                Locator.Register(service!);
        };
    }

    private IEnumerator FindServer(int run)
    {
        var server = findServer();
        if (run == 1)
            yield return LoadingScreen.Rehearse();
        yield return Wait.Until(() => server.IsCompleted);
        if (run != _run)
            yield break;
        if (server.IsCompletedSuccessfully && Locator.GetService<IServerState>() is not { IsRelease: false })
            Locator.Register<IServerState>(ServerStateController.Of(server.Result));
        MvlClient.InitNew();
        if (server.IsCompletedSuccessfully)
            CheckVersion();
        else
            MvlClient.instance.HandleError(new(ErrorType.NoResponseFromServer, "NetworkError", server.Exception?.InnerException?.Message ?? ""));
    }

    private void CheckVersion() => ApplicationInfoHandler.Instance.CheckVersion(constants =>
    {
        new NopConstants(constants).TryCreateSingleton();
        LoginHelper.AutoChoseLogin(SignIn);
    });

    private void SignIn()
    {
        MvlClient.instance.Init(empty: false);
        AnalyticsServices.StartSessions();
        ApplicationInfoHandler.Instance.Ping(() => ProfileHandler.Instance.GetParentProfile((profileId, sessionId) =>
        {
            MvlClient.instance.SetSession(profileId, sessionId);
            AnalyticsServices.CreateStatistics();
            TutorialServices.InitializeTutorialRoot();
            LoadTexts();
        }));
    }

    private void LoadTexts() => Localization.instance.LoadAvailableLanguages().Done(Next(() =>
        Localization.instance.LoadLocalizationOnStart(Next(() => ProfileHandler.Instance.LoadProfile(LoadTables)), clearSessionInfo: true)));

    private void LoadTables()
    {
        MvlHeaders.instance.SetHeader(MvlHeaders.AbTestGroup, ProfileHandler.Instance.AbTestGroup);
        var readers = TableReaders.Make();
        var loaded = Next(LoadPackages);
        new ConfigsDataLoader(readers, TableReaders.TablesOf(readers)).LoadConfigsAsync((_, context) =>
        {
            MvlHeaders.instance.SetHeader(MvlHeaders.ConfigContext, context);
            loaded();
        });
    }

    private void LoadPackages()
    {
        StaticContentHandler.Instance.GetAllStaticContentInfo(Next(() =>
        {
            if (Locator.GetService<IBundleManager>() is { } standing)
                standing.ReInitData(StaticContentHandler.Instance, StaticContentHandler.Instance);
            else
                Locator.Register<IBundleManager>(LocalPackages.NewManager(new AssetBundlesConstants()));
            var packages = Locator.GetService<IBundleManager>()!;
            if (packages.BundlesLoadIterator.GetNotLoadedFileSize(AssetBundleLoadType.BlockGame) > 0)
                LoadingScreen.ShowDownload();
            packages.LoadRequiredAssetsAndStartBackgroundLoading(null)
                .Done(Next(FillPools))
                .Fail(Next(() => MvlClient.instance.HandleError(MvlError.MobileNetworkError)));
        }));
    }

    /// <summary>What the screens need many of, and at once, is made while the player still waits.</summary>
    private void FillPools()
    {
        InstantiateHelper.instance.Initialize(StartPools.All);
        EffectsLoader.instance.Live()?.CreateResourceRequests();
        Initializer.WaitForCondition(() => InstantiateHelper.isReady, Next(() =>
        {
            UiServices.Prepare();
            LoadSeason();
        }));
    }

    private void LoadSeason()
    {
        GameServices.RegisterPlayer();
        AnalyticsServices.InitAttribution();
        NameModule.instance.TrySetDefaultNameAndUpdateCountry();
        TutorialServices.InitializeTutorial();
        HubServices.CreateDailyBonusRoot();
        FightHandler.Instance.LoadSeasonStats(Next(() =>
        {
            GameServices.PreloadUserData();
            BankServices.InitializePurchasing(isReload: _run > 1);
            LeagueModule.instance.TrySendLeagueUpRewardUpdateOnLoadingScreen();
            ServerRewardModule.instance.RequestRewards(Next(Finish));
        }));
    }

    private void Finish() => (prepare?.Invoke() ?? new Deferred().Resolve()).Always(Next(() =>
    {
        SettingsServices.AddRecharchNotifications();
        SummonModule.instance.SubscribeToSummonNotification();
        LoadingScreen.Hide();
        onReady();
        PaymentsHandler.Instance.PurchaseList();
    }));

    /// <summary>The step, unless an error or a restart has ended this start meanwhile. One that fails ends it with an error.</summary>
    private Action Next(Action step)
    {
        var run = _run;
        return () =>
        {
            if (run != _run)
                return;
            try
            {
                step();
            }
            catch (Exception error)
            {
                Log.Exception(error); // else the player would wait for ever
                MvlClient.instance.HandleError(new(ErrorType.ExceptionCatched, "LoadingError", error.Message));
            }
        };
    }
}
