/*
 * Checks in which order things are drawn and how many draw calls that takes. The constructor hooks
 * into the headless graphics device and notes the place and picture of every quad as it arrives.
 * Tests set up cameras and sprites at telling x positions, run one frame and read the order back
 * from those positions.
 */
using System.Numerics;

namespace Enginekit.Tests.Graphics;

public class DrawOrderTests : EngineTest
{
    /// <summary>
    /// These are made before the base constructor runs, and so before it starts the engine.
    /// </summary>
    private readonly Texture _left = new(64, 32) { Name = "left" }, _right = new(64, 32) { Name = "right" };
    private readonly List<(float X, int Picture)> _drawn = [];

    public DrawOrderTests()
    {
        Host.Gpu.Watch = (vertices, indices, batches) =>
        {
            foreach (var batch in batches)
            {
                // A quad has six indices, and its first corner stands for it. Dividing by W gives
                // a place from -1 to 1 across the screen.
                for (var i = batch.FirstIndex; i < batch.FirstIndex + batch.Count; i += 6)
                    _drawn.Add((MathF.Round(vertices[indices[i]].Position.X / vertices[indices[i]].Position.W, 3), batch.Picture));
            }
        };
    }

    [Fact]
    public void Sprites_go_by_order_then_age_and_share_draw_calls_of_a_page()
    {
        NewCamera();
        Sprite(10, _left).SortingOrder = 5;
        Sprite(20, _left);
        Sprite(30, _left);
        Sprite(40, _right).SortingOrder = -1;
        Frames(1);
        // Half the screen is 640 pixels, so this gives back the x of each sprite. Three decimals
        // are enough: 10 / 640 is rounded to 0.016, which gives 10.24 and then 10.
        Assert.Equal([40, 20, 30, 10], _drawn.Select(d => (int)MathF.Round(d.X * 640)));
        // The sprite at 40 uses the other picture and needs a call of its own; the three after it
        // share one.
        Assert.Equal(2, Host.Gpu.DrawCalls);
    }

    [Fact]
    public void A_camera_draws_its_layers_only_and_a_higher_one_draws_later()
    {
        // The camera that has to draw last is made first, so that age alone would give the wrong
        // order.
        var above = NewCamera();
        above.Order = 2;
        above.CullingMask = 1 << 3;
        NewCamera().CullingMask = ~(1 << 3);
        Sprite(10, _left).Owner.Layer = 3;
        Sprite(20, _left);
        var off = Sprite(30, _left);
        off.Enabled = false;
        Frames(1);
        Assert.Equal([20, 10], _drawn.Select(d => (int)MathF.Round(d.X * 640)));
    }

    [Fact]
    public void A_perspective_camera_draws_the_deeper_first_and_nothing_behind_it()
    {
        // With a square screen and a field of view of 90 degrees, half the visible width equals
        // the depth, so the places are 1 / 10, 2 / 20 and 3 / 15.
        Host.Width = Host.Height;
        var camera = NewCamera();
        camera.Orthographic = false;
        camera.FieldOfView = 90;
        Sprite(1, _left).Transform.Position = new(1, 0, 10);
        Sprite(2, _left).Transform.Position = new(2, 0, 20);
        Sprite(3, _right).Transform.Position = new(3, 0, 15);
        Sprite(4, _left).Transform.Position = new(4, 0, -1);
        Frames(1);
        Assert.Equal([0.1f, 0.2f, 0.1f], _drawn.Select(d => d.X)); // x / depth
        // By depth, the right picture comes between two sprites of the left one, so no two
        // neighbours can share a call.
        Assert.Equal(3, Host.Gpu.DrawCalls);
    }

    [Fact]
    public void An_error_in_one_drawing_stops_no_other()
    {
        NewCamera();
        // The faulty item must cost neither the sprite nor the frame. Its exception ends up in the
        // error list, which is cleared after the check to let the test pass.
        new SceneItem("Faulty").Add<Painted>().Action = _ => throw new InvalidOperationException("no ink");
        Sprite(20, _left);
        Frames(1);
        Assert.Single(_drawn);
        Assert.Contains("no ink", Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void Panels_go_before_canvases_before_the_rest()
    {
        NewCamera();
        var order = "";
        // They are made in the opposite order to the one expected, so the rank has to decide and
        // not the age.
        foreach (var rank in (DrawRank[])[DrawRank.Other, DrawRank.Canvas, DrawRank.Panel])
        {
            var drawn = new SceneItem("Drawn").Add<Painted>();
            drawn.Rank = rank;
            drawn.Action = _ => order += $"{rank} ";
        }
        Frames(1);
        Assert.Equal("Panel Canvas Other ", order);
    }

    [Fact]
    public void An_unloaded_picture_leaves_its_sprites_empty()
    {
        NewCamera();
        Sprite(20, _left);
        Sprite(40, _right);
        // The sprite itself lives on without its texture. It has to be skipped without an error,
        // as one left in the list would fail the test.
        SceneObject.DestroyNow(_left);
        Frames(1);
        Assert.Single(_drawn);
    }

    private static Camera NewCamera()
    {
        var camera = new SceneItem("Camera").Add<Camera>();
        // This is half the visible height, so 720 units fill the 720 pixels of the screen.
        camera.OrthoSize = 360;
        return camera;
    }

    /// <summary>A sprite whose bottom left corner lies at x units, which are pixels here.</summary>
    private static SpriteRenderer Sprite(float x, Texture texture)
    {
        var renderer = new SceneItem($"Sprite {x}").Add<SpriteRenderer>();
        renderer.Transform.Position = new(x, 0, 0);
        // The method's own name hides the type here, hence the namespace. One pixel for each unit
        // and a pivot at zero put the corner exactly at x.
        renderer.Sprite = Enginekit.Sprite.Create(texture, new(0, 0, 32, 32), Vector2.Zero, 1);
        return renderer;
    }
}
