using Tactorix.Battle.View;

namespace Tactorix.Match;

/// <summary>Decides where a match runs, and builds it.</summary>
public interface IMatchType
{
    /// <summary>Resolves with the match once it is joined.</summary>
    IPromise<IMatch> CreateMatch(
        IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded);
}
