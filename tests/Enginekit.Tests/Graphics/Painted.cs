/*
 * Runs drawing code supplied by a test: once enabled, the node is registered with Drawing, and
 * Draw hands the painter to Action.
 */
namespace Enginekit.Tests.Graphics;

/// <summary>Draws with a method that the test sets.</summary>
internal sealed class Painted : SceneNode, IDrawn
{
    public Action<Painter> Action { get; set; } = null!;
    public int SortingOrder { get; set; }
    public DrawRank Rank { get; set; } = DrawRank.Other;
    public bool Listed { get; set; }
    public void Draw(Painter painter) => Action(painter);
    protected override void OnEnabled() => Drawing.Add(this);
}
