namespace Tactorix.Ui.Framework.Layout;

/// <summary>Moves all widgets of an item forwards or back together.</summary>
/// <remarks>Not used yet. For animations that bring a group of widgets forward.</remarks>
public sealed class WidgetContainer : SceneNode
{
    private readonly List<Widget> widgets = [];
    private int[] defaultDepth = [];

    /// <summary>Takes the present widgets and depths for the usual ones.</summary>
    public void Refresh()
    {
        widgets.Clear();
        GetAllInChildren(widgets, inactive: false);
        defaultDepth = [.. widgets.Select(widget => widget.Depth)];
    }

    /// <summary>0 restores the original depths.</summary>
    public void ApplyDepthOffset(int offset)
    {
        for (var i = 0; i < widgets.Count; i++)
            widgets[i].Depth = defaultDepth[i] + offset;
    }
}
