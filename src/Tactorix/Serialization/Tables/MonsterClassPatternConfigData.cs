using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What all monsters of one battle class share.</summary>
[Table("ClassPatterns")]
public sealed class MonsterClassPatternConfigData
{
    [Cell(Required = true), OneOf(CellWords.Classes)]
    public List<string> monster_class = null!; // class name, as battle_class of the monster table
    [Cell(Percent, Required = true)] public List<string> crit_chance = null!; // critical-hit chance in percent
    [Cell(Number, Required = true)] public List<string> crit_multiplier = null!; // critical-hit multiplier
}
