using System.Numerics;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>A stored fight. Both armies use board cells; the right one is on columns 4 to 7.</summary>
public sealed class TestBattleData : SettingsAsset
{
    public List<FightMonsterData> leftMonsters = [];
    public List<FightMonsterData> rightMonsters = [];
}

/// <summary>One monster of a stored army.</summary>
public sealed class FightMonsterData
{
    public Vector2 pos;
    public int id;
    public int grade = 1;
    public int promote = 1;

    /// <summary>Equipment by slot.</summary>
    public Dictionary<int, string> applied_items = [];

    public BattlePosition position => new((int)MathF.Round(pos.X), (int)MathF.Round(pos.Y));
}
