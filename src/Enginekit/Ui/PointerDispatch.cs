using System.Numerics;

namespace Enginekit;

/// <summary>Gives the pointer to one toolkit at a time: the one with the front-most thing under it.</summary>
public static class PointerDispatch
{
    private static readonly List<PointerToolkit> Toolkits = [];

    internal static void Add(PointerToolkit toolkit) => Toolkits.Add(toolkit);

    /// <summary>What a press at this place of the screen would reach.</summary>
    public static SceneItem? ItemAt(Vector2 at) => Find(at, out var hit) != null ? hit.Item : null;

    internal static void Run()
    {
        var front = Find(Input.Now.Pointer, out var best);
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
