namespace Tactorix.Match.Transport;

/// <summary>
/// The phases of a round. The numbers are part of the protocol. Their order is Prepare, PrepareToFightGap, Fight, FightToPrepareGap.
/// </summary>
public enum RoundPhases
{
    Prepare = 4,
    Fight = 5,
    FightToPrepareGap = 6,
    PrepareToFightGap = 7,
}

/// <summary>A phase that begins.</summary>
/// <param name="duration">Seconds from now.</param>
/// <param name="isReconnect">Whether the match was joined while the phase was running.</param>
public sealed record RoundPhasesData(RoundPhases currentPhase, int duration, bool isReconnect);
