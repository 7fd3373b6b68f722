using Tactorix.Match;

namespace Tactorix.Meta.Tutorial;

/// <summary>Makes the match types that scripts name.</summary>
public interface IMatchTypeFabric
{
    /// <param name="matchType">"online", "tutorial", "localserver" or "test", in any letter case.</param>
    IMatchType Create(string matchType);
}
