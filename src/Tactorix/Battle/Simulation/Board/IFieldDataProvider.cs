using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>The services that a board is built from.</summary>
public interface IFieldDataProvider
{
    ITimeProvider GetTimeProvider();

    FieldSize GetSize() => new(8, 4);

    IRandomProvider GetRandom();

    IBattlefieldVisual? GetVisual();

    /// <summary>Null where might gives no boost.</summary>
    IMightBoostHandler? GetBoostHandler() => null;
}

/// <summary>The armies and the time limit of one fight.</summary>
public interface IFightDataProvider
{
    /// <summary>A side's army by board cell; the right army is on columns 4 to 7.</summary>
    IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side);

    /// <summary>The fight ends as a draw when this timer finishes.</summary>
    ITimer GetBattleTimer();

    /// <summary>The side of the player listed first in the battle. Breaks the tie between two armies with the same monsters.</summary>
    ArmySide FirstSeat => ArmySide.Left;
}

/// <summary>Calculates the boost of the army with more might.</summary>
public interface IMightBoostHandler
{
    /// <summary>A fraction: 0.1 is 10 % more.</summary>
    float GetBoost(int mightMax, int mightMin);
}
