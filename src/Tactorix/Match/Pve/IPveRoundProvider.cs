using Tactorix.Config.Pve;

namespace Tactorix.Match.Pve;

/// <summary>The rounds of a campaign fight, numbered from 1.</summary>
public interface IPveRoundProvider
{
    /// <summary>The next round has begun.</summary>
    event Action OnRoundChanged;

    int RoundCount { get; }

    IPveRoundData GetCurrentRound();

    IPveRoundData GetFirstRound();

    /// <summary>Numbers beyond the last round return the last one.</summary>
    IPveRoundData GetRound(int round);
}
