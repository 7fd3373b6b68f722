using Tactorix.Match;

namespace Tactorix.Battle.Screens;

/// <summary>The banner that names the round and its phase.</summary>
public interface IPhaseAnnounceElement
{
    /// <summary>Shows the banner. Resolves when it has disappeared.</summary>
    IPromise Animate(int roundNumber, ITurnPhase phase);
}
