/*
 * Fills a list cell with one day's reward and moves it between the login states. Init stores the
 * day's data, then StateTransition switches the visuals and InitTitle writes the label. A click
 * runs HandleClick, which marks the cell collected and reports the reward's config id. As the cell
 * is reused for other days, the last applied state is kept to tell whether the visuals must
 * change.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Ui.Framework.CanvasButtons;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.Views;

public enum LoginBonusStateItem
{
    /// <summary>
    /// A new cell's state field starts with this value, so the first real state differs from it and
    /// gets its visuals applied.
    /// </summary>
    No = 0,

    /// <summary>Its day has not come.</summary>
    Locked = 1,
    Available = 2,
    Collected = 3,
}

/// <summary>The gift of a day.</summary>
public sealed class LoginBonusLotView : SceneNode, IRecyclingCell
{
    private static readonly int Completed = Animator.Hash("EventsWindowQuestLineItemCompleted");

    // From the blueprint.
    private CanvasText _title = null!;
    private CNVSButtonListener _button = null!;
    private RewardVisualContainerLot _rewardVisualContainer = null!;
    private SceneItem _collectedContainer = null!;
    private SceneItem _bgYellow = null!;
    private Animator _animator = null!;
    private SceneItem _fxLeft = null!;
    private SceneItem _fxRight = null!;
    private SceneItem _fxForward = null!;
    private SceneItem _fxResourceAvailable = null!;
    private Color _colorAvailable = Color.White;
    private Color _colorDefault = Color.White;
    private VisualOptions _options =
        VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView | VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo;

    private int _index;
    private LoginBonusConfigData _data = null!;
    private LoginBonusStateItem _state;
    private Action<int>? _onCollectReward;
    private int _currentDay;

    public void Init(
        int index, LoginBonusConfigData data, IReward reward, LoginBonusStateItem state, int currentDay, Action<int> onCollectReward)
    {
        _index = index;
        _data = data;
        _currentDay = currentDay;
        _onCollectReward = onCollectReward;
        // The fields above come first because StateTransition reads the index and InitTitle reads
        // the data and the current day.
        _rewardVisualContainer.Init(reward, data.Blueprint, _options);
        StateTransition(state);
        InitTitle();
    }

    public void StateTransition(LoginBonusStateItem newState)
    {
        if (newState != _state)
        {
            SetAvailable(newState == LoginBonusStateItem.Available);
            _collectedContainer.SetActive(newState == LoginBonusStateItem.Collected);
            _state = newState;
        }
        // Outside the check, because a reused cell can keep its state and get another index: going
        // from index 0 to 3, both Available, must turn this effect off.
        _fxLeft.SetActive(_state == LoginBonusStateItem.Available && _index == 0);
    }

    protected override void OnCreated() => ButtonEventListener.SetFunctionToButton(_button, HandleClick);

    /// <summary>
    /// With current day 5, day 5 gives 0 (today) and day 6 gives 1 (tomorrow); day 4 gives -1 and,
    /// like day 7, shows its number.
    /// </summary>
    private void InitTitle() => _title.Text = (_data.Day - _currentDay) switch
    {
        0 => Localization.Localize("#today"),
        1 => Localization.Localize("#tomorrow"),
        _ => Localization.Localize("#day_number").Replace("%val%", _data.Day.ToString(CultureInfo.InvariantCulture)),
    };

    private void SetAvailable(bool isAvailable)
    {
        _button.Owner.SetActive(isAvailable);
        _bgYellow.SetActive(isAvailable);
        _fxRight.SetActive(isAvailable);
        _fxForward.SetActive(isAvailable);
        _fxResourceAvailable.SetActive(isAvailable);
        _rewardVisualContainer.SetActiveResourcesFx(!isAvailable);
        _title.Color = isAvailable ? _colorAvailable : _colorDefault;
    }

    private void HandleClick()
    {
        if (_state != LoginBonusStateItem.Available)
            return;
        // Changed before the callback runs, so a second click finds Collected and returns without
        // reporting again.
        StateTransition(LoginBonusStateItem.Collected);
        _rewardVisualContainer.UpdatePimpNew(_options);
        _animator.Play(Completed);
        _onCollectReward?.Invoke(_data.Id);
    }
}
