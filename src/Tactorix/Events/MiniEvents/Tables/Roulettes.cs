using System.Globalization;
using Tactorix.Serialization.Tables;

namespace Tactorix.Events.MiniEvents.Tables;

public interface IEventRouletteDataHelper
{
    IReadOnlyDictionary<string, RouletteConfigData> MiniEventRoulette { get; }
}

/// <summary>The table "Roulette".</summary>
public sealed class EventRouletteDataHelper(bool read_xml)
    : RowsById<EventRouletteConfigData, string, RouletteConfigData>("Roulette", "Roulette", read_xml), IEventRouletteDataHelper
{
    public IReadOnlyDictionary<string, RouletteConfigData> MiniEventRoulette => Rows;

    protected override List<string> Keys(EventRouletteConfigData table) => table.roulette_id;

    protected override (string Key, RouletteConfigData Row) Make(EventRouletteConfigData table, int i) => (table.roulette_id[i], new(
        table.roulette_id[i], Int(table.free_spin_cooldown[i]), Int(table.progress_step[i]), table.essence_type[i], Int(table.essence_value[i]),
        Int(table.essence_value_x10[i]), table.visual_type[i]));

    internal static int Int(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);
}

public interface IEventRouletteLotsDataHelper
{
    IReadOnlyDictionary<int, MiniEventRouletteLotConfigData> MiniEventRouletteLots { get; }
}

/// <summary>The table "RouletteLots".</summary>
public sealed class EventRouletteLotsDataHelper(bool read_xml)
    : RowsById<EventRouletteLotConfigData, int, MiniEventRouletteLotConfigData>("RouletteLots", "RouletteLots", read_xml), IEventRouletteLotsDataHelper
{
    public IReadOnlyDictionary<int, MiniEventRouletteLotConfigData> MiniEventRouletteLots => Rows;

    protected override List<string> Keys(EventRouletteLotConfigData table) => table.lot_id;

    protected override (int Key, MiniEventRouletteLotConfigData Row) Make(EventRouletteLotConfigData table, int i)
    {
        var id = EventRouletteDataHelper.Int(table.lot_id[i]);
        return (id, new(id, table.roulette_id[i], table.reward[i], table.is_special[i] == "1"));
    }
}

public interface IEventRouletteChestsDataHelper
{
    IReadOnlyDictionary<int, MiniEventRouletteChestsConfigData> MiniEventRouletteChests { get; }
}

/// <summary>The table "RouletteChests".</summary>
public sealed class EventRouletteChestsDataHelper(bool read_xml)
    : RowsById<EventRouletteChestsConfigData, int, MiniEventRouletteChestsConfigData>("RouletteChests", "RouletteChests", read_xml), IEventRouletteChestsDataHelper
{
    public IReadOnlyDictionary<int, MiniEventRouletteChestsConfigData> MiniEventRouletteChests => Rows;

    protected override List<string> Keys(EventRouletteChestsConfigData table) => table.chest_id;

    protected override (int Key, MiniEventRouletteChestsConfigData Row) Make(EventRouletteChestsConfigData table, int i)
    {
        var id = EventRouletteDataHelper.Int(table.chest_id[i]);
        return (id, new(id, table.roulette_id[i], EventRouletteDataHelper.Int(table.points[i]), table.icon[i], table.reward[i]));
    }
}

/// <summary>A wheel.</summary>
/// <param name="FreeCooldown">Seconds from one free spin to the next; 0 if none is free.</param>
/// <param name="CountProgressPoints">What one spin adds on the way to the chests.</param>
/// <param name="EssenceType">The item that pays for spins.</param>
public sealed record RouletteConfigData(
    string Id, int FreeCooldown, int CountProgressPoints, string EssenceType, int EssenceValueX1, int EssenceValueX10, string VisualType);

/// <summary>A field of a wheel.</summary>
/// <param name="Reward">The name of a chest.</param>
public sealed record MiniEventRouletteLotConfigData(int Id, string RouletteId, string Reward, bool IsSpecial);

/// <summary>A chest on the way of a wheel's points.</summary>
public sealed record MiniEventRouletteChestsConfigData(int Id, string RouletteId, int Points, string Icon, string Reward);
