using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Hand;
using Tactorix.Match;

namespace Tactorix.Tools.Matches;

/// <summary>Looks at board and hand as a player would, for what is wrong without an error in the log.</summary>
internal sealed class BoardCheck
{
    private const float Patience = 5; // seconds: merges and the end of a round take their time

    private float _wrongSince;

    /// <summary>Called in each frame. Returns a fault that has lasted too long, or null.</summary>
    public string? FindFault(IMatch match)
    {
        var fault = match.GetTurnController().GetCurrentPhase() is { PhaseType: PhaseType.Prepare } ? Compare(match) : null;
        if (fault == null)
            _wrongSince = Time.Now;
        return Time.Now - _wrongSince > Patience && !Input.PrimaryHeld ? fault : null;
    }

    private static string? Compare(IMatch match)
    {
        var battles = Locator.Require<IBattleController>();
        if (battles.GetBattleVisualController().GetBattlefieldVisual() is not { } board
            || board.GetHandController() is not HandVisualController hand
            || match.GetParticipants().GetLocalParticipantController()?.GetParticipant() is not { } player)
            return null;
        var units = battles.GetFieldController()!.GetAllUnits().Where(unit => unit.GetSide() == ArmySide.Left).ToList();
        if (units.Count != player.GetArmy().Count
            || units.Exists(unit => player.GetArmy().GetValueOrDefault(unit.GetPosition())?.MonsterUid != unit.GetData()!.MonsterUid))
            return "The board doesn't show the army.";
        if (hand.CellElements.Exists(cell => player.GetHand().GetValueOrDefault(cell.Index)?.MonsterUid != cell.Data?.MonsterUid))
            return "The hand doesn't show what the player holds.";
        if (Input.PrimaryHeld)
            return null;
        if (units.Exists(unit => IsAway(unit.GetAnimator()!, board.GetCellPosition(unit.GetPosition()))))
            return "A unit stands beside its cell.";
        return hand.CellElements.Exists(cell => cell.HaveMonster && IsAway(cell.Monster!, cell.MonsterPos.Position))
            ? "A unit stands beside its place in the hand."
            : null;
    }

    private static bool IsAway(IUnitAnimator picture, Vector3 place) => Vector3.Distance(picture.transform!.Position, place) > 1;
}
