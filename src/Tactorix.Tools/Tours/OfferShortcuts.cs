namespace Tactorix.Tools.Tours;

/// <summary>Short ways to the offers.</summary>
internal static class OfferShortcuts
{
    /// <summary>Brings the player so far that groups of every kind run.</summary>
    public static void OpenOffers(this ServedGame game)
    {
        game.ReachLeague(14);
        game.WinCampaign(10);
        game.Settle();
    }
}
