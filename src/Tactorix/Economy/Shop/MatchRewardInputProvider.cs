using Tactorix.Player.Leagues;

namespace Tactorix.Economy.Shop;

// TODO: a beginning: the reward window adds its title.

/// <summary>What a place in a match is worth in a league.</summary>
public sealed partial class MatchRewardInputProvider(int place, ILeague? league)
{
    /// <summary>How many rewards of the match's chest are free.</summary>
    public int GetFreeCount() => league?.GetFreeRewardCountByPlace(place) ?? 0;
}
