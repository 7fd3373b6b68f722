/*
 * Manages the pooled effects that show hints on units and offers. The caller's activeEffects maps
 * each place to its effect, and that dictionary object also serves as the owner recorded in
 * HintMark. A refresh calls AddEffectToMonsters for a kind of hint; AddEffectToMonster then keeps
 * the present effect or replaces it through CreateEffect. RemoveUnusedEffects closes the refresh.
 * Effects go back through PushEffectToPool, which checks the mark first, since a stored effect may
 * have gone to another user.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Ui.Effects.Particles;

namespace Tactorix.Battle.View.Hints;

public static partial class MergeUtils
{
    /// <summary>Shows the effect at every place with a hint, unless a stronger effect is there.</summary>
    public static void AddEffectToMonsters(
        Dictionary<BattlePosition, MonsterData> monsterType,
        string effectName,
        Dictionary<BattlePosition, SceneItem> activeEffects,
        Func<BattlePosition, string, MergeEffectData> getParentByPos,
        MethodOwner methodOwner)
    {
        // Iterates over a copy, because the loop adds keys to monsterType.
        foreach (var (place, monster) in monsterType.ToArray())
        {
            // Front effects get a key of their own, so one place can hold a front effect and
            // another one. If FrontRows were 4, place (2, 1) would use (2, 5). The anchor is still
            // looked up with the real place.
            var key = effectName == MERGE_EFFECT_FRONT_NAME ? new BattlePosition(place.x, place.y + FrontRows) : place;
            monsterType.TryAdd(key, monster);
            var anchor = getParentByPos(place, effectName);
            // The key is already in monsterType, so the clean-up below leaves an effect stored
            // there alone.
            if (anchor == default)
                continue;
            AddEffectToMonster(
                key, effectName, activeEffects,
                () => CreateEffect(key, effectName, anchor.EffectParent, activeEffects, methodOwner, anchor.Animation), anchor);
        }
        var effectManager = Locator.GetService<IEffectManager>();
        // A pass of rank 2 removes effects of ranks 1 and 2 from places without a hint, but leaves
        // rank 3. The copy is needed because PushEffectToPool removes entries.
        foreach (var (place, effect) in activeEffects.ToArray())
        {
            // Weaker kinds and those in front are updated at the end of the refresh.
            if (!monsterType.ContainsKey(place)
                && (effect == null || (effect.Name != MERGE_EFFECT_FRONT_NAME && Priority(effect.Name) <= Priority(effectName))))
                PushEffectToPool(place, effect, activeEffects, effectManager);
        }
    }

    /// <summary>Replaces a weaker effect.</summary>
    public static void AddEffectToMonster(
        BattlePosition pos, string effectName, Dictionary<BattlePosition, SceneItem> activeEffects,
        Action createEffect, MergeEffectData effectData)
    {
        if (activeEffects.TryGetValue(pos, out var current))
        {
            var isOwn = HintMark.IsOn(current, activeEffects, pos);
            // Offers have an anchor for each kind of hint.
            var isWithItsUnit = effectData.Animation == null || current.Transform.Parent == effectData.EffectParent;
            // A merge effect (1) stays when an id effect (2) is requested, as 1 <= 2. In the
            // opposite case 2 <= 1 fails and the id effect is replaced.
            if (isOwn && isWithItsUnit && Priority(current.Name) <= Priority(effectName))
                return;
            // An effect that now belongs to another user must not be cleared from this unit;
            // below, only its entry is dropped.
            if (isOwn)
                effectData.Animation?.TryClearEffectInfo(current);
            PushEffectToPool(pos, current, activeEffects, Locator.GetService<IEffectManager>());
        }
        createEffect();
    }

    /// <summary>Does nothing if the parent or the effect is missing.</summary>
    public static void CreateEffect(
        BattlePosition pos, string effectName, Transform? parent,
        Dictionary<BattlePosition, SceneItem> activeEffects, MethodOwner methodOwner, IUnitAnimator? unit)
    {
        // Leaving here adds no entry to activeEffects, so a later refresh tries again.
        if (parent == null || Locator.GetService<IEffectManager>()?.GetEffect(effectName, useDummy: false).Live() is not { } effect)
            return;
        effect.Transform.SetParent(parent, keepWorld: false);
        effect.Transform.LocalPosition = default;
        effect.Transform.LocalRotation = Quaternion.Identity; // its last unit may have been rotated
        if (effect.Get<UIEffect>().Live() is { } order)
            order.Enabled = true;
        // The variant for places outside canvases.
        effect.Transform.Child("OnUnit").Live()?.Owner.SetActive(methodOwner != MethodOwner.BattleShopWindow);
        unit?.SetEffect(effect);
        MyUtil.SetLayerRecursively(effect, Layers.Number(methodOwner == MethodOwner.BattleShopWindow ? "WindowLayer" : "Battle_Layer"));
        effect.Name = effectName; // also determines its strength
        // Has to follow SetParent, because the mark records the current parent. If the effect is
        // moved to another parent later, IsOn returns false and the effect counts as foreign.
        HintMark.Put(effect, activeEffects, pos);
        activeEffects[pos] = effect;
    }

    public static void PushEffectToPool(
        BattlePosition pos, SceneItem? currentEffect, Dictionary<BattlePosition, SceneItem> activeEffects, IEffectManager? effectManager)
    {
        // The entry goes in any case, even without an effect manager. Removing it first does not
        // disturb IsOn, which compares the dictionary object and not its content.
        activeEffects.Remove(pos);
        if (HintMark.IsOn(currentEffect, activeEffects, pos))
            effectManager?.PushEffect(currentEffect);
    }

    /// <summary>Ends a refresh: removes the effects whose place was not updated in it.</summary>
    public static void RemoveUnusedEffects(
        Dictionary<BattlePosition, MonsterData> actualArmy,
        Dictionary<BattlePosition, SceneItem> activeEffects, Action<SceneItem>? onRemove)
    {
        var effectManager = Locator.GetService<IEffectManager>();
        foreach (var (place, effect) in activeEffects.ToArray())
        {
            if (actualArmy.ContainsKey(place))
                continue;
            // The callback gets only effects that still belong to these hints, and before they
            // return to the pool, where they could be handed out again.
            if (HintMark.IsOn(effect, activeEffects, place))
                onRemove?.Invoke(effect);
            PushEffectToPool(place, effect, activeEffects, effectManager);
        }
    }

    /// <summary>Rank of an effect. Lower is stronger.</summary>
    private static int Priority(string effectName) => effectName switch
    {
        MERGE_EFFECT_NAME or MERGE_EFFECT_BACK_NAME or MERGE_EFFECT_FRONT_NAME => 1,
        ID_EFFECT_NAME => 2,
        _ => 3,
    };
}
