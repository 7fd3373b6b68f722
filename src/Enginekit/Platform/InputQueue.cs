using System.Numerics;

namespace Enginekit.Platform;

/// <summary>
/// The player's input in its order, however slow the frames are. Each frame takes as much as a snapshot can represent without losing or
/// reordering anything: one press or one release, each at its own position. The rest waits for the next frames.
/// </summary>
internal sealed class InputQueue
{
    private readonly Queue<Event> _events = new();
    private Vector2 _pointer, _lastPointer;
    private bool _held;

    private enum Kind
    {
        Move,
        Press,
        Release,
        Scroll,
        Key,
        Text,
    }

    public bool IsHeld => _held;

    public void Move(Vector2 to) => _events.Enqueue(new(Kind.Move, to));

    public void Press(Vector2 at) => Button(Kind.Press, at);

    public void Release(Vector2 at) => Button(Kind.Release, at);

    public void Scroll(Vector2 by) => _events.Enqueue(new(Kind.Scroll, by));

    public void PressKey(Key key) => _events.Enqueue(new(Kind.Key, Key: key));

    public void Type(string text) => _events.Enqueue(new(Kind.Text, Text: text));

    public void Fill(InputSnapshot input)
    {
        input.Clear();
        while (!input.PrimaryDown && !input.PrimaryUp && _events.TryPeek(out var next) && Fits(next, input))
            Take(_events.Dequeue(), input);
        input.Pointer = _pointer;
        input.PrimaryHeld = _held;
        _lastPointer = _pointer;
    }

    private void Button(Kind kind, Vector2 at)
    {
        Move(at);
        _events.Enqueue(new(kind));
    }

    /// <summary>Whether the snapshot can hold the event, too. The game handles the pointer first, then text, then keys.</summary>
    private bool Fits(in Event next, InputSnapshot input) => next.Kind switch
    {
        Kind.Press => !HasTyping(input),
        Kind.Release => !HasTyping(input) && _pointer == _lastPointer, // a drag first reaches the place where it is dropped
        Kind.Text => !input.KeysDown.Exists(static key => key >= (int)Key.Escape),
        Kind.Key => !input.KeysDown.Exists(static key => (Key)key is Key.Escape or Key.Return or Key.Tab), // they move the keyboard
        _ => true,
    };

    private static bool HasTyping(InputSnapshot input) => input.Typed.Length > 0 || input.KeysDown.Count > 0;

    private void Take(in Event next, InputSnapshot input)
    {
        switch (next.Kind)
        {
            case Kind.Move:
                _pointer = next.Value;
                break;
            case Kind.Press:
                input.PrimaryDown = true;
                _held = true;
                break;
            case Kind.Release:
                input.PrimaryUp = _held;
                _held = false;
                break;
            case Kind.Scroll:
                input.Scroll += next.Value;
                break;
            case Kind.Key:
                input.KeysDown.Add((int)next.Key);
                break;
            case Kind.Text:
                input.Typed += next.Text;
                break;
        }
    }

    private readonly record struct Event(Kind Kind, Vector2 Value = default, Key Key = Key.None, string? Text = null);
}
