using Tactorix.Match;

namespace Tactorix.Battle.Screens;

/// <summary>The banner that names the round and its phase.</summary>
public interface IPhaseAnnounceElement
{
    /// <summary>Resolves when the banner is gone again.</summary>
    IPromise Animate(int roundNumber, ITurnPhase phase);
}
