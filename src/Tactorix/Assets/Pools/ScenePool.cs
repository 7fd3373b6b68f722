using System.Numerics;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Assets.Pools;

/// <summary>
/// A pool of copies of one template, parked below a holder item. The first copy is made immediately, the others over the next frames.
/// Parked objects stay active; an inactive holder hides them.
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

    /// <summary>Returned objects are kept even beyond the pool's size.</summary>
    public bool AllowGrow { get; }

    /// <summary>Number of copies created because the pool was empty. Negative until the pool is filled.</summary>
    public int IncufficientObjectsIncedents { get; private set; }

    protected T Template { get; }

    public bool HasObject() => _objectsList.Count > 0;

    /// <summary>
    /// Returns the object that was parked first, still below the holder, or a new one without a parent if none is parked.
    /// </summary>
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

    /// <summary>Returns an object to the pool. Destroys it if the pool is full and may not grow.</summary>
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
            SceneObject.Destroy(item); // the pool's scene has been unloaded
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
