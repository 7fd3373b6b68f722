using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Player.Leagues;

namespace Tactorix.Economy.Shop;

/// <summary>The result that earns a multichest.</summary>
public interface IMultichestInputProvider
{
    /// <summary>How many of its cards are free.</summary>
    int GetFreeCount();

    string GetLocalizedTitle();
}

public sealed class DefaultMultichestInputProvider : IMultichestInputProvider
{
    public int GetFreeCount() => 1;

    public string GetLocalizedTitle() => Localization.Localize("#multichest_title_default");
}

/// <summary>What a place in a match is worth in a league.</summary>
public sealed class MatchRewardInputProvider(int place, ILeague? league) : IMultichestInputProvider
{
    /// <param name="fame">The league is the one that this reaches.</param>
    public MatchRewardInputProvider(int place, int fame)
        : this(place, LeagueDataHelper.GetLeagueByFame(fame))
    {
    }

    public int GetFreeCount() => league?.GetFreeRewardCountByPlace(place) ?? 0;

    public string GetLocalizedTitle() =>
        Localization.Localize("#multichest_title_match_place").Replace("%val%", place.ToString(CultureInfo.InvariantCulture));
}
