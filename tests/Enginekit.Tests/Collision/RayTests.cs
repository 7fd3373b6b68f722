/*
 * Casts rays along the z axis at boxes made by one helper and checks which collider is hit, at
 * what distance and where. The base class starts a fresh engine for each test, so boxes of other
 * tests cannot be in the way.
 */
using System.Numerics;

namespace Enginekit.Tests.Collision;

public sealed class RayTests : EngineTest
{
    [Fact]
    public void Finds_the_nearest_box_of_the_mask()
    {
        var near = Box(new(0, 0, 5), new(2, 2, 0));
        var far = Box(new(0, 0, 10), new(4, 4, 4));
        far.Owner.Layer = 3;
        var ray = new Ray(Vector3.Zero, Vector3.UnitZ);
        Assert.True(Rays.Cast(ray, 100, -1, out var hit));
        Assert.Same(near, hit.Collider);
        Assert.Equal(5, hit.Distance);
        Assert.True(Rays.Cast(ray, 100, 1 << 3, out hit));
        Assert.Same(far, hit.Collider);
        // The far box is 4 deep around z = 10, so its front face lies at 8, out of reach for the
        // ray of length 7 below.
        Assert.Equal(new Vector3(0, 0, 8), hit.Point);
        Assert.False(Rays.Cast(ray, 7, 1 << 3, out _));
        near.Owner.SetActive(false);
        Assert.True(Rays.Cast(ray, 100, -1, out hit));
        Assert.Same(far, hit.Collider);
    }

    [Theory]
    [InlineData(1.3f, true)] // the corner of a box turned by 45 degrees
    [InlineData(1.5f, false)]
    public void Boxes_may_be_turned(float x, bool hits)
    {
        var box = Box(Vector3.Zero, new(2, 2, 0));
        box.Transform.LocalEuler = new(0, 0, 45);
        // A square of side 2 reaches 1 from its middle but 1.414 along its diagonal, hence a hit
        // at 1.3 and a miss at 1.5.
        Assert.Equal(hits, Rays.Cast(new(new(x, 0, -1), Vector3.UnitZ), 10, -1, out _));
        Assert.Equal(2.828f, box.WorldBounds.Size.X, 0.001f);
    }

    private static BoxCollider Box(Vector3 at, Vector3 size)
    {
        var box = new SceneItem("Box").Add<BoxCollider>();
        box.Transform.LocalPosition = at;
        box.Size = size;
        return box;
    }
}
