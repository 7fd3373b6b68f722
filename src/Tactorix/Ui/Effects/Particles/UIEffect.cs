namespace Tactorix.Ui.Effects.Particles;

/// <summary>Keeps an effect's renderers sorted relative to the panel above, also when the panel's order changes.</summary>
/// <typeparam name="T">The renderers to sort.</typeparam>
public abstract class PanelEffect<T> : SceneNode
    where T : Renderer
{
    private readonly List<T> _renderers = [];
    private readonly List<int> _defaultOrders = [];
    private int _orderAdjustment;
    private bool _isStarted;

    /// <summary>Offset added to the renderers' own orders.</summary>
    [field: Data] public int sortingOrder { get; set; }

    /// <summary>The offset is relative to the panel above.</summary>
    [field: Data] public bool isChild { get; set; }

    /// <summary>Do not search for <see cref="parentPanel"/>; it is set from outside.</summary>
    [field: Data] public bool customParent { get; set; }

    public Panel? parentPanel { get; set; }

    public int OrderAdjustment() => sortingOrder + (isChild && parentPanel != null ? parentPanel.SortingOrder : 0);

    /// <summary>Call it after moving the effect to another parent.</summary>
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

/// <summary>Sorts effects whose templates have no <see cref="UIEffect"/>.</summary>
public static class PanelOrder
{
    private const int Above = 500;

    /// <summary>Sorts an effect above its panel and the panels on it.</summary>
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
