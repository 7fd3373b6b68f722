using System.Numerics;
using Enginekit.Platform;

namespace Enginekit;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
}

/// <summary>A finger on the screen. Positions are pixels from the bottom left.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta);

/// <summary>Pointer, touches and keys of this frame, whether or not the interface has used them.</summary>
public static class Input
{
    private static readonly List<Touch> Touches = [], Before = [];
    private static bool _wasHeld, _releaseLater, _pressLater;

    /// <summary>Pixels from the bottom left.</summary>
    public static Vector2 Pointer => Now.Pointer;

    public static bool PrimaryDown => Now.PrimaryDown;
    public static bool PrimaryUp => Now.PrimaryUp;
    public static bool PrimaryHeld => Now.PrimaryHeld;
    public static Vector2 ScrollDelta => Now.Scroll;

    /// <summary>The mouse is a touch too, while its primary button is held and in the frame of its release.</summary>
    public static int TouchCount => MultiTouch ? Touches.Count : Math.Min(1, Touches.Count);

    public static string TypedText => Now.Typed;

    /// <summary>If false, only the first finger is reported.</summary>
    public static bool MultiTouch { get; set; } = true;

    internal static InputSnapshot Now { get; private set; } = new();

    public static Touch GetTouch(int i) => Touches[i];

    /// <summary>True in the one frame of the press.</summary>
    public static bool KeyDown(Key key) => Now.KeysDown.Contains((int)key);

    internal static void Take(InputSnapshot now)
    {
        Now = now;
        SpreadClick(now);
        Before.Clear();
        Before.AddRange(Touches);
        Touches.Clear();
        foreach (var (id, position, down, up) in now.Touches)
            Add(id, position, down, up);
        if (Touches.Count == 0 && (now.PrimaryDown || now.PrimaryHeld || now.PrimaryUp))
            Add(0, now.Pointer, now.PrimaryDown, now.PrimaryUp);
    }

    internal static void Reset()
    {
        Now = new();
        Touches.Clear();
        _wasHeld = false;
        _releaseLater = false;
        _pressLater = false;
        MultiTouch = true;
    }

    /// <summary>Spreads a press and a release between two frames over two frames; otherwise the click would be missed.</summary>
    private static void SpreadClick(InputSnapshot now)
    {
        var down = now.PrimaryDown || _pressLater;
        var up = now.PrimaryUp || _releaseLater || _wasHeld && !now.PrimaryHeld && !down; // a window that loses focus may lose the release
        var both = down && up;
        _pressLater = both && _wasHeld;
        _releaseLater = both && !_wasHeld;
        now.PrimaryDown = down && !_pressLater;
        now.PrimaryUp = up && !_releaseLater;
        now.PrimaryHeld = _wasHeld = now.PrimaryDown || !now.PrimaryUp && now.PrimaryHeld;
    }

    private static void Add(int id, Vector2 position, bool down, bool up)
    {
        var last = position;
        foreach (var touch in Before)
        {
            if (touch.Id == id)
                last = touch.Position;
        }
        var phase = up ? TouchPhase.Ended : down ? TouchPhase.Began : position != last ? TouchPhase.Moved : TouchPhase.Stationary;
        Touches.Add(new(id, phase, position, position - last));
    }
}
