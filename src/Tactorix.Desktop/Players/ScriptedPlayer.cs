using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Currencies;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Match.Headless;
using Tactorix.Match.Online;
using Tactorix.Match.Transport;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Identity;
using Tactorix.Player.Wallet;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Desktop.Players;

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
        Locator.Register<IMatchServers>(new MatchServers());
        Locator.Register<IMatchWindows>(this);
    }

    public string ProfileId => MvlClient.instance.ProfileId;

    public string Name => NameModule.instance.PlayerName;

    bool INetworkErrorWindow.IsShown => false;

    bool IMatchWindows.IsBusyWithError => false;

    bool IMatchWindows.IsOutsideBattle => false;

    private static ProfileHandler Profile => ProfileHandler.Instance;

    /// <summary>What the server says of the player's matches.</summary>
    public OnlinePlayerLeagueData League => Ask<Season>("ratings/get_season_stats").pvp_player;

    public int Count(ResourceType resource) => UserResourceModule.instance[resource];

    /// <summary>Wins something, and waits until the server has it.</summary>
    public void Earn(ResourceType resource, int count) => Change(UpdateActionType.BuyInternalLot, resource, count);

    public void Spend(ResourceType resource, int count) => Change(UpdateActionType.ExchangeResource, resource, -count);

    public void TakeName(string name)
    {
        NameModule.instance.ChangeName(name);
        Wait(() => !Profile.HasPendingUpdates);
    }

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
            Wait(() => Ask<ActiveMatch>("match/get_active_match").active_match_id.Length == 0);
        match.Result?.RewardController?.ApplyAll(); // nobody turns the cards over
        Wait(() => !Profile.HasPendingUpdates);
        return match.Result;
    }

    public void Dispose()
    {
        Engine.Shutdown();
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

    private static void Change(UpdateActionType type, ResourceType resource, int count)
    {
        var action = Profile.InitAction(type);
        UserResourceModule.instance.ChangeResource(resource, count, action);
        Profile.FinishAction(action);
        Wait(() => !Profile.HasPendingUpdates);
    }

    /// <summary>The server closes a player's line when he opens another one.</summary>
    private void CutLine() =>
        new WebSocketClient($"{MvlClient.instance.shortUrl.Replace("http", "ws")}/ws/{MvlClient.instance.SessionId}/{ProfileId}").Connect();

    private static void Wait(Func<bool> condition)
    {
        if (!SpinWait.SpinUntil(() =>
        {
            Engine.Step(1 / 60f);
            return condition();
        }, Patience))
            throw new TimeoutException("The server does not answer");
    }

    /// <summary>What only the hub asks for otherwise.</summary>
    private static T Ask<T>(string path)
        where T : class, new()
    {
        Answer<T>? answer = null;
        MvlClient.instance.SendRequest<EmptyRequest, Answer<T>>(
            $"{MvlClient.instance.shortUrl}/gs_api/{path}", (_, result) => answer = result, new(), SerializerType.JSON, "POST");
        Wait(() => answer != null);
        return answer!.result;
    }

    private sealed class Answer<T> : MvlResponseError
        where T : new()
    {
        public T result { get; set; } = new();
    }

    private sealed class Season
    {
        public OnlinePlayerLeagueData pvp_player { get; set; } = new();
    }

    private sealed class ActiveMatch
    {
        public string active_match_id { get; set; } = "";
    }
}
