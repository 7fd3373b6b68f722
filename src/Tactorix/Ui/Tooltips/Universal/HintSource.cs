using System.Numerics;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Tooltips.Universal;

/// <summary>Opens a tooltip's template when the widget button on its item is clicked. It needs no code.</summary>
/// <remarks>Not used yet. For widget buttons whose tooltip has a layout of its own.</remarks>
public sealed class HintSource : SceneNode
{
    // From the blueprint.
    private HintBlueprint? hint;
    private HintSourceArrowDirection defaultArrowState;
    private bool freezeDefaultArrowState;
    private Vector2 offset;
    private float arrowOffset;
    private Transform? bodyStaticTransform;

    private IHintSourceInvoker? _invoker;
    private Func<HintModel?>? _modelProvider;

    public HintArrowDirection DefaultArrowState => GetHintArrowDirection(defaultArrowState);

    /// <summary>Always uses the default side.</summary>
    public bool FreezeDefaultArrowState => freezeDefaultArrowState;

    /// <summary>Shifts the whole tooltip.</summary>
    public Vector2 Offset => offset;

    /// <summary>With a frozen side, shifts the body along the arrow's edge.</summary>
    public float ArrowOffset => arrowOffset;

    /// <summary>With a frozen side, the body lines up with it.</summary>
    public Transform? BodyStaticTransform => bodyStaticTransform.Live();

    private HintBlueprint Template => hint.Live() ?? throw new InvalidOperationException($"{Owner.Path} names no tooltip");

    public static HintArrowDirection GetHintArrowDirection(HintSourceArrowDirection direction) => direction switch
    {
        HintSourceArrowDirection.Left => HintArrowDirection.Left,
        HintSourceArrowDirection.Right => HintArrowDirection.Right,
        HintSourceArrowDirection.Bottom => HintArrowDirection.Bottom,
        _ => HintArrowDirection.Top,
    };

    /// <param name="provider">Called at each click.</param>
    public void InitModelProvider(Func<HintModel?>? provider) => _modelProvider = provider;

    public void HideHint() => _invoker?.HideHint();

    public bool IsHintBlueprintAssigned() => hint != null;

    public string GetBlueprintName() => Template.Name;

    public HintTweenSettings GetTweenSettings() => Template.TweenSettings;

    public HintBlueprint InstantiateBlueprint(Transform parent) => Blueprint.Clone(Template, parent);

    protected override void OnStarted()
    {
        InitHintSource();
        ButtonEventListener.AddFunctionToButton(this, OnSourceClick);
    }

    private void InitHintSource()
    {
        if (hint.Live()?.GetViewType() is not { } viewType || !viewType.IsSubclassOfRawGeneric(typeof(HintView<>)))
            return;
        var viewBase = viewType;
        while (!viewBase.IsGenericType || viewBase.GetGenericTypeDefinition() != typeof(HintView<>))
            viewBase = viewBase.BaseType!;
        _invoker = (IHintSourceInvoker)Activator.CreateInstance(
            typeof(HintSourceInvoker<,>).MakeGenericType(viewType, viewBase.GenericTypeArguments[0]))!;
        _invoker.Init(() => Owner, this);
    }

    private void OnSourceClick() => _invoker?.Invoke(_modelProvider?.Invoke());
}

/// <summary>Calls the core with the view and model types of a template.</summary>
public interface IHintSourceInvoker
{
    IPromise Invoke(HintModel? model);

    void Init(Func<SceneItem> origin, HintSource source);

    void HideHint();
}

public sealed class HintSourceInvoker<TView, TModel> : IHintSourceInvoker
    where TView : HintView<TModel>
    where TModel : HintModel
{
    private Func<SceneItem> _origin = null!; // set by Init
    private HintSource _source = null!;

    public IPromise Invoke(HintModel? model) => HintCore.Show<TView, TModel>(_origin(), model as TModel, _source);

    public void Init(Func<SceneItem> origin, HintSource source)
    {
        _origin = origin;
        _source = source;
    }

    public void HideHint() => HintCore.Hide();
}
