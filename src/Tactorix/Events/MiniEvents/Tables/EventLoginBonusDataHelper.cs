using Tactorix.Config.Cells;
using Tactorix.Serialization.Tables;

namespace Tactorix.Events.MiniEvents.Tables;

public interface ILoginBonusDataHelper
{
    IReadOnlyDictionary<int, LoginBonusConfigData> LoginBonusRewards { get; }
}

/// <summary>The table "LoginBonus".</summary>
public sealed class EventLoginBonusDataHelper(bool read_xml)
    : RowsById<MiniEventLoginBonusLoadConfigData, int, LoginBonusConfigData>("LoginBonus", "LoginBonus", read_xml), ILoginBonusDataHelper
{
    public IReadOnlyDictionary<int, LoginBonusConfigData> LoginBonusRewards => Rows;

    protected override List<string> Keys(MiniEventLoginBonusLoadConfigData table) => table.id;

    protected override (int Key, LoginBonusConfigData Row) Make(MiniEventLoginBonusLoadConfigData table, int i)
    {
        var id = ParseUtility.TryParseInt(table.id[i], 0);
        return (id, new(
            id, table.category[i], ParseUtility.TryParseInt(table.day[i], 0), table.reward_type[i], table.reward_id[i], table.reward_qty[i], table.blueprint[i]));
    }
}

/// <summary>What an event gives for one of its days.</summary>
/// <param name="Day">The first on which it can be taken, from 1.</param>
/// <param name="Blueprint">The look of its cell.</param>
public sealed record LoginBonusConfigData(int Id, string Category, int Day, string RewardType, string RewardId, string RewardQty, string Blueprint);
