/*
 * Checks how interface parts are sized, placed and sorted: scaling by screen ratio, rectangles set
 * from table data, limits and centring of scroll lists, and the drawing order of canvas content
 * inside windows. Rectangle builds plain rectangles for the tests that need no blueprint. The
 * others write a small XML blueprint into the content folder and then load and clone it, so the
 * file must exist before the load.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Layout;
using Tactorix.Ui.Framework.Scrolling;

namespace Tactorix.Tests.Ui.Framework;

public class LayoutTests : GameTest
{
    /// <summary>
    /// The scale is 1 from 16:9 upwards, runs evenly to 1.2 at 16:10 and on to 1.5 at 4:3, and
    /// stays there for narrower screens. For 1.7 the part of the way is (1.778 - 1.7) / (1.778 -
    /// 1.6) = 0.4375, so the scale is 1 + 0.4375 * 0.2 = 1.0875.
    /// </summary>
    [Theory]
    [InlineData(2.1f, 1)]
    [InlineData(16 / 9f, 1)]
    [InlineData(1.7f, 1.0875f)]
    [InlineData(1.6f, 1.2f)]
    [InlineData(4 / 3f, 1.5f)]
    [InlineData(1.25f, 1.5f)]
    public void Narrow_screens_have_a_scale_of_their_own(float ratio, float scale)
    {
        var scaler = new SceneItem("Scaler").Add<ScreenRatioScaler>();
        scaler.scale16X10 = 1.2f;
        scaler.scale4X3 = 1.5f;
        Assert.Equal(scale, scaler.GetScale(ratio), 0.001f);
    }

    [Fact]
    public void A_place_for_narrow_screens_does_not_add_up()
    {
        (Host.Width, Host.Height) = (1600, 960); // 5:3, about half the way from 2:1 to 4:3
        var scaler = Place<ScreenRatioScaler>();
        scaler.interpolate3By4Position = true;
        scaler.position4X3 = new(100, 0, 0);
        // Resizing twice must give the same place. 1600 / 960 = 1.667 lies half the way from 2 to
        // 1.333, so X is 50. If the second call started from the moved place, it would come to
        // 100.
        scaler.Resize();
        scaler.Resize();
        Assert.Equal(50, scaler.Transform.LocalPosition.X, 0.5f);
        Assert.Equal(0.5f, ResizeUtils.GetScaleScreenRatioPart(), 0.001f);
    }

    [Fact]
    public void Tables_lay_rectangles_out_and_give_them_back()
    {
        // This value in a field means that the table leaves it alone, and the number kept in the
        // template is used.
        const float keep = RectTransformHelper.DefaultTransformValue;
        var (helper, template, rect) = (new RectTransformHelper(), new ClonableRectTransform(), Rectangle("Card", 30, 40));
        helper.InitDefaultBlueprintValues(template, rect);
        var kept = new RectTransformData
        {
            NeedToUpdate = true, Position = new(keep), Size = new(keep), Min = new(keep),
            Max = new(keep), Pivot = new(keep), Rotation = new(keep), Scale = new(keep),
        };
        helper.SetRectTransformDataFromConfig(rect, kept, template);
        Assert.Equal(new(30, 40), rect.SizeDelta);
        Assert.Equal(Vector3.One, rect.LocalScale);

        // With a horizontal stretch the X numbers become margins: Position.X = 20 is the left one
        // and Size.X = 30 the right one, which shows as an OffsetMax of -30. The Y numbers keep
        // their plain meaning of place and height.
        kept.IsHorizontal = true;
        kept.Min = Vector2.Zero;
        kept.Max = new(1, keep);
        kept.Position = new(20, 7);
        kept.Size = new(30, 90);
        helper.SetRectTransformDataFromConfig(rect, kept, template);
        Assert.Equal(20, rect.OffsetMin.X);
        Assert.Equal(-30, rect.OffsetMax.X);
        Assert.Equal(7, rect.AnchoredPosition.Y);
        Assert.Equal(90, rect.Rect.Height);

        // Fresh data without NeedToUpdate puts the template's values back, so nothing of the
        // stretch may remain.
        helper.SetRectTransformDataFromConfig(rect, new(), template);
        Assert.Equal(new(0.5f), rect.AnchorMax);
        Assert.Equal(new(30, 40), rect.SizeDelta);
    }

    /// <summary>
    /// The content is 300 high in a view of 100, so it can move 100 either way from the middle. The
    /// offset of 40 allows it as far as -140, where its speed is taken away. At -120 it keeps its
    /// place, and its speed drops from -100 to -50.
    /// </summary>
    [Theory]
    [InlineData(-200, -140, 0)] // 100 past its end: held at 40
    [InlineData(-120, -120, -50)] // 20 past it: free, but slower
    public void A_list_can_be_pulled_only_a_limited_distance_past_its_end(float pulled, float left, float speed)
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources")).FullName;
        File.WriteAllText(Path.Combine(folder, "List.xml"), """
            <item name="List" size="100 100">
              <node type="CustomScrollRectCNVS" Content="@Content" Horizontal="false" _maxOffset="0 40"/>
              <item name="Content" size="100 300"/>
            </item>
            """);
        var scroll = Blueprint.Clone(Resources.Load<CustomScrollRectCNVS>("List")!, Place<Canvas>().Transform);
        Frames(1);
        scroll.Content!.AnchoredPosition = new(0, pulled);
        scroll.Velocity = new(0, -100);
        // No time passes in this frame, so neither speed nor spring moves the content and only the
        // limit shows.
        Frames(1, dt: 0);
        Assert.Equal(left, scroll.Content.AnchoredPosition.Y);
        Assert.Equal(speed, scroll.Velocity.Y);
    }

    [Fact]
    public void An_element_is_brought_into_the_middle()
    {
        var view = Rectangle("View", 100, 100, Place<Canvas>().Transform);
        var content = Rectangle("Content", 100, 500, view);
        var (third, first) = (Rectangle("Third", 100, 50, content), Rectangle("First", 100, 50, content));
        third.AnchoredPosition = new(0, -100);
        first.AnchoredPosition = new(0, 225);
        var scroll = view.Owner.Add<ScrollRect>();
        scroll.Content = content;
        scroll.Horizontal = false;
        // The content can move 200 either way. The third element lies 100 below the middle, so it
        // can be centred exactly.
        CNVSCenterOnElement.CenterOnItem(scroll, third);
        Assert.Equal(view.Position.Y, third.Position.Y, 0.01f);
        // This one would need a move of 225, more than the 200 there are, so the list stops at its
        // top, where the normalized position is 1.
        CNVSCenterOnElement.CenterOnItem(scroll, first);
        Assert.Equal(1, scroll.NormalizedPosition.Y, 0.001f); // as far as the list goes
    }

    [Fact]
    public void Content_of_a_window_is_sorted_with_the_window()
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources")).FullName;
        File.WriteAllText(Path.Combine(folder, "Card.xml"), """
            <item name="Card" size="10 10">
              <node type="Canvas" OverrideSorting="true"/><node type="OrderableCanvas"/>
              <node type="SortOrderRelative" _type="WDGT" _order="5" _rebindOnEnable="Once"/>
            </item>
            """);
        var (window, other) = (Place<Panel>(), Place<Panel>());
        window.Depth = 30;
        other.Depth = 60;
        // The order is the depth of the window above plus the card's own 5: 30 gives 35, and 90
        // gives 95. After the move to the other window it must follow that one's 60 without being
        // told.
        var card = Blueprint.Clone(Resources.Load<Canvas>("Card")!, window.Transform);
        Frames(2);
        Assert.Equal(35, card.SortingOrder);
        window.Depth = 90;
        Frames(1);
        Assert.Equal(95, card.SortingOrder);
        card.Transform.SetParent(other.Transform, keepWorld: false);
        Frames(1);
        Assert.Equal(65, card.SortingOrder);
    }

    private static RectTransform Rectangle(string name, float width, float height, Transform? parent = null)
    {
        // The cast relies on CanvasImage giving its item a RectTransform, so the transform is
        // taken only after the image has been added.
        var rect = (RectTransform)new SceneItem(name, parent.Live()?.Owner).Add<CanvasImage>().Transform;
        rect.SizeDelta = new(width, height);
        return rect;
    }
}
