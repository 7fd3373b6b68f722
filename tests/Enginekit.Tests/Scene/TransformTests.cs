/*
 * Checks that positions, scales and angles pass correctly between a parent and its child, and that
 * Euler angles and quaternions convert into each other. Vectors are compared by distance through
 * Near, so rounding below a thousandth of a unit is accepted.
 */
using System.Numerics;

namespace Enginekit.Tests;

public class TransformTests : EngineTest
{
    [Fact]
    public void World_values_follow_the_parents_at_once()
    {
        var parent = new SceneItem("p").Transform;
        var child = new SceneItem("c", parent.Owner).Transform;
        child.LocalPosition = new(1, 0, 0);
        parent.LocalEuler = new(0, 0, 90); // counter-clockwise on the screen
        parent.LocalScale = new(2, 2, 2);
        parent.Position = new(10, 0, 0);
        // The child's (1, 0, 0) is scaled to (2, 0, 0), turned to (0, 2, 0) and then moved by the
        // parent to (10, 2, 0).
        Near(new(10, 2, 0), child.Position);
        Near(new(1, 0, 0), parent.ToLocal(child.Position));

        // Letting go of the parent keeps the world pose, so the scale of 2 and the turn of 90 move
        // into the child's own local values.
        child.Parent = null;
        Near(new(10, 2, 0), child.Position);
        Near(new(2, 2, 2), child.LocalScale);
        Near(new(0, 0, 90), child.LocalEuler);
    }

    [Fact]
    public void A_scale_of_zero_raises_nothing()
    {
        var parent = new SceneItem("p").Transform;
        parent.LocalScale = new(0, 1, 1);
        // A scale of zero can't be divided out, so x is expected to be 0 instead of infinite or
        // NaN.
        Near(new(0, 5, 0), parent.ToLocal(new(3, 5, 0)));
    }

    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(300, 200, 100)]
    [InlineData(90, 40, 0)]
    public void Angles_survive_a_rotation(float x, float y, float z)
    {
        var rotation = Angles.ToRotation(new(x, y, z));
        var again = Angles.ToRotation(Angles.FromRotation(rotation));
        // A quaternion and its negative are the same rotation, so the sign of the dot product is
        // dropped.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(rotation, again)), 4);
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{actual} is not {expected}");
}
