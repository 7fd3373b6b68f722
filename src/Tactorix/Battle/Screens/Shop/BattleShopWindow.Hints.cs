/*
 * Keeps the highlight effects on the shop's slots in step with the offers and the player's units.
 * UpdateMergeEffects passes _activeEffects through several MergeUtils checks, has leftovers
 * removed, and then fades in what remains. Closing the shop fades the effects out but leaves them
 * in the dictionary, whereas DisableEffects hands them back to the effect manager and empties it.
 * Slot i is addressed as position (i, i), so a key of _activeEffects is a slot and not a board
 * cell.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Hints;
using Tactorix.Config.GameConstants;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Shop;

// Hints on the offers: possible merges, owned copies, and synergies.
public sealed partial class BattleShopWindow
{
    private static readonly string[] HintNames =
    [
        MergeUtils.MERGE_EFFECT_BACK_NAME, MergeUtils.MERGE_EFFECT_FRONT_NAME, MergeUtils.ID_EFFECT_NAME, MergeUtils.SYNERGY_EFFECT_NAME,
        MergeUtils.SYNERGY_EFFECT_RHOMBUS_NAME,
    ];

    private readonly Dictionary<BattlePosition, SceneItem> _activeEffects = [];
    /// <summary>
    /// Scratch data for one pass of UpdateMergeEffects, which clears it at the start.
    /// </summary>
    private readonly Dictionary<BattlePosition, MonsterData> _tempArmyCache = [];
    /// <summary>
    /// Fade-outs in progress, kept so that showing or pooling the effects can kill them.
    /// </summary>
    private readonly List<Tween> _hideTweens = [];
    private CachedService<IEffectManager> _effectManager;

    /// <summary>Updates the hints.</summary>
    public void UpdateEffects()
    {
        if (isShown)
            UpdateMergeEffects();
    }

    /// <summary>Returns all hints to their pool and closes the shop.</summary>
    public void DisposeEffects()
    {
        DisableEffects();
        HideBattleShopWindow();
    }

    public void DisableEffects()
    {
        // A fade-out that kept running would lower the alpha again after it is reset below.
        StopHiding();
        foreach (var effect in _activeEffects.Values)
        {
            if (effect == null)
                continue;
            // The pool hands effects out again, and one returned half faded would reappear half
            // transparent.
            RestoreEffectAlpha(effect);
            _effectManager.Value?.PushEffect(effect);
        }
        _activeEffects.Clear();
    }

    /// <summary>Removes the shop's merge hints for a monster about to be sold, unless the player owns another copy.</summary>
    /// <param name="position">The monster's cell, or the empty position if it is in the hand.</param>
    public void TryRemoveShopEffects(BattlePosition position, MonsterData monster)
    {
        // There is no participant until the shop is first opened: after a restart, a sale can come before that.
        if (_participant == null || KeepsAnother(position, monster.monsterId))
            return;
        for (var i = 0; i < ShopMonsters.Count; i++)
        {
            var place = new BattlePosition(i, i);
            if (ShopMonsters[i].Data?.Monster.monsterId == monster.monsterId && _activeEffects.TryGetValue(place, out var effect))
                MergeUtils.PushEffectToPool(place, effect, _activeEffects, _effectManager.Value);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var name in HintNames)
            _effectManager.Value?.LoadEffect(name, 1);
    }

    private static void RestoreEffectAlpha(SceneItem effect)
    {
        if (effect.Get<CanvasGroup>() is { } group)
            group.Alpha = 1;
    }

    /// <summary>
    /// Tells whether a copy remains after the sale. A copy in another cell settles it at once.
    /// Otherwise the count still includes the unit being sold, so it must exceed 1: sold from the
    /// board with one copy in the hand gives 1 + 1 = 2, true; sold as the only copy in the hand
    /// gives 0 + 1 = 1, false.
    /// </summary>
    private bool KeepsAnother(BattlePosition position, int monsterId)
    {
        var (participant, sameCell) = (_participant!.GetParticipant(), 0);
        foreach (var (cell, unit) in participant.GetArmy())
        {
            if (unit.monsterId != monsterId)
                continue;
            if (cell != position)
                return true;
            sameCell++;
        }
        return sameCell + participant.GetHand().Values.Count(unit => unit.monsterId == monsterId) > 1;
    }

    /// <summary>
    /// Does not check isShown, unlike UpdateEffects, so Init can prepare the hints before the
    /// window is shown.
    /// </summary>
    private void UpdateMergeEffects()
    {
        if (_battleShopController is not { } shop || _participant is not { } participant || CurrentMatch == null)
            return;
        var constants = Locator.Require<IConstants>();
        _tempArmyCache.Clear();
        // The offer itself completes the stack, hence one less: with a stack_cost of 3 the count
        // passed is 2.
        Mark(MonsterDataUtils.IsSameForMerge, constants.stack_cost - 1, MergeUtils.MERGE_EFFECT_BACK_NAME);
        Mark(MonsterDataUtils.IsSameForMerge, constants.stack_cost - 1, MergeUtils.MERGE_EFFECT_FRONT_NAME);
        Mark(MergeUtils.IdEffectCheck, 1, MergeUtils.ID_EFFECT_NAME);
        MergeUtils.NewLvlSynergyInShop(shop, participant, _tempArmyCache, GetParentByPos, MethodOwner.BattleShopWindow, _activeEffects);
        // Must follow all the checks above, because it compares the active effects with what they
        // left in the cache.
        MergeUtils.RemoveUnusedEffects(_tempArmyCache, _activeEffects, RestoreEffectAlpha);
        ShowEffects();

        void Mark(Func<MonsterData, MonsterData, bool> isCopy, int count, string effect) => MergeUtils.UnitEffect(
            isCopy, count, _tempArmyCache, effect, GetParentByPos, MethodOwner.BattleShopWindow, shop, participant, _activeEffects);
    }

    private MergeEffectData GetParentByPos(BattlePosition position, string effectName)
    {
        // A position beyond the last slot has no parent to offer, so the default value is
        // returned.
        if (position.x >= ShopMonsters.Count)
            return default;
        var slot = ShopMonsters[position.x];
        // Synergy effects hang on the race or class icon, the others on a container of the card.
        var badge = MergeUtils.EffectNameToSynergyType(effectName);
        return new(badge == SynergyType.Nothing ? slot.GetMergeEffectPos(effectName) : slot.GetIconEffectParent(badge), null);
    }

    private void ShowEffects()
    {
        StopHiding();
        foreach (var effect in _activeEffects.Values)
            Fade(effect, 1, timeToShowEffects);
        foreach (var slot in ShopMonsters)
            slot.ShowFoilEffect();
    }

    private void HideEffects()
    {
        StopHiding();
        foreach (var effect in _activeEffects.Values)
        {
            if (Fade(effect, 0, timeToHideEffects) is { } tween)
                _hideTweens.Add(tween);
        }
        foreach (var slot in ShopMonsters)
            slot.HideFoilEffect();
    }

    private void StopHiding()
    {
        foreach (var tween in _hideTweens)
            tween.Kill();
        _hideTweens.Clear();
    }

    /// <summary>
    /// Returns null, and starts nothing, if the effect is gone, has no CanvasGroup or already has
    /// the wanted alpha.
    /// </summary>
    private static Tween? Fade(SceneItem effect, float alpha, float time) =>
        effect.Live()?.Get<CanvasGroup>() is { } group && group.Alpha != alpha
            ? group.FadeTo(alpha, time)
            : null;
}
