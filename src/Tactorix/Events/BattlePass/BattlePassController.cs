/*
 * Runs the seasons of the battle pass: restores the stored one, ends it when its time is up, and
 * begins the next. An update does this, sets a wait for the season's end, and then raises
 * OnUpdated; when the wait is over it updates again, so the cycle keeps itself going. The stored
 * season comes from the player's data, while the current pass may be null even when a season is
 * stored. The other methods hand out the parts or answer from this state.
 */
using Tactorix.Config.Notifications;
using Tactorix.Economy.Rewards;
using Tactorix.Events.BattlePass.Levels;
using Tactorix.Events.BattlePass.Premium;
using Tactorix.Events.BattlePass.Progress;
using Tactorix.Events.BattlePass.Tab;
using Tactorix.Meta.Hub;
using Tactorix.Net;

namespace Tactorix.Events.BattlePass;

/// <inheritdoc/>
public sealed class BattlePassController : IBattlePassController
{
    private const int NoBattlePass = -1;

    /// <summary>How soon to look again when no season can follow the last one.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromHours(1);

    private readonly IBattlePassConfig _configData;
    private readonly ITimeHelper _timeHelper;
    private readonly IBattlePassUserData _userData;
    private readonly IServerTimeProvider _serverTimeProvider;
    private readonly IBattlePassRotationController _battlePassRotationController;
    private readonly IBattlePassEventVisualResolver? _eventResolver;
    private readonly BattlePassPremiumController _premiumController;
    private readonly BattlePassBuyLevelsController _buyLevelsController;

    private IBattlePass? _currentBattlePass;
    private ITimeHelperEntry? _currentRefreshTask;

    public BattlePassController(
        IBattlePassConfig configData, ITimeHelper timeHelper, IBattlePassUserData userData, IServerTimeProvider timeProvider,
        IBattlePassRotationController battlePassRotationController, IBattlePassEventVisualResolver? eventResolver)
    {
        _configData = configData;
        _timeHelper = timeHelper;
        _userData = userData;
        _serverTimeProvider = timeProvider;
        _battlePassRotationController = battlePassRotationController;
        _eventResolver = eventResolver;
        // Must exist before Update, which may start a season and then calls ReinitBundle. The
        // first OnUpdated is raised in here too, before anyone can subscribe, so the first state
        // is to be read from GetCurrentBattlePass.
        _premiumController = new(this);
        _buyLevelsController = new(this);
        Update();
        AddNotifications();
    }

    public event Action<IBattlePass?>? OnUpdated;

    /// <summary>
    /// Needs a current pass and throws without one.
    /// </summary>
    public bool HasEndlessReward => _currentBattlePass!.HasEndlessReward;

    /// <summary>The season that the player's progress belongs to, whether or not its pass could be made.</summary>
    private IBattlePassData? StoredSeason => _configData.GetBattlePassDataByID(_userData.battlePassId);

    public IBattlePass? GetCurrentBattlePass() => _currentBattlePass;

    /// <summary>
    /// The unlocked season with the lowest ID, or null when none is unlocked. The season that
    /// really follows is chosen by the rotation controller.
    /// </summary>
    public IBattlePassData? GetNextBattlePass() =>
        _configData.GetBattlePasses().Where(season => season.IsUnlocked).MinBy(season => season.ID);

    public IBattlePassEventVisualResolver? GetEventResolver() => _eventResolver;

    public IBattlePassConfig GetConfig() => _configData;

    public IBattlePassUserData GetUserData() => _userData;

    public IBattlePassPremiumController GetPremiumController() => _premiumController;

    public IBattlePassBuyLevelsController GetBuyLevelsController() => _buyLevelsController;

    public void ForceUpdate()
    {
        Reset();
        Update();
    }

    /// <summary>
    /// Stops the wait and nothing else: the pass and the progress stay, but no further update comes
    /// by itself until something calls ForceUpdate.
    /// </summary>
    public void Reset()
    {
        _currentRefreshTask?.Stop();
        _currentRefreshTask = null;
    }

    /// <summary>
    /// False without a pass; otherwise one of the four reasons is enough.
    /// </summary>
    public bool NeedsPimp() => _currentBattlePass is { } pass
        && (pass.GetUnclaimedLots().Count > 0
            || BattlePassPresenter.ShouldShowFirstOpen
            || (pass.HasFinalReward && OwedRewards.Final(pass) != null)
            || pass.HasUnclaimedEndless);

    private void Update()
    {
        if (ProfileHandler.IsStopped)
            return; // an error has stopped the game: the next start ends the season
        StartOrRestore();
        WaitForEnd();
        OnUpdated?.Invoke(_currentBattlePass);
    }

    private void StartOrRestore()
    {
        var seasons = _configData.GetBattlePasses();
        if (seasons.Count == 0)
            MyUtil.ThrowExceptionOnDevOrLogError("config data is null");
        var stored = StoredSeason;
        // May give null for a season whose pass can't be made. StoredSeason still knows it then,
        // so its end is still awaited.
        if (stored != null)
            _currentBattlePass = BattlePassHandler.TryMake(stored, _userData);
        // With no season unlocked, even a stored one that has run out is left as it is.
        if (!seasons.Any(season => season.IsUnlocked))
            return;
        // A stored season must have run out before another begins. Without one, it is enough that
        // some season isn't disabled.
        if (stored != null ? _serverTimeProvider.GetServerNow() > EndOf(stored) : seasons.Any(season => !season.IsDisabled))
            StartNewSeason();
    }

    private void StartNewSeason()
    {
        var ended = _currentBattlePass;
        var next = _battlePassRotationController.GetNewBattlePass();
        if (next == null && _userData.battlePassId == NoBattlePass)
            return; // nothing to end, and nothing to begin
        // The lots and the description are gathered before StartBattlePass moves the player's data
        // on.
        var lots = ended?.GetUnclaimedLots() ?? [];
        if (DescribeOwed(ended, lots) is { Count: > 0 } rewards)
            _eventResolver?.InformEvent(new(rewards));
        BattlePassPresenter.ShouldShowFirstOpen = true;
        // Called without a next season as well, because the old one must still be closed and its
        // rewards handed over. The current pass is then null.
        _userData.StartBattlePass(next?.GetData(), lots, ended, _battlePassRotationController);
        _currentBattlePass = next;
        if (next == null)
            return;
        _eventResolver?.InformEvent(new());
        _premiumController.ReinitBundle();
    }

    /// <summary>All that the season's end will pay, as the player sees it.</summary>
    private static List<IReward> DescribeOwed(IBattlePass? pass, List<IBattlePassLot> lots)
    {
        // Merges the rewards of the lots alone; the final and the endless ones are appended as
        // separate entries.
        var rewards = RewardUtils.CombineSameTypeRewards(lots.SelectMany(lot => lot.GetRewards()));
        if (OwedRewards.Final(pass) is { } final)
            rewards.Add(final);
        return [.. rewards, .. OwedRewards.Endless(pass)];
    }

    private DateTime EndOf(IBattlePassData season) => _userData.startTime.AddSeconds(season.Duration);

    private void WaitForEnd()
    {
        Reset();
        // Without a stored season the next unlocked one stands in; if there is none either,
        // nothing is scheduled.
        if ((StoredSeason ?? GetNextBattlePass()) is not { } season)
            return;
        var (end, now) = (EndOf(season), _serverTimeProvider.GetServerNow());
        // An end that has already passed can't be waited for. If the season ended at 12:00 and
        // nothing followed by 12:30, the next look is at 13:30.
        var wait = _timeHelper.WaitUntilServer(end >= now ? end : now + _patience);
        _currentRefreshTask = wait;
        wait.GetPromise().Done(() =>
        {
            // Cleared first, because Update leads back to Reset, which would otherwise stop a wait
            // that is already over.
            _currentRefreshTask = null;
            Update();
        });
    }

    private void AddNotifications()
    {
        if (Locator.GetService<INotificationManager>() is not { } notifications)
            return;
        // The end of the stored season counts as the start of the next, so without a stored season
        // there is no such reminder.
        notifications.AddNotificationFunction(
            NotificationsName.battle_pass_start, limit => StoredSeason is { } season && EndOf(season) < limit ? [EndOf(season)] : []);
        notifications.AddNotificationFunction(NotificationsName.battle_pass_end_soon, limit => BeforeEnd(1, limit));
        notifications.AddNotificationFunction(NotificationsName.battle_pass_end_soon_3, limit => BeforeEnd(3, limit));
    }

    private List<DateTime> BeforeEnd(int days, DateTime limit)
    {
        if (_currentBattlePass is not { } pass)
            return [];
        // A pass of 2,592,000 seconds, 30 days, that starts on 1 June ends on 1 July, so three
        // days before is 28 June. The time is dropped unless it lies after now and before the
        // limit.
        var time = pass.StartTime.AddSeconds(pass.GetData().Duration).AddDays(-days);
        return time > _serverTimeProvider.GetServerNow() && time < limit ? [time] : [];
    }
}
