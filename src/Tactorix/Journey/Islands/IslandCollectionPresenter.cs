/*
 * Puts the campaign's sectors on the slots of the islands map and finds their elements again by
 * sector number. CreateIslandsElements has to run for a loaded window before the lookups, because
 * they read the list that it fills.
 */
using System.Numerics;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map.Cells;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Islands;

/// <summary>The sectors on the islands, one on each slot.</summary>
public sealed class IslandCollectionPresenter(
    IJourneyBlueprintFabric blueprintFabric, IslandsMapViewData mapViewData, ISectorMapCellsCollection cellsCollection)
{
    /// <summary>
    /// Keeps one entry per sector, in the order of the cells. GetSector indexes by SectorNum, so
    /// that order must match the numbers, starting at 0.
    /// </summary>
    private readonly List<SectorData> _sectorCells = [.. cellsCollection.Cells
        .DistinctBy(cell => cell.GetIslandSectorHash())
        .Select(cell => cell.ToCell().GetSector())];
    private readonly List<IslandElement> _islandElements = [];

    /// <summary>Fills the slots of a newly loaded window. Those beyond the last sector are "coming soon".</summary>
    public void CreateIslandsElements(IReadOnlyList<Transform> placeholders, Action<IslandElement> onClick)
    {
        _islandElements.Clear();
        for (var i = 0; i < placeholders.Count; i++)
        {
            var element = blueprintFabric.CreateIslandElement(placeholders[i]);
            var isKnown = i < _sectorCells.Count;
            // With 15 slots and 12 sectors, slots 12 to 14 become ComingSoon with the default
            // sector. They are not kept in the list, so later state and name updates pass them by.
            element.Init(isKnown ? EFlagState.NotReached : EFlagState.ComingSoon, isKnown ? _sectorCells[i] : SectorData.Default, onClick);
            if (isKnown)
                _islandElements.Add(element);
        }
    }

    public void UpdateSectorNames() => _islandElements.ForEach(element => element.SetSectorName(mapViewData.SectorName(element.Sector)));

    /// <summary>
    /// Throws for a sector number that got no slot.
    /// </summary>
    public IslandElement GetSector(SectorData sector) => _islandElements[sector.SectorNum];

    public Vector3 GetSectorPosition(SectorData sector) => GetSector(sector).Transform.Position;

    public void UpdateCurrentSector(SectorData sector)
    {
        for (var i = 0; i < _islandElements.Count; i++)
            _islandElements[i].SetState(SectorCellBlueprintFabric.GetCurrentState(i, sector.SectorNum));
    }
}
