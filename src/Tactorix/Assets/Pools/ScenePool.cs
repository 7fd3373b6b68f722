using System.Numerics;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Assets.Pools;

/// <summary>
/// Copies of one template that wait below a holder for their next use. The first one is made at once, the others over the next frames.
/// The holder decides what shows: parked objects stay switched on.
/// </summary>
public abstract class ScenePool<T>
    where T : SceneObject
{
    private readonly List<T> _objectsList = [];
    private readonly Transform _objectContainer;
    private readonly int _poolCapacity;
    private readonly bool _changeLayer;

    /// <param name="changeLayer">Parked objects take the holder's layer.</param>
    private protected ScenePool(Transform root, T template, int size, bool allowGrow, bool changeLayer)
    {
        _objectContainer = root;
        Template = template;
        _poolCapacity = size;
        AllowGrow = allowGrow;
        _changeLayer = changeLayer;
        IncufficientObjectsIncedents = -size;
        for (var i = 0; i < size; i++)
        {
            if (i == 0)
                Park(Make());
            else
                InstantiateHelper.instance.AddAction(() => Park(Make()));
        }
        InstantiateHelper.instance.TryReviveCoroutine();
    }

    /// <summary>How many objects are parked.</summary>
    public int Count => _objectsList.Count;

    /// <summary>Everything that is given back stays, beyond the pool's size.</summary>
    public bool AllowGrow { get; }

    /// <summary>Copies that had to be made because the pool was empty; below 0 until it has been filled.</summary>
    public int IncufficientObjectsIncedents { get; private set; }

    protected T Template { get; }

    public bool HasObject() => _objectsList.Count > 0;

    /// <summary>The object that has waited longest, still below the holder; a new one without a parent when none waits.</summary>
    public T GetObject()
    {
        while (_objectsList.Count > 0)
        {
            var waiting = _objectsList[0];
            _objectsList.RemoveAt(0);
            if (waiting != null) // it may have been destroyed meanwhile
                return waiting;
        }
        return Make();
    }

    /// <summary>Takes an object back; destroys it when the pool is full and may not grow.</summary>
    public void PushObject(T _obj)
    {
        if (_objectsList.Contains(_obj))
            return;
        if (AllowGrow || _objectsList.Count < _poolCapacity)
            Park(_obj);
        else
            SceneObject.Destroy(ItemOf(_obj));
    }

    protected abstract SceneItem ItemOf(T o);

    protected abstract T Copy();

    private T Make()
    {
        IncufficientObjectsIncedents++;
        return Copy();
    }

    private void Park(T o)
    {
        var item = ItemOf(o);
        if (_objectContainer == null)
        {
            SceneObject.Destroy(item); // the scene of the pool has gone
            return;
        }
        _objectsList.Add(o);
        item.Transform.SetParent(_objectContainer, keepWorld: true);
        item.Transform.LocalPosition = Vector3.Zero;
        item.Transform.LocalScale = ItemOf(Template).Transform.LocalScale;
        if (_changeLayer)
            MyUtil.SetLayerRecursively(item, _objectContainer.Owner.Layer);
    }
}
