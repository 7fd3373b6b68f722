/*
 * Rolls the idle chest's rewards and books them to the player, in two steps joined by shared
 * state. CalculateReward stores the roll and whether the chest was full; ClaimReward and
 * MultiplyClaim then pay that stored roll. A claim doesn't clear it, which lets MultiplyClaim pay
 * the same roll again after ClaimReward. A calculation made in between replaces what is paid.
 */
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.IdleChest;

/// <summary>Computes and grants the idle chest's content. A claim pays the last computation, also one made for fast rewards.</summary>
public interface IIdleChestRewardApplier
{
    /// <param name="idleChest">Null yields nothing.</param>
    /// <param name="getBest">For a preview: every roll comes out at its best.</param>
    List<IRewardInfo> CalculateReward(IIdleChestData? idleChest, int seconds, bool getBest);

    /// <returns>Already resolved.</returns>
    IPromise ClaimReward(IReadOnlyList<IRewardInfo> rewards, int seconds);

    /// <returns>Stays pending when the player doesn't come up with the price.</returns>
    IPromise MultiplyClaim(int multiplier, int seconds, IReadOnlyList<IRewardInfo> rewards);
}

/// <inheritdoc/>
public sealed class IdleChestRewardApplier(
    ISetIdleChestUserData chestSetUser, IGetIdleChestUserData chestGetUser, IJourneyResourceUserData resources,
    IIdleChestConstants constants, IWindowChanger windowChanger, IIdleChestStatisticController statistics) : IIdleChestRewardApplier
{
    private List<IRewardInfo> _cachedIdleChestRewards = [];
    private bool _isMaxTime;

    /// <summary>
    /// Below 1 means affordable: at a price of 50, owning 30 gives 20 and owning 80 gives -30.
    /// </summary>
    private int MissingForDouble => constants.DoubleIdleChestResourceCount <= 0
        ? 0
        : constants.DoubleIdleChestResourceCount - resources.GetResourceCount(constants.DoubleIdleChestResourceType);

    public List<IRewardInfo> CalculateReward(IIdleChestData? idleChest, int seconds, bool getBest)
    {
        _isMaxTime = seconds == idleChest?.MaxRewardTime;
        // At least one second is needed, even if the constant is 0. With a minimum of 60, 59
        // seconds yield nothing and 60 are rolled.
        _cachedIdleChestRewards = idleChest == null || seconds < Math.Max(1, constants.IdleChestMinRewardTime)
            ? []
            : [.. new IdleChestYield(idleChest, seconds, getBest, new Random(EngineRandom.Int(0, int.MaxValue))).Roll()
                .Select(AbstractRewardInfo.ToAbstractRewardInfo)];
        // A new list, so the caller may sort or shorten it. The rewards in it are shared with the
        // cache, though: AddQuantity on one would change what is paid.
        return [.. _cachedIdleChestRewards];
    }

    public IPromise ClaimReward(IReadOnlyList<IRewardInfo> rewards, int seconds)
    {
        Claim(1, seconds);
        return Steps.None;
    }

    public IPromise MultiplyClaim(int multiplier, int seconds, IReadOnlyList<IRewardInfo> rewards) => Steps.When(claimed =>
    {
        var isPaid = false;
        if (MissingForDouble < 1)
            TryPay();
        else
            windowChanger.ShowNotEnoughWindow(
                constants.DoubleIdleChestResourceType, MissingForDouble, onHided: TryPay, closeAction: TryPay);

        void TryPay()
        {
            // The window gets TryPay for both of its callbacks, so isPaid lets only one payment
            // through. The shortfall is computed again because the player may have topped up
            // meanwhile.
            if (isPaid || MissingForDouble >= 1)
                return;
            isPaid = true;
            SpendDoublePrice();
            Claim(multiplier, seconds);
            claimed();
        }
    });

    private void SpendDoublePrice()
    {
        if (constants.DoubleIdleChestResourceCount > 0)
            resources.ChangeResource(constants.DoubleIdleChestResourceType, -constants.DoubleIdleChestResourceCount);
    }

    private void Claim(int multiplierCount, int seconds)
    {
        List<IRewardInfo> rewards = [.. _cachedIdleChestRewards];
        // Only whether the multiplier exceeds 1 is passed on; the list itself isn't scaled.
        chestSetUser.CollectIdleChest(multiplierCount > 1, chestGetUser.CurrentCell, rewards, seconds, _isMaxTime);
        statistics.RegisterClaim(rewards, isFastRewardClaim: false);
    }
}
