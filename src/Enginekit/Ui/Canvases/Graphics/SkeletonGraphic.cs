namespace Enginekit;

/// <summary>
/// Draws a moving skeleton at its place in a canvas's hierarchy, with its ground point at the item's. A mesh renderer on the same
/// item hides it while that is disabled.
/// </summary>
public sealed class SkeletonGraphic : Graphic
{
    private SkeletonMeshBuilder _builder = new();
    private MeshRenderer? _switch;
    [Data] private bool _freeze;
    private bool _kept; // the mesh of the frozen pose is there

    /// <summary>Setting it shows nothing new before <see cref="Initialize"/>.</summary>
    [field: Data] public SkeletonDataAsset? SkeletonDataAsset { get; set; }

    /// <summary>Played in a loop after each <see cref="Initialize"/>.</summary>
    [field: Data] public string? StartingAnimation { get; set; }

    /// <summary>Speed factor of the frames' updates, besides that of the <see cref="AnimationState"/>.</summary>
    [field: Data] public float TimeScale { get; set; } = 1;

    /// <summary>Moves in real time, also while the game is paused.</summary>
    [field: Data] public bool IgnoreTimeScale { get; set; }

    /// <summary>Null while there is no data, like <see cref="Skeleton"/>.</summary>
    public AnimationState? AnimationState { get; private set; }

    public Skeleton? Skeleton { get; private set; }

    /// <summary>Keeps the pose that the skeleton has now, whatever happens to it later.</summary>
    public bool Freeze
    {
        get => _freeze;
        set
        {
            _freeze = value;
            _kept = false;
        }
    }

    /// <summary>
    /// Makes a new skeleton and animation state of the asset; those that are there stay unless they are to be overwritten.
    /// </summary>
    public void Initialize(bool overwrite)
    {
        if (Skeleton != null && !overwrite)
            return;
        Skeleton = null;
        AnimationState = null;
        _builder = new();
        _kept = false;
        if (SkeletonDataAsset == null || SkeletonDataAsset.GetSkeletonData(quiet: false) is not { } data)
            return;
        Skeleton = new(data);
        AnimationState = new(SkeletonDataAsset.GetAnimationStateData()!);
        if (string.IsNullOrEmpty(StartingAnimation))
            return;
        if (data.FindAnimation(StartingAnimation) == null)
            Log.Error($"The skeleton {data.Name} has no animation '{StartingAnimation}'.", this);
        else
            AnimationState.SetAnimation(0, StartingAnimation, loop: true);
        Update(0);
    }

    /// <summary>Moves on by so many seconds of animation. Runs each frame unless the graphic is frozen.</summary>
    public void Update(float dt)
    {
        if (Skeleton == null)
            return;
        Skeleton.Update(dt);
        AnimationState!.Update(dt);
        if (Skeleton == null)
            return; // a listener has unloaded it
        AnimationState.Apply(Skeleton);
        Skeleton.UpdateWorldTransform();
    }

    internal override void Draw(Painter painter, Color32 tint)
    {
        if (Skeleton == null || _switch.Live() is { Enabled: false } || Color.A <= 0)
            return;
        if (!_kept)
            _builder.Build(Skeleton, default, Color.White);
        _kept = _freeze;
        var (mesh, place, own) = (_builder.Mesh, Item.Transform.LocalToWorld, Color.Premultiplied());
        if (Material is { Shader.NeedsFrame: true })
            painter.Frame = painter.PixelsOf(place, new(mesh.Bounds.Min.X, mesh.Bounds.Min.Y, mesh.Bounds.Size.X, mesh.Bounds.Size.Y));
        tint = new((byte)(tint.R * own.R / 255), (byte)(tint.G * own.G / 255), (byte)(tint.B * own.B / 255), (byte)(tint.A * own.A / 255));
        for (var i = 0; i < mesh.PartCount; i++)
        {
            var shared = _builder.Materials[i];
            painter.Use(Material.Live() is { } over ? over : shared, page: shared.MainTexture);
            painter.Triangles(mesh.Vertices, mesh.Part(i), place, tint);
        }
    }

    protected override void OnCreated()
    {
        _switch = Item.Get<MeshRenderer>();
        Initialize(false);
    }

    protected override void OnFrame()
    {
        if (!_freeze)
            Update(TimeScale * (IgnoreTimeScale ? Time.RealDelta : Time.Delta));
    }
}
