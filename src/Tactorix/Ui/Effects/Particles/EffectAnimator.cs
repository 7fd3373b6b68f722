using Tactorix.Ui.Effects.Particles.Actions;

namespace Tactorix.Ui.Effects.Particles;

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

    private EffectActionDataSerialized _serializedData = new();
    private bool _wasInitedInEditor; // the actions were chosen by hand
    private List<EffectAction<float>> _scaleActions = [], _alphaActions = [], _particleAlphaActions = [];
    private List<EffectAction<int>> _sortingOrderActions = [];
    private int _farrest = int.MaxValue, _nearest = int.MinValue;
    private bool _isOn;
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
            if (value == _alphaToParticlesInstantly)
                return;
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
            if (value == _isChild)
                return;
            _isChild = value;
            Renew();
        }
    }

    private int WholeOrder => _sortingOrder + (_parentPanel != null ? _parentPanel.SortingOrder : 0);

    public Panel? GetParentPanel() => _parentPanel;

    /// <summary>The lowest and the highest order that the effect's layers had on their panel when they were found, without <see cref="SortingOrder"/>.</summary>
    public Pair GetSortingOrderEffectBounds() => new(_farrest, _nearest);

    /// <summary>Lets the controls drive these from now on, and nothing else: for an effect whose speeds or shape shall change, but not its size.</summary>
    /// <param name="choose">Runs at once, while the effect is as it was made.</param>
    public void UseActions(Action<EffectActionDataSerialized> choose)
    {
        ResetAll();
        _serializedData = new();
        _wasInitedInEditor = true;
        _farrest = int.MaxValue;
        _nearest = int.MinValue;
        choose(_serializedData);
        PullSerializedActions();
        Renew();
    }

    /// <summary>Looks anew for the effect's layers and its panel; <see cref="UpdateAll"/> applies the controls to them.</summary>
    public void Init()
    {
        if (_wasInitedInEditor)
            return;
        ResetAll(); // new actions must find the effect as it was made, not as the old ones have left it
        _serializedData = new();
        _farrest = int.MaxValue;
        _nearest = int.MinValue;
        _parentPanel = _isChild && Transform.Parent != null ? Transform.Parent.GetInParents<Panel>() : null;
        // Places, sizes, speeds, forces and widths all follow the root's scale. Scaling them, too, would take the factor twice.
        _serializedData.PushAction(new SceneItemScaleAction(Transform));
        InitParticleSystemActions();
        InitTrailRendererActions();
        PullSerializedActions();
        foreach (var action in _sortingOrderActions.OfType<IMinMaxOrderWatchable>())
            action.CheckBounds(_farrest, _nearest);
    }

    /// <summary>A size that isn't above 0, or an opacity outside 0 to 1, becomes 1.</summary>
    public void UpdateAll()
    {
        _scale = _scale > 0 ? _scale : 1;
        _alpha = _alpha is >= 0 and < 1 ? _alpha : 1;
        ApplyControls();
    }

    /// <summary>Puts back what the effect was made with; the controls stay as they are.</summary>
    public void ResetAll()
    {
        ResetScale();
        ResetAlpha();
        ResetSortingOrder();
    }

    public void ResetScale() => Reset(_scaleActions);

    public void ResetAlpha()
    {
        Reset(_alphaActions);
        Reset(_particleAlphaActions);
    }

    public void ResetSortingOrder() => Reset(_sortingOrderActions);

    /// <summary>Puts the controls back, too.</summary>
    public void ResetInspectorValues()
    {
        Scale = 1;
        Alpha = 1;
        SortingOrder = 0;
        ResetAll();
    }

    protected override void OnEnabled()
    {
        _isOn = true;
        Init();
        UpdateAll();
    }

    protected override void OnDisabled()
    {
        _isOn = false;
        ResetAll();
        if (_wasInitedInEditor)
            return;
        _serializedData = new(); // its pool or its next user may give the effect another size
        PullSerializedActions();
    }

    protected override void OnFrame()
    {
        CheckScaleChange();
        CheckAlphaChange();
        CheckSortingOrderChange();
    }

    private static void Reset<T>(List<EffectAction<T>> actions) => actions.ForEach(action => action.Reset());

    private void Apply<T>(List<EffectAction<T>> actions, T value)
    {
        if (!_isOn)
            return;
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

    private void Renew()
    {
        if (!_isOn)
            return;
        Init();
        ApplyControls();
    }

    private void InitParticleSystemActions()
    {
        foreach (var system in Below<ParticleSystem>())
        {
            _serializedData.PushAction(new ParticlesAlphaAction(system));
            _serializedData.PushAction(new MainModuleAlphaAction(system));
            if (system.Get<ParticleRenderer>() is { } renderer)
                _serializedData.PushAction(new ParticleSystemSortingOrderAction(renderer, _parentPanel));
            if (system.inheritVelocity.Enabled) // the one speed that comes from outside, and so doesn't follow the root
                _serializedData.PushAction(new InheritVelocityModuleScaleAction(system));
            if (system.trails.Enabled)
                _serializedData.PushAction(new TrailModuleAlphaAction(system));
        }
    }

    private void InitTrailRendererActions()
    {
        foreach (var trail in Below<TrailRenderer>())
        {
            _serializedData.PushAction(new TrailRendererAlphaAction(trail));
            _serializedData.PushAction(new TrailRendererSortingOrderAction(trail, _parentPanel));
        }
    }

    private void PullSerializedActions()
    {
        _scaleActions = _serializedData.GetScaleActions();
        _alphaActions = _serializedData.GetAlphaActions();
        _particleAlphaActions = _serializedData.GetParticleAlphaActions();
        _sortingOrderActions = _serializedData.GetSortingOrderActions(OnNewMinSortingOrder, OnNewMaxSortingOrder);
    }

    private void OnNewMinSortingOrder(int newMin) => _farrest = newMin;

    private void OnNewMaxSortingOrder(int newMax) => _nearest = newMax;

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

    private void ApplyControls()
    {
        UpdateScale();
        UpdateAlpha();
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
        Apply(_sortingOrderActions, _sortingOrder);
    }
}
