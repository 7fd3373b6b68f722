using System.Numerics;
using System.Runtime.InteropServices;

namespace Enginekit.Platform;

/// <summary>One corner as the GPU reads it: 32 bytes, everything else resolved to numbers of rows.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct GpuVertex
{
    /// <summary>Values in one row of parameters: the effect's, then the clip rectangle and its soft edges.</summary>
    public const int RowLength = 16;

    /// <summary>Rows that a byte can name.</summary>
    public const int Rows = 256;

    /// <summary>In clip space.</summary>
    public Vector4 Position;

    public Vector2 Uv;
    public Color32 Color;
    public GpuBrush Brush;
}

/// <summary>How a corner's pixels are made: the shader's branch, the rows of its parameters and of its clip, the page it reads.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct GpuBrush(byte Effect, byte EffectRow, byte ClipRow, PageSlot Slot);

public enum PageSlot : byte
{
    Picture,

    /// <summary>The glyph page's first channel: the letters.</summary>
    Glyphs,

    /// <summary>The glyph page's second channel: the letters' outlines.</summary>
    GlyphOutlines,
}
