namespace Tactorix.Meta.Hub;

/// <summary>Asks the player for a rating, after something good has happened.</summary>
public partial class RateUsWindow
{
    /// <summary>Whether he has just reached a new league.</summary>
    public static bool LeagueUp { get; set; }

    /// <summary>Whether he has just received a legendary monster.</summary>
    public static bool SummonLegendary { get; set; }
}
