/*
 * Parses the daily bonus table into one entry for each track and day, and hands the entries out by
 * track. ReadObjectsListFromConfig fills the dictionary through Parse, and GetDays filters it by
 * type and clones what it returns, so callers do not get the stored entries themselves. Before a
 * table has been read, and for a track without rows, GetDays gives an empty dictionary.
 */
using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Hub.DailyBonus;

public interface IDayStaticData
{
    DailyBonusType Type { get; }
    int Day { get; }
    IReadOnlyList<IReward> Rewards { get; }
    string Blueprint { get; }

    /// <summary>With rewards of its own.</summary>
    IDayStaticData Clone();
}

public interface IDayStaticDataProvider
{
    /// <summary>Copies of a track's rows, by day.</summary>
    IReadOnlyDictionary<int, IDayStaticData> GetDays(DailyBonusType type);
}

public sealed class DayStaticData(DailyBonusType type, int day, IReadOnlyList<IReward> rewards, string blueprint) : IDayStaticData
{
    public DailyBonusType Type { get; } = type;
    public int Day { get; } = day;
    public IReadOnlyList<IReward> Rewards { get; } = rewards;
    public string Blueprint { get; } = blueprint;

    public IDayStaticData Clone() => new DayStaticData(Type, Day, [.. Rewards.Select(reward => reward.Clone())], Blueprint);
}

/// <summary>Reads the table "DailyBonus".</summary>
public sealed class DailyBonusDataHelper(bool read_xml) : XMLHandler("DailyBonus", read_xml), IDayStaticDataProvider
{
    private readonly Dictionary<(DailyBonusType, int), DayStaticData> _days = [];

    public IReadOnlyDictionary<int, IDayStaticData> GetDays(DailyBonusType type) =>
        _days.Values.Where(day => day.Type == type).ToDictionary(day => day.Day, day => day.Clone());

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Cleared before the table is looked up: a reading that finds none leaves no days rather
        // than the old ones, and a repeated reading does not collide with its own earlier keys in
        // Add.
        _days.Clear();
        if (ReadXmlObjectFromZipFile<DailyBonusConfigData>() is not { } table)
            return;
        ReadRows(table.day, "DailyBonus day", i =>
        {
            var day = Parse(table, i);
            // Add throws on a second row with the same type and day, so a duplicate stops the
            // reading instead of replacing the first row.
            _days.Add((day.Type, day.Day), day);
        });
    }

    private static DayStaticData Parse(DailyBonusConfigData table, int i)
    {
        var types = MyUtil.StringToStringList(table.reward_type[i]);
        var ids = MyUtil.StringToStringList(table.reward_id[i]);
        var counts = MyUtil.StringToStringList(table.reward_count[i]);
        // Entry k of each list makes up one reward. Two types with one count would fail at
        // counts[1], and surplus ids or counts would be dropped unnoticed.
        if (types.Count != ids.Count || types.Count != counts.Count)
            throw new FormatException("types.Count != name.Count || types.Count != counts.Count");
        return new(
            MyUtil.ParseEnum<DailyBonusType>(table.bonus_type[i]), int.Parse(table.day[i], CultureInfo.InvariantCulture),
            [.. types.Select((type, k) => RewardFactory.CreateReward(type, ids[k], counts[k]))],
            table.blueprint[i]);
    }
}
