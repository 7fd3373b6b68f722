namespace Enginekit;

/// <summary>What holds for a graphic by its place in the hierarchy: the nearest of each kind above it.</summary>
internal record struct Surroundings(Canvas Canvas, CanvasGroup? Group, ClipNode? Clip, CanvasEffect? Effect);

/// <summary>Knows all canvases and gives each its graphics, once in a frame in which something has moved.</summary>
internal static class CanvasTree
{
    private static readonly List<Canvas> Canvases = [];
    private static int _changes, _collected = -1;

    /// <summary>Changes with the hierarchy and with what is in it.</summary>
    public static int Version => Transform.TreeVersion + _changes;

    /// <summary>The enabled canvases; up to date after <see cref="Collect"/>.</summary>
    public static List<Canvas> All => Canvases;

    public static void MarkChanged() => _changes++;

    public static void Add(Canvas canvas)
    {
        Canvases.Add(canvas);
        MarkChanged();
    }

    public static void Remove(Canvas canvas)
    {
        Canvases.Remove(canvas);
        canvas.Graphics.Clear();
        MarkChanged();
    }

    /// <summary>Phase 14.</summary>
    public static void Update()
    {
        UpdateLayouts();
        RecyclingList.FillWaiting();
        Collect();
    }

    public static void UpdateLayouts()
    {
        FollowCameras();
        LayoutPass.Run();
    }

    /// <summary>Also at the beginning of a frame, so that a resized window shows at once in all sizes.</summary>
    public static void FollowCameras()
    {
        for (var i = 0; i < Canvases.Count; i++)
            Canvases[i].Fit();
    }

    /// <summary>Brings the canvases' lists up to date; costs nothing when nothing has changed.</summary>
    public static void Collect()
    {
        if (_collected == Version)
            return;
        _collected = Version;
        foreach (var canvas in Canvases)
        {
            canvas.Graphics.Clear();
            if (canvas.Sorts)
                Collect(canvas.Item.Transform, new(canvas, Above<CanvasGroup>(canvas), null, Above<CanvasEffect>(canvas)), top: true);
        }
    }

    public static void Reset()
    {
        Canvases.Clear();
        _collected = -1;
    }

    private static void Collect(Transform at, Surroundings around, bool top = false)
    {
        if (!at.Item.ActiveInHierarchy || !top && DrawsItself(at.Item))
            return;
        Enter(at.Item, ref around);
        foreach (var node in at.Item.Nodes)
        {
            if (node is not Graphic { Running: true } graphic)
                continue;
            graphic.Around = around;
            around.Canvas.Graphics.Add(graphic);
        }
        for (var i = 0; i < at.ChildCount; i++)
            Collect(at[i], around);
    }

    private static bool DrawsItself(SceneItem item)
    {
        foreach (var node in item.Nodes)
        {
            if (node is IUiLayer && node is not Canvas { Running: true, Sorts: false })
                return true;
        }
        return false;
    }

    private static void Enter(SceneItem item, ref Surroundings around)
    {
        foreach (var node in item.Nodes)
        {
            switch (node)
            {
                case CanvasGroup { Running: true } group:
                    group.Above = around.Group;
                    around.Group = group;
                    break;
                case ClipNode { Running: true } clip:
                    clip.Above = around.Clip;
                    around.Clip = clip;
                    break;
                case CanvasEffect { Running: true } effect:
                    around.Effect = effect;
                    break;
            }
        }
    }

    /// <summary>Fades and looks reach through a canvas that sorts by itself; the painter sees to the clips.</summary>
    private static T? Above<T>(Canvas canvas) where T : SceneNode
    {
        for (var t = canvas.Item.Transform.Parent; t != null; t = t.Parent)
        {
            foreach (var node in t.Item.Nodes)
            {
                if (node is T { Running: true } found)
                    return found;
            }
        }
        return null;
    }
}
