using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips.Canvases;
using Tactorix.Ui.Tooltips.Canvases.Behaviours;

namespace Tactorix.Ui.Tooltips;

/// <summary>What a request to show does while the tooltip is up.</summary>
public enum HintRepeatBehaviour
{
    Stay = 0,
    Hide = 1,
    Reopen = 2,
}

/// <summary>Gives an element of a canvas a tooltip. The blueprint says when and where it opens, the screen what it shows.</summary>
public sealed partial class HintSource : SceneNode
{
    private const string BlueprintFolder = "Blueprints/Hints/";

    // From the blueprint.
    private HintBlueprint? hint; // without one, the template that is named like the view
    private string behaviourName = HintBehaviourHoverDefault.Name;
    private HintRepeatBehaviour onRepeat;
    private float showDelay, hideDelay;
    private HintArrowDirection defaultArrowDirection;
    private bool freezeDefaultArrowDirection;
    private bool applySymmetricNotchOffset;
    private Vector2 offset;
    private bool offsetIsRelative;
    private float arrowOffset;
    private Transform? bodyStaticTransform;

    private RectTransform? _target;
    private HintController? _controller;
    private HintEventSystem? _eventSystem;
    private HintBlueprint? _blueprint; // of the last show
    private string? _viewName;
    private string _instanceName = "";
    private Action<HintBlueprint>? _viewInitializer;
    private Action? _viewDisposer;
    private HintModelOverrideData? _overrideModelData;
    private Func<bool>? _condition;
    private float? _showDelayOverride, _hideDelayOverride;
    private Routine? _autoHide;
    private int _hideRequests;

    public HintArrowDirection DefaultArrowDirection => _overrideModelData?.DefaultArrowDirection ?? defaultArrowDirection;

    /// <summary>Keeps the preferred side even where the body does not fit.</summary>
    public bool FreezeDefaultArrowDirection => _overrideModelData?.FreezeArrowDirection ?? freezeDefaultArrowDirection;

    public float ShowDelay => _showDelayOverride ?? showDelay;

    public float HideDelay => _hideDelayOverride ?? hideDelay;

    public HintRepeatBehaviour OnRepeat => onRepeat;

    public bool ApplySymmetricNotchOffset => applySymmetricNotchOffset;

    /// <summary>Moves the arrow's tip, in pixels.</summary>
    public Vector2 Offset => offset;

    /// <summary>The offset turns with the arrow.</summary>
    public bool OffsetIsRelative => offsetIsRelative;

    /// <summary>With a frozen side, shifts the body along the arrow's edge.</summary>
    public float ArrowOffset => arrowOffset;

    /// <summary>With a frozen side, the body lines up with this element.</summary>
    public Transform? BodyStaticTransform => bodyStaticTransform.Live();

    /// <summary>What the arrow points at: the element itself, unless another one is set.</summary>
    [AllowNull]
    public RectTransform Target
    {
        get => _target.Live() ?? (RectTransform)Transform;
        set => _target = value;
    }

    /// <summary>The outermost canvas above the element.</summary>
    public Canvas? TopmostCanvas { get; private set; }

    /// <summary>The tooltip is up and not on its way out.</summary>
    public bool IsShown => _controller?.State is HintAnimateState.Showing or HintAnimateState.Shown;

    /// <summary>Made at first use: screens set their callbacks before this component is created.</summary>
    private HintController Controller => _controller ??= new(this, HintEnvironment.Instance);

    /// <summary>The usual condition: the tutorial's mask lets taps through where the pointer is.</summary>
    public static bool PointerIsNotMasked() => CNVSButtonListener.NotBlockedByRaycastMask(Input.Pointer);

    /// <param name="modelProvider">Called each time the tooltip opens.</param>
    public HintSource SetModelProvider<TView, TModel>(Func<TModel?>? modelProvider)
        where TView : HintView<TModel>
        where TModel : HintModel
    {
        _viewName = typeof(TView).Name;
        _viewInitializer = instance =>
        {
            if (modelProvider?.Invoke() is not { } model)
                return;
            _overrideModelData = model.OverrideData;
            var view = instance.View as TView;
            view.Live()?.Init(model);
            _viewDisposer = () => view.Live()?.DisposeContents();
        };
        return this;
    }

    /// <param name="condition">Checked before each show. By default, whether a model provider is set.</param>
    public HintSource SetCondition(Func<bool>? condition) => Set(() => _condition = condition ?? (() => _viewInitializer != null));

    public HintSource SetDelay(float delay) => Set(() => _showDelayOverride = MathF.Max(0, delay));

    public HintSource SetHideDelay(float delay) => Set(() => _hideDelayOverride = MathF.Max(0, delay));

    /// <param name="onStartShow">Runs before the view is filled.</param>
    public HintSource SetOnStartShow(Action? onStartShow) => Set(() => Controller.SetOnStartShow(onStartShow));

    public HintSource SetOnEndShow(Action? onEndShow) => Set(() => Controller.SetOnEndShow(onEndShow));

    public HintSource SetOnStartHide(Action? onStartHide) => Set(() => Controller.SetOnStartHide(onStartHide));

    public HintSource SetOnEndHide(Action? onEndHide) => Set(() => Controller.SetOnEndHide(onEndHide));

    public HintSource SetOnHide(Action? onHide) => SetOnStartHide(onHide);

    /// <summary>Opens the tooltip after the show delay, if the condition is true then and it was not hidden meanwhile.</summary>
    public void TryShowHint()
    {
        if (!Owner.ActiveInHierarchy)
            return;
        var hideRequests = _hideRequests;
        After(ShowDelay, () =>
        {
            if (hideRequests == _hideRequests && IsHintBlueprintAssigned() && _condition?.Invoke() != false)
                Controller.ShowHint().Done(ArmAutoHide);
        });
    }

    /// <summary>Closes the tooltip after the hide delay.</summary>
    public void TryHideHint()
    {
        _hideRequests++;
        if (_controller is { State: not HintAnimateState.Hidden })
            After(HideDelay, () => HideHint());
    }

    /// <summary>Closes the tooltip without delay. Resolves when it is gone.</summary>
    public IPromise HideHint()
    {
        _hideRequests++;
        _autoHide?.Stop();
        return _controller?.HideHint() ?? new Deferred().Resolve();
    }

    public bool IsHintBlueprintAssigned() => hint != null || _viewName != null;

    public HintEventSystem GetEventSystem() => _eventSystem ??= new(Controller);

    /// <summary>The key of this source's instance in the environment.</summary>
    public string GetUniqueInstanceName() => _instanceName;

    public HintBlueprint InstantiateBlueprint(Transform parent)
    {
        var instance = Blueprint.Clone(_blueprint!, parent);
        instance.InitEventSystem(GetEventSystem(), () => IsPointerOver);
        _isPointerOverBlueprint = () => instance.IsPointerOver;
        return instance;
    }

    public List<int> GetChildrenGraphicsInstanceIDs() => HintEnvironment.GraphicIds(this);

    /// <summary>Fills the instance's view and lays it out, so that its size can be read.</summary>
    public void InitView(HintBlueprint instance)
    {
        _viewInitializer?.Invoke(instance);
        Canvas.UpdateAll();
    }

    public void DisposeView() => _viewDisposer?.Invoke();

    /// <summary>Waits game seconds; the wait ends with the element.</summary>
    public Routine WaitForTime(float time, Action callback) => RunRoutine(Initializer.After(Wait.Seconds(time), callback));

    /// <summary>Fixes the template for the show that begins, whatever provider is set during it.</summary>
    internal void ChooseBlueprint()
    {
        var blueprint = hint.Live() ?? Resources.Load<HintBlueprint>(BlueprintFolder + _viewName)
            ?? throw new InvalidOperationException($"There is no tooltip {BlueprintFolder}{_viewName}");
        if (blueprint != _blueprint)
            HintEnvironment.Instance.Drop(_instanceName);
        _blueprint = blueprint;
        _instanceName = FormattableString.Invariant($"{blueprint.Name}{ObjectId}");
        FindTopmostCanvas(); // pooled elements change their parents
    }

    protected override void OnCreated()
    {
        if (_behaviour == null && HintBehaviourFactory.Instance.Create(behaviourName, GetEventSystem()) is { } behaviour)
            SetBehaviour(behaviour);
    }

    protected override void OnDisabled()
    {
        IsPointerOver = false;
        HideHint();
    }

    protected override void OnDestroyed()
    {
        ReleaseBehaviour();
        HideHint();
        HintEnvironment.Existing.Live()?.Drop(_instanceName);
    }

    private HintSource Set(Action change)
    {
        change();
        return this;
    }

    private void After(float delay, Action action)
    {
        if (delay > 0)
            WaitForTime(delay, action);
        else
            action();
    }

    private void ArmAutoHide()
    {
        if (!IsShown || _blueprint!.AutoHideTime <= 0)
            return;
        _autoHide?.Stop();
        _autoHide = WaitForTime(_blueprint.AutoHideTime, TryHideHint);
    }

    private void FindTopmostCanvas()
    {
        var canvases = new List<Canvas>();
        GetAllInParents(canvases);
        TopmostCanvas = canvases.LastOrDefault();
        if (TopmostCanvas == null)
            Log.Error("Hint Source setup error: there is no parent Canvas", this);
    }
}
