namespace Tactorix.Ui.Framework.Layout;

/// <summary>When an <see cref="AutoCollider"/> measures. Blueprints name them.</summary>
public enum ColliderUpdateEvent
{
    Never = 0,
    Update = 1,
    Start = 2,
    Awake = 3,
    Enable = 4,
}

/// <summary>Makes the collider of its item as large as the widgets on it and below it.</summary>
/// <remarks>Not used yet. For widget buttons whose content changes its size.</remarks>
public sealed class AutoCollider : SceneNodeExt
{
    private BoxCollider? _collider;
    private int _lastUpdateFrame;

    public ColliderUpdateEvent AutoUpdateTrigger { get; set; } = ColliderUpdateEvent.Enable;

    /// <summary>With <see cref="ColliderUpdateEvent.Update"/>: the frames from one measurement to the next.</summary>
    public int UpdateFrames { get; set; } = 1;

    /// <summary>Added if the item has none.</summary>
    public BoxCollider Collider
    {
        get => _collider != null ? _collider : _collider = Get<BoxCollider>() ?? AddCollider();
        set => _collider = value;
    }

    public void UpdateCollider()
    {
        var box = Collider;
        var widgets = WidgetTools.RelativeBounds(Transform, Transform);
        box.Center = widgets.Center with { Z = box.Center.Z };
        box.Size = widgets.Size with { Z = box.Size.Z };
        _lastUpdateFrame = Time.Frame;
    }

    protected override void OnCreated() => UpdateAt(ColliderUpdateEvent.Awake);

    protected override void OnEnabled() => UpdateAt(ColliderUpdateEvent.Enable);

    protected override void OnStarted() => UpdateAt(ColliderUpdateEvent.Start);

    protected override void OnFrame()
    {
        if (Time.Frame - _lastUpdateFrame >= UpdateFrames)
            UpdateAt(ColliderUpdateEvent.Update);
    }

    private void UpdateAt(ColliderUpdateEvent moment)
    {
        if (moment == AutoUpdateTrigger)
            UpdateCollider();
    }

    private BoxCollider AddCollider()
    {
        var box = Owner.Add<BoxCollider>();
        box.Center = box.Center with { Z = Transform.LocalPosition.Z - 1 };
        return box;
    }
}
