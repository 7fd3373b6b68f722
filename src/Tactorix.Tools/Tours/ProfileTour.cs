/*
 * Walks through the profile's three tabs, first for a new player and then for one with a league,
 * gems and an extra host. Walk prepares the player, and Rename, Hosts and Arenas each work on the
 * profile that it has opened. Offers comes last because it skips 29 days and restarts the game.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Texts;
using Tactorix.Player.Arenas;
using Tactorix.Player.Leagues;

namespace Tactorix.Tools.Tours;

/// <summary>The profile with its change of name, the hosts, and the arenas, of which one is bought.</summary>
internal sealed class ProfileTour : Tour
{
    protected override void Walk()
    {
        Game.OpenProfile();
        Look("new");
        Game.ReachLeague(4);
        Game.EditProfile(profile => profile.Pvp.player.fame += 20);
        // The avatar given here is the host that Hosts chooses at its end.
        Game.Receive("resource gems 700", "avatar colander 1");
        LeagueModule.instance.IncrementTotalMatches(ModeType.Ranked);
        Game.OpenProfile();
        Rename();
        Hosts();
        Arenas();
        Game.Tap("TopLeft/Tabs/1_Profile");
        Look();
        // Written straight into the profile instead of typed; the profile is opened again so that
        // it shows the new name.
        Game.EditProfile(profile => profile.Bit("NameBit", "")["playerName"] = "野餐ピクニック소풍");
        Game.OpenProfile();
        LocalizationFonts.CheckForAsianFontLoaded(static () => { }); // the first letter does so, but only when it is drawn
        Game.Until(LocalizationFonts.Instance!.IsAsianFontLoaded);
        Game.Rest();
        Look("Asian name");
        Game.Tap("TopLeft/Back");
        Offers();
    }

    /// <summary>The first Season Menu has a host, the second one an arena.</summary>
    private void Offers()
    {
        Game.WinCampaign(8);
        Game.OpenProfile();
        Game.Tap("ProfileTab/Stage/Change");
        Game.SelectHost("saltvinegar");
        Look("offered host");
        Game.Tap("TopLeft/Back");
        // Moves on to the second season, whose pass offers an arena; the restart lets the game
        // load at the new date.
        Game.Skip(TimeSpan.FromDays(29));
        Game.Restart();
        Game.OpenProfile();
        Game.Tap("TopLeft/Tabs/3_Arenas");
        Game.SelectArena("rooftop");
        Look("offered arena");
    }

    private void Rename()
    {
        Game.Tap("ProfileTab/Info/Rename");
        // The blank at the end is deliberate: the picture half a second later is of its refusal.
        Game.Type("Marmalade ");
        Game.Step(0.5f);
        Look("refused blank");
        Game.Rest();
        Look();
        Game.Tap("Frame/Ok");
        Game.Rest(3);
    }

    private void Hosts()
    {
        Game.Tap("ProfileTab/Stage/Change");
        Look("hosts");
        foreach (var host in WarlordsDataHelper.Warlords)
        {
            Game.SelectHost(host.Id);
            Read("the host " + host.Id);
        }
        // Shows whichever host the loop selected last, so that one must be locked for the picture
        // to fit its name.
        Look("locked host");
        Game.SelectHost("colander");
        Game.Tap("HostsTab/Stage/Action/Choose");
    }

    private void Arenas()
    {
        Game.Tap("TopLeft/Tabs/3_Arenas");
        foreach (var arena in ArenaDataHelper.AllDecors)
        {
            Game.SelectArena(arena.Id);
            Read("the arena " + arena.Id);
        }
        Look("locked arena");
        var pantry = Game.SelectArena("pantry");
        Look("arenas");
        // The purchase opens a reward window, which has to be claimed before the same cell can be
        // clicked again to choose the arena.
        Game.Click(pantry.Transform.Child("Face/Over/Action/Buy")!.Owner);
        Game.ClaimRewards();
        Game.Rest();
        Game.Click(pantry.Transform.Child("Face/Over/Action/Choose")!.Owner);
        Game.Rest();
    }
}
