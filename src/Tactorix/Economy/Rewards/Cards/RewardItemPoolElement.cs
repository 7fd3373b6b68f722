using System.Numerics;
using Tactorix.Assets.Pools;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>Holds at most one card of one kind for a cell. Asking for another kind logs an error and returns null.</summary>
public interface IRewardItemPoolElement
{
    /// <summary>Gives the card back to the pool that all cells share.</summary>
    void Push();

    /// <summary>The card that it holds; without one it takes one from the pool and puts it under <paramref name="parent"/>.</summary>
    T? GetNew<T>(Transform parent)
        where T : SceneNode;

    T? GetCurrent<T>()
        where T : SceneNode;

    bool IsSameObjectType<T>()
        where T : SceneNode;
}

/// <inheritdoc/>
public sealed class RewardItemPoolElement<TCard>(TCard blueprint) : IRewardItemPoolElement
    where TCard : SceneNode
{
    private static readonly Dictionary<TCard, ComponentsPool> _pools = [];
    private static Transform? _poolHolder; // the pools end with the scene that they park their cards in

    private ComponentsPool? _pool;

    private TCard? _currentElement;

    public bool IsSameObjectType<T>()
        where T : SceneNode => typeof(T) == typeof(TCard);

    public T? GetCurrent<T>()
        where T : SceneNode => CheckType<T>() ? _currentElement.Live() as T : null;

    public T? GetNew<T>(Transform parent)
        where T : SceneNode
    {
        if (!CheckType<T>())
            return null;
        if (_currentElement == null)
            _currentElement = Take(parent);
        return _currentElement as T;
    }

    public void Push()
    {
        if (_currentElement != null)
            _pool!.PushObject(_currentElement);
        _currentElement = null;
    }

    private TCard Take(Transform parent)
    {
        if (_poolHolder == null)
        {
            _poolHolder = InstantiateHelper.instance.Holder;
            _pools.Clear();
        }
        if (!_pools.TryGetValue(blueprint, out _pool))
            _pools[blueprint] = _pool = new(_poolHolder, blueprint, size: 1, allowGrow: true);
        var card = (TCard)_pool.GetObject();
        MyUtil.SetLayerRecursively(card.Owner, parent.Owner.Layer);
        card.Transform.SetParent(parent, keepWorld: false);
        card.Transform.LocalPosition = Vector3.Zero;
        card.Transform.LocalScale = Vector3.One;
        card.Transform.LocalRotation = Quaternion.Identity;
        return card;
    }

    private bool CheckType<T>()
        where T : SceneNode
    {
        if (IsSameObjectType<T>())
            return true;
        Log.Error($"Type mismatch: {typeof(T)} != {typeof(TCard)}");
        return false;
    }
}
