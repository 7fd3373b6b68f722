namespace Tactorix.Ui.Effects.Particles;

/// <summary>Keeps what an effect draws above the panel that holds it, also when the panel moves up or down.</summary>
/// <typeparam name="T">What it draws with.</typeparam>
public abstract class PanelEffect<T> : SceneNode
    where T : Renderer
{
    private readonly List<T> _renderers = [];
    private readonly List<int> _defaultOrders = [];
    private int _orderAdjustment;
    private bool _isStarted;

    /// <summary>Added to the orders that the renderers have themselves.</summary>
    [field: Data]
    public int sortingOrder { get; set; }

    /// <summary>Counts from the panel above, not from 0.</summary>
    [field: Data]
    public bool isChild { get; set; }

    /// <summary>Leaves <see cref="parentPanel"/> as it was set.</summary>
    [field: Data]
    public bool customParent { get; set; }

    public Panel? parentPanel { get; set; }

    public int OrderAdjustment() => sortingOrder + (isChild && parentPanel != null ? parentPanel.SortingOrder : 0);

    /// <summary>For code that has put the effect somewhere else.</summary>
    public void UpdateForced()
    {
        FindParent();
        SetOrder();
    }

    public void FindParent()
    {
        if (!customParent)
            parentPanel = Transform.Parent == null ? null : Transform.Parent.GetInParents<Panel>();
    }

    public void SetOrder()
    {
        if (_renderers.Count == 0)
        {
            Owner.GetAllInChildren(_renderers, inactive: false);
            _defaultOrders.AddRange(_renderers.Select(renderer => renderer.SortingOrder));
        }
        _orderAdjustment = OrderAdjustment();
        for (var i = 0; i < _renderers.Count; i++)
        {
            if (_renderers[i] != null)
                _renderers[i].SortingOrder = _defaultOrders[i] + _orderAdjustment;
        }
    }

    protected override void OnStarted()
    {
        _isStarted = true;
        UpdateForced();
    }

    protected override void OnEnabled()
    {
        if (_isStarted)
            UpdateForced();
    }

    protected override void OnFrame()
    {
        if (isChild && OrderAdjustment() != _orderAdjustment)
            SetOrder();
    }
}

/// <summary>For effects whose templates were made for a place without panels.</summary>
public static class PanelOrder
{
    private const int Above = 500;

    /// <summary>Lifts an effect over the panel that it hangs on, and all that lies on that.</summary>
    public static void PutOver(SceneItem effect)
    {
        Put(effect.Get<UIEffect>().Live() ?? effect.Add<UIEffect>());
        Put(effect.Get<UITrail>().Live() ?? effect.Add<UITrail>());
    }

    private static void Put<T>(PanelEffect<T> order)
        where T : Renderer
    {
        order.isChild = true;
        order.sortingOrder = Above;
        order.UpdateForced();
    }
}

public sealed class UIEffect : PanelEffect<ParticleRenderer>;

public sealed class UITrail : PanelEffect<TrailRenderer>;
