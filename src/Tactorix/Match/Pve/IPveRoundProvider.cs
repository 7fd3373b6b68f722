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

    /// <summary>Past the last round the last one holds on.</summary>
    IPveRoundData GetRound(int round);
}
