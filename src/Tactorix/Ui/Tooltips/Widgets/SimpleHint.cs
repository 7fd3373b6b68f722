using System.Numerics;
using Tactorix.Ui.Framework;
using static Tactorix.Ui.Tooltips.Universal.TypeExtensions;

namespace Tactorix.Ui.Tooltips.Widgets;

/// <summary>A skin that is its own view, unless its blueprint names an item with another.</summary>
/// <remarks>Not used yet. For blueprints of tooltips without a model, as the rest of this file.</remarks>
public sealed class SimpleHint : HintSkin, IHintView
{
    // From the blueprint.
    public WidgetTable? _innerContainerTable;
    private SceneItem? _hintViewSceneItem;

    private IHintView? _hintView;

    public IHintView HintView => (_hintView ??= _hintViewSceneItem.Live()?.Get<IHintView>()) ?? this;

    public Pivot ContentOriginPivot { get; set; }

    public bool IsCustomInnerMargin { get; set; }

    public float CustomTopMargin { get; set; }

    public float CustomLeftMargin { get; set; }

    public float CustomRightMargin { get; set; }

    public float CustomBottomMargin { get; set; }

    public SceneNode mBeh => this;

    public void Init(object? model) => Log.Info("Simple hint init: " + model);

    public Vector2 GetAbsoluteSize() => new(75);
}

/// <summary>Lets a designer try a view and a style out on an item.</summary>
public sealed class SimpleHintSource : SceneNodeExt
{
    public string HintViewTypeName { get; set; } = "";

    public string HintStyle { get; set; } = "";

    public AnimatorController? _hintAnimatorController { get; set; }

    public void HideHint() => Hint.Hide();

    /// <summary>Shows the view as its template has it, without a model. An unknown name does nothing.</summary>
    public void ShowHintPreview()
    {
        var viewType = Array.Find(typeof(Hint).Assembly.GetTypes(), type =>
            !type.IsAbstract && type.IsSubclassOfRawGeneric(typeof(HintView<>))
            && (type.Name == HintViewTypeName || type.FullName == HintViewTypeName));
        if (viewType != null)
            Hint.Show(viewType, Owner, null, HintStyle);
    }
}

/// <summary>Base of what fills a <see cref="SimpleHint"/>.</summary>
public class SimpleHintInitializer
{
    public virtual void Init<TModel>(TModel model)
    {
    }
}
