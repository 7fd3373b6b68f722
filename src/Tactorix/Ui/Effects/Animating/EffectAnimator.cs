namespace Tactorix.Ui.Effects.Animating;

/// <summary>
/// Gives a whole effect three controls: its size, its opacity, and its order over the panel that it lies on. Switched off, it leaves the
/// effect as it was made.
/// </summary>
public sealed class EffectAnimator : SceneNode
{
    private const float TOLERANCE = 0.000001f;

    // Blueprints and animations write these by their names; the next frame sees it.
    [Data] private float _scale = 1, _alpha = 1;
    [Data] private bool _alphaToParticlesInstantly = true;
    [Data] private int _sortingOrder;
    [Data] private bool _isChild = true;

    private readonly List<EffectAction<float>> _scaleActions = [], _alphaActions = [], _particleAlphaActions = [];
    private readonly List<SortingOrderAction> _sortingOrderActions = [];
    private Panel? _parentPanel;
    private float _scalePrevious, _alphaPrevious;
    private int _sortingOrderPrevious; // with the panel's

    public float Scale
    {
        get => _scale;
        set
        {
            _scale = value;
            CheckScaleChange();
        }
    }

    public float Alpha
    {
        get => _alpha;
        set
        {
            _alpha = value;
            CheckAlphaChange();
        }
    }

    /// <summary>Off, particles keep the opacity that they were born with.</summary>
    public bool ApplyAlphaToParticlesInstantly
    {
        get => _alphaToParticlesInstantly;
        set
        {
            _alphaToParticlesInstantly = value;
            UpdateAlpha();
        }
    }

    /// <summary>Added to the orders that the effect's layers have themselves.</summary>
    public int SortingOrder
    {
        get => _sortingOrder;
        set
        {
            _sortingOrder = value;
            CheckSortingOrderChange();
        }
    }

    /// <summary>The order counts from the panel above.</summary>
    public bool IsChild
    {
        get => _isChild;
        set
        {
            var differs = value != _isChild;
            _isChild = value;
            if (differs && _scaleActions.Count > 0)
                Init();
        }
    }

    private int WholeOrder => _sortingOrder + (_parentPanel != null ? _parentPanel.SortingOrder : 0);

    public Panel? GetParentPanel() => _parentPanel;

    /// <summary>The lowest and the highest order of the effect's layers on their panel, without <see cref="SortingOrder"/>.</summary>
    public Pair GetSortingOrderEffectBounds() => _sortingOrderActions.Count == 0
        ? new(int.MaxValue, int.MinValue)
        : new(_sortingOrderActions.Min(action => action.BaseOrder), _sortingOrderActions.Max(action => action.BaseOrder));

    /// <summary>Lets <see cref="Scale"/> change something more, such as speeds beyond what the size brings, until the effect is switched off.</summary>
    public void PushAction(EffectAction<float> scaleAction)
    {
        _scaleActions.Add(scaleAction);
        scaleAction.Apply(_scale);
    }

    /// <summary>Looks anew for the effect's layers and its panel, and applies the controls to them.</summary>
    public void Init()
    {
        Forget();
        _parentPanel = _isChild && Transform.Parent != null ? Transform.Parent.GetInParents<Panel>() : null;
        _scaleActions.Add(new SceneItemScaleAction(Transform)); // speeds, forces and widths follow it
        InitParticleSystemActions();
        _alphaActions.AddRange(Below<TrailRenderer>().Select(trail => new TrailRendererAlphaAction(trail)));
        _sortingOrderActions.AddRange(Below<Renderer>().Where(r => r is ParticleRenderer or TrailRenderer).Select(r => new SortingOrderAction(r, _parentPanel)));
        UpdateAll();
    }

    /// <summary>A size that isn't above 0, or an opacity outside 0 to 1, becomes 1.</summary>
    public void UpdateAll()
    {
        (_scale, _alpha) = (_scale > 0 ? _scale : 1, _alpha is >= 0 and < 1 ? _alpha : 1);
        UpdateScale();
        UpdateAlpha();
        UpdateSortingOrder();
    }

    /// <summary>Puts back what the effect was made with; the controls stay as they are.</summary>
    public void ResetAll()
    {
        foreach (var action in _scaleActions.Concat(_alphaActions).Concat(_particleAlphaActions))
            action.Reset();
        _sortingOrderActions.ForEach(action => action.Reset());
    }

    /// <summary>Puts the controls back, too.</summary>
    public void ResetInspectorValues()
    {
        (Scale, Alpha, SortingOrder) = (1, 1, 0);
        ResetAll();
    }

    protected override void OnEnabled() => Init();

    protected override void OnDisabled() => Forget();

    protected override void OnFrame()
    {
        CheckScaleChange();
        CheckAlphaChange();
        CheckSortingOrderChange();
    }

    private static void Apply(List<EffectAction<float>> actions, float value)
    {
        foreach (var action in actions)
            action.Apply(value);
    }

    private List<T> Below<T>()
        where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, inactive: false);
        return found;
    }

    /// <summary>New actions must find the effect as it was made, not as the old ones have left it.</summary>
    private void Forget()
    {
        ResetAll();
        _scaleActions.Clear();
        _alphaActions.Clear();
        _particleAlphaActions.Clear();
        _sortingOrderActions.Clear();
    }

    private void InitParticleSystemActions()
    {
        foreach (var system in Below<ParticleSystem>())
        {
            _particleAlphaActions.Add(new ParticlesAlphaAction(system));
            _alphaActions.Add(new MainModuleAlphaAction(system.main));
            if (system.trails.Enabled)
                _alphaActions.Add(new TrailModuleAlphaAction(system.trails));
        }
    }

    private void CheckScaleChange()
    {
        if (MathF.Abs(_scale - _scalePrevious) > TOLERANCE)
            UpdateScale();
    }

    private void CheckAlphaChange()
    {
        if (MathF.Abs(_alpha - _alphaPrevious) > TOLERANCE)
            UpdateAlpha();
    }

    private void CheckSortingOrderChange()
    {
        if (WholeOrder != _sortingOrderPrevious)
            UpdateSortingOrder();
    }

    private void UpdateScale() => Apply(_scaleActions, _scalePrevious = _scale);

    private void UpdateAlpha()
    {
        Apply(_alphaActions, _alphaPrevious = _alpha);
        if (_alphaToParticlesInstantly)
            Apply(_particleAlphaActions, _alpha);
    }

    private void UpdateSortingOrder()
    {
        _sortingOrderPrevious = WholeOrder;
        foreach (var action in _sortingOrderActions)
            action.Apply(_sortingOrder);
    }
}
