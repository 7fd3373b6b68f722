/*
 * Connects the board to the player's input and marks units that matter for purchases. BeginInput
 * creates the behaviour that handles touches, and DropInput unregisters it. UpdateEffects collects
 * the marks that are still wanted and lets MergeUtils remove the others from _activeEffects, which
 * lasts between calls.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Hints;
using Tactorix.Config.GameConstants;
using Tactorix.Match;

namespace Tactorix.Battle.View.Board;

// The player's actions on the board, and hints about possible purchases.
public sealed partial class BattlefieldVisual
{
    private static BattleFieldBehaviour? _battleFieldBehaviour; // only one board at a time receives input

    private readonly Dictionary<BattlePosition, SceneItem> _activeEffects = [];

    public void SetUnitDragLocked(bool locked)
    {
        if (_battleFieldBehaviour is { } input)
            input.LockDrag = locked;
    }

    private static void DropInput()
    {
        _battleFieldBehaviour?.Unregister();
        _battleFieldBehaviour = null;
    }

    private void BeginInput(IParticipantsContainer participants)
    {
        // An earlier behaviour must have been dropped with DropInput, because this only overwrites
        // the shared field and would leave the old one registered.
        _battleFieldBehaviour = new();
        _battleFieldBehaviour.Init(_fieldController, _turnController!, Hand, participants, _modeDataProvider, this);
    }

    /// <summary>Highlights units that a purchase would merge, and those that are in the shop again, while the player can buy.</summary>
    private void UpdateEffects()
    {
        if (Phase is null or { PhaseType: PhaseType.Empty } || _lockedByAnimation)
            return;
        // Outside the prepare phase this stays empty, so no existing effect is kept.
        Dictionary<BattlePosition, MonsterData> kept = [];
        if (Phase.PhaseType == PhaseType.Prepare && _participantController != null && _shopController != null)
        {
            // One less than the stack cost, since the purchase supplies the last unit: a cost of 3
            // passes a count of 2.
            Show(MonsterDataUtils.IsSameForMerge, Locator.Require<IConstants>().stack_cost - 1, MergeUtils.MERGE_EFFECT_NAME);
            Show(MergeUtils.IdEffectCheck, 1, MergeUtils.ID_EFFECT_NAME);
        }
        MergeUtils.RemoveUnusedEffects(kept, _activeEffects, null);

        void Show(Func<MonsterData, MonsterData, bool> check, int count, string effect) => MergeUtils.UnitEffect(
            check, count, kept, effect, GetParentByPos, MethodOwner.BattlefieldVisual,
            _shopController, _participantController, _activeEffects);
    }

    /// <summary>
    /// Returns the default value if the cell is empty or its unit has no picture.
    /// </summary>
    private MergeEffectData GetParentByPos(BattlePosition pos, string effectName) =>
        _fieldController.GetUnitAtPosition(pos)?.GetAnimator() is { } picture ? new(picture.effectPos, picture) : default;
}
