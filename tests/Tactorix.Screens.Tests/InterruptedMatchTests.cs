/*
 * Plays matches through the real screens and breaks them off by minimising, restarting, killing
 * the server or closing the game, then checks what the player comes back to. Begin starts an
 * online match and returns when its shop is shown. Rejoin minimises through the headless host and
 * waits until another match object is current, so whatever belongs to the old match has to be
 * fetched again through Battles. CloseWindow raises the wish to close for a single step, and the
 * pause after it decides how the next wish is taken. Units and coins are often given directly to
 * the participant, to reach a state without playing for it.
 */
using System.Numerics;
using Enginekit.Platform.Headless;
using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Board;
using Tactorix.Battle.View.Hand;
using Tactorix.Battle.View.Units;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Match.Participants;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Screens.Tests.Results;
using Tactorix.Tools.Matches;
using Tactorix.Tools.Newcomers;
using Tactorix.Tools.Players;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests;

/// <summary>A match on the server goes on while its player is away.</summary>
public sealed class InterruptedMatchTests : ScreenTest
{
    /// <summary>
    /// Read by NewGame, so it counts only if it is set before the game is made. That is why the
    /// newcomer's test sets it in its first statement.
    /// </summary>
    private bool _isNewcomer;

    private static IBattleController Battles => Locator.Require<IBattleController>();

    /// <summary>
    /// Null while there is no match, which equals no phase, so a loop that waits for a phase simply
    /// goes on.
    /// </summary>
    private static PhaseType? Phase => Battles.GetCurrentMatch()?.GetTurnController().GetCurrentPhase().PhaseType;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_minimising_the_shop_is_as_it_was(bool isOpen)
    {
        Begin();
        // Begin returns with the shop open, so only the closed case needs a step of its own.
        if (!isOpen)
            BattleShopWindow.HideBattleShopWindow();
        Game.Rest();

        Rejoin();
        Game.Rest(3);

        Assert.Equal(isOpen, BattleShopWindow.IsInstantiatedAndShown());
        MergeOnTheBoard(); // its picture must be found on the new match's board
        Game.Rest();
    }

    [Theory]
    [InlineData("the hub fades out")]
    [InlineData("the lobby is shown")]
    [InlineData("the lobby fades out")]
    [InlineData("the battle fades in")]
    public void Who_minimises_while_a_match_begins_comes_back_to_it_and_its_shop(string moment)
    {
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);
        // The first moment is true at once, which means straight after the match was requested.
        // The others wait for a state of the lobby or the battlefield, and the lobby counts as
        // shown only when no fade is running.
        Game.Until(() => moment switch
        {
            "the hub fades out" => true,
            "the lobby is shown" => LobbyWindow.IsInstantiatedAndShown() && !FadeManager.FadeContinues,
            "the lobby fades out" => LobbyWindow.IsInstantiatedAndShown() && FadeManager.IsClosing,
            _ => BattlefieldWindow.IsInstantiatedAndShown(),
        });
        // The shop must still be closed, or the wait for it below would succeed without any return
        // to the match.
        Assert.False(BattleShopWindow.IsInstantiatedAndShown());

        Minimise(0.1f);

        Game.Until(BattleShopWindow.IsInstantiatedAndShown, patience: 10);
        // Still the first round, so the interruption has cost the player no round.
        Assert.Equal(1, Battles.GetCurrentMatch()!.GetTurnController().GetCurrentRound()!.GetRoundNumber());
    }

    [Fact]
    public void A_match_that_is_rejoined_after_a_fight_goes_on()
    {
        Begin();
        Game.Until(
            () => Battles.GetCurrentMatch()!.GetTurnController().GetCurrentPhase().PhaseType == PhaseType.BattleEndGap, patience: 120);
        Game.Rest(2); // the winner cheers

        // The line breaks in the gap between the fight and the next preparation. The shop can open
        // again only if the rejoined match moves on from there.
        Rejoin();
        Game.UntilShown<BattleShopWindow>();

        MergeOnTheBoard();
        Game.Rest();
    }

    [Fact]
    public void A_match_that_is_rejoined_says_the_same_as_before()
    {
        Begin();
        Game.Rest(3);
        // Prepare is repeated until it returns false, with a rest after each success, so the texts
        // are read when the house player has nothing left to do.
        while (new HouseWits(Battles.GetCurrentMatch()!).Prepare())
            Game.Rest();
        Game.Rest(3);
        var before = Texts();
        // Two empty lists would be equal as well, so the comparison at the end needs at least one
        // text.
        Assert.NotEmpty(before);

        // A whole restart instead of Rejoin: the windows have to be filled again from what the
        // server knows.
        Game.Restart();
        Game.UntilShown<BattleShopWindow>();
        Game.Rest(3);

        Assert.Equal(before, Texts());
    }

    [Fact]
    public void Slots_are_for_sale_again_after_a_purchase_that_was_cut_short()
    {
        Begin();
        ((ServerMatch)Battles.GetCurrentMatch()!).MatchSide.AddCoins(100);
        Game.Rest();
        var squad = BattlefieldWindow.instance.playerSquad;
        Game.Click(squad.buySlotButtonListener);
        squad.armyCountAnimator.Owner.SetActive(false); // as when the window closes
        squad.armyCountAnimator.Owner.SetActive(true);
        Rejoin();
        Game.UntilShown<BattlefieldWindow>();
        Game.Rest(2);
        // Fetched after Rejoin, because it must belong to the new match. The squad is still the
        // one from before, so the button whose purchase was cut short is the very one clicked
        // again.
        var player = Battles.GetCurrentMatch()!.GetParticipants().GetLocalParticipantController()!.GetParticipant();
        var slots = player.CurrentSlotsCount;

        Game.Click(squad.buySlotButtonListener);
        Game.Rest();

        Assert.Equal(slots + 1, player.CurrentSlotsCount);
    }

    [Fact]
    public void After_a_restart_a_unit_can_be_sold_before_the_shop_has_opened()
    {
        Begin();
        Game.Click(BattleShopWindow.instance.ShopMonsters[0]);
        Battles.GetCurrentMatch()!.GetParticipants().GetLocalParticipantController()!.FillEmptyPlacesOnField(true);
        Game.Rest();
        // The first unit has gone to the field and this one stays in the hand, so Single finds
        // exactly one unit there after the restart.
        Game.Click(BattleShopWindow.instance.ShopMonsters[1]);
        Game.Until(() => Battles.GetFieldController()!.InBattle());

        Game.Restart();
        // Waits for the battlefield only. Waiting for the shop would miss the moment in question.
        Game.UntilShown<BattlefieldWindow>();
        var hand = (HandVisualController)SceneItem.FindNode<BattlefieldVisual>()!.GetHandController()!;
        Game.Click(ServedGame.PlaceOf(hand.GetBattleUnitAnimators.Single().Owner));
        Game.Click(Game.UntilShown<BattleMonsterInfo>()._sellButton);
        Game.Rest();

        // Looks at the participant's hand and not at the picture, so the sale must have reached
        // the match itself.
        Assert.Empty(Battles.GetCurrentMatch()!.GetParticipants().GetLocalParticipantController()!.GetParticipant().GetHand());
    }

    [Fact]
    public void A_line_that_is_lost_before_the_result_of_giving_up_leads_out_of_the_battle()
    {
        Begin();
        Game.Allow("requestResults doesn't contains uid"); // the response is on its way
        Battles.LeaveMatch(isSurrender: true, releaseQuests: true);
        // The line closes right after the surrender was sent, before its result is in.
        Minimise();
        Game.UntilShown<ReconnectWindow>();
        // The click is passed into the wait because the button starts the game anew, and the wait
        // has to span that start.
        Game.UntilStarted(() => Game.Click(ReconnectWindow.instance.Transform.Child("Frame/Buttons/Reload")!.Owner));
        Assert.True(MainWindow.IsInstantiatedAndShown());
        Game.CheckAgreement();
    }

    [Fact]
    public void Giving_up_a_match_that_dies_with_its_server_leads_to_the_hub()
    {
        Begin();
        Game.AllowsErrors = true;
        // Errors are allowed before the server dies, as the broken line may report some at once.
        Game.KillServer();
        Game.UntilShown<LoadingWindow>();
        Battles.LeaveMatch(isSurrender: true, releaseQuests: true);
        Game.UntilShown<MainWindow>();
        // The hub may be shown beneath a cover, so the cover is checked separately.
        Assert.False(LoadingWindow.IsInstantiatedAndShown());
    }

    [Fact]
    public void A_fight_that_the_server_ends_early_is_paid_and_summed_up()
    {
        Begin();
        var match = Battles.GetCurrentMatch()!;
        var me = match.GetParticipants().GetLocalParticipantController()!;
        // Lets the computer's decision logic play the local player's preparation, so that there is
        // an army to fight with.
        new AiDecider(match.GetTurnController()).MakeDecision(match.GetShop(), me);
        Game.Until(() => Battles.GetFieldController()!.InBattle());
        Game.Rest(2);

        // Two minutes pass at once while the fight is still being shown, so the server's end
        // overtakes the one on the screen.
        Game.Skip(TimeSpan.FromMinutes(2));
        Game.Until(SessionWindow.IsInstantiatedAndShown);

        // The payment is worked out from the battle result that the turn controller holds after
        // the early end, and its round part must be 1.
        Assert.Equal(1, me.GetSessionBattleCoinsInfo(match.GetTurnController().GetBattleInfo().GetBattleResult(), 1).round);
    }

    [Fact]
    public void In_a_friendly_match_who_still_sits_on_the_bench_at_the_bell_takes_a_free_place()
    {
        Begin(ModeType.Casual);
        // Bought but deliberately not placed: the unit is still on the bench when the fight
        // begins.
        Game.Click(BattleShopWindow.instance.ShopMonsters[0]);
        var me = Battles.GetCurrentMatch()!.GetParticipants().GetLocalParticipantController()!.GetParticipant();

        Game.Until(() => Battles.GetFieldController()!.InBattle());
        Game.Rest();

        Assert.Single(me.GetArmy()); // the server has sent it at the beginning of the fight
        Assert.Empty(me.GetHand());
        // The army above is the participant's data; this counts what really stands on the field on
        // the player's side, where a unit placed twice would show.
        Assert.Single(Battles.GetFieldController()!.GetAllUnits(), unit => unit.GetSide() == ArmySide.Left);
        Game.Until(SessionWindow.IsInstantiatedAndShown, patience: 120);
        Game.CheckAgreement(); // also about who has won
    }

    [Fact]
    public void A_match_that_ends_while_a_unit_is_carried_leaves_no_lights_on()
    {
        Begin();
        BattleShopWindow.HideBattleShopWindow();
        var me = Battles.GetCurrentMatch()!.GetParticipants().GetLocalParticipantController()!;
        me.AddMonsterToHand(me.GenerateMonsterInstance(1, 1, createNewUid: true), mergeOnlyInHand: false);
        Game.Rest();
        var board = SceneItem.FindNode<BattlefieldVisual>()!;
        var unit = ServedGame.PlaceOf(board.GetInChildren<BattleUnitAnimator>()!.Owner);
        Game.Hand.Press(unit);
        // The offsets count from the unit's place and not from the last point: 0, 15, 30 and so on
        // to 135. The hand is never released, so the unit is still being carried when the match
        // ends.
        for (var i = 0; i < 10; i++)
            Game.Hand.MoveTo(unit - new Vector2(0, 15 * i));
        Game.Until(() => Game.Hand.IsIdle);
        Game.Rest(0.5f);
        // Lights must be on first, or their absence after the end would prove nothing.
        Assert.NotEmpty(Lights());

        board.MatchEnded();

        Assert.Empty(Lights());

        IEnumerable<SceneItem> Lights()
        {
            // Inactive containers are searched too and the tile's own switch is read, so a tile
            // left on beneath a hidden parent still counts as lit.
            var glows = board.GetInChildren<GlowBoxesContainer>(inactive: true)!;
            return Enum.GetValues<TilesHighlight>().SelectMany(kind => glows[kind]).Where(tile => tile.ActiveSelf);
        }
    }

    [Fact]
    public void A_unit_that_merged_while_the_hand_still_shows_it_goes_back()
    {
        Begin();
        BattleShopWindow.HideBattleShopWindow();
        var me = Battles.GetCurrentMatch()!.GetParticipants().GetLocalParticipantController()!;
        me.AddMonsterToHand(me.GenerateMonsterInstance(1, 1, createNewUid: true), mergeOnlyInHand: false);
        Game.Rest();
        var hand = (HandVisualController)SceneItem.FindNode<BattlefieldVisual>()!.GetHandController()!;
        // The lock keeps the picture as it is while the next line takes the unit out of the
        // participant's hand. Cell 0 then shows a unit that no longer exists in the data.
        hand.SetLockedByAnimation(true); // as while the end of a fight is shown
        ((ServerParticipant)me.GetParticipant()).RemoveFromHand(0);

        // There is nothing behind the picture to move from cell 0 to cell 3, so it has to return
        // to where it was.
        Game.Drag(hand.CellElements[0].Monster!.Owner, hand.CellElements[3].CellCollider.Owner);

        Assert.True(hand.CellElements[0].HaveMonster);
        Assert.False(hand.CellElements[3].HaveMonster);
    }

    [Fact]
    public void An_open_question_stays_in_front_of_the_round_and_the_next_shop()
    {
        Begin();
        BattleShopWindow.HideBattleShopWindow();
        // The question gets no actions, since only its place in front of the other windows matters
        // here.
        TwoButtonWindow.ShowWarningWindow(WarningState.LeaveMatch, null, null, null);
        Game.Until(SessionWindow.IsInstantiatedAndShown, patience: 180);
        Assert.Same(TwoButtonWindow.instance, WindowManager.instance.TopOpenedWindow());
        var turns = Battles.GetCurrentMatch()!.GetTurnController();
        // The preparation of round 2 is when the next shop would open. Five more seconds give it
        // time to come up wrongly.
        Game.Until(
            () => turns.GetCurrentRound()?.GetRoundNumber() == 2 && turns.GetCurrentPhase().PhaseType == PhaseType.Prepare, patience: 180);
        Game.Rest(5);
        Assert.False(BattleShopWindow.IsInstantiatedAndShown());

        WindowManager.HideWindow(TwoButtonWindow.NAME);

        // The shop was only put off and not dropped: it opens once the question is gone.
        Game.UntilShown<BattleShopWindow>();
    }

    [Fact]
    public void The_window_of_a_unit_stays_open_when_the_fight_begins()
    {
        Begin();
        Game.Click(BattleShopWindow.instance.ShopMonsters[0]);
        Game.Rest();
        Battles.GetCurrentMatch()!.GetParticipants().GetLocalParticipantController()!.FillEmptyPlacesOnField(true);
        BattleShopWindow.HideBattleShopWindow();
        Game.Rest();
        // The window is opened during the preparation, from a unit that already stands on the
        // field, so the start of the fight happens beneath it.
        Game.Click(ServedGame.PlaceOf(SceneItem.FindNode<BattleUnitAnimator>()!.Owner));
        Game.UntilShown<BattleMonsterInfo>();

        Game.Until(() => Battles.GetFieldController()!.InBattle());
        Game.Rest();

        Assert.True(BattleMonsterInfo.IsInstantiatedAndShown());
    }

    [Fact]
    public void The_question_whether_to_leave_does_what_its_buttons_say()
    {
        Begin();
        // Cancel comes first, because the other answer ends the match and leaves nothing to ask
        // about.
        Answer("#warning_cancel");
        Assert.True(Battles.IsInMatch());
        Answer("#warning_ok");
        Assert.False(Battles.IsInMatch());

        void Answer(string text)
        {
            Game.Back();
            Game.Rest();
            // Finds the button by its localised text instead of its place. Single fails if the
            // text is missing or shown twice, so the click cannot land on the wrong button.
            var label = TwoButtonWindow.instance.Shown<CanvasText>().Single(label => label.Text == Localization.Localize(text));
            Game.Click(ServedGame.PlaceOf(label.Owner));
            Game.Rest();
        }
    }

    [Fact]
    public void Who_closes_the_game_is_told_that_the_match_goes_on_and_the_next_start_leads_back()
    {
        Begin();
        // The id is kept because the match object does not outlive the restart, while the id must
        // be the same afterwards.
        var match = Battles.GetCurrentMatch()!.GetId();
        Game.Back(); // asks whether to give up, which is another question
        Game.Rest();
        ((HeadlessHost)Game.Host).Minimised = true;
        ((HeadlessHost)Game.Host).Focused = false;
        // This wish finds the game minimised and without focus. It must bring the window back
        // first, or the player could not see the question.
        CloseWindow(rest: 0.4f);
        Assert.True(Game.Host is { Minimised: false, Focused: true });
        CloseWindow(); // the second half of a double click
        AssertAsks("#exit_match_goes_on");
        Game.Click("Right");
        Game.Rest();

        // Two wishes 0.4 seconds apart count as one double click: the question stays and the game
        // does not quit. Left then confirms it.
        CloseWindow(rest: 0.4f);
        CloseWindow();
        Assert.False(Game.HasQuit);
        Game.Click("Left");
        Game.Until(() => Game.HasQuit);
        Game.Start();
        Assert.True(BattlefieldWindow.IsInstantiatedAndShown());
        Assert.Equal(match, Battles.GetCurrentMatch()!.GetId());

        // CloseWindow now rests its full second, so the next wish is a decision of its own and
        // quits without an answer to the question.
        CloseWindow();
        Assert.False(Game.HasQuit);
        CloseWindow();
        Assert.True(Game.HasQuit);
    }

    [Fact]
    public void The_lobby_waits_for_the_answer_of_who_closes_the_game()
    {
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);
        Game.Until(() => LobbyWindow.IsInstantiatedAndShown() && Battles.IsInMatch());
        CloseWindow();
        // Seventy seconds must not take the question away. Only after Right, which means staying,
        // is the battlefield expected.
        Game.Rest(70);
        AssertAsks("#exit_match_goes_on");
        Game.Click("Right");
        Game.UntilShown<BattlefieldWindow>();
    }

    [Fact]
    public void A_campaign_fight_that_was_closed_begins_again_by_its_button()
    {
        Game.OpenMap();
        Game.BeginFight();
        Game.UntilShown<BattlefieldWindow>();
        CloseWindow();
        // A campaign fight does not go on without its player, so the question carries another text
        // than in an online match.
        AssertAsks("#exit_match_ends");
        // The back key answers like staying: the question closes and the shop can open.
        Game.Back();
        Game.UntilShown<BattleShopWindow>();
        CloseWindow();
        var timer = Battles.GetCurrentMatch()!.GetTurnController().GetCurrentPhase().GetTimer()!;
        var left = timer.GetTimeLeft();
        Game.Rest(60);
        // The phase's clock must stand still for the whole minute in which the question is open.
        Assert.Equal(left, timer.GetTimeLeft());
        Game.Back();
        Game.Rest(3);
        // Now it runs again. With 30 seconds left before, three seconds of rest must leave between
        // 25 and 28; the margin covers the steps around the rest.
        Assert.InRange(timer.GetTimeLeft(), left - 5, left - 2);
        // Stops as soon as the game has quit. A single wish is not enough while the question is
        // open, but five quick ones must be.
        for (var i = 0; i < 5 && !Game.HasQuit; i++)
            CloseWindow(rest: 0.3f); // the player insists
        Assert.True(Game.HasQuit);

        Game.Start();
        // The start does not lead back into the fight as it does online, so the map is opened and
        // the fight begun by hand.
        Game.OpenMap();
        Game.SeeThrough();
        Game.BeginFight();

        Game.UntilShown<BattlefieldWindow>();
        Assert.Equal(1, Battles.GetCurrentMatch()!.GetTurnController().GetCurrentRound()!.GetRoundNumber());
    }

    [Theory]
    [InlineData(PhaseType.Battle)]
    [InlineData(PhaseType.BattleEndGap)] // a round later the lesson would wait for friends that are no longer offered
    public void A_newcomers_match_stands_still_until_the_question_is_answered(PhaseType phase)
    {
        _isNewcomer = true;
        var newcomer = new Newcomer(Game, Habit.None, _ => { });
        // Walks in tenths of a second, so the loop stops close to the beginning of the phase and
        // the window is closed early in it.
        while (Phase != phase)
            newcomer.Walk(TimeSpan.FromSeconds(0.1f));
        CloseWindow();
        // Longer than the phase could be expected to last if its clock ran, so an unchanged phase
        // and round show that the match stands still.
        Game.Rest(100);
        AssertAsks("#exit_match_ends");
        Assert.Equal(phase, Phase);
        Assert.Equal(1, Battles.GetCurrentMatch()!.GetTurnController().GetCurrentRound()!.GetRoundNumber());
        Game.Click("Right");

        // The lesson must be able to go on after the pause: the newcomer gets ten minutes to
        // finish and leave the match.
        newcomer.Walk(TimeSpan.FromMinutes(10));

        Assert.Equal("", Newcomer.Place);
        Assert.False(Battles.IsInMatch());
    }

    [Fact]
    public void An_error_in_front_of_the_question_can_be_answered()
    {
        Game.OpenMap();
        Game.BeginFight();
        Game.UntilShown<BattlefieldWindow>();
        CloseWindow();
        Game.AllowsErrors = true;
        // Raised directly while the question is open, so two windows compete for the front. The
        // click on Restart works only if the error can be reached.
        MvlClient.instance.HandleError(MvlError.MobileNetworkError);
        Game.Rest();

        Game.UntilStarted(() => Game.Click(NetworkErrorWindow.Instance.Transform.Child("Frame/Restart")!.Owner));

        Game.UntilShown<MainWindow>();
    }

    [Fact]
    public void The_back_key_closes_what_is_open_before_it_asks_whether_to_leave()
    {
        Begin();
        // Opens the unit's window first and the tooltip after it, so two things lie over the
        // battlefield. The back key must take them away in reverse order, one at each press.
        BattleMonsterInfo.TryShowBattleMonsterInfo(Battles.GetCurrentMatch()!.GetModeDataProvider(), fromShop: false, () => { });
        var tooltip = BattlefieldWindow.instance.shopFrame.hintSource;
        tooltip.TryShowHint();
        Game.Rest();
        Assert.True(tooltip.IsShown);

        Assert.False(AsksAfterBack());
        Assert.False(tooltip.IsShown);
        Assert.True(BattleMonsterInfo.IsInstantiatedAndShown());
        Assert.False(AsksAfterBack());
        Assert.False(BattleMonsterInfo.IsInstantiatedAndShown());
        Assert.True(AsksAfterBack());
        Assert.False(AsksAfterBack());
        Assert.True(Battles.IsInMatch());

        // Tells whether the question is open after the press, not whether the press opened it.
        // Over four presses that gives false for the tooltip, false for the unit's window, true
        // for the question and false again when the question itself is closed.
        bool AsksAfterBack()
        {
            Game.Back();
            Game.Rest();
            return TwoButtonWindow.IsInstantiatedAndShown();
        }
    }

    [Fact]
    public void The_back_key_belongs_to_the_menus_again_after_two_reconnects()
    {
        Begin();
        for (var i = 0; i < 2; i++)
        {
            Rejoin();
            Game.Rest(3);
        }

        WindowManager.HideWindow(BattlefieldWindow.NAME);
        Game.Rest();

        // A lock taken anew at each reconnect but released once at closing would still be held
        // here; two reconnects make such a surplus show.
        Assert.False(AndroidBackButtonGlobalListener.IsLockedOrBusy());
    }

    [Fact]
    public void A_friend_who_is_offered_again_in_the_next_match_has_a_figure()
    {
        Begin();
        var card = BattleShopWindow.instance.ShopMonsters[0].pedestalMonster;
        AnimationAssetManager.Instance.UnloadAllElements(); // as at the end of a match

        // The card is set up again with the data it already holds. It must load the figure anew
        // and not rely on having shown the same unit before.
        card.InitBattleMonster(card.currentData!);
        Game.Rest();

        Assert.True(card.GetInChildren<SkeletonGraphic>()!.SkeletonDataAsset != null);
    }

    [Fact]
    public void Players_with_equal_health_are_listed_as_the_server_lists_them()
    {
        Begin();
        var players = Battles.GetCurrentMatch()!.GetParticipants().GetParticipantControllers();
        // All get the same health, one second apart, so that a list ordered by the time of the
        // updates would have its chance to differ from the server's.
        foreach (var player in players)
        {
            ((ServerParticipant)player.GetParticipant()).UpdatePlayerProfile(new() { hp = 5, name_bit = new() });
            Game.Rest(1);
        }
        Game.Rest(9); // until the list shows what computer players have lost

        var rows = new List<PlayerMatchElement>();
        BattlefieldWindow.instance.playerList.Owner.GetAllInChildren(rows, inactive: false);
        // Rows are read by their height on the screen, topmost first, and not by their place in
        // the hierarchy, so this is the order the player sees.
        Assert.Equal(players, rows.OrderByDescending(row => row.Transform.Position.Y).Select(row => row.ParticipantController));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Opponents_take_their_time_in_each_round(bool isOnline)
    {
        if (isOnline)
        {
            Begin();
        }
        else
        {
            // The same beginning as Begin, but with a match that runs on the device.
            Game.Settle();
            QuickMatch.OnDevice(ModeType.Ranked);
            Game.UntilShown<BattleShopWindow>();
        }
        var turns = Battles.GetCurrentMatch()!.GetTurnController();
        Game.Until(
            () => turns.GetCurrentRound()?.GetRoundNumber() == 2 && turns.GetCurrentPhase().PhaseType == PhaseType.Prepare, patience: 180);

        Game.Rest(0.5f);
        var coins = Coins();
        Game.Rest(2);
        // Nobody may spend in the first moments of the round: the sums after half a second and
        // after two and a half must be equal.
        Assert.Equal(coins, Coins());
        var moments = 0;
        // Watches six seconds in steps of a tenth and counts the steps in which some sum changed.
        // Several purchases within one step count once, so opponents who all buy at the same
        // instant give 1 and fail the range of 3 to 20.
        for (var i = 0; i < 60; i++)
        {
            Game.Rest(0.1f);
            if (!coins.SequenceEqual(Coins()))
                moments++;
            coins = Coins();
        }
        Assert.InRange(moments, 3, 20);

        // The local player is left out. Sorting by uid keeps a sum at its index when the rows
        // change places, which would otherwise count as a purchase.
        static List<string> Coins()
        {
            var rows = new List<PlayerMatchElement>();
            BattlefieldWindow.instance.playerList.Owner.GetAllInChildren(rows, inactive: false);
            return [.. rows
                .Where(row => !row.ParticipantController!.IsLocal())
                .OrderBy(row => row.ParticipantController!.GetParticipant().GetUid())
                .Select(row => row.playerMoney.Text)];
        }
    }

    private protected override ServedGame NewGame() => new() { IsTester = !_isNewcomer };

    /// <summary>All that the match's windows say, except for the time that is left.</summary>
    private static List<string> Texts()
    {
        // The clock is recognised by its branch of the hierarchy, so labels anywhere beneath it
        // are left out. Sorting makes the lists comparable even if the labels are found in another
        // order, and duplicates are kept.
        var (labels, clock) = (new List<CanvasText>(), BattlefieldWindow.instance.timer.Owner);
        BattlefieldWindow.instance.Owner.GetAllInChildren(labels, inactive: false);
        BattleShopWindow.instance.Owner.GetAllInChildren(labels, inactive: false);
        return [.. labels
            .Where(label => !ServedGame.IsWithin(label.Owner, clock))
            .Select(label => label.Text)
            .Order(StringComparer.Ordinal)];
    }

    /// <summary>
    /// Three equal units make one of the next grade: one is placed on the field at (1, 1), two go
    /// to the hand with merging on the field allowed, and the unit on the field must then have
    /// grade 2. Each gets a uid of its own, so they count as three units.
    /// </summary>
    private static void MergeOnTheBoard()
    {
        var me = Battles.GetCurrentMatch()!.GetParticipants().GetLocalParticipantController()!;
        ((ServerParticipant)me.GetParticipant()).PlaceOnField(new(1, 1), me.GenerateMonsterInstance(1, 1, createNewUid: true));
        for (var i = 0; i < 2; i++)
            me.AddMonsterToHand(me.GenerateMonsterInstance(1, 1, createNewUid: true), mergeOnlyInHand: false);
        Assert.Equal(2, me.GetParticipant().GetArmy()[new(1, 1)].GetGrade());
    }

    private void Rejoin()
    {
        var lost = Battles.GetCurrentMatch();
        Minimise();
        // No match at all does not end the wait, and neither does the old one; only a match object
        // other than the lost one does.
        Game.Until(() => Battles.GetCurrentMatch() is { } match && match != lost);
    }

    /// <summary>That closes the line to the match.</summary>
    private void Minimise(float seconds = 1)
    {
        var host = (HeadlessHost)Game.Host;
        host.Minimised = true;
        host.Focused = false;
        // The game goes on stepping while it is minimised, which gives it time to notice and
        // react.
        Game.Rest(seconds);
        host.Minimised = false;
        host.Focused = true;
    }

    private static void AssertAsks(string text)
    {
        Assert.True(TwoButtonWindow.IsInstantiatedAndShown());
        Assert.Equal(Localization.Localize(text), TwoButtonWindow.instance.TextAt("Frame/Message"));
    }

    private void CloseWindow(float rest = 1)
    {
        var host = (HeadlessHost)Game.Host;
        host.CloseWanted = true;
        Game.Step();
        // Withdrawn after a single step, or the following steps would see the wish again. A game
        // that has quit is not stepped any further, hence the check before the rest.
        host.CloseWanted = false;
        if (!Game.HasQuit)
            Game.Rest(rest);
    }

    /// <summary>
    /// Returns in the first preparation with the shop open, which callers rely on when they click
    /// its units at once.
    /// </summary>
    private void Begin(ModeType mode = ModeType.Ranked)
    {
        Game.Settle();
        QuickMatch.Online(mode);
        Game.UntilShown<BattleShopWindow>();
    }
}
