using Tactorix.Match;

namespace Tactorix.Meta.Tutorial;

/// <summary>Says which kind of match is played next; lessons change it for a while.</summary>
public interface IMatchTypeProvider
{
    IMatchType GetMatchType();

    void ChangeMatchType(IMatchType matchType);

    /// <summary>Goes back to the usual kind.</summary>
    void Reset();
}

/// <summary>The provider of the hub's fight button.</summary>
public interface IFightMatchTypeProvider : IMatchTypeProvider;

/// <inheritdoc/>
public class MatchTypeProvider(IMatchType defaultMatchType) : IMatchTypeProvider
{
    private IMatchType? _matchType;

    public IMatchType GetMatchType() => _matchType ?? defaultMatchType;

    public void ChangeMatchType(IMatchType matchType) => _matchType = matchType;

    public void Reset() => _matchType = null;
}

/// <inheritdoc cref="IFightMatchTypeProvider"/>
public sealed class FightMatchTypeProvider(IMatchType defaultMatchType) : MatchTypeProvider(defaultMatchType), IFightMatchTypeProvider;
