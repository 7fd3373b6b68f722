using System.Numerics;

namespace Tactorix.Ui.Tooltips.Widgets;

/// <summary>The content of a <see cref="Hint"/>.</summary>
public interface IHintView
{
    /// <summary>The point of the content area at which the view is placed.</summary>
    Pivot ContentOriginPivot { get; }

    /// <summary>Uses the four margins instead of the style's inner offset.</summary>
    bool IsCustomInnerMargin { get; }

    float CustomTopMargin { get; }

    float CustomLeftMargin { get; }

    float CustomRightMargin { get; }

    float CustomBottomMargin { get; }

    SceneNode mBeh { get; }

    void Init(object? model);

    Vector2 GetAbsoluteSize();
}

/// <summary>Fills one kind of widget tooltip. Its template is in "Blueprints_A/Hints_A/Views", named after the class.</summary>
public abstract class HintView<TModel> : SceneNode, IHintView
    where TModel : class
{
    private const float MARGIN_CONVERSION_COEF = 0.5555f;

    // From the blueprint.
    private Pivot ContentOrigin = Pivot.Bottom;
    private bool CustomInnerMargin;
    private int TopMargin, LeftMargin, RightMargin, BottomMargin;

    private Vector2? _size;

    public Pivot ContentOriginPivot => ContentOrigin;

    public bool IsCustomInnerMargin => CustomInnerMargin;

    public float CustomTopMargin => TopMargin * MARGIN_CONVERSION_COEF;

    public float CustomLeftMargin => LeftMargin * MARGIN_CONVERSION_COEF;

    public float CustomRightMargin => RightMargin * MARGIN_CONVERSION_COEF;

    public float CustomBottomMargin => BottomMargin * MARGIN_CONVERSION_COEF;

    public SceneNode mBeh => this;

    /// <summary>A model of another type leaves the contents as they are.</summary>
    public void Init(object? model) => InitModel(model as TModel);

    public void InitModel(TModel? model)
    {
        if (model is not null)
            InitContents(model);
        _size = CalculateAbsoluteSize();
    }

    public Vector2 GetAbsoluteSize() => _size ?? CalculateAbsoluteSize();

    protected abstract void InitContents(TModel model);

    protected abstract Vector2 CalculateAbsoluteSize();
}
