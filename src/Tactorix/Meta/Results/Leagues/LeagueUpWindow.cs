/*
 * Presents a newly reached league with its rewards, the old and new level limits and the equipment
 * rarity it may unlock. ShowLeagueUpWindow puts its arguments into fields before it requests the
 * window, since Show fills the content from them. After that the window's animations drive the
 * rest: they reveal the reward cells in turn, play the effect, hide the cells and resolve the
 * promise that the caller waits for. WindowHidden finally gives the cells back to their pool.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Labels;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Economy.Rewards.Cards.RewardItemVisualWdgt;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>A league that is reached for the first time: what it allows, and its rewards, which the player has already.</summary>
public sealed class LeagueUpWindow : WindowScriptCore<LeagueUpWindow>
{
    private readonly int _showRewardAnimation = Animator.Hash("ShowReward");
    private readonly int _hideRewardAnimation = Animator.Hash("HideReward");

    // From the blueprint.
    private List<RewardItemVisualWdgt> _rewards = [];
    private WidgetGrid _rewardsGrid = null!;
    private LabelWidget _recommendedUnitLevelOld = null!, _recommendedUnitLevelNew = null!;
    private LabelWidget _maxHeroLevelOld = null!, _maxHeroLevelNew = null!;
    private LabelWidget _newLeagueTextFigure = null!;
    private ILabelElement _newLeagueText = null!;
    private ChessPieceVisualWDGT _chessPieceSprite = null!;
    private SceneItem _bgButton = null!;
    private SceneItem _center = null!;
    private SceneItem _newRarityItemLane = null!;
    private SpriteWidget _textBackGround = null!;
    private ColorPresetElementWdgt _colorPresetElementWdgt = null!;
    private List<SceneItem> _stars = [];
    private ParticleSystem _leagueUpEffect = null!;
    private float _rewardAnimationDelay = 0.2f;
    /// <summary>
    /// Despite the names these are alternatives, not amounts to add: the first Y applies while the
    /// rarity lane is shown, the second while it is hidden.
    /// </summary>
    private float _verticalOriginalCenter, _verticalOffsetCenter = -20;
    /// <summary>
    /// Heights chosen in the same way: 206 with the rarity lane, 122 without it.
    /// </summary>
    private int _verticalOriginalTextBackground = 206, _verticalOffsetTextBackground = 122;

    private Deferred? _hidePromise;
    private ILeague _currentLeague = null!;
    private int _currentMaxLeague = -1, _lastRewardedLeague = -1;

    /// <summary>Shows the rewards of all leagues after the last rewarded one. Resolves when the window has gone.</summary>
    /// <param name="currentMaxLeague">With -1 for both numbers the league module knows them.</param>
    public static IPromise ShowLeagueUpWindow(ILeague league, int currentMaxLeague, int lastRewardedLeague)
    {
        var window = instance;
        window.ResolveHidePromise(); // callers waiting for the previous showing must go on
        window._currentLeague = league;
        window._currentMaxLeague = currentMaxLeague;
        window._lastRewardedLeague = lastRewardedLeague;
        return window._hidePromise = ResultWindows.Show(NAME, hideOthers: true);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        // Read before base.Show, which may change it.
        var wasShown = isShown;
        base.Show(onAnimation, onHideAction);
        _leagueUpEffect.Owner.SetActive(true);
        // The effect object is switched on but kept still until the animation calls
        // PlayLeagueUpEffect.
        _leagueUpEffect.Stop();
        _chessPieceSprite.ShowGoldIconSprite(_currentLeague);
        FillRewards();
        SetPromoteTexts();
        SetRarityLane();
        AudioLibrary.GameUiSounds.LeagueUpWindowShown();
        OnHide += WindowHidden;
        if (wasShown)
            AnimateRewardsShow(); // no show animation comes to call it
    }

    public override void Hide()
    {
        base.Hide();
        _leagueUpEffect.Owner.SetActive(false);
    }

    // The window's animations call the next four.
    public void AnimateRewardsShow() => RunRoutine(ShowRewardsInTurn(ShownCells()));

    public void PlayLeagueUpEffect() => _leagueUpEffect.Play();

    public void AnimateRewardsHide()
    {
        // A reveal that is still running would go on to play the show animation on cells that are
        // already hiding.
        StopRoutines();
        ShownCells().ForEach(cell => cell.Get<Animator>()!.Play(_hideRewardAnimation));
    }

    public void ResolveHidePromise() => _hidePromise.End();

    /// <summary>
    /// Taps during an animation are ignored, so the window cannot be closed halfway through its
    /// show.
    /// </summary>
    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(_bgButton, () =>
    {
        if (!isAnimating)
            WindowManager.HideWindow(NAME);
    });

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The list of cells can be longer than the rewards of this showing, so inactive ones are left
    /// out. FindAll builds a new list, which stays as it is while the routine walks it.
    /// </summary>
    private List<RewardItemVisualWdgt> ShownCells() => _rewards.FindAll(cell => cell.Owner.ActiveSelf);

    private void FillRewards()
    {
        var leagues = LeagueModule.instance;
        // Chests are opened first and their contents combined by type afterwards, so the cells
        // show what came out of the chests.
        var rewards = RewardUtils.CombineSameTypeRewards(
            RewardUtils.OpenRewardsFromChest(leagues.LeagueUpRewards(_currentMaxLeague, _lastRewardedLeague)));
        // Added after the combining, so the coupons get the last cell to themselves and are not
        // merged into another reward.
        rewards.Add(RewardFactory.CreateReward(
            RewardType.resource, nameof(ResourceType.coupons), MultichestCounterModule.instance.GetConstants().MultichestCounterMax));
        _rewards.GrowTo(rewards.Count, _rewardsGrid.Transform)
            .Fill(rewards, (cell, reward) => cell.Init(reward, VisualOptions.GetMonsterFromCollection));
        RewardUtils.SetMonstersPresented(rewards.Select(reward => reward.MonsterId));
        _rewards.ForEach(cell => cell.PrepareForAnim());
        _rewardsGrid.Reposition();
        // Must follow LeagueUpRewards: if that was given -1, it depends on the module's own last
        // rewarded league, and updating this earlier could leave no rewards to show.
        leagues.SetupPlayerLastRewardedLeague(_currentLeague.GetId());
    }

    private void SetPromoteTexts()
    {
        // The old values come from the league one number below, 4 for league 5. The lowest league
        // has none below it, so it is compared with itself and both columns agree.
        var before = LeagueDataHelper.GetLeague(_currentLeague.GetId() - 1) ?? _currentLeague;
        _recommendedUnitLevelOld.Text = Text(before.GetRecommendedPromote());
        _recommendedUnitLevelNew.Text = Text(_currentLeague.GetRecommendedPromote());
        _maxHeroLevelOld.Text = Text(before.GetMaxPromote());
        _maxHeroLevelNew.Text = Text(_currentLeague.GetMaxPromote());
        _newLeagueText.Localize(_currentLeague.GetDescription());
        Localization.Localize(_newLeagueTextFigure, _currentLeague.GetDescription());
    }

    /// <summary>Announces the rarity and grade of equipment that the league unlocks, if it does.</summary>
    private void SetRarityLane()
    {
        // Find takes the first item that this league unlocks; the lane describes that one even if
        // there are more.
        var item = EquipDataHelper.GetAvailableItems(skipLock: true).Find(item => item.IsUnlockedByLeague(_currentLeague.GetId()));
        _newRarityItemLane.SetActive(item != null);
        _center.Transform.LocalPosition = _center.Transform.LocalPosition with
        {
            Y = item != null ? _verticalOriginalCenter : _verticalOffsetCenter,
        };
        _textBackGround.Height = item != null ? _verticalOriginalTextBackground : _verticalOffsetTextBackground;
        if (item == null)
            return;
        _colorPresetElementWdgt.ApplyPreset(item.Rarity.ToString().ToLowerInvariant() + "_rarity_preset");
        // The item's innerId serves as the number of stars.
        _stars.ShowFirst(item.innerId);
    }

    /// <summary>
    /// Starts the cells one after another, and calls Animate on a cell once its delay is over. With
    /// five cells and 0.2 seconds the last one starts at about 0.8 and gets Animate at about 1.0.
    /// Each cell must carry an Animator.
    /// </summary>
    private IEnumerator ShowRewardsInTurn(List<RewardItemVisualWdgt> cells)
    {
        foreach (var cell in cells)
        {
            var animator = cell.Get<Animator>()!;
            animator.Enabled = true;
            animator.Play(_showRewardAnimation);
            yield return Wait.Seconds(_rewardAnimationDelay);
            cell.Animate();
        }
    }

    /// <summary>
    /// Runs on hiding, so the cells stay in place until then. It removes its own subscription
    /// because Show adds one again.
    /// </summary>
    private void WindowHidden()
    {
        _rewards.ForEach(cell => cell.PushToPool());
        OnHide -= WindowHidden;
    }
}
