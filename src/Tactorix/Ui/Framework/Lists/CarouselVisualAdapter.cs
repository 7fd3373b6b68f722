using System.Numerics;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Ui.Framework.Lists;

/// <summary>A slot of a carousel: it holds its entry, and shows it with a pooled view while it is visible.</summary>
public abstract class CarouselVisualAdapter<O, D> : SceneNode, IClipperPoolObject<D>
    where O : CarouselVisualObject<D>
{
    private O? visualObject; // a blueprint may bring one, to be looked at
    private WidgetScrollView _scroll = null!;

    public Vector3 objectScale { get; set; } = Vector3.One;

    /// <summary>Null while the slot is out of view.</summary>
    public O? VisualElement => visualObject.Live();

    public D Data { get; private set; } = default!;

    public virtual bool HaveVisualObject => visualObject != null;

    public virtual Vector3 Position => Transform.Position;

    /// <summary>Runs each time the entry has been given to an object.</summary>
    protected Action? _afterInitAction { get; set; }

    public void Init(D data, WidgetScrollView scroll, Vector3? scale = null)
    {
        Data = data;
        _scroll = scroll;
        objectScale = scale ?? objectScale;
        if (visualObject == null)
            return;
        visualObject.SetScrollView(_scroll);
        Show(visualObject);
    }

    public virtual CarouselVisualObject<D> ReturnToLocalPool()
    {
        var given = visualObject!;
        visualObject = null;
        return given;
    }

    public virtual void PushToPool()
    {
        if (visualObject != null)
            InstantiateHelper.Push(visualObject);
        visualObject = null;
    }

    public virtual void LoadFromPool()
    {
        if (visualObject == null)
            visualObject = CreateDefault(Transform, usePool: true);
        if (visualObject == null)
            return; // the pool has logged that the template is missing
        visualObject.SetScrollView(_scroll);
        Show(visualObject);
    }

    public virtual void SetElement(CarouselVisualObject<D> objectFromLocalPool)
    {
        if (visualObject == null)
            visualObject = (O)objectFromLocalPool;
        Show(visualObject);
    }

    public O? CreateDefault(Transform parent, bool usePool) => BlueprintCreator.CreateDefault<O>(parent, usePool: usePool);

    private void Show(O visual)
    {
        visual.Transform.SetParent(Transform, keepWorld: false);
        visual.Transform.LocalPosition = Vector3.Zero;
        visual.Transform.LocalScale = objectScale;
        visual.Init(Data);
        _afterInitAction?.Invoke();
    }
}
