/*
 * Plays the campaign while something is missing: a picture or an arena that can't be loaded, a
 * puzzle without a result, a claim cut off by a restart, or a table without the wanted row. The
 * tests of the whole game break a name on the shared FaultyLine, which NewGame builds into the
 * served game, and then check that the player gets back to a usable screen. The others build one
 * controller by hand from stubs and ask it directly. A break has to be set before Game is first
 * read, because the start already asks for the assets.
 */
using Tactorix.Battle.Screens.Hud;
using Tactorix.Journey;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map;
using Tactorix.Journey.Map.Cells;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Puzzles;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Campaign;

/// <summary>The campaign with missing rows, pictures and responses.</summary>
public sealed class JourneyFaultTests : SideTrackTest
{
    /// <summary>
    /// Field initializers run before the base constructor, so the line exists whenever NewGame is
    /// called.
    /// </summary>
    private readonly FaultyLine _line = new();

    [Fact]
    public void A_puzzle_that_is_hidden_without_an_end_can_be_started_again()
    {
        // Fourteen wins make the fifteenth cell the current one, and that is a puzzle.
        Game.WinCampaign(14);
        for (var tries = 0; tries < 2; tries++)
        {
            Game.OpenMap();
            Game.Click("Buttons/Fight");
            Game.UntilShown<MergeTacticStartView>();
            Game.Rest();
            Game.Click("Frame/Fight");
            Game.UntilSeating();
            // The window goes away without a win or a defeat. The second round shows that no
            // unfinished state blocks the next start.
            WindowManager.HideWindow(PuzzleWindow.NAME);
            Game.Rest(2);
        }
    }

    [Theory]
    [InlineData("Trophies", "Step2/Claim/Collect")]
    [InlineData("GemFund", "Sale/Buy")]
    [InlineData("FastRewards", "Take")]
    public void A_game_that_is_closed_during_a_claim_has_paid_once(string button, string claim)
    {
        Game.WinWithTrophy(35);
        Game.OpenMap();
        Game.SeeThrough();
        var before = (Gold, Gems);
        Game.Press(button);
        Game.Rest(2);
        Game.Press(claim);
        Game.Rest(3); // a purchase has its receipt checked
        Game.Settle();
        // The wallet has to be paid while the rewards are still on the screen. It is compared
        // again after the restart and once more after the map has opened, so a leftover reward
        // can't pay a second time at either point.
        var paid = (Gold, Gems);
        Assert.NotEqual(before, paid);

        Game.Start(); // while the rewards are still shown
        Assert.Equal(paid, (Gold, Gems));
        Game.OpenMap();
        Game.SeeThrough();
        Assert.Equal(paid, (Gold, Gems));
        Game.CheckAgreement();
    }

    [Fact]
    public void The_map_opens_without_its_picture()
    {
        _line.Break("bg_sector_2", LineFault.Refused); // those of the first island come with the game
        Game.Allow("bg_sector_2");
        Game.Errors.Clear(); // the start has asked for them already
        Game.WinCampaign(32); // the first cell of a sector would begin with its story
        Game.OpenMap();
        // Makes sure that the picture was really asked for and refused; without this the test
        // would also pass if nothing had been loaded.
        Assert.True(_line.HasFailed);
        AssertAtRestIn<SectorView>();
    }

    [Fact]
    public void A_fight_whose_arena_cannot_be_loaded_leads_back_to_the_map()
    {
        _line.Break("quay", LineFault.Refused);
        Game.AllowsErrors = true;
        Game.Errors.Clear(); // the start has asked for it already
        Game.WinCampaign(32);
        Game.OpenMap();
        Game.BeginFight();
        Game.UntilShown<InfoWindow>();
        Game.SeeThrough();
        AssertAtRestIn<SectorView>();

        // The same fight is tried again on the mended line, so the failure must not have been
        // remembered.
        _line.Mend();
        Game.BeginFight();
        Game.UntilShown<BattlefieldWindow>();
    }

    [Fact]
    public void A_move_whose_animation_is_missed_ends_all_the_same()
    {
        Game.OpenMap();
        var flag = InstantiateHelper.InstantiateObject<AnimatedSectorFlag>()!;
        flag.Transform.SetParent(SectorView.instance.Transform, keepWorld: false);
        // A disabled animator never plays to its end, so both moves have to complete without it.
        // Await would otherwise not come back with a result.
        flag.Get<Animator>()!.Enabled = false;
        Game.Await(flag.MoveFrom());
        Game.Await(flag.MoveToExpand());
    }

    [Fact]
    public void A_row_without_gold_and_no_row_at_all_fill_an_empty_chest()
    {
        _ = Game;
        var full = (IdleChestData)Locator.Require<IIdleChestDataCollection>().GetChestData(Cell.Default)!;
        foreach (var row in new IIdleChestData?[] { full with { Rewards = [] }, null })
        {
            // The services that these three calls don't need are null. The applier answers with an
            // empty list, so what is tested is that the controller gets as far as an answer with
            // either row.
            var chest = new IdleChestController(
                Stub.Of<IIdleChestDataCollection>(("GetChestData", row)),
                Stub.Of<IGetIdleChestUserData>(("CurrentCell", Cell.Default)), null!, new DateTimeModule(),
                Stub.Of<IIdleChestRewardApplier>(("CalculateReward", new List<IRewardInfo>())), null!, null!, Cells);
            Assert.Equal(0, chest.GetGoldPerMinute());
            Assert.Equal(0, chest.GetExpPerMinute());
            Assert.Empty(chest.CalculateRewards());
        }
    }

    /// <summary>Four fast rewards a day, one of them free; the table prices two.</summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(3, 20)]
    [InlineData(2, 40)]
    [InlineData(1, 40)]
    [InlineData(5, 0)] // left over from a day with more
    public void Fast_rewards_beyond_the_price_list_cost_its_last_price(int left, int price)
    {
        // The price follows from the uses already taken, 4 minus those left. With 3 left one is
        // taken and the next costs 20; with 1 left three are taken, which is past the end of the
        // list, so its last price of 40 holds. With 5 left the difference is negative, and the use
        // is free.
        _ = Game;
        var constants = Stub.Of<IFastRewardsConstants>(("FastRewardsCount", 4), ("FastRewardsGemPrices", (int[])[20, 40]));
        var saved = Stub.Of<IGetFastRewardsUserData>(("FastRewardsCount", left));
        Assert.Equal(price, new FastRewardsController(
            Cells, Stub.Of<IIdleChestDataCollection>(), Stub.Of<IFastRewardsApplier>(), saved, new DateTimeModule(), constants).GemPrice());
    }

    [Fact]
    public void Without_an_open_trophy_a_win_counts_for_none()
    {
        _ = Game;
        // Collects the names of the writing calls. The stub that reads has no trophy to give, so
        // neither a new trophy nor any progress may be written.
        var saved = new List<string>();
        var trophies = new TrophyController(
            Stub.Of<ITrophyGetUserData>(), Stub.Of<ITrophySetUserData>(("SetNewTrophy", Note("new")), ("UpdateProgress", Note("progress"))),
            Stub.Of<ITrophyRewardsCollection>(), Stub.Of<ITrophyStaticDataCollection>(), new DateTimeModule(),
            Stub.Of<IJourneyProgressStatisticController>(), Stub.Of<IPurchaseService>(), Stub.Of<IJourneyNotificationManager>());
        Assert.Equal(TimeSpan.Zero, trophies.GetLeftTime());
        trophies.SetNewTrophy();
        trophies.UpdateProgress(1);
        Assert.False(trophies.UnclaimedRewardExists());
        Assert.Empty(saved);

        Func<object?[], object?> Note(string call) => _ =>
        {
            saved.Add(call);
            return null;
        };
    }

    public override void Dispose()
    {
        // The game is disposed of first and the line after it, also when the base throws, since
        // the game sends its requests through the line.
        using (_line)
            base.Dispose();
    }

    private protected override ServedGame NewGame() => new() { Detour = _line.LeadTo };

    /// <summary>
    /// Built from the tables of the running game, so Game must have been read before.
    /// </summary>
    private static SectorMapCellsCollection Cells => new(Locator.Require<IFightInfoDataProvider>().Cells);
}
