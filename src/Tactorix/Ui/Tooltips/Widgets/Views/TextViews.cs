/*
 * Shows a title over a text in tooltips and works out the room each kind of view needs.
 * InitContents passes the model's strings to Show, which fills both labels and updates the text's
 * anchors. CalculateAbsoluteSize then reads the labels' sizes, so it depends on the contents being
 * set. The views differ in gap, in least width and in whether a foil item is switched before its
 * grid is repositioned.
 */
using System.Numerics;
using Tactorix.Config.Texts;

namespace Tactorix.Ui.Tooltips.Widgets.Views;

/// <summary>A title over a text.</summary>
public abstract class HintTextView<TModel> : HintView<TModel>
    where TModel : class
{
    // From the blueprint.
    protected LabelWidget hintTitle = null!, hintText = null!;

    /// <summary>
    /// Measured between the positions of the two labels, not between their edges, and negative if
    /// the title has the smaller Y.
    /// </summary>
    protected float TitleAboveText => hintTitle.Transform.Position.Y - hintText.Transform.Position.Y;

    /// <summary>The width that a text needs which begins left of the view's middle.</summary>
    protected float CentredTextWidth => 2 * MathF.Abs(hintText.Transform.LocalPosition.X);

    protected void Show(string title, string text)
    {
        Localization.Localize(hintTitle, title);
        Localization.Localize(hintText, text);
        hintText.UpdateAnchors();
    }

    /// <summary>
    /// The widest of title, text and leastWidth decides the width. A title of 120 by 20 over a text
    /// of 200 by 40 with a gap of 2 gives 200 by 62; a leastWidth of 260 would raise only the
    /// width.
    /// </summary>
    protected Vector2 Stacked(float gap, float leastWidth = 0) =>
        new(MathF.Max(Math.Max(hintTitle.Width, hintText.Width), leastWidth), hintTitle.Height + hintText.Height + gap);
}

public class HintTitleTextView : HintTextView<HintTitleTextModel>
{
    protected override void InitContents(HintTitleTextModel model) => Show(model.title, model.text);

    protected override Vector2 CalculateAbsoluteSize() => Stacked(2);
}

public sealed class HintCounterView : HintTitleTextView
{
    /// <summary>
    /// A text that begins at X = -80 asks for at least 160, even if both labels are narrower.
    /// </summary>
    protected override Vector2 CalculateAbsoluteSize() => Stacked(2, CentredTextWidth);
}

public sealed class HintRewardItemView : HintTitleTextView
{
    protected override Vector2 CalculateAbsoluteSize() => Stacked(10, CentredTextWidth);
}

public sealed class HintRecommendMightView : HintTitleTextView
{
    protected override Vector2 CalculateAbsoluteSize() => Stacked(TitleAboveText + 5);
}

public sealed class HintMightView : HintTextView<HintMightModel>
{
    // From the blueprint.
    private SceneItem titleFoil = null!;
    private WidgetLayout foilGrid = null!;

    protected override void InitContents(HintMightModel model)
    {
        Show(model.title, model.text);
        // Switched before Reposition, so that the grid is laid out for the state this model asks
        // for.
        titleFoil.SetActive(model.isFoiled);
        foilGrid.Reposition();
    }

    protected override Vector2 CalculateAbsoluteSize() => Stacked(2);
}

public sealed class HintPromoteBarView : HintTextView<HintRewardItemModel>
{
    // From the blueprint.
    private SceneItem foilTitle = null!;
    private WidgetLayout titleGrid = null!;

    protected override void InitContents(HintRewardItemModel model)
    {
        Show(model.title, model.text);
        foilTitle.SetActive(model.isFoiled);
        titleGrid.Reposition();
    }

    protected override Vector2 CalculateAbsoluteSize() => Stacked(10);
}

public class HintSkillInfoView : HintTextView<HintSkillInfoModel>
{
    // From the blueprint.
    private Widget foilTitle = null!;
    private WidgetLayout foilGrid = null!;
    private int notFoilOffset = 10, foilOffset;

    private bool _isFoiled;

    protected override void InitContents(HintSkillInfoModel model)
    {
        // Kept because CalculateAbsoluteSize gets no model and picks its offset by this flag.
        _isFoiled = model.isFoiled;
        Show(model.title, model.text);
        foilTitle.Owner.SetActive(_isFoiled);
        foilGrid.Reposition();
    }

    /// <summary>
    /// The title's width does not count here. The cast drops the fraction: a text 60 high, a
    /// distance of 24.7 and an offset of 10 give 60 + 24 + 10 = 94.
    /// </summary>
    protected override Vector2 CalculateAbsoluteSize() =>
        new(hintText.Width, hintText.Height + (int)TitleAboveText + (_isFoiled ? foilOffset : notFoilOffset));
}

public sealed class HintSkillInfoMonsterWindowView : HintSkillInfoView;
