/*
 * Shows one quest of an event as a row in a recycling list and passes its button's clicks on to
 * the caller or to the quest's location. Initialize must come first: it stores the quest and the
 * callbacks, ends a leftover hide animation, then fills rewards, state and description. SetButton
 * is the centre of the row. It hides the optional parts through ResetVisuals and turns back on
 * those that fit the quest's state, so a row reused for another quest keeps nothing of the last
 * one. The Play methods are for a caller that times the animations itself.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Quests;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.Views;

/// <summary>A quest's row: description, progress, rewards, and one button.</summary>
public sealed class MiniEventQuestVisual : SceneNode, IRecyclingCell
{
    /// <summary>
    /// A trigger of the row's own animator, as ItemShow is one of its states. The completed, hide
    /// and rest states belong to animatorComplete, which may be absent.
    /// </summary>
    private static readonly int ShowTrigger = Animator.Hash("Show");
    private static readonly int ItemShow = Animator.Hash("EventWindowQuestItemShow");
    private static readonly int ItemCompleted = Animator.Hash("EventsWindowQuestLineItemCompleted");
    private static readonly int ItemHide = Animator.Hash("EventsWindowQuestLineItemHide");
    private static readonly int ItemRest = Animator.Hash("Rest");

    // From the blueprint.
    [Data] private CanvasText? questTitle;
    private CanvasText questDescription = null!;
    private MiniEventButton _miniEventButton = null!;
    private SceneItem lockContainer = null!;
    private CanvasText lockText = null!;
    [Data] private Animator? animatorComplete;
    private SceneItem completedContainer = null!;
    private SceneItem _readyLook = null!;
    private SceneItem progressBarContainer = null!;
    private CanvasImage progressBar = null!;
    private Sprite inProgressImage = null!;
    private Sprite completedImage = null!;
    private CanvasText progressText = null!;
    private Animator animator = null!;
    private List<RewardVisualContainer> rewardsVisuals = [];
    private CanvasGroup _canvasGroup = null!;
    [Data] private GrayEffect? _grayscale;
    private float _animationHideDelay = 0.15f;

    /// <summary>
    /// Begun by Initialize and asked by GoToQuest; while it swallows clicks, the row doesn't lead
    /// away. Collecting isn't held up by it.
    /// </summary>
    private readonly ClickPause _pauseBeforeLeaving = new(seconds: 1.2f);
    private Action? _onCollectedCallback;
    private Action? _onHideRewardWindow;
    private IRewardVisualization? _rewardVisualization;
    private bool _useLock;
    private bool _showRewardsOnCollect;

    public IQuestDataMiniEvent QuestData { get; set; } = null!;

    public IReadOnlyList<RewardVisualContainer> RewardsVisuals => rewardsVisuals;

    public CanvasGroup Alpha => _canvasGroup;

    /// <summary>
    /// The quest helpers take IQuestData, so whatever is put in QuestData must implement that
    /// interface too, or this cast throws.
    /// </summary>
    private IQuestData Quest => (IQuestData)QuestData;

    /// <param name="useLock">Whether a locked quest is shown with its lock.</param>
    public void Initialize(
        IQuestDataMiniEvent questData, bool useLock, float scale, Action? onCollected, bool showRewardsOnCollect = false,
        IRewardVisualization? rewardVisualization = null, Action? onHideRewardWindow = null)
    {
        _pauseBeforeLeaving.Begin(); // who taps on after collecting the last quest must not leave for this one
        QuestData = questData;
        _useLock = useLock;
        _onCollectedCallback = onCollected;
        _showRewardsOnCollect = showRewardsOnCollect;
        _rewardVisualization = rewardVisualization;
        _onHideRewardWindow = onHideRewardWindow;
        Transform.LocalScale = new Vector3(scale, scale, 1);
        // Comes before SetButton, which may put the completed mark in its end pose; asking for the
        // rest state afterwards would replace that pose.
        EndHiding();
        SetRewards();
        SetButton(isAnimateCollect: true);
        SetDescriptionText();
    }

    /// <param name="isAnimateCollect">Off while the caller lets the mark of a collected quest come in by itself.</param>
    public void SetButton(bool isAnimateCollect)
    {
        _miniEventButton.Init(QuestData, CollectReward, GoToQuest);
        // Must come before the parts below are shown, since it switches off the progress bar, the
        // lock, the button and the completed mark alike.
        ResetVisuals();
        if (questTitle != null)
            Localization.Localize(questTitle, $"#me_quest_title_{QuestData.Id}");
        SetProgressBar();
        // Set both ways here because ResetVisuals doesn't touch it: on only between completing a
        // quest and collecting it.
        _readyLook.SetActive(QuestData is { IsCompleted: true, IsCollected: false });
        // The order decides: collected wins over locked, and locked over the button. A quest that
        // is unfinished, not held by a lock and has no place to go to matches no branch, so its
        // button stays hidden as ResetVisuals left it.
        if (QuestData.IsCollected)
            ShowCollected(isAnimateCollect);
        else if (_useLock && !QuestData.Unlocked())
            SetAsLocked(prevQuestLock: false);
        else if (QuestData.IsCompleted || QuestUtils.CheckGoToAvailable(Quest))
            _miniEventButton.SetButton(QuestData);
    }

    /// <param name="prevQuestLock">Whether it waits for the quest before it, rather than for an unlock condition.</param>
    public void SetAsLocked(bool prevQuestLock)
    {
        // Only switches things on and hides the button, so it can be called on its own after
        // SetButton; the next ResetVisuals undoes the lock and the grey look.
        _grayscale.Live()?.Enabled = true;
        lockContainer.SetActive(true);
        lockText.Text = prevQuestLock
            ? Localization.Localize("#quest_prev_locked")
            : MiniEventUtils.ConvertColorStringFromWdgtToCnvs(QuestLocalizationUtils.GetLockString(Quest));
        _miniEventButton.Owner.SetActive(false);
    }

    public void SetRewards()
    {
        // Without a current battle pass, or without its controller, rewards of that type are left
        // out. RemoveAll works on the very list the property returned, so it must run before the
        // cells are counted and filled.
        var rewards = QuestData.MiniEventRewards;
        if (Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass() == null)
            rewards.RemoveAll(reward => reward.RewardType == RewardType.battle_pass);
        rewardsVisuals.GrowTo(rewards.Count).Fill(
            rewards,
            (cell, reward) => cell.Init(reward, VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView | VisualOptions.ShowInfo));
        // Cells may outnumber the rewards when the row is reused. With five cells and three
        // rewards, the last two are reset so that they don't show rewards of the previous quest.
        foreach (var unused in rewardsVisuals.Skip(rewards.Count))
            unused.ResetReward();
    }

    public void SetDescriptionText() =>
        questDescription.Text = MiniEventUtils.ConvertColorStringFromWdgtToCnvs(QuestLocalizationUtils.GetDescription(Quest));

    public void SetProgressBar()
    {
        progressBarContainer.SetActive(true);
        progressText.Text = MiniEventUtils.ConvertColorStringFromWdgtToCnvs(QuestLocalizationUtils.GetProgressString(Quest));
        progressBar.Sprite = QuestData.IsCompleted ? completedImage : inProgressImage;
        // A completed quest gets a full bar whatever its normalized progress says; the sprite
        // above is chosen by the same test.
        progressBar.FillAmount = QuestData.IsCompleted ? 1 : QuestData.ProgressNormalized;
    }

    public void ResetVisuals()
    {
        completedContainer.SetActive(false);
        _miniEventButton.Owner.SetActive(false);
        lockContainer.SetActive(false);
        progressBarContainer.SetActive(false);
        _grayscale.Live()?.Enabled = false;
    }

    /// <summary>
    /// Doesn't collect anything by itself: the callback given to Initialize has to do that. The
    /// reward window follows only if the quest counts as collected once the callback has returned,
    /// so a failed or delayed collection opens none.
    /// </summary>
    public void CollectReward()
    {
        // Before the quest is collected: the row may show another one afterwards.
        var (quest, rewards, onHideRewardWindow) = (QuestData, QuestData.MiniEventRewards, _onHideRewardWindow);
        _onCollectedCallback?.Invoke();
        if (_showRewardsOnCollect && quest.IsCollected)
            _rewardVisualization?.ShowBankRewardWindow(rewards, onHideRewardWindow);
    }

    public void GoToQuest()
    {
        if (!_pauseBeforeLeaving.Swallows())
            QuestUtils.GoToQuestLocation(_miniEventButton, Quest);
    }

    public void PlayShowAnimation() => animator.SetTrigger(ShowTrigger);

    /// <param name="normTime">0 plays it, 1 shows its end.</param>
    public void PlayAnimationCompleted(float normTime)
    {
        // Done even without an animator, so the mark is still visible then, just without motion.
        completedContainer.SetActive(true);
        animatorComplete.Live()?.Play(ItemCompleted, 0, normTime);
    }

    /// <summary>
    /// Calls onHide after the fixed delay, whether or not there is an animator. The delay isn't
    /// tied to the animation's length, so the two have to be kept in step by hand.
    /// </summary>
    public void PlayAnimationHide(Action onHide)
    {
        animatorComplete.Live()?.Play(ItemHide, 0, 0);
        Initializer.WaitForSeconds(_animationHideDelay, onHide);
    }

    /// <summary>Skips the rest of the row's show animation.</summary>
    public void ResetAnimation() => animator.Play(ItemShow, 0, 1);

    /// <summary>A list reuses the row that has shown a collected quest for the last time.</summary>
    private void EndHiding()
    {
        // Acts only if the mark was left in the hide state; a row in any other state keeps its
        // pose and opacity.
        if (animatorComplete.Live() is not { } mark || mark.Current(0).ShortNameHash != ItemHide)
            return;
        mark.Play(ItemRest);
        _canvasGroup.Alpha = 1;
    }

    private void ShowCollected(bool isAnimateCollect)
    {
        // Three cases. Without an animator, or when another quest comes next, the mark is just
        // switched on. Otherwise a time of 1 jumps to the end of the animation, so nothing is seen
        // to move. With isAnimateCollect off the mark stays hidden until the caller runs
        // PlayAnimationCompleted.
        if (animatorComplete == null || QuestData.IsNextOnComplete)
            completedContainer.SetActive(true);
        else if (isAnimateCollect)
            PlayAnimationCompleted(1);
    }
}
