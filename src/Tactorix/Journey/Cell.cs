using System.Globalization;

namespace Tactorix.Journey;

/// <summary>A place in the campaign. All three numbers count from 1.</summary>
/// <param name="Id">The cell's number within its sector.</param>
public readonly record struct Cell(int Island, int Sector, int Id)
{
    /// <summary>Where the campaign begins.</summary>
    public static Cell Default => new(1, 1, 1);

    public string IdNum => (Id + 1).ToString(CultureInfo.InvariantCulture);

    public static bool operator <(Cell a, Cell b) => (a.Island, a.Sector, a.Id).CompareTo((b.Island, b.Sector, b.Id)) < 0;

    public static bool operator >(Cell a, Cell b) => b < a;

    public static IServerCell ToIServerCell(Cell cell) => new ServerCell(cell.Sector, cell.Island);

    public SectorData GetSector() => new(Island, Sector);

    public bool EqualSector(Cell cell) => GetSector() == cell.GetSector();

    public bool FullEqual(Cell cell) => this == cell;

    /// <summary>"1_2_5", as quests, text keys and tutorial triggers name a cell.</summary>
    public override string ToString() => $"{Island}_{Sector}_{Id}";
}

public readonly record struct SectorData(int Island, int SectorId)
{
    private const int SectorsPerIsland = 3;

    public static SectorData Default => default;

    /// <summary>Counts through all islands, from 0.</summary>
    public int SectorNum => (Island - 1) * SectorsPerIsland + SectorId - 1;

    /// <summary>"1_2", as text keys and blueprints name a sector.</summary>
    public override string ToString() => $"{Island}_{SectorId}";
}

/// <summary>The player's position as it is sent to the server.</summary>
public interface IServerCell
{
    int Sector { get; }

    int Island { get; }
}

public sealed record ServerCell(int Sector, int Island) : IServerCell;
