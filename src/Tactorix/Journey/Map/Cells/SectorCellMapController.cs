using Tactorix.Journey.Services;

namespace Tactorix.Journey.Map.Cells;

/// <summary>Makes the cells of a sector, each in the state that the player's position gives it.</summary>
public sealed class SectorCellBlueprintFabric(IJourneyBlueprintFabric blueprintFabric)
{
    /// <param name="currentCellIndex">From 0.</param>
    public static EFlagState GetCurrentState(int cellIndex, int currentCellIndex) =>
        cellIndex < currentCellIndex ? EFlagState.Beaten : cellIndex == currentCellIndex ? EFlagState.Current : EFlagState.NotReached;

    public SectorCell CreateSectorCell(
        Transform spawnTransform, Transform flagTransform, ISectorCellData cellData,
        ISectorCellEventReceiver eventListener, int currentCellIndex)
    {
        var cell = blueprintFabric.CreateCellPointBlueprint(spawnTransform);
        if (cellData.IsBoss)
            cell.AddChild(blueprintFabric.CreateCellFlag(flagTransform, cell.Position));
        cell.Init(GetCurrentState(cellData.Id - 1, currentCellIndex), cellData, eventListener);
        return cell;
    }
}

/// <summary>The cells of the sector on the screen, and which of them has the host's pin.</summary>
public sealed class SectorCellMapController(
    SectorCellBlueprintFabric blueprintFabric, IReadOnlyList<ISectorCellData> currentCellsPosition,
    ISectorCellEventReceiver eventListener, SectorCellsMap map, int currentPosition)
{
    private int _currentCellIndex = Math.Clamp(currentPosition, 0, currentCellsPosition.Count - 1);

    public IReadOnlyList<SectorCell> CurrentSectorCells { get; } =
        [.. currentCellsPosition.Select((cell, i) =>
            blueprintFabric.CreateSectorCell(map[i], map.FlagSpawnTransform, cell, eventListener, currentPosition))];

    public SectorCell Current => CurrentSectorCells[_currentCellIndex];

    public SectorCell Next => CurrentSectorCells[_currentCellIndex + 1];

    public SectorCell Previous => CurrentSectorCells[Math.Max(0, _currentCellIndex - 1)];

    /// <summary>Moves on by one cell.</summary>
    public void ChangeState() => ReinitCurrentCell(_currentCellIndex + 1);

    public void ReinitCurrentCell(int cellIndex)
    {
        _currentCellIndex = Math.Clamp(cellIndex, 0, CurrentSectorCells.Count - 1);
        for (var i = 0; i < CurrentSectorCells.Count; i++)
        {
            CurrentSectorCells[i].Show(showChild: true); // a move that was cut short leaves some hidden
            CurrentSectorCells[i].SwitchState(SectorCellBlueprintFabric.GetCurrentState(i, _currentCellIndex));
        }
    }
}
