/*
 * Turns the registered components into a frame. Install hooks Draw into the frame loop, where it
 * is skipped if the engine draws on demand, and Add puts a component on the list. Draw first lets
 * Refresh drop what no longer runs and renew the sort keys, then goes through the cameras. An
 * orthographic camera walks the list as sorted, another one sorts a copy by depth, and both feed
 * one shared Painter that submits before the next camera starts. Keys and layers are those of
 * Refresh, so changes made during a frame count from the next.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Enginekit;

/// <summary>Keeps everything that can be drawn in its order and draws it, camera by camera.</summary>
internal static class Drawing
{
    private static readonly List<Entry> All = [];
    private static readonly List<(Entry Entry, float Depth)> Deep = [];
    private static readonly Painter Painter = new();

    /// <summary>Number of enabled <see cref="IClips"/>. While it is 0, the search for clips is skipped.</summary>
    public static int Clippers { get; set; }

    /// <summary>While the listeners of a camera's <see cref="Camera.AfterRender"/> run.</summary>
    public static bool IsAfterRender { get; private set; }

    public static void Install()
    {
        FrameLoop.On(Phase.Draw, static _ =>
        {
            if (!Engine.DrawsOnDemand)
                Draw();
        });
        AtlasFile.Install();
    }

    /// <summary>Called when a drawn component is enabled. It leaves the list by itself once it is disabled.</summary>
    public static void Add(IDrawn drawn)
    {
        // Refresh clears this flag when it drops the entry, so a component that is disabled and
        // enabled again before then keeps its entry instead of getting a second one.
        if (drawn.Listed)
            return;
        drawn.Listed = true;
        // Layer stays 0 until the next Refresh, so an entry added while a frame is drawn matches
        // no camera's mask yet.
        All.Add(new() { Drawn = drawn, Node = (SceneNode)drawn });
    }

    public static void Reset()
    {
        All.Clear();
        Deep.Clear();
        DebugLabels.Reset();
        Painter.Reset();
        Texture.Reset();
        Clippers = 0;
        Fog.Current = null;
    }

    public static void Draw()
    {
        if (Engine.Host.Minimised || Engine.Host.Width <= 0 || Engine.Host.Height <= 0)
            return;
        Refresh();
        var cameras = Camera.InOrder;
        for (var i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            camera.TellBefore();
            if (camera.Clear is { } color)
                Engine.Host.Gpu.Clear(color);
            Painter.Begin(camera);
            if (camera.Orthographic)
                DrawFlat(camera.CullingMask);
            else
                DrawDeep(camera);
            Painter.Submit();
            IsAfterRender = true;
            camera.TellAfter();
            IsAfterRender = false;
        }
        DebugLabels.Draw(Painter);
        Engine.Host.Gpu.EndFrame(Time.RealNow);
    }

    /// <summary>Removes destroyed objects and updates orders and layers, which may depend on a parent; sorts only after a change.</summary>
    private static void Refresh()
    {
        var entries = CollectionsMarshal.AsSpan(All);
        var kept = 0;
        var sorted = true;
        var last = long.MinValue;
        for (var i = 0; i < entries.Length; i++)
        {
            ref var from = ref entries[i];
            if (!from.Node.Running)
            {
                from.Drawn.Listed = false;
                continue;
            }
            // Closes the gaps in place: kept never passes i, so no unread entry is overwritten.
            ref var to = ref entries[kept++];
            to.Drawn = from.Drawn;
            to.Node = from.Node;
            to.Layer = 1 << to.Node.Item.Layer;
            // One comparison settles order, rank and id: the order fills the upper 32 bits, the
            // rank bits 30 and 31, the id the rest. Order 1, rank Canvas and id 5 give 4294967296
            // + 1073741824 + 5 = 5368709125. Negative orders keep their sign and come first.
            to.Key = (long)to.Drawn.SortingOrder << 32 | (long)to.Drawn.Rank << 30 | (uint)to.Node.ObjectId & 0x3fffffff;
            sorted &= to.Key >= last;
            last = to.Key;
        }
        CollectionsMarshal.SetCount(All, kept);
        if (!sorted)
            entries[..kept].Sort(static (a, b) => a.Key.CompareTo(b.Key));
    }

    private static void DrawFlat(int mask)
    {
        // The count is read anew each turn, so the list may grow while components draw; an
        // enumerator would throw.
        for (var i = 0; i < All.Count; i++)
        {
            if ((All[i].Layer & mask) != 0)
                Draw(All[i]);
        }
    }

    private static void DrawDeep(Camera camera)
    {
        Deep.Clear();
        var view = camera.WorldToCamera;
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(All))
        {
            if ((entry.Layer & camera.CullingMask) != 0)
                Deep.Add((entry, Vector3.Transform(entry.Node.Item.Transform.Position, view).Z));
        }
        CollectionsMarshal.AsSpan(Deep).Sort(static (a, b) =>
        {
            // Shifting by 30 removes the id and leaves order and rank. Where these are equal,
            // depth 9 is drawn before depth 4, so that nearer things cover farther ones, and equal
            // depths fall back to the id.
            var byOrder = (a.Entry.Key >> 30).CompareTo(b.Entry.Key >> 30);
            return byOrder != 0 ? byOrder : a.Depth != b.Depth ? b.Depth.CompareTo(a.Depth) : a.Entry.Key.CompareTo(b.Entry.Key);
        });
        for (var i = 0; i < Deep.Count; i++)
            Draw(Deep[i].Entry);
    }

    private static void Draw(in Entry entry)
    {
        // An exception costs only the rest of this entry. What it has already given to the painter
        // stays, and the next Enter resets overlay and clip.
        try
        {
            Painter.Enter(entry.Node);
            entry.Drawn.Draw(Painter);
        }
        catch (Exception e)
        {
            Log.Exception(e, entry.Node);
        }
    }

    private struct Entry
    {
        public IDrawn Drawn;
        public SceneNode Node;
        public long Key;
        public int Layer;
    }
}
