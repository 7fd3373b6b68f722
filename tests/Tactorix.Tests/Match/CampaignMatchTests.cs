/*
 * Plays campaign fights from start to end without a screen, using the built tables. HeadlessMatch
 * runs the match and calls back whenever the player may act, so a case chooses between an
 * AiDecider, an idle player and surrender. The last case goes through PveMatchLauncher and the
 * registered IBattleController instead, and checks the promises that callers get.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Pve;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Match.Headless;
using Tactorix.Match.Pve;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Startup;

namespace Tactorix.Tests.Match;

/// <summary>Campaign fights with the game's own levels.</summary>
public sealed class CampaignMatchTests : GameTest
{
    public CampaignMatchTests()
    {
        // The levels are looked up through Locator in each case, so the tables have to be read
        // first.
        TableReaders.ReadCompiled(BuiltContent.Tables);
        Place<Initializer>();
    }

    /// <summary>A plain player wins it about two times in three, as the shop's offers fall.</summary>
    [Fact]
    public void The_first_level_can_be_won()
    {
        var level = Locator.Require<ILevelsDataHelper>().Levels.First();

        var results = Enumerable.Range(0, 20).Select(_ => Play()).ToList();

        // The lower limit is far below the 13 or so wins to be expected, so that chance alone
        // hardly ever fails the case.
        Assert.InRange(results.Count(result => result == ResultType.Victory), 5, 20);

        ResultType Play()
        {
            var match = new HeadlessMatch(new PveMatchType(level, ""), ModeType.PVE);
            var enemies = new List<int>();
            match.Play((shop, player) =>
            {
                // Noted before the player decides, to show that the scripted army already stands
                // on the board by then.
                enemies.Add(match.Match.GetTurnController().GetCurrentPhase().GetOpponentController()!.GetParticipant().GetArmy().Count);
                new AiDecider(match.Match.GetTurnController()).MakeDecision(shop, player);
            });
            // One entry per round in the right order, so each match must reach its last round,
            // whether it is won or lost.
            Assert.Equal(level.Rounds.Select(round => round.EnemyArmy!.Count), enemies);
            return match.Result!.Result;
        }
    }

    /// <summary>The player can still press the button while the end of the last fight is shown.</summary>
    [Fact]
    public void A_lost_fight_cannot_be_given_up_once_more()
    {
        var match = new HeadlessMatch(new PveMatchType(Locator.Require<ILevelsDataHelper>().Levels.First(), ""), ModeType.PVE);
        var results = new List<ResultType>();
        match.Match.OnMatchFinished += result => results.Add(result.Result);

        // A player who does nothing loses. The surrender afterwards must not raise OnMatchFinished
        // a second time.
        match.Play((_, _) => { });
        match.Surrender();

        Assert.Equal([ResultType.Defeat], results);
    }

    [Fact]
    public void A_fight_that_is_given_up_unhurt_is_no_flawless_victory()
    {
        Locator.Register(Stub.Of<IProfileHandler>(("InitAction", with => new ProfileUpdateData("", (UpdateActionType)with[0]!))));
        // Any quest report throws here, with its signal as the message, so a surrender that was
        // reported as an achievement would show up. Both stubs must be in place before the match
        // is created.
        Locator.Register(Stub.Of<IQuestSignals>((nameof(IQuestSignals.Report), with => throw new InvalidOperationException($"{with[0]}"))));
        var match = new HeadlessMatch(new PveMatchType(Locator.Require<ILevelsDataHelper>().Levels.First(), ""), ModeType.PVE);
        // Surrenders before any fight has cost health, the state in which a defeat could be taken
        // for a flawless win.
        match.WaitForPreparation();

        match.Surrender();

        Assert.Equal(ResultType.Defeat, match.Result!.Result);
    }

    [Fact]
    public void The_promise_of_a_campaign_fight_brings_its_result()
    {
        var level = Locator.Require<ILevelsDataHelper>().Levels.First();
        // UnseenBattle takes the place of the visible battle, so the launcher can run without a
        // scene for it.
        var battles = new BattleController(controller => new UnseenBattle(controller));
        Locator.Register<IBattleController>(battles);
        var results = new List<ResultType>();

        new PveMatchLauncher().StartPveMatch(new(level, "")).Done(result => results.Add(result.Result));
        Frames(2);
        new PveMatchLauncher().StartPveMatch(new(level, "")).Done(result => results.Add(result.Result)); // goes on with the same fight
        // No frame follows, so leaving the match must settle both promises at once, including that
        // of the launcher that joined later.
        battles.LeaveMatch(isSurrender: true, releaseQuests: false);

        Assert.Equal([ResultType.Defeat, ResultType.Defeat], results);
    }
}
