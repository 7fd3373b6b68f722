/*
 * Lists an event's daily gifts and lets the player collect them. Init stores the data and sets up
 * the header, and ShowDays orders the reward ids that the recycling list then reads through
 * GetItemCount and SetCell. Init and OnCreated may come in either order, because ShowDays waits
 * until both the data and the list's source are set. A collected gift goes through the module,
 * after which the rows are ordered again.
 */
using System.Globalization;
using Tactorix.Events.MiniEvents.LoginBonus;
using Tactorix.Events.Timers;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events.Views;

/// <summary>A gift for each day of an event.</summary>
public sealed class MiniEventLoginBonusPage : MiniEventPage, ILoginBonusPage, IRecyclingSource
{
    // From the blueprint.
    private MiniEventHeader _miniEventHeader = null!;
    private RecyclingList _scrollRect = null!;

    private MiniEventLoginBonusData? _data;
    private ILoginBonusModule _module = null!;
    private Action? _onUpdatePage;
    private List<int> _currentRewards = []; // the days' rows, as they are shown
    private int _currentDay;

    public void Init(
        ILoginBonusModule module, MiniEventLoginBonusData data, ITimerModel timerModel,
        TimerInfo timerInfo, IMiniEventColorsPreset colorsPreset, Action onUpdatePage)
    {
        _module = module;
        _data = data;
        _onUpdatePage = onUpdatePage;
        // Read once here, so the locked and available states follow this day until Init is called
        // again.
        _currentDay = module.GetCurrentDay(data.Id);
        _miniEventHeader.Init(colorsPreset, timerModel, data, timerInfo, isShowCounter: false, isShowHint: true);
        _miniEventHeader.InitHint(
            "#login_bonus_hint_title", string.Create(CultureInfo.InvariantCulture, $"#login_bonus_hint_descr_{data.Id}"));
        ShowDays();
    }

    public override void Dispose() => _miniEventHeader.Dispose();

    public int GetItemCount() => _currentRewards.Count;

    public void SetCell(SceneNode cell, int index, bool isInit)
    {
        if (cell is LoginBonusLotView day && _currentRewards[index] is var id)
            day.Init(index, _data!.RewardsConfigData[id], _data.GetReward(id), GetActualStateItem(id), _currentDay, HandleRewardCollected);
    }

    protected override void OnCreated()
    {
        _scrollRect.Source = this;
        ShowDays();
    }

    private void ShowDays()
    {
        if (_data == null || _scrollRect.Source == null)
            return;
        // False sorts before true, so gifts still to be collected come first, each part by day:
        // with days 1 and 2 of 4 collected the rows are 3, 4, 1, 2.
        _currentRewards = [.. _data.RewardsConfigData.Keys.OrderBy(_data.IsCollected).ThenBy(id => _data.RewardsConfigData[id].Day)];
        _scrollRect.Rebuild();
    }

    /// <summary>
    /// On day 3, an uncollected gift of day 2 is still Available and that of day 4 is Locked.
    /// </summary>
    private LoginBonusStateItem GetActualStateItem(int id) => _data!.IsCollected(id) ? LoginBonusStateItem.Collected
        : _data.RewardsConfigData[id].Day > _currentDay ? LoginBonusStateItem.Locked : LoginBonusStateItem.Available;

    private void HandleRewardCollected(int rewardId)
    {
        _module.TryApplyRewards(_data!.Id, rewardId, () =>
        {
            ShowDays();
            _onUpdatePage?.Invoke();
        });
        if (!_data.IsCollected(rewardId))
            ShowDays(); // it was refused, and the row shows it as collected
    }
}
