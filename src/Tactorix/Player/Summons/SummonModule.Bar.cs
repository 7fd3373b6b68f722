using System.Globalization;
using Tactorix.Config.Chests;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Net;
using Tactorix.Player.Leagues;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Player.Summons;

// Summons fill a bar, and a full bar gives a chest.
public sealed partial class SummonModule
{
    /// <summary>0 for a page without a bar.</summary>
    public int GetSummonBarPoints(Page page) => page switch
    {
        Page.SummonMonsters => _summonBit.MonsterSummonBarPoints,
        Page.SummonEquip => _summonBit.EquipSummonBarPoints,
        _ => 0,
    };

    /// <summary>Whether the bar is full.</summary>
    public bool HasSummonBarReward(Page page) => GetSummonBarPoints(page) >= Constants.summon_bar_value;

    /// <summary>1 for a full bar; it may hold more.</summary>
    public float SummonBarProgress(Page page) => (float)GetSummonBarPoints(page) / Constants.summon_bar_value;

    /// <summary>The chest of the player's league, else that of the next lower league that has one; null when there is none.</summary>
    public static IReward? GetSummonBarReward(Page page, int quantity)
    {
        var prefix = page == Page.SummonMonsters ? Constants.SummonMonsterBarRewardId : Constants.SummonEquipBarRewardId;
        for (var league = LeagueModule.instance.CurLeagueNum; league >= LeagueDataHelper.GetStartLeague(); league--)
            if (Locator.GetService<IRewardDataHelper>()
                ?.GetChestByName(prefix + league.ToString(CultureInfo.InvariantCulture)) is { } chest)
                return RewardFactory.CreateReward(RewardType.chest, chest.Id, new FixedQuantity(quantity));
        MyUtil.ThrowExceptionOnDevOrLogError(
            $"BankSummonBarController: cannot find reward {prefix} for league {LeagueModule.instance.CurLeagueNum}");
        return null;
    }

    /// <summary>Gives the chest of a full bar and shows what was in it. Does nothing while the bar is not full.</summary>
    public void ClaimProgressBarReward(Page page)
    {
        if (!HasSummonBarReward(page) || GetSummonBarReward(page, 1) is not { } reward)
            return;
        var pageType = page == Page.SummonMonsters ? SummonPageType.monster : SummonPageType.equip;
        var action = Profile.InitAction(UpdateActionType.SpendSummonBarPoints);
        Profile.AddInfo(action, "group_type", pageType.ToString());
        Profile.AddData(action, "spent_points", Constants.summon_bar_value);
        AddSummonBarPoints(pageType, -Constants.summon_bar_value, action);
        reward.ApplyReward(action);
        Profile.FinishAction(action);
        Locator.GetService<IRewardWindow>()?.ShowRewards(RewardUtils.GetChestRewardsList(reward) ?? []);
    }

    private void AddSummonBarPoints(SummonPageType pageType, int points, ProfileUpdateData action)
    {
        var isMonster = pageType == SummonPageType.monster;
        if (isMonster)
            _summonBit.MonsterSummonBarPoints += points;
        else
            _summonBit.EquipSummonBarPoints += points;
        Profile.SyncSummonPoints(action, equip: !isMonster, monsters: isMonster);
    }
}
