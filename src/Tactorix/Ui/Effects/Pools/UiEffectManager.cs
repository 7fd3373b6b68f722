using System.Numerics;
using Tactorix.Analytics;
using Tactorix.Battle.View.Effects;

namespace Tactorix.Ui.Effects.Pools;

/// <summary>
/// Lends out the small effects that decorate screens: glows, foils, stars. An effect is known by its name alone, which is also its item's
/// name: don't rename what you have borrowed. What nobody needs is unloaded before a fight.
/// </summary>
public static class UiEffectManager
{
    public const string FoilEffectWdgtName = "fx_foilunit_wdgt";
    public const string FoilEffectCnvsName = "fx_foilunit_cnvs";

    private const string Folder = "Blueprints/Effects";

    private static readonly Dictionary<string, EffectsPool> _effectPools = [];
    private static readonly List<string> _exceptUnloadPatterns = [FoilEffectWdgtName];

    /// <summary>A copy that is neither placed nor switched on. Null, with an error in the log, when there is no such effect.</summary>
    /// <param name="effectDirectory">Below the folder of effects, with a slash at both ends. Only the first request for a name needs it.</param>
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

    /// <summary>What the copies of an effect are made from. Null, with an error in the log, before the first one was asked for.</summary>
    public static SceneItem? GetBlueprintEffect(string effectName)
    {
        if (_effectPools.TryGetValue(effectName, out var pool))
            return pool.GetBlueprint();
        ExceptionDirectiveSolver.GenerateException(new InvalidOperationException($"Cannot get exemplary effect {effectName}!"));
        return null;
    }

    /// <summary>Shows one effect on an object, in place of the caller's last one. Without a name the object is switched off.</summary>
    /// <param name="curEffect">What the caller shows now; it is kept if it is the same effect.</param>
    public static void SetEffectOnParent(string? effectName, string effectDirectory, SceneItem effectsParent, ref SceneItem? curEffect, bool resetEffectPosition)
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

    /// <summary>Gives a copy back. One whose effect has been unloaded is destroyed.</summary>
    public static void PushEffect(SceneItem effect)
    {
        if (_effectPools.TryGetValue(effect.Name, out var pool))
            pool.Push(effect);
        else
            SceneObject.Destroy(effect);
    }

    /// <summary>Gives the caller's effect back, and everything else that hangs on the parent. Does nothing without an effect.</summary>
    public static void PushEffect(SceneItem effectParent, ref SceneItem? effect)
    {
        if (effect == null)
            return;
        PushEffect(effect);
        effect = null;
        for (var i = effectParent.Transform.ChildCount - 1; i >= 0; i--)
            PushEffect(effectParent.Transform[i].Owner);
    }

    /// <summary>Unloads all effects but the foil of the units, which fights show, too.</summary>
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
