using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Currencies;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Match.Headless;
using Tactorix.Net;
using Tactorix.Net.Matches;
using Tactorix.Player;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;
using Tactorix.Startup;

namespace Tactorix.Tools.Players;

/// <summary>
/// One visit of a player to a game server, without a window: the game's own classes do everything, only the decisions come from here.
/// There may be only one engine, so one visit ends before the next begins.
/// </summary>
internal sealed class ScriptedPlayer : IDisposable, IMatchWindows, INetworkErrorWindow
{
    private const float FrameTime = 0.1f;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    private bool _isLeftBehind;

    /// <summary>Starts the game, which signs in and loads everything.</summary>
    public ScriptedPlayer(Func<Task<Uri>> findServer, string contentFolder, string dataFolder)
    {
        Engine.Start(new HeadlessHost(), new EngineSettings { DataFolder = dataFolder, ContentFolder = contentFolder });
        var main = new SceneItem("Main");
        main.Add<Initializer>();
        main.Add<MainThreadDispatcher>();
        Locator.Register<INetworkErrorWindow>(this);
        var isReady = false;
        new GameStart(findServer, () => isReady = true).Begin();
        try
        {
            Wait(() => isReady);
        }
        catch (TimeoutException)
        {
            Dispose();
            throw;
        }
        Locator.Register<IMatchWindows>(this);
    }

    bool INetworkErrorWindow.IsShown => false;

    bool IMatchWindows.IsBusyWithError => false;

    bool IMatchWindows.IsOutsideBattle => false;

    /// <summary>Empty when no match waits for the player.</summary>
    private static string ActiveMatch
    {
        get
        {
            string? active = null;
            FightHandler.Instance.GetCurrentMatch((match, _) => active = match);
            Wait(() => active != null);
            return active!;
        }
    }

    /// <summary>What the server says of the player's matches.</summary>
    public OnlinePlayerLeagueData AskForLeague()
    {
        var isLoaded = false;
        FightHandler.Instance.LoadSeasonStats(() => isLoaded = true);
        Wait(() => isLoaded);
        return LeagueModule.instance.OnlinePlayerLeagueData!;
    }

    /// <summary>Wins or spends something.</summary>
    public void Change(ResourceType resource, int count)
    {
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.BuyInternalLot);
        UserResourceModule.instance.ChangeResource(resource, count, action);
        ProfileHandler.Instance.FinishAction(action);
    }

    /// <summary>Waits until the server has all changes.</summary>
    public void Settle() => Wait(() => !ProfileHandler.Instance.HasPendingUpdates);

    /// <summary>Plays a ranked match to its end, and loses the line in the middle of it.</summary>
    /// <param name="speed">How much faster than usual the server's matches run.</param>
    /// <returns>Null when the match was over before the player was back.</returns>
    public IMatchResult? Play(float speed)
    {
        var match = new HeadlessServerMatch((shop, player) => new AiDecider(Locator.GetService<IBattleController>()!.GetCurrentMatch()!.GetTurnController()).MakeDecision(shop, player));
        var (isCut, clock) = (false, System.Diagnostics.Stopwatch.StartNew());
        match.Enter(ModeType.Ranked);
        Wait(() =>
        {
            for (var passed = clock.Elapsed.TotalSeconds * speed; passed > FrameTime; passed -= FrameTime)
                match.Pass(FrameTime);
            clock.Restart();
            if (match.Round == 2 && !isCut)
            {
                isCut = true;
                CutLine();
            }
            return match.Result != null || _isLeftBehind;
        });
        if (_isLeftBehind)
            Wait(() => ActiveMatch.Length == 0);
        match.Result?.RewardController?.ApplyAll(); // nobody turns the cards over
        return match.Result;
    }

    public void Dispose()
    {
        Engine.Shutdown();
        UserModulesUtils.ResetAll();
        Locator.Reset();
    }

    /// <summary>A busy machine may answer too late: the player tries again.</summary>
    void INetworkErrorWindow.ShowError(MvlError error) => Initializer.WaitForOneFrame(() => Locator.GetService<IGameStart>()!.RestartGame(reload: true));

    IPromise IMatchWindows.LeaveBattleWithError() => new Deferred().Resolve();

    void IMatchWindows.ShowReconnect(Action? onTryAgain)
    {
        if (onTryAgain == null)
            _isLeftBehind = true;
        else
            onTryAgain();
    }

    void IMatchWindows.ShowLoading()
    {
    }

    void IMatchWindows.HideLoading()
    {
    }

    void IMatchWindows.ReleaseButtons()
    {
    }

    /// <summary>The server closes a player's line when he opens another one.</summary>
    private void CutLine() =>
        new WebSocketClient($"{MvlClient.instance.shortUrl.Replace("http", "ws")}/ws/{MvlClient.instance.SessionId}/{MvlClient.instance.ProfileId}").Connect();

    private static void Wait(Func<bool> condition)
    {
        if (!SpinWait.SpinUntil(() =>
        {
            Engine.Step(1 / 60f);
            return condition();
        }, Patience))
            throw new TimeoutException("The server does not answer");
    }
}
