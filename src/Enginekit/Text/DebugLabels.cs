using System.Numerics;

namespace Enginekit;

/// <summary>Texts over everything else that last for one frame: components write them in <see cref="SceneNode.OnDebugDraw"/>.</summary>
public static class DebugLabels
{
    private static readonly List<(TextBlock Block, Color Color, Vector2 At)> Written = [];
    private static readonly List<TextBlock> Blocks = [];

    /// <param name="area">In pixels, counted from the top left corner. The text is centred at its top and may be higher.</param>
    /// <param name="size">The height of the font in pixels. A text that is too wide gets smaller.</param>
    public static void Write(string text, Rect area, float size, Color color, Font font)
    {
        if (Written.Count == Blocks.Count)
            Blocks.Add(new() { Align = TextAlign.Top });
        var block = Blocks[Written.Count];
        block.Font = font;
        block.Size = size;
        block.Text = text;
        block.Box = area.Size;
        if (block.Size2D.X > area.Width)
            block.Size *= area.Width / block.Size2D.X;
        Written.Add((block, color, new(area.X, Screen.Height - area.Y - area.Height)));
    }

    /// <summary>Collects the labels of all components, and draws them.</summary>
    internal static void Draw(Painter painter)
    {
        Written.Clear();
        FrameLoop.DebugDraw();
        if (Written.Count == 0 || Camera.InOrder.FindLast(static seen => seen.Orthographic).Live() is not { } camera)
            return;
        painter.Begin(camera);
        var (origin, right, up) =
            (camera.ScreenToWorld(new(0, 0, 1)), camera.ScreenToWorld(new(1, 0, 1)), camera.ScreenToWorld(new(0, 1, 1)));
        var pixels = new Matrix4x4(
            right.X - origin.X, right.Y - origin.Y, right.Z - origin.Z, 0, up.X - origin.X,
            up.Y - origin.Y, up.Z - origin.Z, 0, 0, 0, 1, 0, origin.X, origin.Y, origin.Z, 1);
        foreach (var (block, color, at) in Written)
            block.Draw(painter, pixels, at, null, color);
        painter.Submit();
    }

    internal static void Reset()
    {
        Written.Clear();
        Blocks.Clear();
    }
}
