using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>What a board is made of.</summary>
public interface IFieldDataProvider
{
    ITimeProvider GetTimeProvider();

    FieldSize GetSize();

    IRandomProvider GetRandom();

    IBattlefieldVisual? GetVisual();

    IMightBoostHandler GetBoostHandler();
}

/// <summary>What one fight is made of.</summary>
public interface IFightDataProvider
{
    /// <summary>A side's army by board cell; the right army stands on columns 4 to 7.</summary>
    IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side);

    /// <summary>The fight ends as a draw when this timer does.</summary>
    ITimer GetBattleTimer();

    /// <summary>Where the player stands whom the battle names first. It tells two armies apart that have the same monsters.</summary>
    ArmySide FirstSeat => ArmySide.Left;
}

/// <summary>Says how much the mightier army gains from its lead.</summary>
public interface IMightBoostHandler
{
    /// <summary>A fraction: 0.1 is 10 % more.</summary>
    float GetBoost(int mightMax, int mightMin);
}
