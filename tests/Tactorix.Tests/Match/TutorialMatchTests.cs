/*
 * Runs a tutorial match without a view and steers it through the controllers of one
 * TutorialMatchController. The constructor reads the tables, places the Initializer and creates
 * the match from that same controller, so what a test orders there reaches the running match.
 * Tests advance time with WaitForPreparation and Frames.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Match;
using Tactorix.Match.Headless;
using Tactorix.Match.Local;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Tutorial;
using Tactorix.Startup;

namespace Tactorix.Tests.Match;

/// <summary>What the tutorial does to its matches.</summary>
public sealed class TutorialMatchTests : GameTest
{
    private readonly TutorialMatchController _tutorial = new();
    private readonly HeadlessMatch _match;

    public TutorialMatchTests()
    {
        TableReaders.ReadCompiled(BuiltContent.Tables);
        Place<Initializer>();
        _match = new(new MatchTypeFabric(_tutorial).Create("Tutorial"), ModeType.Tutorial);
    }

    /// <summary>
    /// Fetched at each use, because the current phase is replaced as the match moves on.
    /// </summary>
    private ITurnPhase Phase => _match.Match.GetTurnController().GetCurrentPhase();

    [Fact]
    public void A_pause_stops_the_match_and_its_countdown()
    {
        _match.WaitForPreparation();
        _tutorial.GetMatchPauseController()!.Pause();
        var left = Phase.GetTimer()!.GetTimeLeft();

        // A hundred frames of one second would use up time if the countdown ran; phase and time
        // left must both stand still.
        Frames(100, dt: 1);
        Assert.Equal(PhaseType.Prepare, Phase.PhaseType);
        Assert.Equal(left, Phase.GetTimer()!.GetTimeLeft());

        _tutorial.GetMatchPauseController()!.Continue();
        Frames(1, dt: 1);
        // One frame of one second takes exactly one second off, so the paused time is not caught
        // up.
        Assert.Equal(left - 1, Phase.GetTimer()!.GetTimeLeft(), 3);
    }

    [Fact]
    public void Only_the_preparation_phase_can_be_skipped()
    {
        _match.WaitForPreparation();

        _tutorial.GetPhaseController()!.SkipPreparePhase();
        Assert.Equal(PhaseType.BattleStartGap, Phase.PhaseType);
        // The phase is now BattleStartGap, so this second skip is refused with a log entry.
        _tutorial.GetPhaseController()!.SkipPreparePhase();

        ExpectLogged("Can't skip PrepareToFightGap phase by SkipPreparePhase");
    }

    [Fact]
    public void Shops_and_opponents_follow_the_script()
    {
        var player = _match.Player.GetParticipant().GetUid();
        // Scripted before WaitForPreparation, so that the shops and the opponent's purchase follow
        // it. A -1 leaves its place empty: [1, -1, 2] is offered as 1, null, 2.
        _tutorial.GetShopController()!.ReplaceShopUnits(player, new() { ExcludeMonsters = [1, -1, 2] });
        _tutorial.GetShopController()!.ReplaceShopUnits("remote_player_1", new() { ExcludeMonsters = [3, 3, 3] });
        _tutorial.GetAiController()!
            .InjectDecision("remote_player_1", new(AiDecision.DecisionType.BuyUnit, unitToBuy: 3, positionInShop: 1));
        _tutorial.GetAiController()!.InjectDecision("remote_player_1", default);

        _match.WaitForPreparation();

        Assert.Equal([1, null, 2], _match.Match.GetShop().GetAvailableMonsters(_match.Player).Select(offer => offer?.Monster.monsterId));
        var opponent = _match.Match.GetParticipants().GetParticipantControllers()[1].GetParticipant();
        Assert.Equal(3, Assert.Single(opponent.GetHand()).Value.monsterId);
    }

    [Fact]
    public void Unknown_kinds_of_match_are_refused() =>
        Assert.EndsWith("pvp not supported", Assert.Throws<ArgumentException>(() => new MatchTypeFabric(_tutorial).Create("pvp")).Message);
}
