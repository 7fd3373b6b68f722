/*
 * Runs events that hold a reward for each of their days. UpdateEvents pairs the table's rows with
 * their records in the profile, and the running set it builds answers the window, the page and the
 * reminders. Starting and ending take two steps: TryCreateNewEvent and TryFinishEvent change the
 * running set and note the id, then TrySendNewEvents and TrySendFinishEvents bring what was noted
 * into the profile and the caller's action. Rewards are rolled once, when an event gets its save,
 * and TryApplyRewards later grants just those.
 */
using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Config.Notifications;
using Tactorix.Economy.Rewards;
using Tactorix.Events.Activities;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Events.Timers;
using Tactorix.Events.Views;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Player.SaveBits;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events.MiniEvents.LoginBonus;

/// <inheritdoc cref="ILoginBonusModule"/>
public sealed class LoginBonusMiniEventModule : ILoginBonusModule, IMiniEventModuleType
{
    private readonly MiniEventBit _bit;
    private readonly IMiniEventLoginBonusDataHelper _table;
    private readonly ILoginBonusDataHelper _days;
    private readonly IActivitiesDataHelper _activities;
    private readonly IProfileHandler _profile;
    private readonly ITimerModel _timerModel;
    private readonly IMiniEventColorsPreset _colorsPreset;
    /// <summary>
    /// Keeps the order of adding, which after UpdateEvents is that of the table. The indexer takes
    /// an event's id, not a position.
    /// </summary>
    private readonly OrderedDictionary<int, MiniEventLoginBonusData> _events = [];
    /// <summary>
    /// Ids that wait for TrySendNewEvents. Each must still be in _events by then, because its save
    /// is read from there.
    /// </summary>
    private readonly List<int> _created = [];
    private readonly List<string> _ended = [];

    public LoginBonusMiniEventModule(
        MiniEventBit bit, IMiniEventLoginBonusDataHelper table, ILoginBonusDataHelper days, IActivitiesDataHelper activities,
        IProfileHandler profile, ITimerModel timerModel, IMiniEventColorsPreset colorsPreset, INotificationManager? notifications)
    {
        _bit = bit;
        _table = table;
        _days = days;
        _activities = activities;
        _profile = profile;
        _timerModel = timerModel;
        _colorsPreset = colorsPreset;
        // PlanReminders reads _events anew on each call, so events that start or end later need no
        // new registration.
        notifications?.AddNotificationFunction(NotificationsName.login_bonus_reward_available, PlanReminders);
    }

    /// <summary>
    /// Built anew on each read, so a caller can go through it while events are being finished.
    /// </summary>
    public IReadOnlyDictionary<int, MiniEventData> Events =>
        _events.ToDictionary(running => running.Key, MiniEventData (running) => running.Value);

    public IReadOnlyDictionary<string, EventSaveData> Saves =>
        _bit.LoginBonusEvents.ToDictionary(save => save.Key, EventSaveData (save) => save.Value);

    /// <summary>
    /// Only rows with a record in the profile come back. An event that was created but not yet sent
    /// has none and would drop out, so TrySendNewEvents has to run first.
    /// </summary>
    public void UpdateEvents()
    {
        _events.Clear();
        foreach (var row in _table.LoginBonusData.Values)
            if (_bit.LoginBonusEvents.TryGetValue(row.StringId, out var save))
                _events.Add(row.Id, MakeEvent(row, save));
    }

    public IReadOnlyList<int> GetEventsIdsForStart(string activityId) =>
        [.. _table.LoginBonusData.Values
            .Where(row => row.Action_ID == activityId && row.CanStartEvent() && !_bit.LoginBonusEvents.ContainsKey(row.StringId))
            .Select(row => row.Id)];

    public bool TryCreateNewEvent(int id)
    {
        if (_events.ContainsKey(id) || !_table.LoginBonusData.TryGetValue(id, out var row))
            return false;
        // A record that the profile already has is used again, which keeps its first day, its
        // rolled rewards and what was collected. Only without one are new rewards rolled.
        _events.Add(id, MakeEvent(row, _bit.LoginBonusEvents.GetValueOrDefault(row.StringId) ?? MakeSave(row)));
        _created.Add(id);
        return true;
    }

    public void TrySendNewEvents(ProfileUpdateData startAction)
    {
        if (_created.Count == 0)
            return;
        _profile.AddData(startAction, "login_bonus", _created.ConvertAll(id => new LoginBonusDeliveryData(
            id,
            _events[id].LoginBonusSaveData.RewardsOfDays.ToDictionary(
                day => day.Key, day => new RewardsSendData { rewards = day.Value.rewards }),
            _events[id].LoginBonusSaveData.start)));
        foreach (var id in _created)
            _bit.StartLoginBonusMiniEvent(Key(id), _events[id].LoginBonusSaveData);
        _created.Clear();
    }

    /// <summary>
    /// Only notes the key; the record stays in the profile until TrySendFinishEvents.
    /// </summary>
    public bool TryFinishEvent(int id)
    {
        // One whose row is gone has a record only.
        if (!_events.Remove(id) && !_bit.LoginBonusEvents.ContainsKey(Key(id)))
            return false;
        _ended.Add(Key(id));
        return true;
    }

    public void TrySendFinishEvents(ProfileUpdateData finishAction)
    {
        if (_ended.Count == 0)
            return;
        _bit.FinishLoginBonusMiniEvents(_ended);
        _profile.AddData(finishAction, "login_bonus", _ended);
        _ended.Clear();
    }

    public bool TryRefresh(int id, DateTime time) => false;

    public void InitPage(MiniEventPage page, int id, DateTime endActivity, Action onUpdatePage)
    {
        if (page is not ILoginBonusPage bonusPage)
            throw ExceptionDirectiveSolver.GenerateFatalException(
                new InvalidCastException("Cannot cast mini event page to MiniEventLoginBonusPage!"), this);
        if (!_events.TryGetValue(id, out var running))
            throw ExceptionDirectiveSolver.GenerateFatalException(
                new KeyNotFoundException($"Cannot get MiniEvent LoginBonus Data by id {id}!"), this);
        bonusPage.Init(this, running, _timerModel, new TimerBuilder(endActivity).Build(), _colorsPreset, onUpdatePage);
    }

    public bool TrySetSeen(int id)
    {
        if (!_events.TryGetValue(id, out var running) || running.IsSeen)
            return false;
        var action = _profile.InitAction(UpdateActionType.SetSeenMiniEvent);
        _profile.AddData(action, "login_bonus", new[] { Key(id) });
        _profile.FinishAction(action);
        running.LoginBonusSaveData.is_seen = true;
        return true;
    }

    /// <summary>
    /// Started days are rounded up: after 23 hours it is day 1, after 25 hours day 2. At the very
    /// start, or before it, the quotient is 0 or less and Math.Max makes it day 1.
    /// </summary>
    public int GetCurrentDay(int eventId)
    {
        if (!_events.TryGetValue(eventId, out var running))
            return 0;
        var passed = DateTimeModule.ServerNow - running.LoginBonusSaveData.start;
        return Math.Max(1, (int)Math.Ceiling(passed / TimeSpan.FromDays(1)));
    }

    public void TryApplyRewards(int eventId, int rewardId, Action? onHideRewardWindow)
    {
        if (!_events.TryGetValue(eventId, out var running)
            || !running.LoginBonusSaveData.RewardsOfDays.TryGetValue(Key(rewardId), out var day))
        {
            Refuse($"There is no reward {rewardId} in LoginBonus {eventId}!");
            return;
        }
        if (day.is_collected)
        {
            Refuse($"Reward {rewardId} in LoginBonus {eventId} already collected!");
            return;
        }
        // If the day's row has left the table, the comparison with null is false, and the reward
        // can still be collected from the save.
        if (running.RewardsConfigData.GetValueOrDefault(rewardId)?.Day > GetCurrentDay(eventId))
        {
            Refuse($"The day of reward {rewardId} in LoginBonus {eventId} has not come!");
            return;
        }
        var action = _profile.InitAction(UpdateActionType.ClaimLoginBonusReward);
        _profile.AddData(action, "event_id", eventId);
        _profile.AddData(action, "reward_id", rewardId);
        // Marked before the action is finished and the window opens, so a second call is refused
        // above.
        day.is_collected = true;
        // Made from the saved roll, not from the row, so the player gets what the page has shown.
        var rewards = day.rewards.ConvertAll(RewardFactory.CreateReward);
        rewards.ForEach(reward => reward.ApplyReward(action));
        _profile.FinishAction(action);
        Locator.GetService<IRewardVisualization>()?.ShowBankRewardWindow(rewards, onHideRewardWindow);
    }

    private static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);

    private void Refuse(string reason) => ExceptionDirectiveSolver.GenerateException(new InvalidOperationException(reason), this);

    /// <summary>
    /// CanAnyCollected is handed over as a function, so the badge follows the clock and the
    /// collected days without a rebuild.
    /// </summary>
    private MiniEventLoginBonusData MakeEvent(MiniEventLoginBonusConfigData row, LoginBonusSaveData save) =>
        new(row, save, DaysOf(row), CanAnyCollected);

    private Dictionary<int, LoginBonusConfigData> DaysOf(MiniEventLoginBonusConfigData row) =>
        _days.LoginBonusRewards.Values.Where(day => day.Category == row.Category).ToDictionary(day => day.Id);

    /// <summary>
    /// The first day begins with the activity if the table has it and it isn't current, otherwise
    /// now. Each reward is randomized here once and only the result is kept.
    /// </summary>
    private LoginBonusSaveData MakeSave(MiniEventLoginBonusConfigData row) => new()
    {
        start = _activities.ActivitiesData.GetValueOrDefault(row.Action_ID) is { IsCurrentTime: false } activity
            ? activity.StartDate
            : DateTimeModule.ServerNow,
        RewardsOfDays = DaysOf(row).Values.ToDictionary(day => Key(day.Id), day =>
        {
            var reward = RewardFactory.CreateReward(day.RewardType, day.RewardId, day.RewardQty);
            reward.Randomize();
            return new CollectedRewardsSendData { rewards = [reward.GetSaveData()] };
        }),
    };

    /// <summary>
    /// Earlier days count too: on day 3 an uncollected day 2 is enough. An event that doesn't run
    /// is at day 0, and a row without a saved reward is passed over.
    /// </summary>
    private bool CanAnyCollected(int eventId)
    {
        var today = GetCurrentDay(eventId);
        return _events.TryGetValue(eventId, out var running) && running.RewardsConfigData.Values.Any(
            day => day.Day <= today && running.LoginBonusSaveData.RewardsOfDays.GetValueOrDefault(Key(day.Id)) is { is_collected: false });
    }

    /// <summary>One at the beginning of every day.</summary>
    private List<DateTime> PlanReminders(DateTime limit)
    {
        // With 7 rows and a start 30 hours ago, the beginnings of days 1 and 2 are past, so days 3
        // to 7 remain, as far as they lie before the limit.
        var now = DateTimeModule.ServerNow;
        return
        [
            .. _events.Values.SelectMany(running =>
                Enumerable.Range(0, running.RewardsConfigData.Count).Select(day => running.LoginBonusSaveData.start.AddDays(day)))
                .Where(time => time > now && time < limit),
        ];
    }
}
