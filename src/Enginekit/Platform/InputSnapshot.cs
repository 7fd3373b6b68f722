using System.Numerics;

namespace Enginekit.Platform;

/// <summary>All input of one frame. Positions are pixels from the bottom left.</summary>
public sealed class InputSnapshot
{
    public Vector2 Pointer;
    public bool PrimaryDown, PrimaryUp, PrimaryHeld;
    public Vector2 Scroll;
    public string Typed = "";

    /// <summary>Keys pressed since the last frame, by their numbers.</summary>
    public readonly List<int> KeysDown = [];

    /// <summary>Fingers on the screen: number, position, and whether it was just put down or lifted.</summary>
    public readonly List<(int Id, Vector2 Position, bool Down, bool Up)> Touches = [];

    public void Clear()
    {
        PrimaryDown = PrimaryUp = false;
        Scroll = default;
        Typed = "";
        KeysDown.Clear();
        Touches.Clear();
    }
}
