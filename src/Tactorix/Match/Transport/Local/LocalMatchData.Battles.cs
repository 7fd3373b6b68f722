using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

// How battles end, and what that means for the players.
public sealed partial class LocalMatchData
{
    private readonly Dictionary<string, (string Winner, List<string> Units)> _expectedResults = [];
    private readonly Dictionary<string, int> _lastRounds = [];

    /// <summary>Stores the expected result of a fight, in case the player leaves before its end.</summary>
    public void ExpectBattleResult(string battleId, string winnerId, List<string> unitUids) =>
        _expectedResults[battleId] = (winnerId, unitUids);

    /// <summary>Ends a battle as expected. Returns false if no expected result was reported.</summary>
    public bool TryApplyExpectedResult(string battleId)
    {
        if (!_expectedResults.TryGetValue(battleId, out var result))
            return false;
        ApplyBattleResult(battleId, result.Winner, result.Units);
        return true;
    }

    /// <summary>Ends a battle of this round, once.</summary>
    /// <param name="winnerId">Empty for a draw, which costs no health, except in campaign fights, where it counts as a defeat.</param>
    /// <param name="unitUids">The winner's surviving units.</param>
    public MatchErrorCode ApplyBattleResult(string battleId, string winnerId, List<string> unitUids)
    {
        if (currentRound.battles.Find(battle => battle.id == battleId) is not { } battle)
            return MatchErrorCode.IncorrectRound;
        if (battle.state == SocketsBattleState.Finished)
            return MatchErrorCode.BattleAlreadyFinished;
        if (winnerId.Length > 0 && !battle.opponents.Contains(winnerId))
            return MatchErrorCode.IncorrectWinner;
        var isPve = modeDataProvider.modeType == ModeType.PVE;
        if (winnerId.Length == 0 && isPve)
            winnerId = battle.OpponentOf(localPlayerId)!;
        battle.state = SocketsBattleState.Finished;
        battle.winner = winnerId;
        if (winnerId.Length == 0)
            return MatchErrorCode.None;
        var loser = thisMatch.players[battle.OpponentOf(winnerId)!];
        if (!isPve)
            loser.profile.hp -= GetDamage(thisMatch.players[winnerId], unitUids);
        else if (loser.profile_id == localPlayerId || modeDataProvider.MaxRounds == -1
            || currentRound.round_id >= modeDataProvider.MaxRounds)
            loser.profile.hp = 0;
        if (loser.profile.hp < 1)
            _lastRounds.TryAdd(loser.profile_id, currentRound.round_id);
        return MatchErrorCode.None;
    }

    /// <summary>The player's current place, from 1.</summary>
    public int GetPlace(string playerId) => SocketsDataUtil.GetMatchPlace(thisMatch.players.Values, playerId, _lastRounds);

    /// <summary>The player surrenders, and gets the last place among the remaining players. Returns that place.</summary>
    public int GiveUp(string playerId)
    {
        var place = SocketsDataUtil.GetMatchPlaceForSurrender(thisMatch.players.Values, playerId);
        thisMatch.players[playerId].profile.hp = 0;
        _lastRounds.TryAdd(playerId, currentRound.round_id - 1);
        return place;
    }

    /// <summary>Once all battles of the round are over: streaks, coins, free slots and merges.</summary>
    public void FinishRound()
    {
        currentRound.battles.ForEach(UpdateStreaks);
        foreach (var (id, player) in thisMatch.players)
        {
            AddCoinsAfterBattle(player);
            var slots = player.desk.slots + modeDataProvider.GetDataForRounds(currentRound.round_id).slotsForRound;
            player.desk.slots = Math.Max(player.desk.slots, Math.Min(slots, modeDataProvider.MaxSlotCount));
            TryMerge(null, id, useHand: true, useArmy: true);
        }
    }

    /// <summary>The battle of a copied army doesn't count for its owner, who is paid for the own battle.</summary>
    private void UpdateStreaks(SocketsBattleData battle)
    {
        foreach (var profile in battle.opponents.Where(id => id != battle.clone_id).Select(id => thisMatch.players[id].profile))
            profile.streak = battle.winner.Length == 0 ? 0
                : profile == thisMatch.players[battle.winner].profile ? Math.Max(profile.streak, 0) + 1
                : Math.Min(profile.streak, 0) - 1;
    }

    private void AddCoinsAfterBattle(SocketsPlayerData player)
    {
        var profile = player.profile;
        var round = modeDataProvider.GetDataForRounds(currentRound.round_id);
        var result = profile.streak > 0 ? BattleResultEnum.WIN : profile.streak < 0 ? BattleResultEnum.LOSE : BattleResultEnum.DRAW;
        var win = result == BattleResultEnum.WIN ? round.coinsForWin : 0;
        var interest = (int)MathF.Floor(modeDataProvider.IncomeCoinsMultiplier() * (profile.coins + win));
        profile.coins += win + modeDataProvider.GetCoinsForStreak(Math.Abs(profile.streak), result)
            + Math.Min(interest, modeDataProvider.IncomeCoinsLimit()) + round.coinsForRound;
    }

    /// <summary>The survivors' grades; each summoned unit counts 1.</summary>
    private static int GetDamage(SocketsPlayerData winner, List<string> unitUids) =>
        unitUids.Count(uid => uid == FightUtils.SummonMonsterUid)
        + unitUids.Distinct().Sum(uid => winner.collection.GetValueOrDefault(uid)?.grade ?? 0);
}
