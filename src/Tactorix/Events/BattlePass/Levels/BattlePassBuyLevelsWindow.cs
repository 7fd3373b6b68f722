/*
 * Draws the level shop and keeps what is to be shown apart from what is shown. UpdateRewards
 * stores rewards and texts and raises _isChanged; ReinitRewardsVisual puts them on screen, called
 * by the controller or by the FollowSlider routine that Show starts and Hide stops. LayOutRewards
 * compares the stored rewards with those laid out last to choose the animation of a cell. Init,
 * InitLocalization and SetState have to come before the first redraw, since they bind the
 * controls, hold the descriptions and choose between the endless cell and the list.
 */
using System.Collections;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.BattlePass.Levels;

/// <inheritdoc cref="IBattlePassBuyLevelsView"/>
public sealed class BattlePassBuyLevelsWindow : CNVSBaseWindow<BattlePassBuyLevelsWindow>, IBattlePassBuyLevelsView
{
    private static readonly int Appear = Animator.Hash("ShowReward");
    private static readonly int Vanish = Animator.Hash("HideReward");
    private static readonly int Stand = Animator.Hash("ShowRewardInstant");
    private static readonly int Absent = Animator.Hash("HideRewardInstant");
    private static readonly int Grow = Animator.Hash("IncreaseReward");
    private static readonly int Shrink = Animator.Hash("DecreaseReward");

    // From the blueprint.
    private CanvasImage _levelArrow = null!;
    private SceneItem _rewardsContainer = null!;
    /// <summary>
    /// The first half of the list is the upper row, the second half the lower one; CellOf relies on
    /// this order.
    /// </summary>
    private List<RewardVisualContainer> _rewardElements = [];
    private SceneItem _lowerRow = null!;
    private SceneItem _endlessRewardContainer = null!;
    private RewardVisualContainer _endlessReward = null!;
    private SceneItem _levelSwitcherContainer = null!;
    private CanvasSlider _slider = null!;
    private CanvasText _titleLabel = null!;
    private CanvasText _descriptionLabel = null!;
    private CanvasText _currentLevelDescriptionLabel = null!;
    private CanvasText _currentLevelLabel = null!;
    private CanvasText _buyButtonLabel = null!;
    private CanvasText _priceLabel = null!;
    private CanvasText _newLevelLabel = null!;
    private CNVSButtonListener _closeButton = null!;
    private CNVSButtonListener _fadeButton = null!;
    private CNVSButtonListener _buyButton = null!;
    private CNVSButtonListener _minusButton = null!;
    private CNVSButtonListener _plusButton = null!;
    private GrayEffect _minusGrayScale = null!;
    private GrayEffect _plusGrayScale = null!;
    private CanvasGroup _minusCanvasGroup = null!;
    private CanvasGroup _plusCanvasGroup = null!;
    /// <summary>
    /// Seconds between two looks at _isChanged; read once, when FollowSlider starts.
    /// </summary>
    private float _updatePeriod = 0.2f;
    private float _buttonsLockedAlpha = 0.4f;
    private Color _defaultColor;
    private Color _notEnoughColor;
    private VisualOptions _visualOptions =
        VisualOptions.HideMonsterPromote | VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo;

    private string _endlessLevelDescriptionString = "";
    private string _regularDescriptionString = "";
    private bool _isEndless;
    private Routine? _updating;
    private bool _isChanged;
    /// <summary>
    /// Waits to be drawn, while _rewards holds what the cells were last laid out with.
    /// </summary>
    private IReadOnlyList<IReward> _newRewards = [];
    private (string Price, string Buy, string? CurrentLevel, string? NewLevel) _newTexts = ("", "", null, null);
    private IReadOnlyList<IReward> _rewards = [];

    public void Init(Localization localization, IBattlePassBuyLevelsController buyLevelsController)
    {
        // The handler is added on each call, so Init is to be called once for a window instance.
        _slider.ValueChanged += buyLevelsController.OnSliderValueChange;
        ButtonEventListener.SetFunctionToButton(_minusButton, buyLevelsController.DecreaseSlider);
        ButtonEventListener.SetFunctionToButton(_plusButton, buyLevelsController.IncreaseSlider);
        ButtonEventListener.SetFunctionToButton(_closeButton, buyLevelsController.OnCloseAction);
        ButtonEventListener.SetFunctionToButton(_fadeButton, buyLevelsController.OnCloseAction);
        ButtonEventListener.SetFunctionToButton(_buyButton, buyLevelsController.OnBuyLevelsAction);
    }

    public void Show(Action? onCompleteShow)
    {
        WindowManager.ShowWindow(NAME, onCompleteShow, hide_other_windows: false, showFade: false);
        SetRewardUpdateAllowed(true);
    }

    public void Hide(Action? onCompleteHide)
    {
        // Stops the redraws first, so that the routine cannot fill cells again after the callback
        // has reset them.
        SetRewardUpdateAllowed(false);
        WindowManager.HideWindow(NAME, onComplete: onCompleteHide);
    }

    /// <summary>Lets the window follow the slider while it is dragged: a few times a second, not at each step.</summary>
    public void SetRewardUpdateAllowed(bool allow)
    {
        // An earlier routine is stopped even when updates are allowed again, so that no two run
        // side by side.
        _updating?.Stop();
        _updating = allow ? Initializer.instance.RunRoutine(FollowSlider()) : null;
    }

    public void InitLocalization(string title, string descriptionRegular, string descriptionEndless, string currentLevelDescription)
    {
        Localization.Localize(_titleLabel, title);
        Localization.Localize(_currentLevelDescriptionLabel, currentLevelDescription);
        _regularDescriptionString = descriptionRegular;
        _endlessLevelDescriptionString = descriptionEndless;
    }

    public void SetState(bool isEndless)
    {
        // Later redraws read this to choose between the single endless cell and the list.
        _isEndless = isEndless;
        _endlessRewardContainer.SetActive(isEndless);
        _rewardsContainer.SetActive(!isEndless);
        _levelSwitcherContainer.SetActive(!isEndless);
        _levelArrow.Owner.SetActive(!isEndless);
        Localization.Localize(_descriptionLabel, isEndless ? _endlessLevelDescriptionString : _regularDescriptionString);
    }

    public void InitSlider(int currentLevel, int maxLevel)
    {
        // With currentLevel 6 and maxLevel 30 the slider runs from 7 to 30 and starts at 7. The
        // value comes last, when both ends are in place.
        _slider.Max = maxLevel;
        _slider.Min = currentLevel + 1;
        _slider.Value = _slider.Min;
    }

    public float GetSliderValue() => _slider.Value;

    public void SetSliderValue(float value) => _slider.Value = value;

    public void SetPlusButtonLock(bool isLocked) => SetLock(_plusButton, _plusGrayScale, _plusCanvasGroup, isLocked);

    public void SetMinusButtonLock(bool isLocked) => SetLock(_minusButton, _minusGrayScale, _minusCanvasGroup, isLocked);

    public void SetButtonColor(bool notEnough) => _priceLabel.Color = notEnough ? _notEnoughColor : _defaultColor;

    public void UpdateRewards(
        IReadOnlyList<IReward> rewards, string price, string buyButtonLabel, string? currentLevelLabel, string? newLevelLabel)
    {
        _newRewards = rewards;
        _newTexts = (price, buyButtonLabel, currentLevelLabel, newLevelLabel);
        _isChanged = true;
    }

    public void ReinitRewardsVisual()
    {
        // Cleared so that FollowSlider does not draw the same change a second time.
        _isChanged = false;
        Localization.Localize(_buyButtonLabel, _newTexts.Buy);
        Localization.Localize(_priceLabel, _newTexts.Price);
        // Returns before LayOutRewards, so the endless state leaves _rewards and the cells of the
        // list untouched.
        if (_isEndless)
        {
            if (_newRewards is [var reward, ..])
                _endlessReward.Init(reward, _visualOptions);
            return;
        }
        Localization.Localize(_currentLevelLabel, _newTexts.CurrentLevel ?? "");
        Localization.Localize(_newLevelLabel, _newTexts.NewLevel ?? "");
        LayOutRewards();
    }

    public void ResetRewards()
    {
        // Forgets what was laid out, so that the next LayOutRewards finds nothing to compare with
        // and lets the cells appear instead of grow or stand.
        _rewards = [];
        foreach (var cell in _rewardElements)
        {
            Play(cell, Absent);
            cell.PushToPool();
            cell.ResetReward();
            cell.Owner.SetActive(false);
        }
    }

    private static void SetLock(CNVSButtonListener button, GrayEffect grey, CanvasGroup group, bool isLocked, float lockedAlpha)
    {
        button.SetLocked(isLocked);
        grey.Enabled = isLocked;
        group.Alpha = isLocked ? lockedAlpha : 1;
    }

    private static void Play(RewardVisualContainer cell, int state) => cell.Get<Animator>()!.Play(state);

    private void SetLock(CNVSButtonListener button, GrayEffect grey, CanvasGroup group, bool isLocked) =>
        SetLock(button, grey, group, isLocked, _buttonsLockedAlpha);

    /// <summary>Cells that stay show how their number has changed; the others come or go.</summary>
    private void LayOutRewards()
    {
        // Both counts are capped at the number of cells, so rewards past the last cell are not
        // drawn.
        var (now, before) = (Math.Min(_newRewards.Count, _rewardElements.Count), Math.Min(_rewards.Count, _rewardElements.Count));
        var touched = new HashSet<RewardVisualContainer>();
        for (var i = 0; i < Math.Min(now, before); i++)
        {
            // Compared by position and quantity, not by kind: 5 followed by 8 at the same index
            // grows, 8 followed by 5 shrinks, and equal quantities stand still.
            var change = _newRewards[i].Quantity.CompareTo(_rewards[i].Quantity);
            Fill(CellOf(i, now), _newRewards[i], change > 0 ? Grow : change < 0 ? Shrink : Stand);
        }
        for (var i = Math.Min(now, before); i < Math.Max(now, before); i++)
            Fill(CellOf(i, Math.Max(now, before)), now > before ? _newRewards[i] : null, now > before ? Appear : Vanish);
        // A changed count can move rewards to other cells. With eight cells, going from three
        // rewards to four uses cells 0, 1, 4 and 5, so cell 2 is left over and is hidden here.
        foreach (var cell in _rewardElements.Where(cell => !touched.Contains(cell) && cell.Owner.ActiveSelf))
            Play(cell, Absent);
        _lowerRow.SetActive(now > 3);
        // Comes last, because the comparison above needs the former list.
        _rewards = _newRewards;

        void Fill(RewardVisualContainer cell, IReward? reward, int state)
        {
            touched.Add(cell);
            cell.Owner.SetActive(true);
            if (reward != null)
                cell.Init(reward, _visualOptions);
            Play(cell, state);
        }
    }

    /// <summary>Up to three rewards are shown in the upper row, more in both.</summary>
    private RewardVisualContainer CellOf(int i, int count)
    {
        // The upper row takes the larger half. With eight cells, five rewards give an upper count
        // of 3: indexes 0 to 2 keep their place, while 3 and 4 go to cells 4 and 5, the start of
        // the lower row.
        var upper = (count + 1) / 2;
        return _rewardElements[count < 4 || i < upper ? i : i + _rewardElements.Count / 2 - upper];
    }

    private IEnumerator FollowSlider()
    {
        var pause = Wait.Seconds(_updatePeriod);
        // Initializer runs this routine, not the window, so the loop checks for itself that the
        // window still exists. Many slider steps within one pause end in a single redraw.
        while (this != null)
        {
            if (_isChanged)
                ReinitRewardsVisual();
            yield return pause;
        }
    }
}
