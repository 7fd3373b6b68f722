/*
 * Supplies the tutorial steps themselves: Run turns a ResolverSteps value into the promise that
 * StartGame chains. The creative step reads three fields, so SetCreativeLevel has to be called
 * before its turn comes. Steps that darken the screen rely on a later fade-out, or on the way to
 * the main window, to light it again.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Film;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Startup;

// Tutorial steps that may run before the hub. Each step waits for the promise of the one before.
public sealed partial class StartGameResolver
{
    private const int IntroVideo = 0;

    private string creativeAssetName = "", creativeLevel = "", rewardId = "";

    /// <summary>
    /// PreloadPuzzle is only a head start, skipped when no IPuzzleWindow is registered;
    /// StartCreative asks for the window again when it runs.
    /// </summary>
    public void SetCreativeLevel(string assetName, string level, string rewardId)
    {
        creativeAssetName = assetName;
        creativeLevel = level;
        this.rewardId = rewardId;
        Locator.GetService<IPuzzleWindow>()?.PreloadPuzzle(assetName, level);
    }

    /// <summary>
    /// The dark covers the change of scene until GetFadeOut is called, by ShowBattle for a new
    /// battle and by onInit for a puzzle.
    /// </summary>
    private static void HideInTheDark()
    {
        LoadingScreen.HideLoading();
        FadeManager.GetFadeIn(null, 0, 1);
    }

    private static void TellGameStarted() => Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.GameStarted);

    private static IPromise StartNewbieFlowStep()
    {
        var flow = Locator.Require<INewbieFlowModule>();
        HideInTheDark();
        return flow.LaunchCurrentStep(showLobby: false, TellGameStarted);
    }

    /// <summary>
    /// A new ResolverSteps value needs an arm here: AddStartStep accepts it unchecked, and the
    /// exception comes only when its turn in the chain is reached.
    /// </summary>
    private IPromise Run(ResolverSteps step) => step switch
    {
        ResolverSteps.ShowIntroVideo => ShowVideo(),
        ResolverSteps.StartBattle => StartBattle(),
        ResolverSteps.StartNewbieFlowStep => StartNewbieFlowStep(),
        ResolverSteps.StartCreative => StartCreative(),
        _ => throw new ArgumentOutOfRangeException(nameof(step), step, null),
    };

    private IPromise ShowVideo()
    {
        WindowManager.instance.SetEventSystemState(WindowType.WDGT);
        LoadingScreen.HideLoading();
        // Without a player the step counts as done at once, so that the steps after it still run.
        if (_videoclipPlayerController is not { } player)
            return new Deferred().Resolve();
        var subtitles = Locator.GetService<ISubtitlesStaticDataProvider>()?.GetSubtitles(IntroVideo);
        return player.PlayVideoclip(new VideoSubtitleController(player.GetSubtitlePresenter(), subtitles));
    }

    private IPromise StartBattle()
    {
        HideInTheDark();
        var loading = new Deferred();
        var arenaLoaded = Visual.StartArenaLoading(BattleLauncher.CurrentArena, async: true);
        // A match that is already running is not started a second time, so this way skips
        // StartMatch and with it the GameStarted trigger.
        if (_normalBattleController.IsInMatch())
            return arenaLoaded.Then(() => Visual.ShowMatch(loading));
        return arenaLoaded
            .Then(() => _normalBattleController
                .StartMatch(Locator.Require<IFightMatchTypeProvider>().GetMatchType(), ModeType.Tutorial, ignoreLockIfNeeded: false)
                .Done(TellGameStarted))
            .Then(() => Visual.ShowMatch(loading))
            .Done(() => ShowBattle())
            .Fail(() => GoToMainWindow(showError: false, new())); // otherwise the screen would stay dark
    }

    private IPromise StartCreative()
    {
        HideInTheDark();
        var reward = RewardFactory.CreateReward(RewardType.chest, rewardId, 1);
        return Locator.Require<IPuzzleWindow>().ShowPuzzleWindow(
            creativeAssetName, creativeLevel, win: null, lose: null,
            onInit: () => FadeManager.GetFadeOut(null, fadeOutTime), [reward], fromNewbieFlow: false)
            .Fail(() => GoToMainWindow(showError: false, new()));
    }
}
