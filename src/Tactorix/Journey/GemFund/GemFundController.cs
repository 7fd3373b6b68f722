/*
 * Decides whether the gem fund is on offer, sells it, and pays out its steps, which are reached by
 * beating cells. What is bought and claimed lives in the saved user data; _claimedSteps is a
 * working copy, read once and extended only when a claim has been accepted for saving. A purchase
 * pays every step already reached, and later ones go through GetReadyToClaimSteps,
 * GetRewardsForSteps and ClaimRewardsOnSteps, in that order.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Unlocks;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Meta.Hub;
using Tactorix.Net;

namespace Tactorix.Journey.GemFund;

/// <inheritdoc/>
public sealed class GemFundController : IGemFundController
{
    private const string GEMFUND_SHOWN = "gem_fund_shown";

    private readonly IGemFundGetUserData _gemFundGetUserData;
    private readonly IGemFundSetUserData _gemFundSetUserData;
    private readonly IGetStartFightData _startGetFight;
    private readonly IGemFundStaticDataCollection _gemFundCollection;
    private readonly IGemFundStepCollection _gemFundStepCollection;
    private readonly IGemFundConstants _constants;
    private readonly IPurchaseService _purchaseService;
    private readonly IJourneyUserRewardModule _journeyUserRewardModule;
    private readonly IJourneyDateTimeModule _dateTimeModule;
    private readonly IGemFundStaticsController _staticsController;
    private readonly HashSet<int> _claimedSteps;

    public GemFundController(
        IGemFundGetUserData saved, IGemFundSetUserData save, IGetStartFightData fights, IGemFundStaticDataCollection funds,
        IGemFundStepCollection steps, IGemFundConstants constants, IPurchaseService purchases, IJourneyUserRewardModule rewards,
        IJourneyDateTimeModule clock, IGemFundStaticsController statistics, IJourneyNotificationManager notifications)
    {
        _gemFundGetUserData = saved;
        _gemFundSetUserData = save;
        _startGetFight = fights;
        _gemFundCollection = funds;
        _gemFundStepCollection = steps;
        _constants = constants;
        _purchaseService = purchases;
        _journeyUserRewardModule = rewards;
        _dateTimeModule = clock;
        _staticsController = statistics;
        _claimedSteps = [.. saved.GetClaimedSteps()];
        // The purchase service may know of a purchase that the saved data lacks; this brings the
        // two into line before anything asks IsGemFundBought.
        if (purchases.IsGemFundBought(CurrentGemFundId))
            SetGemFundBought();
        // Counts to the start of the closing phase, not to the end: with 10 hours left and a
        // NearEndDuration of 3600 the timer gives 9 hours. Being a lambda, it follows later
        // changes, and a bought fund gives zero.
        notifications.SetGemFundTimer(() => IsGemFundBought ? TimeSpan.Zero : GetLeftTime() - TimeSpan.FromSeconds(NearEndDuration));
    }

    public int CurrentGemFundId => _gemFundGetUserData.GemFundId;

    public int GemFundProgress => _startGetFight.BeatenCount;

    public bool IsGemFundBought => _gemFundGetUserData.IsGemFundBought;

    public int NearEndDuration => Fund?.NearEndDuration ?? 0;

    private static string ShownKey => ProfileHandler.AccountUniquePrefsKey(GEMFUND_SHOWN);

    private GemFundStaticData? Fund => _gemFundCollection.GetGemFundStaticData(CurrentGemFundId);

    /// <summary>
    /// An id without static data counts as locked, which keeps the fund from being offered.
    /// </summary>
    private bool IsLocked => Fund?.IsLocked ?? true;

    private TimeSpan Duration => Fund?.Duration ?? TimeSpan.Zero;

    private IReadOnlyDictionary<int, IGemFundStep> FundSteps => _gemFundStepCollection.GetAllSteps(CurrentGemFundId);

    public void OnGemFundShown()
    {
        // The flag is set only when a reward is waiting. A player who opens the window before
        // reaching any step can therefore still get the mark later, as ShouldShowPimp reads the
        // same flag.
        if (Preferences.Has(ShownKey) || !IsUnclaimedRewardExists())
            return;
        Preferences.SetInt(ShownKey, 1);
        Preferences.Save();
    }

    public string GetGemFundPrice() => _purchaseService.GetGemFundPrice(CurrentGemFundId);

    /// <summary>
    /// The total for the whole fund: claimed steps count too, and rewards other than gems are left
    /// out.
    /// </summary>
    public int GetTotalGemCount() => FundSteps.Values.Select(step => step.Reward)
        .Where(reward =>
            reward is AbstractRewardInfo { RewardAbstractType: AbstractRewardType.Resource, AbstractResource: AbstractResource.Gems })
        .Sum(reward => reward.RewardCount);

    public void TrySetOfferStartShow()
    {
        if (!IsLocked)
            _gemFundSetUserData.SetOfferStartDate();
    }

    public List<int> GetClaimedSteps() => _gemFundGetUserData.GetClaimedSteps();

    public TimeSpan GetLeftTime() => (_gemFundGetUserData.FirstShownDate + Duration - _dateTimeModule.ServerNow).OrZero();

    /// <summary>
    /// The time limit applies to the offer only. Once bought, the fund stays until its last step is
    /// claimed, however late that is.
    /// </summary>
    public bool IsGemFundAvailable() => !IsLocked && (IsGemFundBought ? !IsAllRewardsClaimed() : GetLeftTime() > TimeSpan.Zero);

    /// <summary>
    /// The last comparison is strict, so nothing is pushed at the very moment the offer starts,
    /// when the whole duration is still left.
    /// </summary>
    public bool CanPushGemFund() => !IsLocked && UnlockDataUtils.Unlocked(_constants.GemFundPushUnlock) && !IsGemFundBought
        && !IsAllRewardsClaimed() && GetLeftTime() is var left && left > TimeSpan.Zero && left < Duration;

    /// <summary>
    /// Looks at the time alone, neither at the lock nor at a purchase.
    /// </summary>
    public bool GemFundIsNearEnd() => GetLeftTime().TotalSeconds < NearEndDuration;

    public void SetGemFundBought() => _gemFundSetUserData.SetGemFundBought();

    public void BuyGemFund(Action<bool, IReadOnlyList<IRewardInfo>>? onSuccess, Action? onFailure)
    {
        if (IsGemFundBought)
        {
            Log.Error("Payment failed. GemFund already have been bought.");
            onFailure?.Invoke();
            return;
        }
        _purchaseService.BuyGemFund(CurrentGemFundId, OnBought, onFailure);

        void OnBought(bool needRecharge)
        {
            AudioLibrary.JourneySounds.GemFundBuy();
            SetGemFundBought();
            _staticsController.GemFundBought((int)GetLeftTime().TotalSeconds);
            // Both lists are taken before the claim, because afterwards the steps would count as
            // claimed and come out empty.
            var reached = GetReadyToClaimSteps();
            var rewards = GetRewardsForSteps(reached);
            onSuccess?.Invoke(needRecharge, rewards); // first, so that the window can hold the counters at their old values
            ClaimRewardsOnSteps(reached, rewards);
        }
    }

    public bool IsUnclaimedRewardExists() => GetReadyToClaimSteps().Count > 0;

    /// <summary>
    /// Before the purchase the mark goes away once the window has been seen with a reward waiting;
    /// after it, the mark stays for as long as there is something to claim.
    /// </summary>
    public bool ShouldShowPimp() => IsGemFundAvailable() && IsUnclaimedRewardExists() && (IsGemFundBought || !Preferences.Has(ShownKey));

    /// <summary>
    /// Also true for a fund without steps, since any set contains the empty one.
    /// </summary>
    public bool IsAllRewardsClaimed() => _claimedSteps.IsSupersetOf(FundSteps.Keys);

    /// <summary>
    /// Does not ask whether the fund is bought, so it also tells what a purchase would pay at once.
    /// With steps at 5, 10 and 15 bosses, the first claimed and a progress of 12, only the second
    /// is returned.
    /// </summary>
    public List<int> GetReadyToClaimSteps() =>
        [.. FundSteps.Values
            .Where(step => step.BossesToWin <= GemFundProgress && !_claimedSteps.Contains(step.Id))
            .Select(step => step.Id)];

    public List<IRewardInfo> GetRewardsForSteps(IReadOnlyList<int> stepIds)
    {
        foreach (var id in stepIds.Where(_claimedSteps.Contains))
            Log.Error($"GemFund step id {id} already claimed");
        // Claimed ids are logged above and left out here, and Except also drops duplicates. Each
        // remaining id must belong to the current fund, as it is looked up directly.
        return JourneyModuleUtils.CombineRewards(stepIds.Except(_claimedSteps).Select(id => FundSteps[id].Reward), combineByType: false);
    }

    /// <summary>
    /// The rewards are applied as given and not checked against the steps, so pass what
    /// GetRewardsForSteps returned for the same ids, before any of them is claimed.
    /// </summary>
    public void ClaimRewardsOnSteps(IReadOnlyList<int> stepIds, IReadOnlyList<IRewardInfo> rewards)
    {
        List<int> paid = [.. stepIds.Except(_claimedSteps)];
        // Saving comes first. If it yields no action, no step is marked and nothing is paid, so
        // the steps can be claimed again; otherwise the same action carries each reward.
        if (paid.Count == 0 || _gemFundSetUserData.SetStepsClaimed(CurrentGemFundId, paid, GemFundProgress, rewards) is not { } action)
            return;
        _claimedSteps.UnionWith(paid);
        foreach (var reward in rewards)
            _journeyUserRewardModule.ApplyReward(reward, action);
    }

    public IReadOnlyList<GemFundBankLot> GemFundLots() => _purchaseService.GemFundLots();
}
