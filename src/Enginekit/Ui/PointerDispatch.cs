using System.Numerics;

namespace Enginekit;

/// <summary>Gives the pointer to one toolkit at a time: the one with the front-most thing under it.</summary>
public static class PointerDispatch
{
    private static readonly List<PointerToolkit> Toolkits = [];

    /// <summary>Whether a press on this item, or beside all of them, reaches nothing. Set by the game.</summary>
    public static Func<SceneItem?, bool>? IgnoresPress { get; set; }

    /// <summary>Whether the latest press has reached nothing, for what takes presses by itself.</summary>
    public static bool IsPressIgnored { get; private set; }

    internal static void Add(PointerToolkit toolkit) => Toolkits.Add(toolkit);

    /// <summary>What a press at this place of the screen would reach.</summary>
    public static SceneItem? ItemAt(Vector2 at) => Find(at, out var hit) != null ? hit.Item : null;

    internal static void Run()
    {
        var front = Find(Input.Pointer, out var best);
        if (Input.PrimaryDown)
        {
            Taps.Add(Input.Pointer);
            IsPressIgnored = IgnoresPress?.Invoke(best.Item) == true;
            if (IsPressIgnored)
                front = null;
        }
        foreach (var toolkit in Toolkits)
        {
            if (toolkit.IsOn)
                toolkit.Tell(toolkit == front ? best.Item : null);
            else
                toolkit.Forget();
        }
        TextFocus.Type(Input.Now);
    }

    internal static void Reset()
    {
        Toolkits.Clear();
        Taps.Reset();
        IgnoresPress = null;
        IsPressIgnored = false;
        TextFocus.Current = null;
    }

    private static PointerToolkit? Find(Vector2 at, out PointerHit best)
    {
        PointerToolkit? front = null;
        best = default;
        foreach (var toolkit in Toolkits)
        {
            if (toolkit.IsOn && toolkit.Find(at, out var hit) && (front == null || hit.IsBefore(best)))
            {
                front = toolkit;
                best = hit;
            }
        }
        return front;
    }
}
