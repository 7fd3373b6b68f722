using Tactorix.Config.Parsing;
using Tactorix.Serialization.Tables;

namespace Tactorix.Events.MiniEvents.Tables;

public interface ILoginBonusDataHelper
{
    IReadOnlyDictionary<int, LoginBonusConfigData> LoginBonusRewards { get; }
}

/// <summary>The table "LoginBonus".</summary>
public sealed class EventLoginBonusDataHelper(bool read_xml) : RowsById<MiniEventLoginBonusLoadConfigData, int, LoginBonusConfigData>(
    "LoginBonus", "LoginBonus", table => table.id, (table, i) => new(table, i), day => day.Id, read_xml), ILoginBonusDataHelper
{
    public IReadOnlyDictionary<int, LoginBonusConfigData> LoginBonusRewards => Rows;
}

/// <summary>What an event gives for one of its days.</summary>
public sealed class LoginBonusConfigData(MiniEventLoginBonusLoadConfigData table, int i)
{
    public int Id { get; } = ParseUtility.TryParseInt(table.id[i], 0);

    /// <summary>That of the event.</summary>
    public string Category { get; } = table.category[i];

    /// <summary>The first on which it can be taken, from 1.</summary>
    public int Day { get; } = ParseUtility.TryParseInt(table.day[i], 0);

    public string RewardType { get; } = table.reward_type[i];

    public string RewardId { get; } = table.reward_id[i];

    public string RewardQty { get; } = table.reward_qty[i];

    /// <summary>The look of its cell.</summary>
    public string Blueprint { get; } = table.blueprint[i];
}
