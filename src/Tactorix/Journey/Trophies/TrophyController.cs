/*
 * Answers questions about the running trophy by joining the player's saved state with the tables
 * of trophies and steps, and passes changes on to the save. It keeps no progress or claims of its
 * own, so each answer follows the save at that moment. The end of a trophy is a saved mark that
 * GetLeftTime sets and OutOfTime reads. Claims go through ClaimRewards, and the claimed lists then
 * filter what GetUnclaimedRewards returns.
 */
using Tactorix.Economy.Shop.Lots;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Meta.Hub;

namespace Tactorix.Journey.Trophies;

/// <inheritdoc/>
public sealed class TrophyController : ITrophyController
{
    private readonly ITrophyGetUserData _saved;
    private readonly ITrophySetUserData _save;
    private readonly ITrophyRewardsCollection _steps;
    private readonly ITrophyStaticDataCollection _trophies;
    private readonly IJourneyDateTimeModule _clock;
    private readonly IJourneyProgressStatisticController _statistics;
    private readonly IPurchaseService _purchases;

    public TrophyController(
        ITrophyGetUserData saved, ITrophySetUserData save, ITrophyRewardsCollection steps,
        ITrophyStaticDataCollection trophies, IJourneyDateTimeModule clock, IJourneyProgressStatisticController statistics,
        IPurchaseService purchases, IJourneyNotificationManager notifications)
    {
        _saved = saved;
        _save = save;
        _steps = steps;
        _trophies = trophies;
        _clock = clock;
        _statistics = statistics;
        _purchases = purchases;
        // Restores the premium flag of a track already bought. It writes to the save directly,
        // because SetPremium would also register a purchase in the statistics.
        if (IsTrophyExists() && purchases.IsTrophyPremiumBought(Id))
            save.SetPremium();
        notifications.SetTrophyTimer(GetLeftTime);
    }

    private int Id => _saved.TrophyId();

    private int Progress => _saved.CurrentProgress();

    public List<ITrophyReward> GetCurrentPremiumRewards() => _steps.GetClaimPremiumRewards(Id, Progress);

    public List<ITrophyReward> GetNextPremiumRewards() => _steps.GetPremiumRewards(Id).FindAll(row => row.StepNum > Progress);

    public IReadOnlyList<TrophyBankLot> GetPremiumTrophyLots() => _purchases.GetPremiumTrophyLots();

    public List<ITrophyReward> GetRewardsToClaim(int claimStep) => GetUnclaimedRewards().FindAll(row => row.StepNum == claimStep);

    public TimeSpan GetLeftTime()
    {
        // Must precede the lookup by id, which throws for a trophy that has left the table.
        if (!IsTrophyExists())
            return TimeSpan.Zero;
        var left = _saved.TrophyStartDateTime().AddSeconds(_trophies.GetTrophyStaticDataById(Id).Duration) - _clock.ServerNow;
        // A trophy of 90 seconds that started 100 seconds ago gives -10: the end is saved and the
        // caller gets zero. Exactly zero counts as the end too.
        if (left <= TimeSpan.Zero)
            _save.SetOutOfTime();
        return left.OrZero();
    }

    public bool OutOfTime() => _saved.OutOfTime();

    public string GetTrophyPremiumPrice() => _purchases.GetTrophyPremiumPrice(Id);

    public void ApplyPremium(Action<bool>? onSuccess, Action? onFailure) => _purchases.BuyTrophyPremium(
        Id,
        needRecharge =>
        {
            // Reads the premium rows directly instead of GetUnclaimedRewards, which depends on the
            // premium flag. The claim comes before onSuccess, so that callback already finds these
            // steps claimed.
            if (GetCurrentPremiumRewards().FindAll(row => !IsClaimed(row)) is { Count: > 0 } reached)
                ClaimRewards(reached);
            onSuccess?.Invoke(needRecharge);
        },
        () => onFailure?.Invoke());

    public bool IsPremium() => _saved.IsPremium();

    public int GetCurrentProgress() => Progress;

    /// <summary>
    /// Needs at least one premium row, as Max throws on an empty list.
    /// </summary>
    public int GetMaxProgress() => _steps.GetPremiumRewards(Id).Max(row => row.StepNum);

    public int GetCurrentTrophy() => Id;

    public int GetSecondsNearEnd() => IsTrophyExists() ? _trophies.GetTrophyStaticDataById(Id).NearEndDuration : 0;

    public void SetNewTrophy()
    {
        if (_trophies.GetNewTrophyStaticData() is { } next)
            _save.SetNewTrophy(next.Id);
    }

    public void UpdateProgress(int progress)
    {
        // GetLeftTime goes first because it saves the end, which OutOfTime then reads.
        if (GetLeftTime() > TimeSpan.Zero && !OutOfTime())
            _save.UpdateProgress(progress);
    }

    public bool UnclaimedRewardExists() => IsTrophyExists() && GetUnclaimedRewards().Count > 0;

    /// <summary>
    /// A saved trophy whose id has left the table counts as none.
    /// </summary>
    public bool IsTrophyExists() => _saved.IsTrophyExists() && _trophies.HasTrophy(Id);

    public ITrophyRewardsCollection GetCollection() => _steps;

    public int GetLastClaimedStep() => _saved.FreeLastClaimed();

    /// <summary>
    /// A new list, so a caller can change it without touching the saved steps.
    /// </summary>
    public List<int> GetFreeClaimedSteps() => [.. _saved.GetFreeClaimedSteps()];

    public List<int> GetPremiumClaimedSteps() => [.. _saved.GetPremiumClaimedSteps()];

    public List<ITrophyReward> GetUnclaimedRewards() =>
        _steps.GetPreviousRewards(Id, Progress, IsPremium()).FindAll(row => !IsClaimed(row));

    public List<ITrophyReward> ClaimRewards(int claimStep)
    {
        // Collected before the claim, because afterwards the filter would leave them out. A second
        // claim of the same step returns an empty list.
        var rewards = GetRewardsToClaim(claimStep);
        ClaimRewards(rewards);
        return rewards;
    }

    public void ClaimRewards(IEnumerable<ITrophyReward> rewards) => _save.SetClaimed(rewards);

    public void SetPremium()
    {
        _save.SetPremium();
        _statistics.RegisterBuyPremium(lastChance: IsNewTrophyExists());
    }

    /// <summary>
    /// False when no trophy is unlocked. With none running the id is 0, so an unlocked one with
    /// another id counts as new.
    /// </summary>
    public bool IsNewTrophyExists() => _trophies.GetNewTrophyStaticData() is { } next && next.Id != Id;

    public bool IsPremiumLastShown() => _saved.IsPremiumLastShown();

    public void SetPremiumLastShown() => _save.SetPremiumLastShown();

    public int GetLastPremiumClaimed() => _saved.PremiumLastClaimed();

    public int GetFirstRewardStep() => _steps.GetFreeRewards(Id).Min(row => row.StepNum);

    public bool IsLastRewardAvailable() => Progress >= _steps.GetLastStepNum(Id);

    /// <summary>
    /// Both tracks use the same step numbers, so the row's track picks the list: step 5 can be
    /// claimed as free and still be open as premium.
    /// </summary>
    private bool IsClaimed(ITrophyReward row) =>
        (row.TrophyAccess == TrophyAccess.Premium ? _saved.GetPremiumClaimedSteps() : _saved.GetFreeClaimedSteps()).Contains(row.StepNum);
}
