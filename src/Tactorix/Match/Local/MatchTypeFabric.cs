/*
 * Turns the name that a script uses into a new match type on each call; only the tutorial type
 * receives the tutorial controller.
 */
using Tactorix.Match.Transport.Online;
using Tactorix.Match.Tutorial;
using Tactorix.Meta.Tutorial;

namespace Tactorix.Match.Local;

/// <summary>Makes match types for the tutorial's scripts, which know them by name.</summary>
public sealed class MatchTypeFabric(ITutorialMatchController tutorialMatchController) : IMatchTypeFabric
{
    /// <summary>
    /// The name is lowered first, so "LocalServer" finds "localserver"; a new arm must be spelled
    /// in lower case or it can never match.
    /// </summary>
    public IMatchType Create(string matchType) => matchType.ToLowerInvariant() switch
    {
        "online" => new OnlineMatchType(""),
        "tutorial" => new TutorialMatchType(tutorialMatchController),
        "localserver" => new LocalServerMatchType(),
        "test" => new LocalTestMatchType(),
        _ => throw new ArgumentException($"Match type: {matchType} not supported"),
    };
}
