/*
 * Shows the result of a match or a campaign fight, and holds the steps that puzzle results share
 * with them. Each entry point calls Open first, which clears the shared window and returns the
 * title to fill. It then turns on the blocks it wants, sets what a background tap does and returns
 * the promise of ResultWindows.Show. The order matters, because Open turns off the very blocks
 * that later steps turn on. Taps pass through OnTapToContinue or Close, which ignore them while
 * the window is animating, before the window is hidden.
 */
using Tactorix.Assets.Sounds;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Tutorial;
using Tactorix.Player.Army;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Meta.Results.Matches;

/// <summary>The result of a match, a campaign fight or a puzzle. The promise of each resolves when the window has been hidden.</summary>
public sealed partial class MatchCompletedWindow : WindowScriptCore<MatchCompletedWindow>
{
    private static readonly int HideTrigger = Animator.Hash("HideTrigger");

    // From the blueprint.
    private MatchEndTitleElement victoryTitleElement = null!, defeatTitleElement = null!;
    private RectTransform victoryTitleElementRectTransform = null!, defeatTitleElementRectTransform = null!;
    private ColorEffect colorEffects = null!;
    private CNVSButtonListener bgButton = null!;
    private SceneItem chestContainer = null!, victoryChestEffect = null!, defeatChestEffects = null!;
    private CanvasText chestDescription = null!;
    private CanvasImage creativeBackground = null!, fade = null!;
    private SceneItem _continueElement = null!;
    private SceneItem repeatContainer = null!;
    private MatchCompletedRewardController rewardsContainer = null!;
    private MatchCompletedImprovementController improvementsContainer = null!;
    private Color victoryChestTextColor = Color.White, defeatChestTextColor = Color.White;
    /// <summary>
    /// Heights of the title, one for each outcome of a match, a campaign fight and a puzzle. The
    /// caller picks one and Open applies it.
    /// </summary>
    private float defeatBaseYPos, defeatPveYPos, defeatCreativeYPos, victoryBaseYPos, victoryPveYPos, victoryCreativeYPos;
    private SceneItem winWithBarEffect = null!;
    private List<SceneItem> winEffects = [], loseEffects = [];
    private float stopBattleMusicDuration, startBattleMusicDuration;

    public override WindowType UIType => WindowType.CNVS;

    public static IPromise ShowMatchResult(int place, ModeType mode)
    {
        var window = instance;
        var isVictory = MatchCompleteInfo.IsVictory(place, mode);
        var title = window.Open(isVictory, isVictory ? window.victoryBaseYPos : window.defeatBaseYPos);
        // This does more than ask: it may advance the newbie flow, so it must run just once for a
        // result. The answer is kept for the three uses below.
        var hasBar = CountMatchForBar(mode);
        // The bar takes the place of the improvements, so a defeat in one of the first steps shows
        // the bar alone.
        window.improvementsContainer.Owner.SetActive(!isVictory && !hasBar);
        window.winWithBarEffect.SetActive(hasBar);
        window.SetNewbieBar(hasBar);
        // Init works out the title's chest flags, which ShowChestHint reads on the next line, so
        // the two can't be swapped.
        title.Init(place, isVictory, mode);
        window.ShowChestHint(title, isVictory, hasBar);
        ButtonEventListener.SetFunctionToButton(window.bgButton, window.OnTapToContinue);
        return ResultWindows.Show(NAME, hideOthers: false);
    }

    /// <param name="rewards">One chest; null when there is nothing to be had.</param>
    /// <param name="onHide">Runs before the promise resolves.</param>
    public static IPromise ShowPVEResult(IReadOnlyList<IReward>? rewards, bool isVictory, Action? onHide)
    {
        var window = instance;
        window.Open(isVictory, isVictory ? window.victoryPveYPos : window.defeatPveYPos).InitPVE(isVictory);
        window.improvementsContainer.Owner.SetActive(!isVictory);
        ButtonEventListener.SetFunctionToButton(window.bgButton, window.LeaveForMap);
        var hidden = ResultWindows.Show(NAME, hideOthers: false, OnShown, onHide);
        // Comes after Open, which has turned the row of cards off. A defeat leaves it off,
        // whatever rewards were passed.
        if (isVictory)
            window.ShowRewards(rewards);
        return hidden;

        void OnShown()
        {
            // Runs once the window is shown: a victory goes on to the new friends, a defeat tells
            // the tutorial, if there is one.
            if (isVictory)
                ShowNewMonsters(rewards);
            else
                Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.PVEFightDefeat);
        }
    }

    public override void Hide()
    {
        base.Hide();
        // Only a bar that is on screen gets its hide animations; it may never have been built, or
        // be switched off for this result.
        if (_matchCompletedNewbieBar != null && _matchCompletedNewbieBar.Owner.ActiveInHierarchy)
            _matchCompletedNewbieBar.PlayHideAnimations();
        // Set whether or not the panel is shown, which is why Open resets it.
        improvementsContainer.Animator.SetTrigger(HideTrigger);
    }

    public void OnTapToContinue()
    {
        if (!isAnimating)
            WindowManager.HideWindow(NAME, showFade: true); // otherwise the empty board would flash up before the next window
    }

    /// <summary>Presents the new friends among the rewards, one window after another.</summary>
    private static void ShowNewMonsters(IReadOnlyList<IReward>? rewards)
    {
        // The chest's contents are searched if a chest leads the list, otherwise the list itself;
        // null counts as empty. Each closed window starts the search again from the first reward,
        // so the round goes on only because a friend already shown is expected to count as new no
        // longer.
        var contents = MatchCompletedRewardController.ContentsOfFirstChest(rewards) ?? rewards ?? [];
        if (contents.FirstOrDefault(RewardUtils.IsNewMonster) is { } next)
            UnlockMonsterWindow.TryShowUnlockMonsterWindow(
                MonsterDataUtils.CreateMonster(next.MonsterId, 1, 1, useFoil: true), () => ShowNewMonsters(rewards));
    }

    /// <summary>What all results begin with: the outcome's title, effects and sound, and nothing under the title yet.</summary>
    private MatchEndTitleElement Open(bool isVictory, float titleY, bool isPuzzle = false)
    {
        // These two lines are exact opposites: only a lost puzzle swaps the hint to continue for
        // the repeat buttons.
        _continueElement.SetActive(isVictory || !isPuzzle);
        repeatContainer.SetActive(isPuzzle && !isVictory);
        creativeBackground.Owner.SetActive(isPuzzle);
        fade.Owner.SetActive(!isPuzzle);
        colorEffects.Enabled = !isVictory;
        // The same window serves one result after another, so whatever the last one turned on goes
        // off here. A new optional block belongs in this list, or it would linger into the next
        // result.
        foreach (var block in (SceneItem[])[
            rewardsContainer.Owner, improvementsContainer.Owner, chestContainer,
            chestDescription.Owner, winWithBarEffect, newbieBarRoot.Owner])
            block.SetActive(false);
        // A trigger stays set until the animator uses it up. One left over from Hide could close
        // the panel as soon as it appears.
        improvementsContainer.Animator.ResetTrigger(HideTrigger);
        winEffects.ForEach(effect => effect.SetActive(isVictory));
        loseEffects.ForEach(effect => effect.SetActive(!isVictory));
        victoryTitleElement.Owner.SetActive(isVictory);
        defeatTitleElement.Owner.SetActive(!isVictory);
        var rect = isVictory ? victoryTitleElementRectTransform : defeatTitleElementRectTransform;
        // Only the height changes; the horizontal position stays as laid out.
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = titleY };
        PlayJingle(isVictory);
        return isVictory ? victoryTitleElement : defeatTitleElement;
    }

    private void PlayJingle(bool isVictory)
    {
        // Copied to a local so that the callback below needs nothing of this window, which may be
        // gone when the jingle ends.
        var fadeIn = startBattleMusicDuration;
        SoundManager.Instance.Live()?.FadeOutAllActiveMusic(stopBattleMusicDuration);
        var jingle = isVictory ? AudioLibrary.BattleSounds.MatchWin() : AudioLibrary.BattleSounds.MatchLose();
        // The music comes back when the jingle's promise ends, and the sound manager is looked up
        // afresh, as it may have gone in the meantime.
        jingle.Promise.Always(() => SoundManager.Instance.Live()?.FadeInAllActiveMusic(fadeIn));
    }

    /// <summary>
    /// Needs a title that has been through Init. The bar pushes out the chest but not its
    /// description. A lost ranked match with the state FightToGet has chestActive false and
    /// chestDescriptionActive true, so it shows the text in the defeat colour without a chest.
    /// </summary>
    private void ShowChestHint(MatchEndTitleElement title, bool isVictory, bool hasBar)
    {
        chestContainer.SetActive(title.chestActive && !hasBar);
        chestDescription.Owner.SetActive(title.chestDescriptionActive);
        chestDescription.Color = isVictory ? victoryChestTextColor : defeatChestTextColor;
        victoryChestEffect.SetActive(isVictory);
        defeatChestEffects.SetActive(!isVictory);
    }

    /// <summary>
    /// Only the chest that leads the list is unpacked. With null, an empty list or no leading
    /// chest, the row is turned on with no cards to fill it.
    /// </summary>
    private void ShowRewards(IReadOnlyList<IReward>? rewards)
    {
        rewardsContainer.Owner.SetActive(true);
        rewardsContainer.Init(rewards);
    }

    /// <summary>
    /// The clouds and the menu music start before the window is hidden, and not at all if the tap
    /// is ignored.
    /// </summary>
    private void LeaveForMap() => Close(() =>
    {
        CloudsManager.SimpleShowClouds(null);
        AudioLibrary.GameMusic.MainMenuMusic();
    });

    /// <summary>
    /// The shared way out for campaign fights and puzzles. A tap during an animation is dropped
    /// whole, so the action can't run without the window closing after it.
    /// </summary>
    private void Close(Action? first)
    {
        if (isAnimating)
            return;
        first?.Invoke();
        WindowManager.HideWindow(NAME);
    }
}
