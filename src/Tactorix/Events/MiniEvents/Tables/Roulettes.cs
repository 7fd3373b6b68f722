/*
 * Reads the wheel event's three tables (wheels, their lots, their chests) and offers each as a
 * read-only dictionary by id. Each helper only gives RowsById the table's name, its key column and
 * a way to build a row; the base class does the reading, in the constructor if read_xml is true
 * and again at each reload. The row classes copy their cells at index i of the column lists, so
 * they stay as they are after a reload. Lots and chests name their wheel by RouletteId, and
 * nothing here checks that such a wheel exists.
 */
using Tactorix.Serialization.Tables;

namespace Tactorix.Events.MiniEvents.Tables;

public interface IEventRouletteDataHelper
{
    IReadOnlyDictionary<string, RouletteConfigData> MiniEventRoulette { get; }
}

/// <summary>The table "Roulette".</summary>
public sealed class EventRouletteDataHelper(bool read_xml) : RowsById<EventRouletteConfigData, string, RouletteConfigData>(
    "Roulette", "Roulette", table => table.roulette_id, (table, i) => new(table, i),
    roulette => roulette.Id, read_xml), IEventRouletteDataHelper
{
    /// <summary>
    /// Take it anew for each use: a reload puts a new dictionary in place of the old one, and a
    /// kept reference would go on showing the old rows. It is empty until a table has been read.
    /// </summary>
    public IReadOnlyDictionary<string, RouletteConfigData> MiniEventRoulette => Rows;
}

public interface IEventRouletteLotsDataHelper
{
    IReadOnlyDictionary<int, MiniEventRouletteLotConfigData> MiniEventRouletteLots { get; }
}

/// <summary>The table "RouletteLots".</summary>
public sealed class EventRouletteLotsDataHelper(bool read_xml) : RowsById<EventRouletteLotConfigData, int, MiniEventRouletteLotConfigData>(
    "RouletteLots", "RouletteLots", table => table.lot_id,
    (table, i) => new(table, i), lot => lot.Id, read_xml), IEventRouletteLotsDataHelper
{
    /// <summary>
    /// Ids must be unique over all wheels, not just within one, since lot_id alone is the key and
    /// adding a second row with the same id throws.
    /// </summary>
    public IReadOnlyDictionary<int, MiniEventRouletteLotConfigData> MiniEventRouletteLots => Rows;
}

public interface IEventRouletteChestsDataHelper
{
    IReadOnlyDictionary<int, MiniEventRouletteChestsConfigData> MiniEventRouletteChests { get; }
}

/// <summary>The table "RouletteChests".</summary>
public sealed class EventRouletteChestsDataHelper(bool read_xml)
    : RowsById<EventRouletteChestsConfigData, int, MiniEventRouletteChestsConfigData>(
        "RouletteChests", "RouletteChests", table => table.chest_id,
        (table, i) => new(table, i), chest => chest.Id, read_xml), IEventRouletteChestsDataHelper
{
    public IReadOnlyDictionary<int, MiniEventRouletteChestsConfigData> MiniEventRouletteChests => Rows;
}

/// <summary>A wheel.</summary>
public sealed class RouletteConfigData(EventRouletteConfigData table, int i)
{
    public string Id { get; } = table.roulette_id[i];

    /// <summary>Seconds from one free spin to the next; 0 if none is free.</summary>
    public int FreeCooldown { get; } = Cells.Int(table.free_spin_cooldown[i]);

    /// <summary>What one spin adds on the way to the chests.</summary>
    public int CountProgressPoints { get; } = Cells.Int(table.progress_step[i]);

    /// <summary>The item that pays for spins.</summary>
    public string EssenceType { get; } = table.essence_type[i];

    public int EssenceValueX1 { get; } = Cells.Int(table.essence_value[i]);

    /// <summary>
    /// Has a column of its own and is not worked out from EssenceValueX1, so a change to one price
    /// leaves the other as it was.
    /// </summary>
    public int EssenceValueX10 { get; } = Cells.Int(table.essence_value_x10[i]);

    public string VisualType { get; } = table.visual_type[i];
}

/// <summary>A field of a wheel.</summary>
public sealed class MiniEventRouletteLotConfigData(EventRouletteLotConfigData table, int i)
{
    public int Id { get; } = Cells.Int(table.lot_id[i]);

    /// <summary>
    /// Matches RouletteConfigData.Id, where case counts, as the dictionary of wheels uses the
    /// default comparer.
    /// </summary>
    public string RouletteId { get; } = table.roulette_id[i];

    /// <summary>The name of a chest.</summary>
    public string Reward { get; } = table.reward[i];

    /// <summary>
    /// Only the exact text "1" counts. An empty cell, "true" or "1" with a space gives false,
    /// without an error.
    /// </summary>
    public bool IsSpecial { get; } = table.is_special[i] == "1";
}

/// <summary>A chest on the way of a wheel's points.</summary>
public sealed class MiniEventRouletteChestsConfigData(EventRouletteChestsConfigData table, int i)
{
    public int Id { get; } = Cells.Int(table.chest_id[i]);

    public string RouletteId { get; } = table.roulette_id[i];

    /// <summary>
    /// Measured in the points that CountProgressPoints adds: with 5 for a spin, a chest at 50 is
    /// reached by the tenth spin.
    /// </summary>
    public int Points { get; } = Cells.Int(table.points[i]);

    public string Icon { get; } = table.icon[i];

    public string Reward { get; } = table.reward[i];
}
