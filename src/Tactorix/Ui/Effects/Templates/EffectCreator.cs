using System.Numerics;
using Tactorix.Battle.View;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Ui.Effects.Templates;

/// <summary>Creates copies of the effects that <see cref="EffectsLoader"/> has loaded.</summary>
public static class EffectCreator
{
    private static Dictionary<string, SceneItem?>? _effects;

    public static bool IsReady => EffectsLoader.isDone;

    /// <summary>Takes the effects from the loader, once. Effects that are not loaded yet are loaded synchronously.</summary>
    public static void Init()
    {
        if (_effects != null)
            return;
        if (EffectsLoader.instance.Live() is not { } loader)
        {
            Log.Error("There is no loader of effects in the scene.");
            return;
        }
        _effects = [];
        foreach (var name in loader.EffectFiles)
            _effects.TryAdd(name, loader.GetEffectPref(name).Live() ?? Resources.Load<SceneItem>(EffectsLoader.ResourcesPath + name));
    }

    /// <summary>Creates an effect under a parent. Does nothing before <see cref="Init"/>.</summary>
    /// <param name="lifeTime">Seconds until the copy is destroyed; 0 never destroys it.</param>
    /// <param name="saveLayer">Keeps the effect's own layer instead of taking the parent's.</param>
    /// <param name="fromBattleEffects">Uses a battle effect, which is loaded first if necessary.</param>
    /// <param name="loadedCallback">Receives the copy.</param>
    /// <exception cref="ArgumentException">No effect of that name is listed.</exception>
    public static void CreateEffect(
        string name,
        SceneItem? parent,
        Vector3 localPosition,
        float lifeTime = 0,
        bool saveLayer = false,
        bool fromBattleEffects = false,
        Action<SceneItem>? loadedCallback = null)
    {
        if (_effects == null)
            return;
        if (parent == null)
        {
            Log.Error("Parent of effect can't be null");
            return;
        }
        if (fromBattleEffects)
        {
            var battle = Locator.GetService<IEffectManager>();
            battle?.LoadEffect(name, 1).Done(() =>
            {
                var lent = battle.GetEffect(name, useDummy: true);
                Put(lent);
                battle.PushEffect(lent);
            });
            return;
        }
        if (!_effects.TryGetValue(name, out var effect))
            throw new ArgumentException($"CreateEffect. No effect with name {name} in {EffectsLoader.ResourcesPath}");
        Put(effect);

        void Put(SceneItem? source)
        {
            if (source == null || parent == null)
                return; // the parent may have been destroyed during loading
            var copy = Blueprint.Clone(source, parent.Transform);
            copy.Name = name;
            copy.Transform.LocalPosition = localPosition;
            if (!saveLayer)
                MyUtil.SetLayerRecursively(copy, parent.Layer);
            PutOver(copy, parent);
            if (lifeTime > 0)
                Initializer.WaitForProcedure(lifeTime, () => SceneObject.Destroy(copy));
            loadedCallback?.Invoke(copy);
        }
    }

    internal static void Reset()
    {
        _effects = null;
        EffectsLoader.Reset();
    }

    /// <summary>Otherwise the panel or canvas of the parent would cover the effect.</summary>
    private static void PutOver(SceneItem effect, SceneItem parent)
    {
        if (parent.GetInParents<Panel>() != null)
            PanelOrder.PutOver(effect);
        else if (parent.GetInParents<Canvas>() is { } canvas)
            effect.Add<OrderableParticles>().SetOrder(canvas.SortingOrder + 1);
    }
}
