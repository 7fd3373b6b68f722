using Tactorix.Ui.Effects.Particles.Actions;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>
/// Controls the scale, the alpha and the sorting order (relative to the panel above) of a whole effect. Disabling the component
/// restores the authored values.
/// </summary>
public sealed class EffectAnimator : SceneNode
{
    private const float TOLERANCE = 0.000001f;

    // Blueprints and animations set these fields directly; changes are applied in the next frame.
    [Data] private float _scale = 1, _alpha = 1;
    [Data] private bool _alphaToParticlesInstantly = true;
    [Data] private int _sortingOrder;
    [Data] private bool _isChild = true;

    private EffectActionDataSerialized _serializedData = new();
    private bool _wasInitedInEditor; // UseActions has chosen the actions
    private List<EffectAction<float>> _scaleActions = [], _alphaActions = [], _particleAlphaActions = [];
    private List<EffectAction<int>> _sortingOrderActions = [];
    private int _farrest = int.MaxValue, _nearest = int.MinValue;
    private bool _isOn;
    private Panel? _parentPanel;
    private float _scalePrevious, _alphaPrevious;
    private int _sortingOrderPrevious; // including the panel's order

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

    /// <summary>If off, living particles keep the alpha that they were emitted with.</summary>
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

    /// <summary>Offset added to the authored orders of the effect's renderers.</summary>
    public int SortingOrder
    {
        get => _sortingOrder;
        set
        {
            _sortingOrder = value;
            CheckSortingOrderChange();
        }
    }

    /// <summary>The order is relative to the panel above.</summary>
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

    /// <summary>
    /// The lowest and highest order of the effect's renderers, including the panel's order but not <see cref="SortingOrder"/>.
    /// </summary>
    public Pair GetSortingOrderEffectBounds() => new(_farrest, _nearest);

    /// <summary>Replaces the actions that the controls drive, for example to scale an effect's speeds but not its size.</summary>
    /// <param name="choose">Adds the actions. Runs immediately, while the effect has its authored values.</param>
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

    /// <summary>Finds the effect's renderers and its panel again. Call <see cref="UpdateAll"/> afterwards to apply the controls.</summary>
    public void Init()
    {
        if (_wasInitedInEditor)
            return;
        ResetAll(); // new actions must capture the authored values
        _serializedData = new();
        _farrest = int.MaxValue;
        _nearest = int.MinValue;
        _parentPanel = _isChild && Transform.Parent != null ? Transform.Parent.GetInParents<Panel>() : null;
        // Positions, sizes, speeds, forces and widths follow the root's scale. Scaling them as well would apply the factor twice.
        _serializedData.PushAction(new SceneItemScaleAction(Transform));
        InitParticleSystemActions();
        InitTrailRendererActions();
        PullSerializedActions();
        foreach (var action in _sortingOrderActions.OfType<IMinMaxOrderWatchable>())
            action.CheckBounds(_farrest, _nearest);
    }

    /// <summary>Applies all controls. A scale that is not positive, or an alpha outside 0 to 1, becomes 1.</summary>
    public void UpdateAll()
    {
        _scale = _scale > 0 ? _scale : 1;
        _alpha = _alpha is >= 0 and < 1 ? _alpha : 1;
        ApplyControls();
    }

    /// <summary>Restores the authored values; the controls keep theirs.</summary>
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

    /// <summary>Also resets the controls.</summary>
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
        _serializedData = new(); // the next user may give the effect another scale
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
            if (system.inheritVelocity.Enabled) // the only speed that does not follow the root's scale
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
