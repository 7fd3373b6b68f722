using Tactorix.Config.Pve;

namespace Tactorix.Journey.Levels;

/// <summary>Finds the enemy of a cell.</summary>
public sealed class FightInfo
{
    private readonly Dictionary<Cell, IEnemyLevelInfo> _infos = [];

    public FightInfo(IReadOnlyList<LevelData> levels, ISectorMapCellsCollection cells)
    {
        var byId = levels.ToLookup(level => level.Uid);
        foreach (var row in cells.Cells)
        {
            if (byId[row.LevelIdStr].FirstOrDefault() is { } level)
                _infos.TryAdd(row.ToCell(), JourneyLevelData.ToEnemyLevelInfo(level));
        }
    }

    public IReadOnlyDictionary<Cell, IEnemyLevelInfo> EnemyLevelInfos => _infos;

    /// <summary>Null for a puzzle, and for a cell that doesn't exist.</summary>
    public IEnemyLevelInfo? this[Cell cell] => _infos.GetValueOrDefault(cell);
}
