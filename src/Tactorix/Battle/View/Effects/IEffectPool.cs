/*
 * Wraps a SceneItemsPool built from one template under the holder of InstantiateHelper. Callers
 * borrow an item with GetObject and hand it back with Push.
 */
using Tactorix.Assets.Pools;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Battle.View.Effects;

/// <summary>A pool of instances of one effect.</summary>
public interface IEffectPool
{
    void Dispose();

    SceneItem GetObject();

    void Push(SceneItem obj);

    int ObjectsInPoolCount { get; }

    /// <summary>Number of requests while the pool was empty.</summary>
    int IncufficientObjectsIncedents { get; }
}

/// <inheritdoc cref="IEffectPool"/>
public sealed class EffectsPool(SceneItem template, int startPoolSize) : IEffectPool
{
    private readonly SceneItemsPool _pool = new(
        InstantiateHelper.instance.Holder, template, startPoolSize, allowGrow: true, changeLayer: false);

    public int ObjectsInPoolCount => _pool.Count;

    public int IncufficientObjectsIncedents => _pool.IncufficientObjectsIncedents;

    public SceneItem GetBlueprint() => _pool.GetBlueprint();

    public SceneItem GetObject() => _pool.GetObject();

    public void Push(SceneItem obj) => _pool.PushObject(obj);

    /// <summary>
    /// DestroyPool supplies a routine that InstantiateHelper runs, so the teardown may still be in
    /// progress when this returns.
    /// </summary>
    public void Dispose() => InstantiateHelper.instance.RunRoutine(_pool.DestroyPool());
}
