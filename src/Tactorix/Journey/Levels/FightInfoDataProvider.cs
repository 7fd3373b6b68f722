/*
 * Reads the campaign's cells from a table that is stored by columns and turns each row into an
 * object. ReadObjectsListFromConfig goes through the rows and makes a SectorCellData for each,
 * whose initializers pick the row's value out of every column and parse it at once. A malformed
 * move type or unlock list therefore fails while the table is read, not when a cell is used.
 */
using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Journey.Levels;

public interface IFightInfoDataProvider : IService
{
    /// <summary>In the table's order.</summary>
    IReadOnlyList<ISectorCellData> Cells { get; }
}

/// <summary>The table "JourneyLevels": the cells of the campaign's maps.</summary>
public sealed class FightInfoDataProvider() : XMLHandler("JourneyLevels"), IFightInfoDataProvider
{
    public IReadOnlyList<ISectorCellData> Cells { get; private set; } = [];

    /// <summary>
    /// Fills a new list and publishes it only at the end, so a reader never sees half a table, and
    /// an exception that gets out of here leaves the former list in place. Without a table the list
    /// becomes empty.
    /// </summary>
    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var cells = new List<ISectorCellData>();
        if (ReadXmlObjectFromZipFile<JourneyLevelsConfigData>() is { } table)
            ReadRows(table.level_id, "JourneyLevel", i => cells.Add(new SectorCellData(table, i)));
        Cells = cells;
    }
}

/// <inheritdoc cref="ISectorCellData"/>
public sealed class SectorCellData(JourneyLevelsConfigData table, int row) : ISectorCellData
{
    public int Id { get; } = Int(table.level[row]);

    public int Island { get; } = Int(table.island[row]);

    public int Sector { get; } = Int(table.sector[row]);

    public string RewardId { get; } = table.reward_id[row];

    public bool IsBoss { get; } = Bool(table.is_boss[row]);

    public MoveType MoveType { get; } = ParseMoveType(table.move_type[row]);

    public int LevelSector => Id;

    public string LevelIdStr { get; } = table.level_id[row];

    /// <summary>
    /// -1 stands for a cell without a dialog.
    /// </summary>
    public int DialogID { get; } = string.IsNullOrEmpty(table.dialog_id[row]) ? -1 : Int(table.dialog_id[row]);

    public IReadOnlyList<IUnlockData> Unlock { get; } = ParseUnlock(
        table.level_id[row], Strings(table.unlock_type[row]), Strings(table.unlock_value[row]));

    /// <summary>
    /// Island 2, sector 3 gives 2003. The values stay distinct as long as sector numbers lie
    /// between 0 and 999.
    /// </summary>
    public int GetIslandSectorHash() => Sector + Island * 1000;

    /// <summary>
    /// The second part between underscores: "a_b_c" gives "b", and an id without an underscore
    /// gives an empty string.
    /// </summary>
    public string GetBundleName() => LevelIdStr.Split('_') is [_, var name, ..] ? name : "";

    private static MoveType ParseMoveType(string text)
    {
        try
        {
            return MyUtil.ParseEnum<MoveType>(text, ignoreCase: false);
        }
        catch (ArgumentException error)
        {
            throw new FormatException($"MoveType. cant parse move_type = {text} to MoveType\n{error.Message}", error);
        }
    }

    /// <summary>
    /// Types and values are paired by position, so their counts must match; the message names the
    /// row's level id.
    /// </summary>
    private static List<IUnlockData> ParseUnlock(string level, List<string> types, List<string> values) => types.Count == values.Count
        ? UnlockDataUtils.ParseUnlockList([.. types], [.. values])
        : throw new FormatException($"Sector type = {level}. unlockTypeList.Count != unlockValList.Count");
}
