/*
 * Decides where a started game goes. StartGame runs the queued tutorial steps if there are any;
 * otherwise DefaultStartGame asks FightHandler for a current match, then rejoins it or opens the
 * main window. The Deferred named arrived is handed down that path and resolved at the end that is
 * reached. The static matchErrorLock is set while a match is restored and cleared some seconds
 * after the outcome, so both outcomes of Rejoin have to reach ReleaseLock.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Effects;
using Tactorix.Battle.View.Gestures;
using Tactorix.Match;
using Tactorix.Match.Transport.Online;
using Tactorix.Meta.Guilds;
using Tactorix.Meta.Tutorial;
using Tactorix.Net.Matches;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Startup;

/// <summary>
/// Leads to the hub, or back into the match that the server still runs for the player, unless the tutorial has other plans.
/// </summary>
public sealed partial class StartGameResolver : IStartGameResolver
{
    /// <summary>
    /// All three are in seconds. RejoinPatience covers the whole of Rejoin, the loading of the
    /// arena included.
    /// </summary>
    private const float fadeOutTime = 0.5f, LockSeconds = 3, RejoinPatience = 30;

    private readonly BattleController _normalBattleController = new(controller => new BattleVisualController(controller));
    private readonly IVideoclipPlayerController? _videoclipPlayerController;
    /// <summary>
    /// Steps run in the order in which they were added, and stay here after StartGame until
    /// ResetSteps is called. An empty list means the default start.
    /// </summary>
    private readonly List<ResolverSteps> resolverStepsList = [];

    public StartGameResolver(IVideoclipPlayerController? videoclipPlayerController)
    {
        _videoclipPlayerController = videoclipPlayerController;
        if (videoclipPlayerController == null)
            Log.Warning("StartGameResolver, videoclipPlayerController == null !!!");
    }

    /// <summary>While a match is being restored, a line that closes is only logged, and dealt with afterwards.</summary>
    public static bool matchErrorLock { get; set; }

    private IBattleVisualController Visual => _normalBattleController.GetBattleVisualController();

    public void AddStartStep(ResolverSteps step) => resolverStepsList.Add(step);

    public void ResetSteps() => resolverStepsList.Clear();

    public IPromise StartGame()
    {
        // The flag is static, so an earlier start may have left it set.
        matchErrorLock = false;
        Locator.Register<IBattleController>(_normalBattleController);
        MonsterActionListener.SetMonsterActionsEnabled(true); // the tutorial's battles need them, too
        if (resolverStepsList.Count == 0)
            return DefaultStartGame();
        var start = new Deferred();
        // Builds the chain before anything runs: ShowIntroVideo and StartBattle become
        // start.Then(video).Then(battle), set off by the Resolve below. The caller gets the
        // promise of start, which does not wait for the steps.
        _ = resolverStepsList.Aggregate((IPromise)start, (before, step) => before.Then(() => Run(step)));
        return start.Resolve();
    }

    private static void PrepareGame()
    {
        if (string.IsNullOrEmpty(NameModule.instance.AvatarId))
            NameModule.instance.ChangeAvatar(WarlordsDataHelper.GetDefaultWarlord().Id);
        AudioLibrary.GameMusic.WorldMusic();
        AudioLibrary.GameMusic.WorldAmbient();
        GuildServices.PrepareGuilds();
    }

    private static void GoToMainWindow(bool showError, Deferred arrived)
    {
        Initializer.WaitForFramesCount(2, LoadingScreen.HideLoading);
        var shown = WindowSwitcher.GoToMainWindow(showFade: true, showClouds: false);
        if (showError)
            shown.Done(() => InfoWindow.ShowWindow(InfoWindow.Situation.reconnect_error));
        // Always, so that arrived is resolved even if the window fails to open, though not before
        // the loading screen is gone.
        shown.Always(() => Initializer.WaitForCondition(() => !LoadingScreen.IsShown, () => arrived.Resolve()));
        ReleaseLock();
    }

    private static void ReleaseLock() => Initializer.WaitForSeconds(LockSeconds, () => matchErrorLock = false);

    private Deferred DefaultStartGame()
    {
        PrepareGame();
        var arrived = new Deferred();
        FightHandler.Instance.GetCurrentMatch((matchId, mode) => LoadingTasks.Guard(() =>
        {
            // An empty id means that there is no match to return to.
            if (matchId.Length > 0)
                Rejoin(matchId, mode, arrived);
            else
                GoToMainWindow(showError: false, arrived);
        })());
        return arrived;
    }

    private void Rejoin(string matchId, ModeType mode, Deferred arrived)
    {
        FieldEffectsController.PreloadEffects();
        matchErrorLock = true;
        var isDecided = false;
        Initializer.WaitForSeconds(RejoinPatience, () => Decide(GiveUp)); // a connection that closes under the lock is not reported
        Visual.StartArenaLoading(BattleLauncher.CurrentArena, async: false)
            .Then(() => _normalBattleController.StartMatch(new OnlineMatchType(matchId), mode, ignoreLockIfNeeded: mode == ModeType.Rush))
            .Then(() => Visual.ShowMatch(new()))
            .Done(() => Decide(ShowRestoredMatch))
            .Fail(() => Decide(GiveUp));

        // Success, failure and the timer all end here, and only the first counts. If the match is
        // shown after 12 seconds, isDecided is already true when the timer fires at 30, so GiveUp
        // does not tear down the running battle. After a GiveUp, a late success is ignored in the
        // same way.
        void Decide(Action way)
        {
            if (isDecided)
                return;
            isDecided = true;
            way();
        }

        void ShowRestoredMatch()
        {
            if (!ShowBattle())
            {
                Visual.DisposeOnError(); // the match has ended meanwhile, and the player has been notified
                LoadingScreen.HideLoading();
            }
            ReleaseLock();
            arrived.Resolve();
        }

        // GoToMainWindow also releases the lock and resolves arrived, so neither is done here.
        void GiveUp()
        {
            _normalBattleController.DisposeOnError();
            Visual.DisposeOnError();
            GoToMainWindow(showError: true, arrived);
        }
    }

    /// <summary>False when there is no match any more.</summary>
    private bool ShowBattle()
    {
        if (_normalBattleController.GetCurrentMatch() is not { } match || Visual.GetBattlefieldVisual() is not { } board)
            return false;
        // The board gets its controllers before the local participant reports ready, since the
        // match may begin from then on.
        board.Init(
            _normalBattleController.GetFieldController()!, match.GetTurnController(),
            match.GetParticipants(), match.GetModeDataProvider(), match.GetShop());
        match.GetParticipants().GetLocalParticipantController()?.SetReadyToStartMatch(); // a match that has not begun waits for this
        LoadingScreen.HideLoading();
        FadeManager.GetFadeOut(null, fadeOutTime);
        BattleLauncher.PlayBattleMusic();
        BattlefieldWindow.ShowBattle(_normalBattleController, showfade: false, reinit: false);
        return true;
    }
}
