/*
 * Checks the quads that ShapeBuilder makes for simple, sliced, tiled and filled sprites. Build
 * empties the shared mesh and fills it with one shape; Edges then reduces its corners to the
 * distinct values along one axis, so the tests compare outlines and not the order of vertices.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui;

public sealed class ShapeTests : EngineTest
{
    private static readonly Vector4 Whole = new(0, 0, 1, 1);
    private static readonly Rect Place = new(0, 0, 100, 50);

    private readonly QuadMesh _mesh = new();
    /// <summary>
    /// A plain 40 by 40 sprite without border or padding; the tests vary it through copies.
    /// </summary>
    private readonly Picture _picture = new(new(40, 40), new(0, 1, 1, 0), new(40, 40), default, default);

    [Fact]
    public void A_sliced_sprite_keeps_its_borders()
    {
        Build(_picture with { Border = new(10, 10, 10, 10) }, SpriteShape.Sliced);
        // Three by three quads. The borders keep their 10 units in the place, and in the texture
        // they take 10 / 40 = 0.25 at each side.
        Assert.Equal(9, _mesh.Count);
        Assert.Equal([0, 10, 90, 100], Edges(v => v.Position.X));
        Assert.Equal([0, 0.25f, 0.75f, 1], Edges(v => v.Uv.X));
        Build(_picture with { Border = new(10, 10, 10, 10) }, SpriteShape.Sliced, new(0, 0, 15, 50)); // no room for both borders
        // Two borders of 10 do not fit into 15, so each shrinks to 7.5 and no middle column is
        // left.
        Assert.Equal([0, 7.5f, 15], Edges(v => v.Position.X));
    }

    [Theory]
    [InlineData(Fill.Right, 0, 25, 0, 50)]
    [InlineData(Fill.Left, 75, 100, 0, 50)]
    [InlineData(Fill.Up, 0, 100, 0, 12.5f)]
    [InlineData(Fill.Down, 0, 100, 37.5f, 50)]
    public void A_filled_sprite_is_cut_at_its_amount(Fill fill, float left, float right, float bottom, float top)
    {
        // The name gives the direction of growth: Right starts at the left edge and reaches 25 of
        // 100, Down starts at the top and reaches from 50 to 37.5.
        Build(_picture, SpriteShape.Filled, fill: fill, amount: 0.25f);
        Assert.Equal([left, right], Edges(v => v.Position.X));
        Assert.Equal([bottom, top], Edges(v => v.Position.Y));
        // Amounts are held between 0 and 1: more gives the whole sprite, less gives no quad at
        // all.
        Build(_picture, SpriteShape.Filled, fill: fill, amount: 1.25f);
        Assert.Equal([0, 100], Edges(v => v.Position.X));
        Build(_picture, SpriteShape.Filled, fill: fill, amount: -1);
        Assert.Equal(0, _mesh.Count);
    }

    /// <summary>
    /// A quarter covers one upper quadrant, right or left of the middle at 50. Three quarters
    /// clockwise spare only the upper left one, so they touch both sides.
    /// </summary>
    [Theory]
    [InlineData(Fill.Clockwise, 0.25f, 50, 100)]
    [InlineData(Fill.CounterClockwise, 0.25f, 0, 50)]
    [InlineData(Fill.Clockwise, 0.75f, 0, 100)]
    public void Radial_fills_begin_at_the_top(Fill fill, float amount, float left, float right)
    {
        Build(_picture, SpriteShape.Filled, fill: fill, amount: amount);
        Assert.Equal(left, Edges(v => v.Position.X)[0]);
        Assert.Equal(right, Edges(v => v.Position.X)[^1]);
        Assert.Equal(50, Edges(v => v.Position.Y)[^1]);
    }

    [Fact]
    public void Tiles_are_cut_at_the_edges()
    {
        Build(_picture, SpriteShape.Tiled);
        // Across 100 go 40, 40 and 20, and up 50 go 40 and 10: three columns by two rows. The cut
        // column ends at 20 / 40 = 0.5 of the texture.
        Assert.Equal(6, _mesh.Count);
        Assert.Equal([0, 0.5f, 1], Edges(v => v.Uv.X));
    }

    [Fact]
    public void Negative_sprite_padding_is_cut_only_by_a_region()
    {
        var crown = _picture with { Padding = new(0, 0, 0, -10) };
        Build(crown, SpriteShape.Simple, new(0, 0, 40, 30));
        // The padding of -10 lets the picture stand out over the top of its place, 30 + 10.
        Assert.Equal([0, 40], Edges(v => v.Position.Y));
        Build(crown, SpriteShape.Simple, new(0, 0, 40, 30), region: new(0, 0, 1, 0.5f));
        // With a region the overhang is gone, and half of the place's own 30 remains.
        Assert.Equal([0, 15], Edges(v => v.Position.Y));
    }

    private void Build(
        Picture picture, SpriteShape shape, Rect? place = null, Fill fill = Fill.Right, float amount = 1, Vector4? region = null)
    {
        _mesh.Clear();
        ShapeBuilder.Add(_mesh, picture, place ?? Place, shape, fill, amount, region ?? Whole, Color.White, Color.White);
    }

    /// <summary>
    /// Sorted, so the first value is the lowest edge and the last the highest.
    /// </summary>
    private float[] Edges(Func<Vertex, float> axis) => [.. _mesh.Corners.ToArray().Select(axis).Distinct().Order()];
}
