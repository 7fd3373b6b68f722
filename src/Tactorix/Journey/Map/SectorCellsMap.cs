namespace Tactorix.Journey.Map;

/// <summary>The places of one sector's cells. The content compiler makes its blueprint from the sector's drawing.</summary>
public sealed class SectorCellsMap : SceneNode
{
    // From the blueprint.
    private readonly List<Transform> _currentSectorCells = [];
    private Transform _spawnTransform = null!;

    /// <summary>Holds flags and what is animated, above all cells.</summary>
    public Transform FlagSpawnTransform => _spawnTransform;

    public Transform this[int index] => _currentSectorCells[index];
}
