/*
 * Reads the seasons from their table and hands them out through one static reader, the one
 * constructed last. Each row becomes a BattlePassData, which takes its lots from
 * BattlePassLotDataHelper while the row is read. A season therefore keeps the lots it was built
 * with: after the steps are read again, the seasons must be read again too.
 */
using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Events.BattlePass.Catalogue;

/// <summary>The table "BattlePass": the seasons.</summary>
public sealed class BattlePassDataHelper : XMLHandler, IBattlePassConfig
{
    private static BattlePassDataHelper? _instance;

    private List<IBattlePassData> _battlePasses = [];

    /// <summary>
    /// With read_xml false the list stays empty until ReadObjectsListFromConfig is called.
    /// </summary>
    public BattlePassDataHelper(bool read_xml)
    {
        // Set before the read, so GetConfigHandler already answers while the rows are being read.
        _instance = this;
        _initPaths("BattlePass");
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static IBattlePassConfig GetConfigHandler() => _instance
        ?? throw new InvalidOperationException("The seasons have no reader yet");

    public IReadOnlyList<IBattlePassData> GetBattlePasses() => _battlePasses;

    /// <summary>
    /// Gives null for an unknown id, and the first in table order if an id occurs twice.
    /// </summary>
    public IBattlePassData? GetBattlePassDataByID(int id) => _battlePasses.Find(season => season.ID == id);

    /// <summary>
    /// Fills a new list and swaps it in at the end, so an exception that escapes leaves the former
    /// seasons in place. When the table can't be had, the list becomes empty.
    /// </summary>
    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var seasons = new List<IBattlePassData>();
        if (ReadXmlObjectFromZipFile<BattlePassConfigData>() is { } table)
            ReadRows(table.id, "BattlePass", i => seasons.Add(ReadSeason(table, i)));
        _battlePasses = seasons;
    }

    private static BattlePassData ReadSeason(BattlePassConfigData table, int i)
    {
        var id = Cells.Int(table.id[i]);
        // A cost that isn't a number counts as 0, which does no harm to a season without endless
        // levels.
        var endlessCost = int.TryParse(table.endless_reward_cost[i], out var cost) ? cost : 0;
        var hasEndless = IsTrue(table.endless_enabled[i]);
        // With "true" and an empty cost, the cost is 0 and the season ends up with
        // EndlessRewardEnabled false, though its EndlessReward is still read.
        if (hasEndless && endlessCost <= 0)
        {
            MyUtil.ThrowExceptionOnDevOrLogError($"The endless levels of battle pass {id} cost nothing, so it has none");
            hasEndless = false;
        }
        // The lookup throws for a season without lots, so no such season is created.
        return new(BattlePassLotDataHelper.GetBattlePassLotsById(id))
        {
            ID = id,
            Duration = Cells.Int(table.duration[i]),
            Unlocks = UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]),
            MinLevelsToBuy = Cells.Int(table.level[i]),
            BuyLevelGemCost = Cells.Int(table.buy_level[i]),
            PremiumLotID = Cells.IntOr(table.premium_bank_lot[i], -1),
            SecondsBeforeBuyingPremiumEnds = Cells.Int(table.Time_end_activate[i]),
            FinalRewardEnabled = IsTrue(table.final_reward_enabled[i]),
            FinalReward = ReadReward(table.final_reward_type[i], table.final_reward_id[i], table.final_reward_qty[i]),
            EndlessRewardEnabled = hasEndless,
            EndlessReward = ReadReward(table.endless_reward_type[i], table.endless_reward_id[i], table.endless_reward_qty[i]),
            EndlessRewardCost = endlessCost,
            GameModeOverride = Cells.IntOr(table.mode_override[i], -1),
            IsDisabled = table.is_disabled[i].Trim() == "1",
        };
    }

    /// <summary>
    /// Only lower-case "true" counts, with blanks around it allowed; "True" and "1" give false. The
    /// is_disabled column is compared with "1" instead.
    /// </summary>
    private static bool IsTrue(string text) => text.Trim() == "true";

    /// <summary>
    /// One empty cell of the three is enough for no reward.
    /// </summary>
    private static IReward? ReadReward(string type, string id, string quantity) =>
        type.Length == 0 || id.Length == 0 || quantity.Length == 0 ? null : RewardFactory.CreateReward(type, id, quantity);
}
