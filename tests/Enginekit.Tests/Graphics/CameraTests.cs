/*
 * Checks the camera's conversions between world, screen and rays, the size of the visible area on
 * different screens, and the choice of the main camera. Screen points are measured in pixels from
 * the bottom left, with the depth as z. The expected numbers rest on the headless host's 1280 by
 * 720 pixels unless a test changes them.
 */
using System.Numerics;

namespace Enginekit.Tests.Graphics;

public class CameraTests : EngineTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Points_go_to_the_screen_and_back(bool flat)
    {
        var camera = new SceneItem("Camera").Add<Camera>();
        camera.Orthographic = flat;
        camera.Transform.Position = new(5, -3, -10);
        camera.Transform.LocalEuler = new(10, 20, 30);
        var world = new Vector3(7, 2, 40);
        var screen = camera.WorldToScreen(world);
        Assert.True(Vector3.Distance(world, camera.ScreenToWorld(screen)) < 1e-3f);
        // The point is (2, 5, 50) away from the camera, a length of 50.3, so its depth cannot be
        // more, and the turned view makes it less.
        Assert.True(screen.Z is > 40 and < 51);

        var ray = camera.ScreenRay(new(screen.X, screen.Y));
        // The part of the offset that lies along the ray gives the nearest point on it, which has
        // to be the point itself.
        var along = Vector3.Dot(world - ray.Origin, ray.Direction);
        Assert.True(Vector3.Distance(world, ray.At(along)) < 1e-3f);

        // Vectors are rows here, so the world matrix comes first. After the division by W, -1 to 1
        // spans the screen, hence + 1 times half its size.
        var projected = Vector4.Transform(new Vector4(world, 1), camera.WorldToCamera * camera.Projection);
        Assert.Equal(screen.X, (projected.X / projected.W + 1) * 640, 0.01f);
        Assert.Equal(screen.Y, (projected.Y / projected.W + 1) * 360, 0.01f);
    }

    [Fact]
    public void The_interface_is_as_high_on_every_screen()
    {
        var camera = new SceneItem("Camera").Add<Camera>();
        // 324 units above the middle is the top edge at 720 as well as at 600 pixels, so the
        // height in units is fixed.
        Assert.Equal(new Vector3(640, 720, 0), camera.WorldToScreen(new(0, 324, 0)));
        (Host.Width, Host.Height) = (800, 600);
        Assert.Equal(new Vector3(400, 600, 0), camera.WorldToScreen(new(0, 324, 0)));
    }

    [Fact]
    public void Main_is_the_enabled_camera_with_the_tag()
    {
        var other = new SceneItem("Other").Add<Camera>();
        var main = new SceneItem("Main") { Tag = "MainCamera" }.Add<Camera>();
        other.Order = 4;
        Assert.Same(main, Camera.Main);
        // The list goes by order, 0 before 4, although the other camera was made first.
        Assert.Equal([main, other], Camera.All);
        main.Enabled = false;
        Assert.Null(Camera.Main);
    }
}
