/*
 * Mark queues changed layouts and Run arranges them until the queue is empty, including those that
 * the arranging itself marks again.
 */
namespace Enginekit;

/// <summary>Does the layouts that something has changed, the deepest first, until all agree.</summary>
internal static class LayoutPass
{
    private const int MostTurns = 20;

    private static readonly PriorityQueue<LayoutNode, int> Waiting = new();
    private static int _pass;

    public static void Mark(LayoutNode layout)
    {
        if (layout.IsWaiting)
            return;
        layout.IsWaiting = true;
        // The lowest number leaves the queue first: a layout with two parents above it gets -2 and
        // goes before a root's 0.
        var depth = 0;
        for (var t = layout.Item.Transform.Parent; t != null; t = t.Parent)
            depth--;
        Waiting.Enqueue(layout, depth);
    }

    public static void Run()
    {
        _pass++;
        while (Waiting.TryDequeue(out var layout, out _))
        {
            // Cleared before arranging, so that what the layout changes can queue it again.
            layout.IsWaiting = false;
            if (!layout.Running)
                continue;
            if (layout.Pass != _pass)
            {
                layout.Pass = _pass;
                layout.Turns = 0;
            }
            // In one pass, turns 1 to 19 arrange and turn 21 warns; the others only empty the
            // queue, which ends the loop.
            if (layout.Turns++ == MostTurns)
                Log.Warning($"Layouts work against each other: {layout.Describe()}", layout);
            else if (layout.Turns < MostTurns)
                layout.Arrange();
        }
    }

    public static void Reset() => Waiting.Clear();
}
