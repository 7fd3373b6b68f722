/*
 * Plays trophies from the first wins to the claimed rewards, the premium purchase and the change
 * to the next trophy. The tests win with WinWithTrophy, open the map and then claim or buy in
 * TrophyView, comparing the wallet on screen with the TrophyBit that the server has stored. Time
 * is moved seven days on to end a trophy, and Store plants records that the next OpenMap has to
 * cope with.
 */
using Enginekit.Platform.Headless;
using Tactorix.Journey;
using Tactorix.Journey.Map;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Hub;
using Tactorix.Tools.Players;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests.Campaign;

/// <summary>Trophies and their premium track.</summary>
public sealed class TrophyTests : SideTrackTest
{
    [Fact]
    public void The_premium_track_pays_the_reached_steps_at_once_and_survives_a_record_that_missed_it()
    {
        Game.WinWithTrophy(5);
        Game.OpenMap();
        Game.Open<TrophyView>("Trophies");
        var (gold, gems) = (Gold, Gems);
        Game.Press("Step2/Claim/Collect");
        Game.ClaimRewards();
        Game.Rest(1.5f);
        Assert.Equal(gold + 1000, Gold);
        Assert.Equal("2", TextOf("Step2/Number/Wins"));

        Game.Open<TrophyPremiumView>("Step4/Upper/Premium/Touch");
        Game.Press("Buy");
        Game.ClaimRewards();
        AssertAtRestIn<TrophyView>();
        // Counted from before the first claim: 1000 came from the free step 2, so the purchase
        // itself paid 3000 gold and 100 gems.
        Assert.Equal(gold + 4000, Gold);
        Assert.Equal(gems + 100, Gems);
        // Five wins reach steps 2 and 4. The purchase pays the premium side of both, while step 4
        // stays off the free list because nobody has collected it.
        Assert.Equal("[2,4]", Stored("TrophyBit", "claimed_premium_steps"));
        Assert.Equal("[2]", Stored("TrophyBit", "claimed_free_steps"));
        Game.Back();
        AssertAtRestIn<SectorView>();
        Game.CheckAgreement();

        // The record forgets the purchase but keeps the premium steps already paid. Collecting
        // step 6 must still add it to the premium list.
        Store("TrophyBit", "is_premium", false);
        Store("TrophyBit", "progress", 6);
        Game.OpenMap();
        Game.Open<TrophyView>("Trophies");
        Game.Press("Step6/Claim/Collect");
        Assert.Equal("[2,4,6]", Stored("TrophyBit", "claimed_premium_steps"));

        Game.WinWithTrophy(15); // the next trophy has a lot of its own
        Game.OpenMap();
        Game.Open<TrophyView>("Trophies");
        Assert.Equal("Open the golden row", TextOf("Buy/Face/Label"));
    }

    [Fact]
    public void A_finished_trophy_pays_its_unclaimed_rewards_and_offers_the_premium_track_once_more()
    {
        Game.ShowsPopups = true;
        Game.WinWithTrophy(20);
        var gems = Gems;
        Game.OpenMap();
        Game.UntilShown<TrophyView>();
        Game.Rest();
        Assert.Equal("Buttercup Ford", TextOf("Heading/Title"));
        Game.Open<TrophyPremiumView>("Buy");
        Assert.Equal("At once: Buttercup Ford", TextOf("All/Caption"));
        Game.Press("Frame/Close");
        AssertAtRestIn<TrophyView>();
        // The trophy ends while its window is open. The window keeps its title, and the unclaimed
        // free rewards are paid only on leaving it.
        Game.Skip(TimeSpan.FromDays(7));
        Game.Rest();
        Assert.Equal("Buttercup Ford", TextOf("Heading/Title"));
        Game.Back();
        Game.ClaimRewards();
        Assert.Equal(gems + 30, Gems);
        Assert.Equal("[2,4,6,8,10]", Stored("TrophyBit", "claimed_free_steps"));

        AssertAtRestIn<TrophyPremiumView>();
        Assert.Equal("Last chance: Buttercup Ford", TextOf("All/Caption"));
        // Closing the last offer asks first. The back key returns to the offer; only the left
        // button gives it up and lets the next trophy begin at zero.
        Game.Open<TwoButtonWindow>("Frame/Close");
        Game.Back();
        AssertAtRestIn<TrophyPremiumView>();
        Game.Open<TwoButtonWindow>("Frame/Close");
        Game.Press("Left");
        Game.SeeThrough();
        AssertAtRestIn<SectorView>();
        Assert.Equal("3", Stored("TrophyBit", "trophy_id"));
        Assert.Equal("0", Stored("TrophyBit", "progress"));
        Game.Open<TrophyView>("Trophies");
        Game.Open<TrophyPremiumView>("Buy");
        Assert.DoesNotContain("Buttercup Ford", TextOf("All/Caption"));
        Game.CheckAgreement();
    }

    [Fact]
    public void After_its_end_a_trophy_counts_no_wins_but_keeps_what_was_reached()
    {
        Game.WinWithTrophy(2);
        Game.Skip(TimeSpan.FromDays(7));
        Game.OpenMap();
        // Fights until one returns true. The range check stops an endless run: it fails when tries
        // is 31, after 32 fights.
        for (var tries = 0; !JourneyRoutine.Fight(Game); tries++)
            Assert.InRange(tries, 0, 30);
        Assert.Equal("2", Stored("TrophyBit", "progress"));
        Game.OpenMap();
        Game.SeeThrough();
        Game.Open<TrophyView>("Trophies");
        Game.Press("Step2/Claim/Collect");
        Assert.Equal("[2]", Stored("TrophyBit", "claimed_free_steps"));
        Game.CheckAgreement();
    }

    [Fact]
    public void An_offer_that_outlasts_its_trophy_sells_only_what_was_reached()
    {
        // Three wins have reached step 2, so the offer still has something to sell after the end
        // and stays open.
        Game.WinWithTrophy(3);
        Game.OpenMap();
        Game.Open<TrophyView>("Trophies");
        Game.Open<TrophyPremiumView>("Buy");
        Game.Skip(TimeSpan.FromDays(7));
        AssertAtRestIn<TrophyPremiumView>();
        Assert.StartsWith("At once", TextOf("All/Caption"));

        // One win falls short of step 2. With nothing reached, the offer gives way to the trophy
        // window when time runs out.
        Game.WinWithTrophy(1);
        Game.OpenMap();
        Game.Open<TrophyView>("Trophies");
        Game.Open<TrophyPremiumView>("Buy");
        Game.Skip(TimeSpan.FromDays(7));
        AssertAtRestIn<TrophyView>();
    }

    [Fact]
    public void The_menu_fits_the_screen_when_its_shape_changes()
    {
        // At 4:3 the menu is scaled to 1.08, at 2:1 to 1. A single step after the resize must be
        // enough, without opening the window again.
        var screen = (HeadlessHost)Game.Host;
        (screen.Width, screen.Height) = (960, 720);
        Game.WinWithTrophy(2);
        Game.OpenMap();
        var menu = Game.Open<TrophyView>("Trophies").Transform.Child("Menu")!;
        Assert.Equal(1.08f, menu.LocalScale.X, 0.001f);
        (screen.Width, screen.Height) = (1440, 720);
        Game.Step();
        Assert.Equal(1, menu.LocalScale.X, 0.001f);
    }

    /// <summary>
    /// Sector 4 of island 2 leads to the start of island 3, and island 9 to island 6, one past the
    /// last.
    /// </summary>
    [Theory]
    [InlineData(2, 4, 3)]
    [InlineData(9, 2, 6)] // the campaign has five islands
    public void A_sector_and_a_trophy_that_have_left_the_tables_are_left_behind(int island, int sector, int expectedIsland)
    {
        Game.WinWithTrophy(2);
        // Planted before the map opens, so that the game meets the unknown ids while loading.
        Store("TrophyBit", "trophy_id", 99);
        Store("JourneyBit", "island", island);
        Store("JourneyBit", "sector", sector);
        Game.OpenMap();
        Game.SeeThrough();
        AssertAtRestIn<SectorView>();
        Assert.Equal(new Cell(expectedIsland, 1, 1), Locator.Require<IJourneyModule>().CurrentCell);
        Assert.NotEqual("99", Stored("TrophyBit", "trophy_id"));
    }
}
