namespace Tactorix.Battle.Simulation.Units;

/// <summary>The outcome of a basic attack.</summary>
public enum HitResult
{
    RegularHit = 0,
    CriticalHit = 1,
    Missed = 2,
    Evaded = 3,
}
