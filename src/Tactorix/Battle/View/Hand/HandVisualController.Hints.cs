/*
 * Rebuilds the hints of the hand in two passes that share the dictionary kept, merges first and
 * equal monster ids second. Afterwards RemoveUnusedEffects takes away the effects whose place is
 * not in kept. UpdateEffects needs a shop and a participant, and leaves the effects as they are
 * while the hand is locked by an animation.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Hints;
using Tactorix.Config.GameConstants;

namespace Tactorix.Battle.View.Hand;

// Highlights monsters that a purchase would merge, and those that are in the shop again.
public sealed partial class HandVisualController
{
    private readonly Dictionary<BattlePosition, SceneItem> _activeEffects = [];

    private void UpdateEffects()
    {
        if (_shopController == null || _thisParticipant == null || _lockedByAnimation)
            return;
        Dictionary<BattlePosition, MonsterData> kept = [];
        // A stack_cost of 3 gives a count of 2.
        Show(MonsterDataUtils.IsSameForMerge, Locator.Require<IConstants>().stack_cost - 1, MergeUtils.MERGE_EFFECT_NAME);
        Show((one, other) => one.monsterId == other.monsterId, 1, MergeUtils.ID_EFFECT_NAME);
        MergeUtils.RemoveUnusedEffects(kept, _activeEffects, null);

        void Show(Func<MonsterData, MonsterData, bool> check, int count, string effect) => MergeUtils.UnitEffect(
            check, count, kept, effect, GetParentByPos, MethodOwner.HandVisualController,
            _shopController, _thisParticipant, _activeEffects);
    }

    /// <summary>
    /// Only x selects the cell. An empty cell or an x past the last one gives default, which
    /// AddEffectToMonsters skips.
    /// </summary>
    private MergeEffectData GetParentByPos(BattlePosition pos, string effectName) =>
        pos.x < CellElements.Count && CellElements[pos.x].Monster.Live() is { } picture ? new(picture.effectPos, picture) : default;
}
