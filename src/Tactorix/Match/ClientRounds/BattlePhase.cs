/*
 * Runs the battle phase of a round: the local player's fight goes to the visible field, and the
 * other battles are settled by chance. StartPhase stores the two fighters, with the local player
 * as the ally, before the field reads them back through the fight data methods. When the fight
 * ends, FinishBattle hands out coins and damage and then closes the phase through SkipPhase, which
 * resolves the promise that StartPhase returned.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;

namespace Tactorix.Match.ClientRounds;

/// <summary>Shows the local player's fight. All others are decided at random.</summary>
/// <remarks>
/// Not used yet. For matches without a match side, as the rest of this folder. Those of today run on <c>Match/Transport/Local</c>.
/// </remarks>
public sealed class BattlePhase(
    IMatchmaking matchmaking, IParticipantController playerParticipant,
    IBattleVisualController visualController, ITimeProvider timeProvider)
    : ITurnPhase, IFightDataProvider
{
    private Deferred? _thisPhaseDeferred;
    private ITimer? _thisPhaseTimer;
    private IParticipantController? _ally;
    private IParticipantController? _enemy;
    private int _round;

    public PhaseType PhaseType => PhaseType.Battle;

    public IPromise StartPhase(IRound? round, bool isReconnect)
    {
        _round = round?.GetRoundNumber() ?? 0;
        _thisPhaseTimer = timeProvider.CreateBattlePhaseTimer();
        _thisPhaseTimer.StartTimer();
        // The local copy is what gets returned, because SkipPhase may already have emptied the
        // field if the fight finishes at once.
        var phase = _thisPhaseDeferred = new();
        foreach (var battle in matchmaking.GetBattleMatches())
        {
            if (battle.participant1 == playerParticipant)
            {
                _ally = battle.participant1;
                _enemy = battle.participant2;
            }
            else if (battle.participant2 == playerParticipant)
            {
                // Swapped, so that the local player is the ally on the left whichever place the
                // pairing gave them.
                _ally = battle.participant2;
                _enemy = battle.participant1;
            }
            else
                TossCoin(battle);
        }
        // Started after the loop, when both fighters are known. Without a field no fight begins,
        // and the phase then lasts until SkipPhase is called.
        visualController.GetBattleController().GetFieldController()?.StartBattle(this).Done(FinishBattle);
        return phase;
    }

    public void SkipPhase()
    {
        var phase = _thisPhaseDeferred;
        // Emptied before resolving, so a further call, even from one of the promise's handlers,
        // doesn't resolve it again.
        _thisPhaseDeferred = null;
        phase?.Resolve();
        _thisPhaseTimer?.Dispose();
    }

    public ITimer? GetTimer() => _thisPhaseTimer;

    public ITimer GetBattleTimer() => _thisPhaseTimer!;

    public string GetName() => "#battle_phase_name";

    public IParticipantController? GetPlayerController() => _ally;

    public IParticipantController? GetOpponentController() => _enemy;

    /// <summary>
    /// Each side gets a new dictionary, so adding or removing entries leaves the participant's army
    /// as it is, though the monsters are shared. Only ArmySide.Right has its positions mirrored.
    /// </summary>
    public IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side) => side == ArmySide.Left
        ? new Dictionary<BattlePosition, IHandMonster>(_ally!.GetParticipant().GetArmy())
        : _enemy!.GetParticipant().GetArmy().ToDictionary(
            entry => side == ArmySide.Right ? BattlePosition.GetMirrorPosition(entry.Key, 4) : entry.Key, entry => entry.Value);

    private void FinishBattle(IBattleResult result)
    {
        _ally!.AddCoinsAfterBattle(MyUtil.ConvertWinningSideToBattleResult(result.WinningSide, ArmySide.Left), _round);
        _enemy!.AddCoinsAfterBattle(MyUtil.ConvertWinningSideToBattleResult(result.WinningSide, ArmySide.Right), _round);
        // Without a winning side there is no loser, and so no damage.
        var loser = result.WinningSide switch { ArmySide.Left => _enemy, ArmySide.Right => _ally, _ => null };
        loser?.ApplyWarlordDamage(result.RemainingMobs.ConvertAll(unit => unit.GetData()!));
        // Comes last, because whoever waits for the phase should find coins and damage already
        // applied.
        SkipPhase();
    }

    private void TossCoin(BattleData battle)
    {
        var winner = EngineRandom.Float(0, 1) > 0.5f ? ArmySide.Left : ArmySide.Right;
        List<(IParticipantController Controller, ArmySide Side)> sides = [];
        if (!battle.isParticipant1Shadow)
            sides.Add((battle.participant1, ArmySide.Left));
        if (!battle.isParticipant2Shadow)
            sides.Add((battle.participant2, ArmySide.Right));
        foreach (var (controller, side) in sides)
            controller.AddCoinsAfterBattle(MyUtil.ConvertWinningSideToBattleResult(winner, side), _round);
        // May be a shadow: its army still does the damage, although it receives no coins itself.
        var victor = winner == ArmySide.Left ? battle.participant1 : battle.participant2;
        // Each monster of the victor counts with a chance of about one half. If the loser is a
        // shadow, the loop finds nobody and no damage is dealt.
        foreach (var (controller, _) in sides.Where(entry => entry.Side != winner))
            controller.ApplyWarlordDamage([.. victor.GetParticipant().GetArmy().Values.Where(_ => EngineRandom.Float(0, 1) > 0.5f)]);
        foreach (var (controller, _) in sides)
            controller.UpdateParticipantStateAtRoundStart(_round);
    }
}
