/*
 * Checks the canvas itself: its size in front of the camera, its scaler, the drawing order,
 * fading, clipping and colour gradients. The drawing tests hook Host.Gpu.Watch, run a frame and
 * judge by the vertices that reach the GPU. Drawn does this for order and visibility: Draw gives
 * every image its own width, and Drawn reads these widths back in the order in which they are
 * drawn.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui.Canvases;

public sealed class CanvasTests : CanvasTest
{
    [Fact]
    public void It_fills_the_view_of_its_camera_wherever_it_stands()
    {
        var window = new SceneItem("Window").Transform;
        window.Position = new(500, 20, 0);
        window.LocalScale = new(0.5f);
        // Without keepWorld the window's shift and half scale would act on the canvas, which has
        // to cancel both out.
        Canvas.Transform.SetParent(window, keepWorld: false);
        Frames(1);
        Span<Vector3> corners = stackalloc Vector3[4];
        Rect(Canvas).WorldCorners(corners);
        // Corner 0 is the lower left and corner 2 the upper right. The extent of 1296 x 648 has
        // the window's ratio of 2 to 1.
        Assert.True(Vector3.Distance(corners[0], new(-648, -324, 0)) < 0.1f);
        Assert.True(Vector3.Distance(corners[2], new(648, 324, 0)) < 0.1f);
        (Host.Width, Host.Height) = (1000, 750); // 4:3
        Frames(1);
        // The width of 1600 units stays and the height follows the window: 1600 x 3 / 4 = 1200.
        Assert.Equal((1600, 1200), (Rect(Canvas).Rect.Width, Rect(Canvas).Rect.Height));
    }

    [Theory]
    [InlineData(ScaleMode.ScaleWithScreenSize, ScreenMatchMode.MatchWidthOrHeight, 0, 1600)]
    [InlineData(ScaleMode.ScaleWithScreenSize, ScreenMatchMode.MatchWidthOrHeight, 1, 1000)]
    [InlineData(ScaleMode.ScaleWithScreenSize, ScreenMatchMode.Expand, 0, 1600)]
    [InlineData(ScaleMode.ScaleWithScreenSize, ScreenMatchMode.Shrink, 0, 1000)]
    [InlineData(ScaleMode.ConstantPixelSize, ScreenMatchMode.MatchWidthOrHeight, 0, 500)]
    [InlineData(ScaleMode.ConstantPhysicalSize, ScreenMatchMode.MatchWidthOrHeight, 0, 750)]
    public void The_canvas_scaler_sets_the_size_of_the_canvas(ScaleMode mode, ScreenMatchMode match, float height, float width)
    {
        (Host.Width, Host.Height) = (1000, 800); // the reference is 1600 x 800
        var scaler = Canvas.Owner.Add<CanvasScaler>();
        scaler.ScaleMode = mode;
        scaler.ScreenMatchMode = match;
        scaler.MatchWidthOrHeight = height;
        scaler.ScaleFactor = 2;
        Frames(1);
        Assert.Equal(width, Rect(Canvas).Rect.Width, 0.01f);
    }

    [Fact]
    public void Graphics_are_drawn_by_hierarchy_and_canvases_by_their_order()
    {
        Draw(Canvas, "first", 1);
        var nested = Add<Canvas>(Canvas, "Nested");
        nested.SortingOrder = -5;
        Draw(nested, "second", 2);
        Draw(Canvas, "third", 3);
        // The order of -5 has no effect until OverrideSorting is set; until then the nested canvas
        // is drawn at its place in the hierarchy.
        Assert.Equal([1, 2, 3], Drawn());
        nested.OverrideSorting = true;
        Assert.Equal([2, 1, 3], Drawn());
        nested.Transform.Child("second")!.SiblingIndex = 0;
        Canvas.Transform.Child("third")!.SiblingIndex = 0;
        // The nested canvas still comes first by its order. Among the images directly on the
        // canvas, "third" has moved before "first".
        Assert.Equal([2, 3, 1], Drawn());
        Canvas.Transform.Child("first")!.Owner.SetActive(false);
        nested.Enabled = false;
        // A disabled canvas takes its images with it, so "second" is gone as well.
        Assert.Equal([3], Drawn());
    }

    [Fact]
    public void Groups_fade_all_below_and_clips_cut_it()
    {
        var (outer, inner) = (Add<CanvasGroup>(Canvas), Add<CanvasGroup>(Canvas));
        inner.Transform.SetParent(outer.Transform, keepWorld: false);
        outer.Alpha = 0.5f;
        inner.Alpha = 0.5f;
        Draw(inner, "faded", 7);
        var alpha = 0;
        Host.Gpu.Watch = (vertices, _, _) => alpha = vertices[0].Color.A;
        Frames(1);
        // The alphas multiply: 0.5 x 0.5 x 255 = 63.75, rounded to 64.
        Assert.Equal(64, alpha);
        var clip = Add<RectClip>(inner, width: 50, height: 50);
        Draw(clip, "cut", 8);
        Draw(clip, "outside", 9, x: 200);
        // The clip reaches 25 units to each side, so the image at x 200 lies wholly outside and
        // isn't drawn at all.
        Assert.Equal([7, 8], Drawn());
    }

    [Fact]
    public void Colours_run_up_a_graphic_through_all_keys()
    {
        var image = Draw(Canvas, "Sky", 1, height: 100);
        var gradient = image.Owner.Add<MeshGradient>();
        gradient.Gradient = new([new(0, Color.Red), new(0.25f, Color.Green), new(1, Color.Blue)]);
        var seen = new SortedDictionary<float, Color32>();
        Host.Gpu.Watch = (vertices, _, _) =>
        {
            foreach (var v in vertices)
                seen[MathF.Round(v.Position.Y * 400)] = v.Color;
        };
        Frames(1);
        // The image runs from -50 to 50, so the key at 0.25 lies at -25. A row of vertices has to
        // be added there, or green would be lost between the ends.
        Assert.Equal([(-50, Color.Red), (-25, Color.Green), (50, Color.Blue)], seen.Select(p => (p.Key, (Color)p.Value)));
    }

    private static RectTransform Rect(SceneNode node) => (RectTransform)node.Transform;

    /// <summary>An image that can be told by its width.</summary>
    private static CanvasImage Draw(SceneNode parent, string name, float width, float x = 0, float height = 10) =>
        Add<CanvasImage>(parent, name, x: x, width: width, height: height);

    /// <summary>
    /// Returns the widths of the drawn quads in drawing order, gathered over one frame.
    /// </summary>
    private List<int> Drawn()
    {
        var widths = new List<int>();
        Host.Gpu.Watch = (vertices, indices, _) =>
        {
            // Six indices make a quad, and the first and third lie on opposite sides of it. The x
            // axis goes from -1 to 1 over 1600 pixels, hence the 800.
            for (var i = 0; i < indices.Length; i += 6)
                widths.Add((int)MathF.Round((vertices[indices[i + 2]].Position.X - vertices[indices[i]].Position.X) * 800));
        };
        Frames(1);
        // The hook is taken off again so that later frames no longer add to the list just
        // returned.
        Host.Gpu.Watch = null;
        return widths;
    }
}
