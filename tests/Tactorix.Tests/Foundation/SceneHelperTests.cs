/*
 * Exercises helpers for scene items, attributes, ranges and colours. The scene tests build small
 * trees of SceneItem, apply one call at the root and look at the far end.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Tests.Foundation;

public class SceneHelperTests : GameTest
{
    [DefaultBlueprint("Blueprints/Windsock")]
    private class Windsock : SceneNode;

    private sealed class SmallWindsock : Windsock;

    [Fact]
    public void Trees_of_items_are_handled_whole()
    {
        var root = new SceneItem("Root");
        // The second argument is the parent, so the tree runs Root, Top, Mid, Leaf. The full name
        // leaves out the root.
        var leaf = new SceneItem("Leaf", new SceneItem("Mid", new SceneItem("Top", root)));
        Assert.Equal("Top/Mid/Leaf", MyUtil.GetFullObjectName(leaf.Transform));
        MyUtil.SetLayerRecursively(root, 7);
        Assert.Equal(7, leaf.Layer);
        MyUtil.SetActiveRecursively(root, false);
        Assert.False(leaf.ActiveSelf);
        MyUtil.DestroyAllChildren(root.Transform);
        Frames(1);
        // The variable still holds a reference. The == operator reports a destroyed item as null,
        // which Assert.Null would not see.
        Assert.True(leaf == null);
    }

    [Fact]
    public void Points_move_between_spaces()
    {
        SceneItem from = new("from"), to = new("to");
        from.Transform.Position = new(10, 0, 0);
        to.Transform.LocalScale = new(2);
        // Local x = 1 in from is 11 in the world, and halved by the scale of to it becomes 5.5.
        Assert.Equal(new Vector3(5.5f, 0, 0), MyUtil.TransformCoordinates(Vector3.UnitX, from.Transform, to.Transform));
    }

    [Fact]
    public void Attributes_belong_to_their_own_type()
    {
        Assert.Equal("Blueprints/Windsock", Place<Windsock>().GetAttribute<DefaultBlueprintAttribute>()!.Path);
        Assert.Null(Place<SmallWindsock>().GetAttribute<DefaultBlueprintAttribute>());
    }

    [Fact]
    public void Ranges_take_their_bounds_as_written()
    {
        Assert.True(5.Between(10, 1));
        // Unlike the int version, the float version does not swap reversed bounds.
        Assert.False(5f.Between(10, 1));
        Assert.False(10.Between(1, 10));
        Assert.True(10.BetweenIncluding(10, 1));
        Assert.False(10.BetweenStrictly(10, 1));
        // Segments that share only an end point count as intersecting.
        Assert.True(MathExtensions.LineSegmentsIntersect(0, 1, 1, 2));
        Assert.False(MathExtensions.LineSegmentsIntersect(0, 1, 1.5f, 2));
        Assert.Contains("[2,1]", Assert.Throws<ArgumentException>(() => MathExtensions.LineSegmentsIntersect(2, 1, 0, 5)).Message);
    }

    [Fact]
    public void Colours_change_by_part()
    {
        Assert.Equal(new Color(0.5f, 0, 0), MyUtil.SetV(new Color(1, 0, 0, 0.2f), 0.5f));
        // Half of 255 is 127.5, which is cut to 127, or 7F.
        Assert.Equal("FF7F00", MyUtil.ColorToNexString(new Color(1, 0.5f, 0)));
    }
}
