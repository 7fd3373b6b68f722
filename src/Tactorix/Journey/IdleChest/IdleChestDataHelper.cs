using Tactorix.Config.Tables;
using Tactorix.Journey.Levels;
using Tactorix.Serialization.Tables;

namespace Tactorix.Journey.IdleChest;

public interface IIdleChestDataCollection
{
    /// <summary>The cell's own row, else the last one whose island, sector and level are each not above the cell's.</summary>
    IIdleChestData? GetChestData(Cell cell);

    /// <summary>The row for a player on this cell; beyond the campaign's end, that of the last cell.</summary>
    sealed IIdleChestData? GetChestData(Cell current, ISectorMapCellsCollection cells) => GetChestData(cells.WithinCampaign(current));
}

/// <summary>The table "IdleChest".</summary>
public sealed class IdleChestDataHelper() : XMLHandler("IdleChest"), IIdleChestDataCollection
{
    private List<IdleChestData> _rows = [];

    public IIdleChestData? GetChestData(Cell cell) =>
        _rows.Find(row => new Cell(row.Island, row.Sector, row.Level) == cell)
        ?? _rows.FindLast(row => row.Island <= cell.Island && row.Sector <= cell.Sector && row.Level <= cell.Id);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var rows = new List<IdleChestData>();
        try
        {
            if (ReadXmlObjectFromZipFile<IdleChestConfigLoadData>() is { } table)
            {
                var cells = table.sector.Select((sector, i) =>
                    $"{table.island?.ElementAtOrDefault(i)}_{sector}_{table.level?.ElementAtOrDefault(i)}");
                ReadRows([.. cells], "IdleChest", i => rows.Add(IdleChestData.Read(table, i)));
            }
        }
        catch (InvalidDataException error)
        {
            Log.Error(error.Message);
            throw;
        }
        _rows = [.. rows.OrderBy(row => (row.Island, row.Sector, row.Level, row.Id))];
    }
}
