using System.Collections;
using Tactorix.Assets.Packages;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Gestures;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Tables;
using Tactorix.Match;
using Tactorix.Match.Transport.Online;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Startup.Accounts;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Startup;

/// <summary>Opens every start of the game with the version check, loads the tables, and restarts. A component of the main scene.</summary>
public sealed class XmlHelpersInitializer : SceneNodeExt, IGameStart
{
    private static XmlHelpersInitializer? _instance;

    // From the blueprint.
    private bool shoudlInitOnAvake = true;

    private bool _hasBegun;

    public static XmlHelpersInitializer instance => _instance != null
        ? _instance
        : _instance = SceneItem.FindNode<XmlHelpersInitializer>() ?? throw new InvalidOperationException("The main scene is not there");

    /// <summary>Whether readers that know a JSON form of their table take that one.</summary>
    public static bool READ_FROM_JSON { get; set; }

    /// <summary>The version of the tables that were loaded last.</summary>
    public string ConfigsContext { get; private set; } = "";

    /// <summary>Makes fresh readers that have read nothing yet, and names the tables that they need.</summary>
    public static (Dictionary<string, XMLHandler> Readers, HashSet<string> Tables) InitXmlHandlers()
    {
        var readers = TableReaders.Make();
        return (readers, TableReaders.TablesOf(readers));
    }

    /// <summary>Clears all services except those that hold loaded assets.</summary>
    public static void ResetLocator()
    {
        GameServices.Reset();
        var survivors = Keep<IBundleManager>() + Keep<IEffectManager>() + Keep<IRarityColors>();
        Locator.GetService<MvlClient>()?.BlockOnError(); // the profile stores what it has not sent
        Locator.Reset();
        survivors?.Invoke();
    }

    public void Init(bool isReload)
    {
        _hasBegun = true;
        Locator.Register<IGameStart>(this);
        Locator.Register<IServerState>(ServerStateController.Instance);
        GameServices.Register();
        InitLoadingScreen(isReload);
        MonsterActionListener.SetMonsterActionsEnabled(false);
    }

    public void InitLoadingScreen(bool reload)
    {
        LoadingScreen.SetStartState();
        LoadingScreen.HideButtons();
        LoadingScreen.WaitingForCheckVersion = true;
        LoadingScreen.StartLoadingQueue(CheckVersion(reload));
    }

    /// <param name="useVisual">Moves the loading screen's bar from 10 to 70.</param>
    public void StartLoadAll(Action? onLoaded, bool useVisual)
    {
        var (readers, tables) = InitXmlHandlers();
        new ConfigsDataLoader(readers, tables).LoadConfigsAsync(
            (_, context) =>
            {
                SetConfigContext(context);
                onLoaded?.Invoke();
            },
            useVisual ? progress => LoadingScreen.UpdateLoadingState((int)(10 + progress * 60)) : null);
    }

    public void SetConfigContext(string context) => MvlHeaders.instance.SetHeader(MvlHeaders.ConfigContext, ConfigsContext = context);

    public void RestartGame(bool reload)
    {
        Log.Warning("The game restarts");
        LoadingScreen.TryStopLoading();
        LeaveBattle();
        ZarnWebSockets.AbandonAll();
        UiServices.Restart();
        MonsterActionListener.UnregisterAllBehaviours();
        ResetLocator();
        Initializer.StopAllDelayedProcedures();
        UserModulesUtils.ResetAll();
        if (Device.Platform != PlatformKind.Android)
            GC.Collect();
        Log.Info("Reset MvlClient on game restart");
        Init(reload);
    }

    void IGameStart.TryStopLoading() => LoadingScreen.TryStopLoading();

    internal void InitOnce()
    {
        if (shoudlInitOnAvake && !_hasBegun && GameProgram.IsThere)
            Init(isReload: false);
    }

    /// <summary>Not earlier: it needs all the scene's other components.</summary>
    protected override void OnStarted() => InitOnce();

    protected override void OnDestroyed()
    {
        StartGameResolver.matchErrorLock = false;
        base.OnDestroyed();
    }

    private static IEnumerator CheckVersion(bool reload)
    {
        var server = GameProgram.FindServer();
        yield return LoadingScreen.Rehearse();
        yield return Wait.Until(() => server.IsCompleted);
        if (server.IsCompletedSuccessfully)
            ServerStateController.Instance.SetReleaseServer(server.Result);
        MvlClient.InitNew();
        if (!server.IsCompletedSuccessfully)
        {
            var fault = server.Exception?.InnerException;
            MvlClient.instance.HandleError(new(
                fault is OutdatedGameException ? ErrorType.StrictByVersion : ErrorType.NoResponseFromServer,
                MvlError.OwnServerTitle, fault?.Message ?? ""));
            yield break;
        }
        ApplicationInfoHandler.Instance.CheckVersion(
            LoadingTasks.Guard<IReadOnlyDictionary<string, string>?>(constants => OnVersionChecked(constants, reload)));
        yield return LoadingTasks.Await(() => !LoadingScreen.WaitingForCheckVersion, "the version check");
    }

    private static void OnVersionChecked(IReadOnlyDictionary<string, string>? constants, bool reload)
    {
        new NopConstants(constants).TryCreateSingleton();
        LoginHelper.LeaveForeignAccount();
        LoadingScreen.ShowLoading(reload);
        LoadingScreen.WaitingForCheckVersion = false;
        if (!reload)
            return;
        ConfigRequestHandler.ConfigsRequestedCount = 0;
        if (DeviceServices.SocialLogin.IsLoggedIn)
            FbScript.instance.OnReload();
        if (LoginHelper.currentType != LoginType.None)
            LoadingScreen.StartLoad();
    }

    /// <summary>
    /// Ends the local part of a match before a restart. A match on a server continues there, and the player returns to it.
    /// </summary>
    private static void LeaveBattle()
    {
        if (Locator.GetService<IBattleController>() is not { } battles)
            return;
        if (battles.IsInMatch())
            battles.DisposeOnError();
        battles.GetBattleVisualController().DisposeOnError();
    }

    /// <summary>Registers a service again that a reset would drop.</summary>
    private static Action? Keep<T>()
        where T : class => Locator.HasService<T>() && Locator.GetService<T>() is { } service ? () => Locator.Register(service) : null;
}
