/*
 * Turns experience into ranks and announces them. ApplyReward adds the experience to the profile's
 * update, counts the ranks it brings, saves both and leaves the server request to the callback
 * that runs when the update is finished. The rewards of the latest call stay in _cachedRewards,
 * from which ShowRankUpWindow later fills the window; showing it grants nothing.
 */
using Tactorix.Analytics;
using Tactorix.Economy.Rewards;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Results.Ranks;

/// <inheritdoc/>
public sealed class RankModule(
    IRankServerDataController rankServerController,
    IRankServerDeliveryDataController rankServerDeliveryController,
    IRanksDataHelper ranksDataHelper,
    IRankUpStatisticHandler? rankUpStatisticHandler,
    IRankUpDateTimeModule dateTimeModule) : IRankModule
{
    private List<IReward> _cachedRewards = [];
    private bool _shouldShowRankUpWindow;
    private Action? _rewardForNewRankWillBeApplied;
    private Action? _rewardForNewRankDidStartAnimating;

    public int GetCurrentRank => rankServerController.CurrentRank;

    public int GetCurrentExperience => rankServerController.CurrentExperience;

    public int GetExperienceForNextRank => ranksDataHelper.GetExperienceForRank(GetCurrentRank + 1);

    public int GetExperienceForLastRank => ranksDataHelper.GetExperienceForRank(GetCurrentRank);

    /// <summary>
    /// With the rank reached at 100, the next at 300 and 150 in hand, this is 50 / 200 = 0.25.
    /// Without a next rank the divisor comes from int.MaxValue, so the result is close to 0.
    /// </summary>
    public float GetProgress =>
        (float)(GetCurrentExperience - GetExperienceForLastRank) / (GetExperienceForNextRank - GetExperienceForLastRank);

    public float LastProgress { get; private set; }

    public bool ShouldShowRankUpWindow => _shouldShowRankUpWindow && _cachedRewards.Count > 0;

    /// <summary>Call it at each start, once the profile and the tables are loaded.</summary>
    public static void Register()
    {
        var ranks = Locator.GetService<IRanksDataHelper>() ?? throw new InvalidOperationException("The table of ranks has not been read");
        Locator.Register<IRankModule>(new RankModule(
            new RankServerDataController(new RankBit()), new RankServerDeliveryDataController(), ranks,
            Locator.GetService<MainStatisticsHandler>(), new DateTimeModule()));
    }

    public void ApplyReward(int qty, ProfileUpdateData updateData)
    {
        var profile = Locator.GetService<IProfileHandler>()
            ?? throw new InvalidOperationException("There is no profile to give experience to");
        // Taken before anything is added, so that it keeps the progress from which this gain
        // started.
        LastProgress = GetProgress;
        profile.AddReward(updateData, new() { type = RewardType.rank, id = "exp", quantity = qty });
        // Must come before ApplyExperience: the count starts from the saved rank and experience,
        // and would otherwise add qty a second time.
        var gained = GetRankUpCountAndCalculateRewards(qty);
        rankServerController.ApplyExperience(qty, gained);
        profile.SyncRankExp(updateData);
        if (gained == 0)
            return;

        // Captured now: the same action may bring more experience before it is finished.
        var newRank = GetCurrentRank;
        var rewards = _cachedRewards;
        updateData.AddFinishCallback(() =>
        {
            rankServerDeliveryController.SendRankUpRequest(newRank, rewards);
            rankUpStatisticHandler?.SendRankUp(dateTimeModule.ServerNow, newRank);
        });
    }

    public IPromise ShowRankUpWindow()
    {
        _rewardForNewRankWillBeApplied?.Invoke();
        var hidden = new Deferred();
        RankUpWindow.ShowRankUpWindow(GetCurrentRank, RewardUtils.CombineSameTypeRewards(_cachedRewards), () =>
        {
            hidden.Resolve();
            _rewardForNewRankDidStartAnimating?.Invoke();
        });
        // Cleared even if the window is blocked and has only queued the showing, so the same
        // rank-up isn't asked for twice.
        _shouldShowRankUpWindow = false;
        return hidden;
    }

    public void RegisterApplyRankRewardListener(Action listener) => _rewardForNewRankWillBeApplied += listener;

    public void RegisterRankRewardDidStartAnimatingListener(Action listener) => _rewardForNewRankDidStartAnimating += listener;

    private int GetRankUpCountAndCalculateRewards(int qty)
    {
        // A new list instead of Clear, because a finish callback from an earlier call may still
        // hold the old one.
        _cachedRewards = [];
        var experience = GetCurrentExperience;
        var gained = 0;
        while (qty > 0)
        {
            // Take rank 1 with 50 experience, rank 2 at 100, rank 3 at 250, rank 4 at 500 and qty
            // 220. The needs are 50 and 150, which leaves 20 against 250, so 2 ranks are gained.
            // An exact match counts as reached. The check for int.MaxValue ends the loop at the
            // last rank, whatever qty is.
            var need = ranksDataHelper.GetExperienceToNextRank(GetCurrentRank + gained, experience);
            if (qty < need || need == int.MaxValue)
                break;
            gained++;
            _cachedRewards.AddRange(ranksDataHelper.GetRankReward(GetCurrentRank + gained));
            qty -= need;
            experience += need;
        }
        _shouldShowRankUpWindow = gained > 0;
        return gained;
    }
}
