/*
 * Reads the lots of both tracks and groups them by season in a static dictionary, where
 * BattlePassDataHelper finds them by season id. A row may name several seasons and yields a
 * separate lot for each.
 */
using Tactorix.Config.Tables;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Events.BattlePass.Catalogue;

/// <summary>The table "BattlePassSteps". It must be read before the seasons, which look their lots up here.</summary>
public sealed class BattlePassLotDataHelper(bool read_xml) : XMLHandler("BattlePassSteps", read_xml)
{
    /// <summary>
    /// Keyed by season id, with each list in table order; BattlePassData does the sorting.
    /// </summary>
    private static Dictionary<int, List<IBattlePassLot>> _battlePassLots = [];

    /// <summary>Throws for a season without lots.</summary>
    public static IReadOnlyList<IBattlePassLot> GetBattlePassLotsById(int id) => _battlePassLots[id];

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var lots = new Dictionary<int, List<IBattlePassLot>>();
        if (ReadXmlObjectFromZipFile<BattlePassLotConfigData>() is { } table)
            ReadRows(table.id, "BattlePassLot", i =>
            {
                // A row used in seasons 3 and 5 gives two lots with the same ID, one in each list.
                foreach (var season in MyUtil.StringToIntList(table.use_in_bp[i]))
                {
                    if (!lots.TryGetValue(season, out var seasonLots))
                        lots[season] = seasonLots = [];
                    seasonLots.Add(ReadLot(table, i, season));
                }
            });
        // Replaces the former lots only once the rows have been read; without a table, nothing is
        // left to look up.
        _battlePassLots = lots;
    }

    /// <summary>Each season has lots of its own, which promise other friends than those of the season before.</summary>
    private static BattlePassLot ReadLot(BattlePassLotConfigData table, int i, int season)
    {
        var (types, ids, quantities) = (Split(table.reward_type[i]), Split(table.reward_id[i]), Split(table.reward_qty[i]));
        // The ids set the number of rewards, and types and quantities are matched by position, so
        // a shorter list of either throws. ToList makes that happen here and not at a later use.
        var rewards = ids.Select((id, k) =>
            RewardFactory.CreateReward(types[k], id, quantities[k]).PromisedFor($"season {season} lot {table.id[i]} {k}")).ToList();
        // An unknown type, or one in other letter case, becomes None, which puts the lot on
        // neither track.
        var type = MyUtil.TryParseEnum<LotType>(table.access_type[i], out var known, ignoreCase: false) ? known : LotType.None;
        return new(Int(table.id[i]), Int(table.step_num[i]), Int(table.battlepoints[i]), type, table.eye_catching[i] == "1", rewards);

        // An empty cell gives one empty string, not an empty array.
        static string[] Split(string cell) => cell.Replace(" ", "").Split(',');
    }
}
