using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>How a fight ended.</summary>
public interface IBattleResult
{
    /// <summary><c>NoSide</c> is a draw.</summary>
    ArmySide WinningSide { get; }

    /// <summary>The units still on the board when the fight ended.</summary>
    List<IFieldUnit> RemainingMobs { get; }
}

public sealed class BattleResult(ArmySide winningSide, List<IFieldUnit> remainingMobs) : IBattleResult
{
    public ArmySide WinningSide { get; set; } = winningSide;

    public List<IFieldUnit> RemainingMobs { get; set; } = remainingMobs;
}
