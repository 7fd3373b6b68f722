using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>
/// The whole state of a match, in the records that are sent to players. Every player's actions are checked here: a
/// refused one changes nothing, and the result says why.
/// </summary>
public sealed partial class LocalMatchData(
    IModeDataProvider modeDataProvider, IRandomProvider randomProvider, ILocalShopController localShopController,
    ILocalServerUnitDataProvider playerUnitProvider, ILocalServerUnitDataProvider enemyUnitProvider, string localPlayerId)
{
    private const int SeedLength = 16;
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    private static CachedService<IConstants> _constants;

    private readonly LocalServerMatchmaking _matchmaking = new();

    public SocketsMatchData thisMatch { get; private set; } = new();

    public SocketsRoundData currentRound => thisMatch.current_round;

    public RoundPhases currentPhase { get; set; }

    public ILocalShopController ShopController => localShopController;

    /// <summary>Makes the units of each player, where several people play. Without it there is only the local one.</summary>
    public Func<string, ILocalServerUnitDataProvider>? UnitsOf { get; init; }

    /// <summary>Begins a match without players.</summary>
    public void CreateMatch() => thisMatch = new()
    {
        match_id = "local_match",
        match_mode_id = modeDataProvider.GetId(),
        current_round = new() { round_id = 1 },
    };

    public StoredMatch Store() => new()
    {
        match = thisMatch, mode = modeDataProvider.modeType, phase = currentPhase, last_rounds = _lastRounds,
    };

    /// <summary>Takes over a stored match with its players.</summary>
    public void Restore(StoredMatch stored)
    {
        thisMatch = stored.match;
        currentPhase = stored.phase;
        foreach (var (player, round) in stored.last_rounds)
            _lastRounds.Add(player, round);
        foreach (var player in thisMatch.players.Values)
            localShopController.RestorePlayer(player);
    }

    public void CreateParticipant(ILocalParticipantInfo info)
    {
        thisMatch.players.Add(info.Id, new()
        {
            profile_id = info.Id,
            desk = new() { slots = modeDataProvider.StartSlotsCount },
            hand = new() { slots = modeDataProvider.HandSize },
            profile = new()
            {
                coins = modeDataProvider.CoinsStartCount(),
                hp = modeDataProvider.GetWarlordStartHp(),
                name_bit = info.GetNameBitForLocalParticipant(localPlayerId),
            },
        });
        if (info.LocalParticipantParameters.CanUseShop)
            localShopController.AddPlayer(info.Id, modeDataProvider.StartSlotsCount);
    }

    /// <summary>Begins a round: says who meets whom, and refreshing the shop costs as little as at first.</summary>
    public void UpdateRound(int round)
    {
        thisMatch.current_round = new() { round_id = round };
        ResetShopRefreshes();
        _expectedResults.Clear();
        foreach (var player in localShopController.GetPlayers().Keys)
            localShopController.SetRefreshPrice(player, modeDataProvider.GetRefreshShopCost(0));
        foreach (var battle in _matchmaking.GetBattleMatches(thisMatch.players))
            currentRound.battles.Add(new()
            {
                id = RandomText(),
                opponents = [battle.player1, battle.player2],
                clone_id = battle.isPlayer2Shadow ? battle.player2 : battle.isPlayer1Shadow ? battle.player1 : "",
                seed = RandomText(), // without one the fight that is shown would not be the one that was computed
            });
        playerUnitProvider.UpdateRound(round);
        enemyUnitProvider.UpdateRound(round);
    }

    /// <summary>A test match's player plays both sides in turn: hands, boards, units, coins and shops change places.</summary>
    public void SwapDataTestMode(string id1, string id2)
    {
        var (one, two) = (thisMatch.players[id1], thisMatch.players[id2]);
        (one.hand, two.hand) = (two.hand, one.hand);
        (one.desk, two.desk) = (two.desk, one.desk);
        (one.collection, two.collection) = (two.collection, one.collection);
        (one.profile.coins, two.profile.coins) = (two.profile.coins, one.profile.coins);
        localShopController.SwapPlayers(id1, id2);
    }

    // Drawn as part of the fights: in the campaign the game server's seed decides them all.
    private string RandomText() => string.Create(SeedLength, randomProvider, (text, random) =>
    {
        foreach (ref var letter in text)
            letter = Letters[random.GetRangeInt(0, Letters.Length, RandomDestination.BattleCore)];
    });
}
