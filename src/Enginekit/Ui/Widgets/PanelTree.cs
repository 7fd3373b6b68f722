namespace Enginekit;

/// <summary>Knows all panels and gives each its widgets, once in a frame in which something has moved.</summary>
internal static class PanelTree
{
    private static readonly List<Panel> Panels = [];
    private static readonly List<WidgetRect> Rects = [];
    private static int _changes, _collected = -1;
    private static int _place;

    /// <summary>Differs after any change of the hierarchy or of a panel.</summary>
    public static int Version => Transform.TreeVersion + _changes;

    public static void MarkChanged() => _changes++;

    public static void Add(Panel panel)
    {
        Panels.Add(panel);
        MarkChanged();
    }

    public static void Remove(Panel panel)
    {
        Panels.Remove(panel);
        panel.Widgets.Clear();
        MarkChanged();
    }

    /// <summary>Phase 14: grids and tables, the panels' widgets in their order, then what hangs on anchors.</summary>
    public static void Update()
    {
        WidgetLayout.RunWaiting();
        Collect();
        WidgetRect.BeginPass();
        foreach (var rect in Rects)
            rect.Call(static r => ((WidgetRect)r).FollowChanges());
    }

    /// <summary>Brings the panels' lists up to date; costs nothing when nothing has changed.</summary>
    public static void Collect()
    {
        if (_collected == Version)
            return;
        _collected = Version;
        Rects.Clear();
        foreach (var panel in Panels)
        {
            panel.Widgets.Clear();
            Rects.Add(panel);
            _place = 0;
            Collect(panel.Item.Transform, panel, top: true);
            panel.Widgets.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Place.CompareTo(b.Place));
            foreach (var widget in panel.Widgets) // AddRange would allocate for the list of another type
                Rects.Add(widget);
        }
    }

    public static void Reset()
    {
        Panels.Clear();
        Rects.Clear();
        _collected = -1;
    }

    private static void Collect(Transform at, Panel panel, bool top = false)
    {
        if (!at.Item.ActiveInHierarchy)
            return;
        foreach (var node in at.Item.Nodes)
        {
            if (!top && node is IUiLayer)
                return; // it draws its own
        }
        foreach (var node in at.Item.Nodes)
        {
            if (node is not Widget { Running: true } widget)
                continue;
            widget.Place = _place++;
            panel.Widgets.Add(widget);
        }
        for (var i = 0; i < at.ChildCount; i++)
            Collect(at[i], panel);
    }
}
