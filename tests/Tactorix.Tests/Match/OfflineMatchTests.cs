/*
 * Runs complete matches without a screen, and compares what the player's own objects show with the
 * records kept by the local match side. The class passes itself to HeadlessMatch as the match
 * type, so CreateMatch can build the local server and keep hold of its emulator and records before
 * the match is entered. Tests then act as the player or through the emulator, and call Answer to
 * run a frame and check that both sides agree. A last test plays many matches and checks that they
 * can be collected.
 */
using System.Runtime.CompilerServices;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Match.Headless;
using Tactorix.Match.Local;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Startup;

namespace Tactorix.Tests.Match;

/// <summary>Whole matches against computer players, with the game's own content.</summary>
public sealed class OfflineMatchTests : GameTest, IMatchType
{
    /// <summary>
    /// Set by CreateMatch for the match started last, so starting another match redirects it.
    /// </summary>
    private IChessSocketsController? _side;
    private SocketsMatchData? _records; // its own
    /// <summary>
    /// Final place of the player, written when the match side reports the end of the match.
    /// </summary>
    private int _place;

    public OfflineMatchTests()
    {
        // The built tables are loaded before the initializer is placed and before any match
        // starts.
        TableReaders.ReadCompiled(BuiltContent.Tables);
        Place<Initializer>();
    }

    [Fact]
    public void Whatever_a_player_does_the_match_side_sees_it_as_he_does()
    {
        var merges = 0;
        for (var seed = 1; seed <= 10; seed++)
        {
            // A fixed seed for each match makes a failure repeatable by its number.
            EngineRandom.Seed(seed);
            var match = Start();
            var decider = new AiDecider(match.Match.GetTurnController());
            match.Player.OnMergeMonsters += (_, _, _, _) => merges++;

            match.Play((shop, player) =>
            {
                decider.MakeDecision(shop, player);
                // Compared before any frame has run, so the decider's moves must already agree on
                // both sides, not just after a response.
                AssertInStep(match);
                // Keeps a place in the hand free for what the decider buys next.
                SellWeakest(player);
                Answer(match);
            });

            Assert.InRange(_place, 1, 8);
        }
        // Guards the test itself: without a single merge in ten matches, the hardest moves to keep
        // in step would have gone unchecked.
        Assert.NotEqual(0, merges);
    }

    [Fact]
    public void A_player_does_all_that_one_can_do_and_gives_up()
    {
        var match = Start();
        var shop = match.Match.GetShop();
        var player = match.Player.GetParticipant();
        match.WaitForPreparation();

        // Enough coins that none of the purchases below is refused for lack of money.
        _side!.AddCoins(100);
        var offers = shop.GetAvailableMonsters(match.Player).ToList();
        shop.BuyMonster(offers[1]!, 1, match.Player, false);
        Answer(match);
        // A bought offer leaves a null at its index, and the other offers don't move up; the
        // refresh below fills the gap.
        Assert.Null(shop.GetAvailableMonsters(match.Player)[1]);

        match.Player.RefreshShop(shop);
        Answer(match);
        Assert.DoesNotContain(null, shop.GetAvailableMonsters(match.Player));

        match.Player.BuySlot();
        Answer(match);
        Assert.Equal(4, player.CurrentSlotsCount);

        match.Player.FillEmptyPlacesOnField(isButtonPressed: true);
        Answer(match);
        Assert.Single(player.GetArmy());

        // Three equal monsters merge into one of the next grade. One is on the board, the first
        // extra copy waits in the hand, and the second completes the three: the hand empties and
        // the unit on the board reaches grade 2.
        var copy = player.GetArmy().Values.Single().monsterId;
        _side!.AddUnit(copy, "");
        Answer(match);
        Assert.Single(player.GetHand());
        _side!.AddUnit(copy, "");
        Answer(match);
        Assert.Empty(player.GetHand());
        Assert.Equal(2, player.GetArmy().Values.Single().GetGrade());

        match.Player.SellMonster(player.GetArmy().Values.Single());
        Answer(match);
        Assert.Empty(player.GetArmy());

        shop.SetShopLocked(match.Player, true);
        // Copied into a new list before the round ends, so that the comparison is with the offers
        // as they were when the shop was locked.
        offers = [.. shop.GetAvailableMonsters(match.Player)];
        match.FinishPreparation();
        match.WaitForPreparation();
        Assert.Equal(
            offers.Select(offer => offer!.Monster.monsterId),
            shop.GetAvailableMonsters(match.Player).Select(offer => offer!.Monster.monsterId));

        // Giving up while the seven others are still in the match means the last of eight places.
        match.Surrender();
        Assert.Equal(8, _place);
    }

    [Fact]
    public void A_move_that_the_server_refuses_is_undone()
    {
        var match = Start();
        match.WaitForPreparation();
        var player = match.Player.GetParticipant();
        // Four different monsters, so none merge. With three slots, filling the board leaves
        // exactly one in the hand, which the Single call below relies on.
        foreach (var id in new[] { 1, 2, 3, 4 })
        {
            _side!.AddUnit(id, "");
            Answer(match);
        }
        match.Player.FillEmptyPlacesOnField(isButtonPressed: false);
        Answer(match);
        var (board, hand) = (
            Text(match.Player.ConvertArmyToServerUpdate(player.GetArmy())), Text(match.Player.ConvertHandToServerUpdate(player.GetHand())));

        // A fourth on three slots.
        match.Player.MoveMonsterFromHandToField(player.GetHand().Values.Single(), FightUtils.GetBattlePosition(0));
        // The move shows at once, before the match side has judged it; the refusal arrives during
        // Answer and must restore both board and hand.
        Assert.Equal(4, player.GetArmy().Count);
        Answer(match);

        ExpectLogged("NotEnoughSlots");
        Assert.Equal(board, Text(match.Player.ConvertArmyToServerUpdate(player.GetArmy())));
        Assert.Equal(hand, Text(match.Player.ConvertHandToServerUpdate(player.GetHand())));
    }

    [Fact]
    public void A_hundred_matches_leave_nothing_behind()
    {
        // A warm-up, so that what is loaded or cached once is already counted in the first
        // measurement.
        var first = PlayARound(10);
        var before = GC.GetTotalMemory(forceFullCollection: true);
        var matches = PlayARound(100);
        var kept = GC.GetTotalMemory(forceFullCollection: true) - before;

        Assert.DoesNotContain(matches, match => match.IsAlive);
        // Only growth counts. The total may also shrink, hence the open lower end, and 200,000
        // bytes over a hundred matches leaves no room for even one small object graph kept per
        // match.
        Assert.InRange(kept, long.MinValue, 200_000);
        // This use also keeps the first list reachable during both measurements.
        Assert.NotEmpty(first);
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // or the last match would stay on the stack
    private List<WeakReference> PlayARound(int count)
    {
        var matches = new List<WeakReference>();
        for (var i = 0; i < count; i++)
        {
            var match = Start();
            match.WaitForPreparation();
            new AiDecider(match.Match.GetTurnController()).MakeDecision(match.Match.GetShop(), match.Player);
            match.FinishPreparation();
            match.WaitForPreparation();
            match.Surrender();
            // Weak, so that the list itself doesn't keep alive the matches it is meant to watch.
            matches.Add(new(match.Match));
        }
        // The fields and the locator would otherwise still lead to the last match, and the check
        // for living matches would fail because of the test's own references.
        _side = null;
        _records = null;
        Locator.Unregister<IBattleController>();
        Frames(3);
        return matches;
    }

    /// <summary>Waits for the match side's response.</summary>
    private void Answer(HeadlessMatch match)
    {
        Frames(1);
        AssertInStep(match);
        // Coins are compared only here, after a frame; AssertInStep leaves them out, as it is also
        // called before the response.
        Assert.Equal(_records!.players[match.Player.GetParticipant().GetUid()].profile.coins, match.Player.GetParticipant().GetCoins());
    }

    private static void SellWeakest(IParticipantController player)
    {
        // Sells only when the hand is full, so MinBy has monsters to choose from and its result
        // isn't null.
        if (!player.HasPlacesInHand)
            player.SellMonster(player.GetParticipant().GetHand().Values.MinBy(monster => monster.GetBattleMight())!);
    }

    /// <summary>What the player sees at once must be what the match side has made of it.</summary>
    private void AssertInStep(HeadlessMatch match)
    {
        var player = match.Player.GetParticipant();
        var record = _records!.players[player.GetUid()];
        Assert.Equal(Text(record.desk.units_position), Text(match.Player.ConvertArmyToServerUpdate(player.GetArmy())));
        Assert.Equal(Text(record.hand.units_position), Text(match.Player.ConvertHandToServerUpdate(player.GetHand())));
        Assert.Equal(record.desk.slots, player.CurrentSlotsCount);
        Assert.Equal(record.profile.hp, player.GetCurrentWarlordHealth());
    }

    /// <summary>
    /// Sorted by place, since the two dictionaries may list the same units in a different order.
    /// </summary>
    private static string Text(Dictionary<string, int> places) =>
        string.Join(' ', places.OrderBy(unit => unit.Value).Select(unit => $"{unit.Key}@{unit.Value}"));

    private HeadlessMatch Start() => new(this, ModeType.Classic);

    IPromise<IMatch> IMatchType.CreateMatch(IBattleController battles, IBattleVisualController visual, int modeId, bool ignoreLockIfNeeded)
    {
        var built = LocalServerMatchType.Build(battles, isTest: false);
        // Both listeners are attached before Enter, so the first records can't be missed.
        _side = built.Emulator;
        _side.OnMatchUpdated += match => _records = match;
        _side.OnMatchFinished += end => _place = end.place;
        return built.Match.Enter();
    }
}
