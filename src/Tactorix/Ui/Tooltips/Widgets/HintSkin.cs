/*
 * Sizes a tooltip's body to its content, places body and arrow, and puts the view into the content
 * area. Resize measures the view and sets the widget sizes on which the other steps build. Arrange
 * then moves the body and turns the arrow for the chosen side, and PlaceContent aligns the view
 * with the inner container.
 */
using System.Numerics;

namespace Tactorix.Ui.Tooltips.Widgets;

/// <summary>The body and arrow of one tooltip style. The arrow's tip lies on the skin's own position.</summary>
public class HintSkin : SceneNode
{
    // From the blueprint.
    public Transform MainContainer = null!;
    public Widget MainContainerWidget = null!;
    public Widget BgWidget = null!;
    public Transform ArrowContainer = null!;
    public Widget InnerContainerWidget = null!;
    private List<Widget> BgSpriteWidgets = [];
    private List<SpriteWidget> ArrowSprites = [];
    private BoxCollider? Collider;

    /// <summary>Fits the body round a view and returns its size.</summary>
    internal Vector2 Resize(IHintView view, HintStyleSettings style)
    {
        var content = Vector2.Truncate(view.GetAbsoluteSize());
        var margins = view.IsCustomInnerMargin
            ? new Vector2(view.CustomLeftMargin + view.CustomRightMargin, view.CustomTopMargin + view.CustomBottomMargin)
            : new Vector2(2 * style.HintInnerOffset);
        // Truncated again because custom margins are fractions: content 210 high with margins of
        // 5.555 above and below gives 221. With an inner offset of 16, content of 180 by 210 gives
        // a body of 212 by 242.
        var body = Vector2.Truncate(content + margins);
        SetSize(InnerContainerWidget, content);
        SetSize(BgWidget, body);
        SetSize(MainContainerWidget, body);
        if (Collider != null)
            Collider.Size = new(body, 0);
        return body;
    }

    internal void Arrange(HintArrowDirection side, Vector2 bodyCentre, HintStyleSettings style)
    {
        if (style.customColorTintForArrowStates)
            ArrowSprites.ForEach(sprite => sprite.Color = style.ArrowColor(side));
        ArrowContainer.LocalEuler = ArrowContainer.LocalEuler with { Z = side.ArrowRotation() };
        MainContainer.Position = new(bodyCentre, 0);
        // Comes after the move, so that the anchors are worked out from the body's new place.
        BgSpriteWidgets.ForEach(widget => widget.UpdateAnchors());
    }

    internal void PlaceContent(IHintView view)
    {
        // The pivot is centred first, so that the local position below means the middle of the
        // content area. Unequal margins shift it by half their difference: 20 on the left and 10
        // on the right move it 5 to the right. Y points up, hence bottom minus top.
        InnerContainerWidget.Pivot = Pivot.Center;
        InnerContainerWidget.Transform.LocalPosition = view.IsCustomInnerMargin
            ? new((view.CustomLeftMargin - view.CustomRightMargin) / 2, (view.CustomBottomMargin - view.CustomTopMargin) / 2, 0)
            : Vector3.Zero;
        // Now the pivot becomes the point at which the view wants to be placed, and the
        // container's position can be handed to the view as it is.
        InnerContainerWidget.Pivot = view.ContentOriginPivot;
        view.mBeh.Transform.Position = InnerContainerWidget.Transform.Position;
    }

    private static void SetSize(Widget widget, Vector2 size)
    {
        widget.Width = (int)size.X;
        widget.Height = (int)size.Y;
    }
}
