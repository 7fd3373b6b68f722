namespace Tactorix.Battle.Simulation.Units;

/// <summary>How a basic attack came out.</summary>
public enum HitResult
{
    RegularHit = 0,
    CriticalHit = 1,
    Missed = 2,
    Evaded = 3,
}
