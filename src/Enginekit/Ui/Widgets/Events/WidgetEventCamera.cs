namespace Enginekit;

/// <summary>Enables pointer events for the colliders that its camera sees. Without an enabled one, widgets receive no events.</summary>
public sealed class WidgetEventCamera : SceneNode
{
    private static readonly List<WidgetEventCamera> Enableds = [];

    [Data] private Camera? _camera;

    /// <summary>The one on the same item unless another is set.</summary>
    public Camera? Camera
    {
        get => _camera.Live() is { } set ? set : _camera = Get<Camera>();
        set => _camera = value;
    }

    internal static List<WidgetEventCamera> All => Enableds;

    internal static void Reset() => Enableds.Clear();

    protected override void OnEnabled() => Enableds.Add(this);

    protected override void OnDisabled() => Enableds.Remove(this);
}
