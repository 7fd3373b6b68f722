/*
 * Keeps the board's cell highlights and the record of which kinds are lit in step, so that later
 * code can ask what is glowing without querying the visual. ShowFieldGlow and DisableAllFieldGlows
 * write both sides together. The unit callbacks for moving and dying act only if IsWatched finds
 * that the unit is the selected one.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Board;

// Highlighted cells for the selected unit.
public sealed partial class BattleFieldBehaviour
{
    private static readonly TilesHighlight[] Kinds = Enum.GetValues<TilesHighlight>();

    /// <summary>
    /// Indexed by the numeric value of the kind, so the enum values have to run from 0 without
    /// gaps.
    /// </summary>
    private readonly bool[] _glowActiveState = new bool[Kinds.Length];

    private bool IsGlowing(TilesHighlight kind) => _glowActiveState[(int)kind];

    private void ShowFieldGlow(IReadOnlyList<BattlePosition> positions, TilesHighlight kind, bool disableAnotherGlows)
    {
        if (disableAnotherGlows)
            DisableAllFieldGlows();
        _glowActiveState[(int)kind] = true;
        _battlefieldVisual.SetTilesHighlight(positions, kind);
    }

    private void DisableAllFieldGlows()
    {
        foreach (var kind in Kinds)
        {
            _glowActiveState[(int)kind] = false;
            _battlefieldVisual.SetTilesHighlight([], kind);
        }
        _glowingFor = null;
    }

    /// <summary>Returns the cells that the selected unit would reach from there.</summary>
    private List<BattlePosition> AttackSquare(BattlePosition cell) =>
        FightUtils.GenerateAttackRadiusPositions(cell, FightUtils.AttackRange(_collidedMonster!.Unit!), _fieldController.GetSize());

    /// <summary>During a fight the highlight follows the tapped unit.</summary>
    private void UpdateFieldGlowsInBattle(BattlePosition destination, IFieldUnit movedUnit)
    {
        if (IsWatched(movedUnit))
            ShowFieldGlow([destination], TilesHighlight.Green, disableAnotherGlows: true);
    }

    private void ClearSelectedMonsterGlows(IFieldUnit unit)
    {
        if (IsWatched(unit))
            DisableAllFieldGlows();
    }

    /// <summary>
    /// Green marks the selected unit's own cell, so it must be lit for the highlight to follow.
    /// Units are compared by their data object, not by the field unit itself.
    /// </summary>
    private bool IsWatched(IFieldUnit unit) =>
        _collidedMonster != null && IsGlowing(TilesHighlight.Green) && !InPreparePhase
        && ReferenceEquals(unit.GetData(), _collidedMonster.Unit?.GetData());
}
