namespace Enginekit;

/// <summary>Enables pointer events for canvases. Without an enabled one, canvases receive no events.</summary>
public sealed class EventSystem : SceneNode
{
    private static readonly List<EventSystem> Enableds = [];
    [Data] private SceneItem? _selected;

    /// <summary>The enabled one, or none.</summary>
    public static EventSystem? Current => Enableds.Count > 0 ? Enableds[^1] : null;

    /// <summary>What the player has last chosen. A text field that is selected by code can be typed into.</summary>
    public SceneItem? Selected
    {
        get => _selected.Live();
        set
        {
            if (ReferenceEquals(_selected, value))
                return;
            _selected = value;
            if (value.Live()?.Get<CanvasInput>() is { } input)
                input.IsSelected = true;
            else if (TextFocus.Current is CanvasInput)
                TextFocus.Current = null;
        }
    }

    /// <summary>Finds all graphics under the event's position, the front-most first.</summary>
    public void RaycastAll(PointerEventData e, List<UiHit> hits)
    {
        hits.Clear();
        CanvasRays.Cast(e.Position, hits);
    }

    /// <summary>The nearest item upwards that has an enabled component for an event.</summary>
    public static SceneItem? HandlerOf<T>(SceneItem? from) where T : class
    {
        for (var t = from == null ? null : from.Transform; t != null; t = t.Parent)
        {
            foreach (var node in t.Item.Nodes)
            {
                if (node is T && node.Running)
                    return t.Item;
            }
        }
        return null;
    }

    internal static void Reset() => Enableds.Clear();

    protected override void OnEnabled() => Enableds.Add(this);

    protected override void OnDisabled() => Enableds.Remove(this);
}
