using Tactorix.Config.Currencies;
using Tactorix.Net;
using Tactorix.Player.Wallet;

namespace Tactorix.Economy.Rewards;

public sealed class ResourceReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    public override RewardType RewardType => RewardType.resource;

    public override ResourceType ResourceType { get; } = UserResourcesUtil.GetResourceTypeByString(rewardId);

    public override string GetID() => ResourceType.ToString();

    public override string GetSprite() => UserResourcesUtil.GetResourceSprite(ResourceType);

    public override void ApplyReward(ProfileUpdateData action) => UserResourceModule.instance.ChangeResource(ResourceType, Quantity, action);
}
