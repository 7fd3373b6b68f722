/*
 * Holds the daily bonus tracks and asks the loader for new ones, first in the constructor and
 * later whenever CheckRefresh finds them due. ApplyReward grants the current day's gift within one
 * profile action and marks the claim, which makes a response still under way be thrown away and
 * requested again.
 */
using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Net;

namespace Tactorix.Meta.Hub.DailyBonus;

/// <summary>Keeps the loaded tracks, loads them again when their day is over, and records claims.</summary>
public sealed class DailyBonusController : IDailyBonusProvider, IDailyBonusRefreshController, IDailyBonusClaimController
{
    private readonly IDailyBonusLoader _loader;
    private readonly IDateTimeProvider _time;
    private IReadOnlyList<IDailyBonus>? _bonuses; // null before the first response, and after a failure
    private bool _isLoading;
    private bool _hasClaimed; // since the last request
    private DateTime _lastRequest;

    public DailyBonusController(IDailyBonusLoader loader, IDateTimeProvider time)
    {
        _loader = loader;
        _time = time;
        LoadDailyBonus();
    }

    public event Action? OnUpdated;

    /// <summary>
    /// Short means any type but Main; the first match wins, and the result is null while nothing is
    /// loaded.
    /// </summary>
    public IDailyBonus? GetCurrentDailyBonus(bool isShort) =>
        _bonuses?.FirstOrDefault(bonus => (bonus.Type != DailyBonusType.Main) == isShort);

    public void LoadDailyBonus()
    {
        _isLoading = true;
        _hasClaimed = false;
        _lastRequest = _time.Now;
        _loader.LoadDailyBonus().Done(bonuses =>
        {
            if (_hasClaimed)
            {
                LoadDailyBonus(); // this response would offer the gift again
                return;
            }
            _bonuses = bonuses;
            try
            {
                OnUpdated?.Invoke();
            }
            finally
            {
                // Runs even if a listener throws, as otherwise CheckRefresh would be blocked for
                // good.
                _isLoading = false;
            }
        });
    }

    public void CheckRefresh()
    {
        var now = _time.Now;
        // Without tracks, the retry time counts from the last request. With tracks, all of them
        // must have reached their next reward; the count is checked because All is true for an
        // empty list, which would cause a reload at every check.
        var isDue = _bonuses == null
            ? _lastRequest.AddSeconds(Constants.retry_daily_bonus_time_sec) < now
            : _bonuses.Count > 0 && _bonuses.All(bonus => bonus.NextRewardTime <= now);
        if (_isLoading || !isDue)
            return;
        _bonuses = null;
        LoadDailyBonus();
    }

    public void ApplyReward(IDailyBonus dailyBonus)
    {
        // CurrentDay must be a key of Days, or this throws before an action has been begun.
        var gift = dailyBonus.Days[dailyBonus.CurrentDay].Reward;
        var profile = ProfileHandler.Instance;
        var action = profile.InitAction(UpdateActionType.DailyBonusRewardClaim);
        profile.AddData(
            action, "apply_datetime",
            DateTimeModule.ServerNow.ToString("yyyy'-'MM'-'dd'T'HH':'mm':'ss.FFFFFFFK", CultureInfo.InvariantCulture));
        profile.AddInfo(action, "type", dailyBonus.Type.ToString().ToLowerInvariant());
        foreach (var reward in gift.Rewards)
            reward.ApplyReward(action);
        gift.SetApplied();
        _hasClaimed = true;
        profile.FinishAction(action);
    }
}
