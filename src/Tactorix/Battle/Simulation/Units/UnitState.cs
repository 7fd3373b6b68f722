namespace Tactorix.Battle.Simulation.Units;

/// <summary>What a unit is doing. <c>Death</c> is final.</summary>
public enum UnitState
{
    Idle = 0,
    Attacking = 1,
    Casting = 2,
    Moving = 3,

    /// <summary>Waiting to start a move that is blocked.</summary>
    Preparing = 4,
    Death = 5,
}
