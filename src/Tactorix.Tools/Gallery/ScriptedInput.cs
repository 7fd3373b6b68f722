using System.Numerics;
using Enginekit.Platform;

namespace Tactorix.Tools.Gallery;

/// <summary>A host that adds scripted input, frame by frame, to the real input.</summary>
public sealed class ScriptedInput(IHost host) : IHost
{
    private const float UsualWidth = 1280;

    private readonly Queue<Action<InputSnapshot>> _frames = new();
    private Vector2? _pointer;
    private Vector2 _real;
    private bool _held;
    private double _uptime;

    /// <summary>The host outlives the engine, and the clock is the sum of the frames, however long they really take.</summary>
    public bool IsBorrowing { get; init; }

    /// <summary>Nothing is left to do.</summary>
    public bool IsIdle => _frames.Count == 0;

    public IGpu Gpu => host.Gpu;
    public IAudioOut? Audio => host.Audio;
    public int Width => host.Width;
    public int Height => host.Height;
    public int RefreshRate => host.RefreshRate;
    public bool Focused => host.Focused;
    public bool Minimised => host.Minimised;
    public bool CloseWanted => host.CloseWanted;
    public long UptimeMs => IsBorrowing ? (long)_uptime : host.UptimeMs;

    public string Clipboard
    {
        get => host.Clipboard;
        set => host.Clipboard = value;
    }

    /// <param name="off">From the target's middle, in pixels of a window of the usual size, like all ways here.</param>
    public void MoveTo(Transform target, Vector2 off = default) => MoveTo(OnScreen(target) + Scaled(off));

    public void MoveTo(Vector2 at) => _frames.Enqueue(_ => _pointer = at);

    public void Press(Transform target, Vector2 off = default)
    {
        MoveTo(target, off);
        _frames.Enqueue(input => input.PrimaryDown = _held = true);
    }

    public void Press(Vector2 at)
    {
        MoveTo(at);
        _frames.Enqueue(input => input.PrimaryDown = _held = true);
    }

    public void Release() => _frames.Enqueue(input =>
    {
        _held = false;
        input.PrimaryUp = true;
    });

    public void Click(Transform target, Vector2 off = default)
    {
        Press(target, off);
        Release();
    }

    public void Click(Vector2 at)
    {
        Press(at);
        Release();
    }

    /// <summary>Presses on the target and moves away, evenly over some frames.</summary>
    public void Drag(Transform target, Vector2 by, int frames = 12) => Drag(OnScreen(target), OnScreen(target) + Scaled(by), frames);

    public void Drag(Vector2 from, Vector2 to, int frames = 12)
    {
        Press(from);
        for (var i = 1; i <= frames; i++)
            MoveTo(Vector2.Lerp(from, to, (float)i / frames));
        Release();
    }

    public void Wheel(Transform target, float steps)
    {
        MoveTo(target);
        _frames.Enqueue(input => input.Scroll = new(0, steps));
    }

    /// <summary>Drops the remaining input, and releases the pointer at a harmless place.</summary>
    public void Interrupt(Vector2 at)
    {
        _frames.Clear();
        MoveTo(at);
        if (_held)
            Release();
    }

    /// <summary>Something that happens between what the hand does.</summary>
    public void Do(Action act) => _frames.Enqueue(_ => act());

    public void Type(string text) => _frames.Enqueue(input => input.Typed += text);

    public void Press(Key key) => _frames.Enqueue(input => input.KeysDown.Add((int)key));

    public void Poll(InputSnapshot input)
    {
        host.Poll(input);
        if (_frames.TryDequeue(out var act))
            act(input);
        else if (!_held && _real != input.Pointer)
            _pointer = null; // the real one has moved and counts again
        _real = input.Pointer;
        if (_pointer is { } at)
            input.Pointer = at;
        input.PrimaryHeld |= _held;
    }

    public float Present() => host.Present();
    public void OpenUrl(string url) => host.OpenUrl(url);
    public void BringUp() => host.BringUp();
    public void Pass(double seconds)
    {
        _uptime += seconds * 1000;
        host.Pass(seconds);
    }

    public void Dispose()
    {
        if (!IsBorrowing)
            host.Dispose();
    }

    private Vector2 Scaled(Vector2 way) => way * (Width / UsualWidth);

    private static Vector2 OnScreen(Transform target)
    {
        var at = Camera.Main!.WorldToScreen(target is RectTransform rect ? rect.ToWorld(new(rect.Rect.Center, 0)) : target.Position);
        return new(at.X, at.Y);
    }
}
