using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Army;

namespace Tactorix.Player.Summons;

// Gives the player a purchased summon.
public sealed partial class SummonModule
{
    private int _countActiveApplySummonUpdates;

    /// <summary>
    /// Monsters of the last summon that the player could not promote before, each once. A screen removes each one after showing it as new.
    /// </summary>
    public List<int> lastEnableToPromoteonsterMonsterIds { get; } = [];

    /// <summary>Applies a lot whose price the bank has taken, within the purchase's action.</summary>
    public void ApplySummonLot(ISummonLot lot, ProfileUpdateData updateData)
    {
        if (!updateData.IgnoreUpdate) // otherwise no response would ever arrive
            _countActiveApplySummonUpdates++;
        updateData.AddCompleteCallback(() => _countActiveApplySummonUpdates--);
        updateData.AddRemoveCallback(() => _countActiveApplySummonUpdates--);
        if (lot.IsFreeNow)
        {
            ClaimFree(lot);
            Profile.AddData(updateData, "free_group_time", DateTimeModule.ServerNow);
        }
        Profile.AddInfo(updateData, "uid", lot.UID);
        Profile.AddData(updateData, "earned_points", lot.SummonBarPoints);
        Profile.AddInfo(updateData, "group_type", lot.SummonPageType.ToString());
        if (lot.SummonPageType == SummonPageType.no)
            MyUtil.ThrowExceptionOnDevOrLogError("Unknown summon type: " + lot);
        if (lot.SummonPageType is SummonPageType.monster or SummonPageType.equip)
            AddSummonBarPoints(lot.SummonPageType, lot.SummonBarPoints, updateData);
        if (lot.SummonPageType is SummonPageType.monster or SummonPageType.majormonster)
            CheckApplyLotQuests(lot, updateData);
        Locator.GetService<IBankModule>()?.ApplyLot(lot, BankLotUtils.GetBankLotWindowName(), new Dictionary<string, string>
        {
            ["multiplier"] = (lot.IsMultiplied ? lot.Multiplier : 1).ToString(CultureInfo.InvariantCulture),
        }, updateData);
    }

    /// <summary>Sends quest signals for the monsters in a summon, and notes which are new. Call it before they are given.</summary>
    public void CheckApplyLotQuests(ISummonLot lot, ProfileUpdateData updateData)
    {
        lastEnableToPromoteonsterMonsterIds.Clear();
        foreach (var reward in lot.Rewards.Concat(lot.GetExtraRewards()).Where(reward => reward.RewardType == RewardType.monster))
        {
            if (MonsterDataHelper.GetMonsterById(reward.MonsterId) is { } monster)
                Signal(QuestType.GetMonstersInSummon, updateData, 1, new LotMonsterData(lot.SummonPageType, monster));
            if (!UserArmyModule.instance.IsAvailableToPromote(reward.MonsterId)
                && !lastEnableToPromoteonsterMonsterIds.Contains(reward.MonsterId))
                lastEnableToPromoteonsterMonsterIds.Add(reward.MonsterId);
        }
    }
}
