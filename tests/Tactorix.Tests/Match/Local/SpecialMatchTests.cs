/*
 * Covers three special setups: a PVE match with a limit of rounds, a test match in which one
 * client plays both sides, and a computer player that follows injected decisions. The campaign
 * test builds its own LocalMatchData and applies a result directly. The others create a second
 * server over the Data and Shop of the base class and run two frames of a second, which bring the
 * match to Prepare.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Tutorial;

namespace Tactorix.Tests.Match.Local;

/// <summary>What is different in campaign fights and in test matches.</summary>
public sealed class SpecialMatchTests : LocalMatchTest
{
    [Theory]
    [InlineData(1, Me, 40, 40)] // the enemy comes back with the next round
    [InlineData(5, Me, 40, 0)]
    [InlineData(1, Foe, 0, 40)]
    [InlineData(5, "", 0, 40)] // out of time
    public void A_campaign_fight_allows_no_defeat(int round, string winner, int health, int enemyHealth)
    {
        // Here the fifth round is the last: a victory there leaves the enemy at 0, while in round
        // 1 the enemy still has its 40.
        var mode = Stub.Of<IModeDataProvider>(("modeType", ModeType.PVE), ("MaxRounds", 5), ("GetWarlordStartHp", 40));
        var units = new SimpleOpponentUnitDataProvider();
        var match = new LocalMatchData(mode, new DefaultRandomProvider(), new LocalShopController(mode, this), units, units, Me);
        match.CreateMatch();
        match.CreateParticipant(new LocalParticipantInfo(Me, "", "", new()));
        match.CreateParticipant(new LocalParticipantInfo(Foe, "", "", new()));
        match.UpdateRound(round);

        // No survivors are reported, so the damage of units cannot explain a fall from 40 to 0. A
        // defeat or a draw costs the player all health at once.
        match.ApplyBattleResult(match.currentRound.battles.Single().id, winner, []);

        Assert.Equal(health, match.thisMatch.players[Me].profile.hp);
        Assert.Equal(enemyHealth, match.thisMatch.players[Foe].profile.hp);
    }

    [Fact]
    public void In_a_test_match_the_player_prepares_both_armies()
    {
        const string Other = "remote_player_1";
        var server = new LocalServerEmulator(
            Mode, Stub.Of<ILocalServerAiDecider>(), Shop, new LocalParticipantsInfoProvider(Info(Me), Info(Other)),
            Data, LocalMatchTimer.CreateNew(), testMode: true);
        server.JoinLobby("", false, 1);
        Frames(2, dt: 1);

        server.BuyUnit(Mage, "u_me4_1_1_1", 0, true);
        // The first skip only hands control to the other participant, and the phase stays.
        // Purchases then go to that one's collection, and the second skip ends Prepare.
        server.SkipPhase();
        Assert.Equal(RoundPhases.Prepare, Data.currentPhase);
        server.BuyUnit(Mage, "u_me4_1_1_2", 0, true);
        server.BuyUnit(Mage, "u_me4_1_1_3", 1, true);
        server.SkipPhase();

        Assert.Equal(RoundPhases.PrepareToFightGap, Data.currentPhase);
        Assert.Single(Mine.collection);
        Assert.Equal(2, Data.thisMatch.players[Other].collection.Count);
    }

    [Fact]
    public void A_script_may_give_a_computer_player_more_than_it_can_pay()
    {
        var ai = new TutorialAiController(Stub.Of<ILocalServerAiDecider>());
        var server = new LocalServerEmulator(
            Mode, ai, Shop, new LocalParticipantsInfoProvider(Info(Me), Info(Foe), Info(Third)),
            Data, LocalMatchTimer.CreateNew(), testMode: false);
        // The queue and the decisions are set before joining, as the computer player acts within
        // the two frames. The queued row puts slayers at indexes 0 and 1, where the decisions look
        // for them.
        Shop.AddMonstersToQueue(Foe, [Slayer, Slayer, Mage]);
        ai.InjectDecision(Foe, new(AiDecision.DecisionType.BuyUnit, unitToBuy: Slayer, positionInShop: 1));
        ai.InjectDecision(Foe, new(AiDecision.DecisionType.BuyUnit, unitToBuy: Slayer, positionInShop: 0));

        server.JoinLobby("", false, 1);
        Frames(2, dt: 1);

        var foe = Data.thisMatch.players[Foe];
        Assert.Equal([Slayer, Slayer], foe.collection.Values.Select(unit => unit.monster_id));
        // Two slayers cost 10 coins; the balance stops at 0 and does not become negative.
        Assert.Equal(0, foe.profile.coins);
    }
}
