using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Something that can be drawn before or behind others.</summary>
public interface ISortOrderable
{
    void SetOrder(int order);
}

/// <summary>
/// Keeps the item's skeleton or canvas at a fixed sort order above its parent panel or canvas, also when windows are restacked.
/// </summary>
public sealed class SortOrderRelative : SceneNode
{
    // From the blueprint.
    private readonly int _order;
    private readonly Rebind _rebindOnEnable;
    private Type _type;
    private Panel? _panel;
    private Canvas? _canvas;

    private SkeletonRenderer? _skeleton;
    private ISortOrderable? _targetComponent;
    private int _currentOrder = int.MinValue;

    public enum Type
    {
        None = 0,
        WDGT = 1,
        CNVS = 2,
    }

    /// <summary>
    /// Whether the panel or canvas is looked for among the items above. Until then it is the one that the blueprint names.
    /// </summary>
    public enum Rebind
    {
        None = 0,
        Once = 1,
        Always = 2,
    }

    protected override void OnCreated()
    {
        _skeleton = Get<SkeletonRenderer>();
        _targetComponent = Get<ISortOrderable>();
    }

    protected override void OnEnabled()
    {
        if (_rebindOnEnable == Rebind.None)
            _type = _canvas != null ? Type.CNVS : _panel != null ? Type.WDGT : Type.None;
    }

    protected override void OnFrame()
    {
        if (_rebindOnEnable != Rebind.None)
            FindParent();
        var order = GetParentOrder() + _order;
        if (order == _currentOrder)
            return;
        if (_skeleton != null)
            _skeleton.SetOrder(order);
        else if (!Gone(_targetComponent))
            _targetComponent!.SetOrder(order);
        else
            return;
        _currentOrder = order;
    }

    /// <summary>Pooled items get a new parent window without a notification.</summary>
    private void FindParent()
    {
        if (_type == Type.WDGT)
            _panel = GetInParents<Panel>();
        if (_type != Type.CNVS)
            return;
        _canvas = GetInParents<Canvas>();
        if (_skeleton != null)
            _skeleton.canvas = _canvas; // otherwise it would still follow its former canvas
    }

    private int GetParentOrder() => _type switch
    {
        Type.CNVS when _canvas != null => _canvas.SortingOrder,
        Type.WDGT when _panel != null => _panel.SortingOrder,
        _ => 0,
    };
}

/// <summary>Lets a <see cref="SortOrderRelative"/> move the canvas on the same item.</summary>
public sealed class OrderableCanvas : SceneNode, ISortOrderable
{
    public void SetOrder(int order)
    {
        if (Get<Canvas>() is { } canvas)
            canvas.SortingOrder = order;
    }
}

/// <summary>Lets a <see cref="SortOrderRelative"/> move the particles below the same item, as over a canvas.</summary>
public sealed class OrderableParticles : SceneNode, ISortOrderable
{
    private readonly List<ParticleRenderer> _renderers = [];
    private int _order;

    public void SetOrder(int order)
    {
        if (_renderers.Count == 0)
            GetAllInChildren(_renderers, inactive: true);
        foreach (var renderer in _renderers)
            renderer.SortingOrder += order - _order;
        _order = order;
    }

    /// <summary>Brings particles that were added later to the same order.</summary>
    public void Include(SceneItem effect)
    {
        _renderers.Clear();
        effect.GetAllInChildren(_renderers, inactive: true);
        foreach (var renderer in _renderers)
            renderer.SortingOrder += _order;
        _renderers.Clear(); // the next order applies to all
    }
}
