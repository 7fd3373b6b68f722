/*
 * Turns one row of a column-wise table into a lot: the index i picks the same row in every column.
 * The constructor fills properties inherited from BankLotData, whose helpers interpret the price,
 * product name and purchase limit. Applying the lot hands it to BankModule, with the window's name
 * as the source of the purchase.
 */
using Tactorix.Config.Parsing;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Net;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Lots;

/// <summary>A row of the table "BankItems".</summary>
public abstract class BankItemLot : BankLotData
{
    protected BankItemLot(BankItemConfigData table, int i)
    {
        // Must be set before SetSku, which falls back to the id: an empty name with id 7 gives the
        // product "lot_7".
        Id = Cells.Int(table.id[i]);
        Position = Cells.Int(table.position[i]);
        SetSku(table.name[i]);
        Rewards = RewardUtils.ParseRewards(table.reward_type[i], table.reward_id[i], table.reward_count[i]);
        SetPrice(table.price[i], table.price_resource[i]);
        CanBuyPeriod = ParseUtility.TryParseInt(table.can_buy_period[i], 0);
        // A "0" is turned into an empty limit, which leaves BuyTimes at 0, meaning no limit.
        SetBuyTimes(table.buy_times[i]);
        Profit = ParseUtility.TryParseInt(table.profit[i], 0);
        FreeMultiplier = ParseUtility.TryParseInt(table.free_multiplier[i], 0);
        Unlocks = UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]);
        extraRewards = RewardUtils.ParseRewards(table.extra_reward_type[i], table.extra_reward[i], table.extra_reward_value[i]);
        IsInvisible = table.invisible[i].Trim() == "1";
        VisualData = new()
        {
            BankBackgroundName = table.background[i],
            InstantBuyBackgroundName = table.instant_buy_background[i],
            PodiumSpriteName = table.podium[i],
            MainBlueprint = table.main_blueprint[i],
            Flags = table.flag[i].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries),
        };
    }

    public override void Apply(ProfileUpdateData updateData) =>
        BankModule.instance.ApplyLot(this, BankLotUtils.GetBankLotWindowName(), null, updateData);
}
