using System.Numerics;
using Tactorix.Analytics;
using Tactorix.Battle.View.Effects;

namespace Tactorix.Ui.Effects.Pools;

/// <summary>
/// Pools the small effects that decorate screens, such as glows, foils and stars. The item's name is the key of its pool, so don't rename
/// it. Most pools are unloaded before a fight.
/// </summary>
public static class UiEffectManager
{
    public const string FoilEffectWdgtName = "fx_foilunit_wdgt";
    public const string FoilEffectCnvsName = "fx_foilunit_cnvs";

    private const string Folder = "Blueprints/Effects";

    private static readonly Dictionary<string, EffectsPool> _effectPools = [];
    private static readonly List<string> _exceptUnloadPatterns = [FoilEffectWdgtName];

    /// <summary>Returns a copy that is neither placed nor activated. Returns null and logs an error if there is no such effect.</summary>
    /// <param name="effectDirectory">
    /// Subfolder of the effects, with a slash at both ends. Only used by the first request for a name.
    /// </param>
    public static SceneItem? GetEffect(string effectName, string effectDirectory)
    {
        if (!ContainsEffect(effectName, effectDirectory))
        {
            Log.Error($"Blueprint is NULL for effect {effectName}");
            Log.Error("UiEffectManager create effect exception!");
            return null;
        }
        var effect = _effectPools[effectName].GetObject();
        effect.Name = effectName;
        return effect;
    }

    public static bool ContainsEffect(string effectName, string effectDirectory)
    {
        if (_effectPools.ContainsKey(effectName))
            return true;
        if (Resources.Load<SceneItem>(Folder + effectDirectory + effectName) is not { } template)
            return false;
        _effectPools[effectName] = new(template, startPoolSize: 1);
        return true;
    }

    /// <summary>Returns an effect's template. Returns null and logs an error if the effect has no pool yet.</summary>
    public static SceneItem? GetBlueprintEffect(string effectName)
    {
        if (_effectPools.TryGetValue(effectName, out var pool))
            return pool.GetBlueprint();
        ExceptionDirectiveSolver.GenerateException(new InvalidOperationException($"Cannot get exemplary effect {effectName}!"));
        return null;
    }

    /// <summary>
    /// Shows an effect on a parent item and returns the caller's previous one to its pool. An empty name deactivates the parent.
    /// </summary>
    /// <param name="curEffect">The effect that the caller shows now. It is kept if it has the same name.</param>
    public static void SetEffectOnParent(
        string? effectName, string effectDirectory, SceneItem effectsParent, ref SceneItem? curEffect, bool resetEffectPosition)
    {
        effectsParent.SetActive(!string.IsNullOrEmpty(effectName));
        if (string.IsNullOrEmpty(effectName) || (curEffect != null && curEffect.Name == effectName))
            return;
        if (curEffect != null)
            PushEffect(curEffect);
        curEffect = GetEffect(effectName, effectDirectory);
        if (curEffect == null)
            return;
        var place = curEffect.Transform;
        place.SetParent(effectsParent.Transform, keepWorld: false);
        if (resetEffectPosition)
        {
            place.LocalPosition = Vector3.Zero;
            place.LocalScale = Vector3.One;
            place.LocalRotation = Quaternion.Identity;
        }
        MyUtil.SetLayerRecursively(curEffect, effectsParent.Layer);
        curEffect.SetActive(true);
    }

    /// <summary>Returns a copy to its pool, or destroys it if the pool has been unloaded.</summary>
    public static void PushEffect(SceneItem effect)
    {
        if (_effectPools.TryGetValue(effect.Name, out var pool))
            pool.Push(effect);
        else
            SceneObject.Destroy(effect);
    }

    /// <summary>
    /// Returns the caller's effect and all other children of the parent to their pools. Does nothing if the effect is null.
    /// </summary>
    public static void PushEffect(SceneItem effectParent, ref SceneItem? effect)
    {
        if (effect == null)
            return;
        PushEffect(effect);
        effect = null;
        for (var i = effectParent.Transform.ChildCount - 1; i >= 0; i--)
            PushEffect(effectParent.Transform[i].Owner);
    }

    /// <summary>Unloads all pools except the foil, which is also shown in fights.</summary>
    public static void DisposeAll()
    {
        foreach (var name in _effectPools.Keys.ToList())
        {
            if (!_exceptUnloadPatterns.Exists(pattern => pattern.Contains(name, StringComparison.Ordinal)))
                UnloadPool(name);
        }
    }

    public static void UnloadPool(string effectName)
    {
        if (_effectPools.Remove(effectName, out var pool))
            pool.Dispose();
    }

    internal static void Reset() => _effectPools.Clear();
}
