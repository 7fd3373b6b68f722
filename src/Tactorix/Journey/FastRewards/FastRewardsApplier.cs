/*
 * Works out what a span of the idle chest yields, and trades gems for such rewards. A collection
 * first tries to pay at once; with too few gems it opens the gem purchase and tries once more when
 * that has closed. The promise it returns resolves to whether one of the tries granted the
 * rewards.
 */
using Tactorix.Config.Currencies;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Journey.FastRewards;

public interface IFastRewardsApplier
{
    /// <summary>The idle chest's yield, without experience.</summary>
    List<IRewardInfo> CalculateRewards(IIdleChestData? idleChest, int seconds, bool forShowingHighestRarities);

    /// <inheritdoc cref="IFastRewardsController.CollectRewards"/>
    IPromise<bool> CollectRewards(IReadOnlyList<IRewardInfo> rewards, int gemPrice);

    void UpdateRewards();
}

/// <inheritdoc/>
public sealed class FastRewardsApplier(
    IIdleChestRewardApplier idleChestRewardsApplier, IJourneyResourceUserData resources,
    ISetFastRewardsUserData setUserData, IIdleChestStatisticController statistics)
    : IFastRewardsApplier
{
    /// <summary>The statistics count these gem purchases with the events' ones.</summary>
    private const string PurchaseSource = "MiniEventsMainWindow";

    public List<IRewardInfo> CalculateRewards(IIdleChestData? idleChest, int seconds, bool forShowingHighestRarities)
    {
        // The preview asks for the best yield and keeps the rarest of it, while a real collection
        // takes the yield as it comes. Rank rewards are left out of both.
        var rewards = idleChestRewardsApplier.CalculateReward(idleChest, seconds, getBest: forShowingHighestRarities);
        return JourneyModuleUtils.ExcludeRewardTypes(
            forShowingHighestRarities ? JourneyModuleUtils.GetMostRareRewards(rewards) : rewards, AbstractRewardType.Rank);
    }

    public IPromise<bool> CollectRewards(IReadOnlyList<IRewardInfo> rewards, int gemPrice)
    {
        var granted = new Deferred<bool>();
        if (TryCollect())
        {
            statistics.RegisterClaim(rewards, isFastRewardClaim: true);
            return granted.Resolve(true);
        }
        // Above zero here, as the first try has failed: a price of 80 with 30 gems held leaves 50
        // to buy.
        var missing = gemPrice - resources.GetResourceCount(AbstractResource.Gems);
        Steps.When(closed => WindowSwitcher.TryToOpenInstantBuy(ResourceType.gems, missing, PurchaseSource, closed))
            .Done(() => granted.Resolve(TryCollect()));
        return granted;

        bool TryCollect()
        {
            // The count is read anew at each try, so gems bought in between are seen. Holding
            // exactly the price is enough.
            if (resources.GetResourceCount(AbstractResource.Gems) < gemPrice)
                return false;
            setUserData.CollectFastRewards(rewards, gemPrice);
            return true;
        }
    }

    public void UpdateRewards() => setUserData.UpdateFastRewards();
}
