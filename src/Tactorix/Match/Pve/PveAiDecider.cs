/*
 * Answers each request for a move from two queues, which are filled once per round: first the
 * units to remove, then the monsters to place. When both are empty, the default decision is
 * returned until the round number changes.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Pve;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Pve;

/// <summary>The computer's army in a campaign fight: each round clears the board and puts the scripted units there, one a move.</summary>
public sealed class PveAiDecider(IPveRoundProvider roundProvider) : ILocalServerAiDecider
{
    /// <summary>
    /// Removals are handed out before placements, so the old units are off the board before new
    /// ones claim their cells.
    /// </summary>
    private readonly Queue<string> _placedUnits = [];
    private readonly Queue<EnemyMonsterData> _monstersToPlace = [];
    /// <summary>
    /// Starts at -1, which no real round equals, so the first request makes a plan.
    /// </summary>
    private int _lastUpdatedRound = -1;

    /// <summary>It has no shop.</summary>
    public bool RefreshShopIsLocked { get; set; }

    public AiDecision MakeDecision(SocketsPlayerShopData? shopController, SocketsPlayerData player, int round)
    {
        if (round != _lastUpdatedRound)
            Plan(player, round);
        if (_placedUnits.TryDequeue(out var uid))
            return new(AiDecision.DecisionType.RemoveUnit_PVE, placeUnitUid: uid);
        if (_monstersToPlace.TryDequeue(out var monster))
            return new(AiDecision.DecisionType.GenerateUnit_PVE, unitToBuy: monster.MonsterId, unitPlace: GetCell(monster.Position));
        return default;
    }

    private static int GetCell(PositionSaveData? position) =>
        FightUtils.GetPositionId(position == null ? BattlePosition.EmptyPosition : new(position.x, position.y));

    private void Plan(SocketsPlayerData player, int round)
    {
        _lastUpdatedRound = round;
        _placedUnits.Clear();
        _monstersToPlace.Clear();
        foreach (var uid in player.desk.units_position.Keys)
            _placedUnits.Enqueue(uid);
        // The army comes from the provider's current round, not from the argument, so the provider
        // must have moved on before the first request of a round. A null army places nothing.
        foreach (var monster in roundProvider.GetCurrentRound().EnemyArmy ?? [])
            _monstersToPlace.Enqueue(monster);
    }
}
