using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Player.Items;

namespace Tactorix.Economy.Rewards;

/// <summary>One magic item, by its full id.</summary>
public sealed class MagicEquipReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    public override RewardType RewardType => RewardType.magic_equip;

    public override ItemRarity ItemRarity => MagicItemId.Find(RewardId)?.Rarity ?? ItemRarity.No;

    public override string GetSprite() => MagicItemId.Find(RewardId)?.staticData.SpriteName ?? "";

    public override void ApplyReward(ProfileUpdateData action) => MagicItemModule.instance.AddNewMagicItem(RewardId, 1, action, showWindow: true);
}
