/*
 * Lends battle effects from pools that are kept by effect name. LoadEffect queues an EffectLoader,
 * which hands the template it finds to CreatePool; GetEffect then takes copies from the pool and
 * PushEffect puts them back. PushEffect finds the pool by the item's Name, so a lent effect must
 * keep its name. Names without a template are remembered in _missing until UnloadAllPools.
 */
using Tactorix.Assets.Packages;
using Tactorix.Ui.Effects.Lifetimes;
using Tactorix.Ui.Effects.Particles;

namespace Tactorix.Battle.View.Effects;

/// <inheritdoc cref="IEffectManager"/>
public sealed class EffectManager : IEffectManager
{
    private const string FxDummyName = "fx_dummy",
        DummyPath = "Blueprints/BattleBlueprints/" + FxDummyName, BuiltIn = "Blueprints/Effects/battle/";
    private const int DummyPoolSize = 3, LoadsAtOnce = 3;

    private readonly Dictionary<string, IEffectPool> _effectPools = [];
    /// <summary>
    /// Loads under way. A second request for the same name gets the first one's promise, and its
    /// pool size is ignored.
    /// </summary>
    private readonly Dictionary<string, IPromise> _loadingPools = [];
    private readonly HashSet<string> _missing = [];
    private readonly EffectsPool _dummyEffectPool;
    private readonly ActionQueuePerformer _actionQueue = new(LoadsAtOnce);

    public EffectManager()
    {
        var dummy = Resources.Load<SceneItem>(DummyPath) ?? throw new InvalidOperationException($"There is no effect at {DummyPath}");
        LetItEnd(dummy);
        _dummyEffectPool = new(dummy, DummyPoolSize);
    }

    public IPromise LoadEffect(string effectName, int startPoolSize)
    {
        if (_loadingPools.TryGetValue(effectName, out var loading))
            return loading;
        var loaded = new Deferred();
        if (effectName.Length == 0 || _effectPools.ContainsKey(effectName) || _missing.Contains(effectName))
            return loaded.Resolve();
        // Entered before queueing, because a built-in effect is loaded without waiting and the
        // removal below must find the entry.
        _loadingPools[effectName] = loaded;
        // The promise resolves even if the load failed; callers notice that when GetEffect returns
        // the dummy or null. A rejected load is not noted in _missing, so a later call tries
        // again.
        _actionQueue.QueueAction(new EffectLoader(effectName, template => CreatePool(effectName, template, startPoolSize))).Always(() =>
        {
            _loadingPools.Remove(effectName);
            loaded.Resolve();
        });
        return loaded;
    }

    public SceneItem? GetEffect(string effectName, bool useDummy)
    {
        if (_effectPools.TryGetValue(effectName, out var pool))
            return pool.GetObject();
        return useDummy ? _dummyEffectPool.GetObject() : null;
    }

    public void UnloadPool(string effectName)
    {
        if (!_effectPools.Remove(effectName, out var pool))
            return;
        Locator.GetService<IBundleManager>()?.UnloadBundle(effectName);
        pool.Dispose();
    }

    public void PushEffect(SceneItem? effect)
    {
        if (effect == null)
            return;
        if (_effectPools.TryGetValue(effect.Name, out var pool))
            pool.Push(effect);
        else if (effect.Name == FxDummyName)
            _dummyEffectPool.Push(effect);
        else
            SceneObject.Destroy(effect);
    }

    public void UnloadAllPools()
    {
        // The names are copied first, since UnloadPool removes entries from the same dictionary.
        foreach (var name in _effectPools.Keys.ToList())
            UnloadPool(name);
        // Missing effects may be looked for again. Loads still under way are not stopped and
        // create their pools afterwards.
        _missing.Clear();
    }

    private void CreatePool(string effectName, SceneItem? template, int startPoolSize)
    {
        if (template == null)
        {
            _missing.Add(effectName);
            Log.Warning($"There is no effect {effectName}");
            return;
        }
        if (_effectPools.ContainsKey(effectName))
            return;
        template.Get<ParticleSystemMaterials>().Live()?.ReInitShader();
        // The component goes onto the template before the pool is made, so that the pool's copies
        // have it too.
        LetItEnd(template);
        _effectPools[effectName] = new EffectsPool(template, startPoolSize);
    }

    /// <summary>Makes effects that do not loop return to their pool by themselves.</summary>
    private static void LetItEnd(SceneItem template)
    {
        // Looping effects have no last particle, so whoever took one must give it back, for
        // instance through EffectHandler.
        if (template.Get<ParticleSystem>() is { main.Loop: false } && template.Get<SelfReturningEffect>() == null)
            template.Add<ReturnAfterLastParticle>();
    }

    /// <summary>Loads one effect from the built-in resources or from its package.</summary>
    private sealed class EffectLoader(string effectName, Action<SceneItem?> onLoadedAction) : IActionQueueElement
    {
        public IPromise PerformAction()
        {
            // Built-in effects take precedence over packages of the same name.
            if (Resources.Load<SceneItem>(BuiltIn + effectName) is { } template)
            {
                onLoadedAction(template);
                return new Deferred().Resolve();
            }
            // The package is asked for in lower case, the object inside it by the unchanged name.
            if (Locator.GetService<IBundleManager>() is { } packages)
                return packages.LoadObjectAsync<SceneItem>(effectName.ToLowerInvariant(), effectName).Done(onLoadedAction);
            // Without a package service the null makes CreatePool note the name as missing.
            onLoadedAction(null);
            return new Deferred().Resolve();
        }
    }
}
