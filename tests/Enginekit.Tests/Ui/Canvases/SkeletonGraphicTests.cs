/*
 * Checks that a SkeletonGraphic plays, freezes and hides, judged by what reaches the simulated
 * graphics device. The constructor writes a small skeleton with its atlas and page, loads it, and
 * watches draw calls for the height of the first vertex. Each test calls Initialize after its own
 * settings and then asks Drawn for that height.
 */
using Enginekit.Tests.Skeletons;
using SkiaSharp;

namespace Enginekit.Tests.Ui.Canvases;

public sealed class SkeletonGraphicTests : CanvasTest
{
    private readonly SkeletonGraphic _frog;
    private float? _bodyY; // of what was drawn last, in pixels

    public SkeletonGraphicTests()
    {
        Write("resources/Frog.skeleton", AnimationStateTests.Frog);
        Write("resources/Frog.atlas", "body\t1 0 0 2 2 0 0 0 0 0 0 0 0 0.5 0.5 1\nopen\t1 2 0 1 1 0 0 0 0 0 0 0 0 0.5 0.5 1\n");
        using var page = new SKBitmap(4, 4);
        // An empty picture will do, as only positions are compared.
        File.WriteAllBytes(Path.Combine(ContentFolder, "resources/Frog.1.png"), page.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        var item = Item(Canvas).Owner;
        item.Add<MeshRenderer>();
        _frog = item.Add<SkeletonGraphic>();
        _frog.SkeletonDataAsset = Resources.Load<SkeletonDataAsset>("Frog");
        _frog.StartingAnimation = "idle";
        Host.Gpu.Watch = (vertices, _, _) => _bodyY = vertices[0].Position.Y * 400;
    }

    [Fact]
    public void It_moves_until_it_is_frozen_and_then_keeps_the_pose_of_that_moment()
    {
        _frog.Initialize(true);
        Frames(1, 0.5f);
        var top = Drawn()!.Value;
        Frames(1, 0.25f);
        // The body sinks by 2 in a quarter of a second.
        Assert.Equal(top - 2, Drawn()!.Value, 0.1f);

        // Without the loop the pose stays at the end of the animation, 4 below the height at half
        // a second.
        _frog.AnimationState!.SetAnimation(0, "idle", loop: false);
        _frog.Update(1);
        _frog.Freeze = true;
        Frames(1);
        var rest = Drawn();
        Assert.Equal(top - 4, rest!.Value, 0.1f);
        // Frozen, the figure ignores an update by hand as well as the passing frames.
        _frog.Update(0.5f);
        Frames(3);
        Assert.Equal(rest, Drawn());
    }

    [Fact]
    public void A_transparent_colour_or_a_disabled_renderer_hides_the_skeleton()
    {
        _frog.Initialize(true);
        Assert.NotNull(Drawn());
        _frog.Get<MeshRenderer>()!.Enabled = false;
        Assert.Null(Drawn());
        // Enabled again first, so that the colour alone must hide the skeleton.
        _frog.Get<MeshRenderer>()!.Enabled = true;
        _frog.Color = Color.Clear;
        Assert.Null(Drawn());
    }

    [Fact]
    public void A_missing_animation_leaves_the_figure_at_rest()
    {
        _frog.StartingAnimation = "swim";
        _frog.Initialize(true);
        Assert.Contains("swim", Assert.Single(Errors));
        Errors.Clear();
        Assert.NotNull(Drawn());
    }

    /// <summary>
    /// Runs a frame of no length, which draws without moving the animation on. The height is
    /// cleared before, so null means that nothing was drawn.
    /// </summary>
    private float? Drawn()
    {
        _bodyY = null;
        Frames(1, 0);
        return _bodyY;
    }
}
