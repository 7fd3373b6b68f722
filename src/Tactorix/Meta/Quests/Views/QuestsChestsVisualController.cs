/*
 * Draws the points of one quest category as a bar with chests along it. Init sets everything at
 * once; after that OnQuestPointsChange slides the bar to the new total, and OnBarArrived updates
 * the chests when it gets there. The bar and the places of the chests share the scale of ShareOf,
 * on which the dearest chest stands at 1. A click lists the contents of a locked chest, or
 * collects a completed one and has QuestWindow call Init again.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Quests.Chests;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Quests.Views;

/// <summary>The bar of daily or weekly quest points, with the chests that they open.</summary>
public sealed class QuestsChestsVisualController : SceneNode
{
    private const string AnimationShowTrigger = "ShowTrigger", AnimationHideTrigger = "HideTrigger";

    // From the blueprint.
    private Animator animator = null!;
    private CanvasImage barSprite = null!;
    private CanvasText pointsCounter = null!;
    private Transform questPointsTarget = null!;
    private List<PeriodicalQuestChest> chestItems = [];
    private float sliderAnimationDuration = 0.5f;

    /// <summary>
    /// Matched with chestItems by index, both in Init and when the bar arrives.
    /// </summary>
    private List<QuestChestsData> _data = [];
    private int _maxRequiredValue;
    private QuestMetatype _metatype;
    private IQuestModule? _questModule;
    /// <summary>
    /// Null while the bar is at rest; Init relies on that to tell whether it is moving.
    /// </summary>
    private Tween? _barTween;

    public enum State
    {
        Locked = 0,
        ReadyToCollect = 1,
        Collected = 2,
    }

    public Transform QuestPointsTarget => questPointsTarget;

    private IQuestChestsController Chests => _questModule!.GetQuestChestsController();

    /// <summary>
    /// Collected is tested first, so that a chest which is both completed and collected is not
    /// offered again.
    /// </summary>
    public static State GetQuestItemState(QuestChestsData chest) =>
        chest.IsCollected ? State.Collected : chest.IsCompleted ? State.ReadyToCollect : State.Locked;

    /// <param name="tabChange">False leaves a bar that is moving alone.</param>
    public void Init(List<QuestChestsData> questChests, QuestMetatype chestCategory, bool tabChange)
    {
        _data = questChests;
        // DefaultIfEmpty turns an empty list into a maximum of 0, where Max alone would throw.
        _maxRequiredValue = questChests.Select(chest => chest.Value).DefaultIfEmpty().Max();
        _metatype = chestCategory;
        // Init runs again on each change of tab and after each collected chest, so the old
        // subscription goes first to keep it at one.
        _questModule?.OnQuestPointsChange -= OnPointsChanged;
        _questModule = QuestUtils.QuestModule ?? throw new InvalidOperationException("The quests have not been loaded");
        _questModule.OnQuestPointsChange += OnPointsChanged;
        // Views without a chest get null and are hidden; chests beyond the number of views are not
        // shown.
        for (var i = 0; i < chestItems.Count; i++)
            ShowChest(chestItems[i], questChests.ElementAtOrDefault(i));
        ShowPoints(_questModule.QuestPoints);
        // The counter is already right by now, but the bar waits: either its tween is under way,
        // or the lock holds it back until OnBarArrived releases it.
        if (!tabChange && (_barTween != null || Chests.DailyChestProgressLock))
            return;
        KillAnim();
        barSprite.FillAmount = GetProgress(_questModule.QuestPoints);
    }

    /// <summary>From 0 to 1; 0 without chests.</summary>
    public float GetProgress(IReadOnlyDictionary<QuestMetatype, int> points) => ShareOf(points[_metatype]);

    public void KillAnim()
    {
        _barTween?.Kill();
        _barTween = null;
    }

    public void PlayShowAnimation() => Trigger(AnimationShowTrigger, instead: AnimationHideTrigger);

    public void PlayHideAnimation() => Trigger(AnimationHideTrigger, instead: AnimationShowTrigger);

    protected override void OnDestroyed() => _questModule?.OnQuestPointsChange -= OnPointsChanged;

    /// <summary>
    /// A trigger that the animator has not used yet stays set, so showing soon after hiding would
    /// otherwise play the hide animation later.
    /// </summary>
    private void Trigger(string trigger, string instead)
    {
        animator.ResetTrigger(instead);
        animator.SetTrigger(trigger);
    }

    /// <summary>
    /// With a dearest chest of 100, 40 points give 0.4 and 130 give 1. The cast prevents the
    /// integer division, which would make 40 / 100 zero.
    /// </summary>
    private float ShareOf(int points) => _maxRequiredValue > 0 ? MathF.Min(1, (float)points / _maxRequiredValue) : 0;

    private void ShowChest(PeriodicalQuestChest view, QuestChestsData? chest)
    {
        view.Owner.SetActive(chest != null);
        if (chest == null)
            return;
        var place = (RectTransform)view.Transform;
        // Both anchors on one point place the chest by its share of the parent's width: 50 of 100
        // stands in the middle.
        place.AnchorMin = place.AnchorMax = new Vector2(ShareOf(chest.Value), 0.5f);
        view.Init(chest.Id, chest.Icon, chest.Value.ToString(CultureInfo.InvariantCulture), GetQuestItemState(chest));
        // The views are reused by each Init, and a second subscription would handle one click
        // twice.
        view.OnClick -= OnChestClicked;
        view.OnClick += OnChestClicked;
    }

    private void ShowPoints(IReadOnlyDictionary<QuestMetatype, int> points) =>
        pointsCounter.Text = points[_metatype].ToString(CultureInfo.InvariantCulture);

    private void OnPointsChanged(IReadOnlyDictionary<QuestMetatype, int> points)
    {
        ShowPoints(points);
        // The new tween starts from the present fill, so points that arrive in mid-slide continue
        // from there without a jump.
        KillAnim();
        _barTween = Tween.Float(
            () => barSprite.FillAmount, fill => barSprite.FillAmount = fill, GetProgress(points), sliderAnimationDuration)
            .SetEase(Ease.OutCubic).SetTarget(this).OnComplete(OnBarArrived);
    }

    private void OnBarArrived()
    {
        _barTween = null;
        foreach (var (chest, view) in _data.Zip(chestItems))
            view.SetState(GetQuestItemState(chest), force: false, scaleAnim: true);
        Chests.DailyChestProgressLock = false;
    }

    private void OnChestClicked(PeriodicalQuestChest view)
    {
        // A chest that is missing from the current data or already collected ignores the click.
        if (_data.Find(chest => chest.Id == view.Id) is not { IsCollected: false } chest)
            return;
        if (!chest.IsCompleted)
        {
            var contents = chest.Rewards.SelectMany(reward => RewardUtils.GetChestRewardsList(reward) ?? []).ToList();
            HintUtil.ShowRewardViewHint(view.Owner, contents, Localization.Localize("#quest_reward_title"));
            return;
        }
        // Comes before InitChestQuests, which reads the chests' states anew and has to find this
        // one collected.
        Chests.CollectQuestChests(chest);
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(chest.Rewards, showResourcesBar: true);
        QuestWindow.instance.InitChestQuests(chest.Metatype, tabChange: false);
        QuestWindow.instance.UpdatePimps();
    }
}
