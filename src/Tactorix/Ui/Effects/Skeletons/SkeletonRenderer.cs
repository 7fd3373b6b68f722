namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>
/// Draws a skeleton through the mesh renderer of its item, tinted and sorted with the panel or canvas that it is bound to. Call
/// <see cref="Initialize"/> after setting another asset.
/// </summary>
[RunLast]
public partial class SkeletonRenderer : SceneNode
{
    // Blueprints fill these by their names.
    public Panel? boundTo;
    public Canvas? canvas;
    public int relativeDepth;
    [Data] protected SkeletonDataAsset? skeletonDataAsset;
    [Data] private string? initialSkinName;
    [Data] private string[] submeshSeparators = [];
    [Data] private bool logErrors;
    [Data] private float zSpacing;
    private WindowType windowType;

    /// <summary>A skeleton exists and can be drawn.</summary>
    protected bool valid;
    protected Skeleton? skeleton;

    private readonly List<SkeletonSlot> _submeshSeparatorSlots = [];
    private SkeletonMeshBuilder _builder = new();
    private Material[] _sharedMaterials = [];

    /// <summary>What <see cref="AttachToPanel"/> binds to.</summary>
    public enum WindowType
    {
        WDGT,
        CNVS,
    }

    /// <summary>Raised at the end of every successful <see cref="Initialize"/>.</summary>
    public Action<SkeletonRenderer>? OnRebuild { get; set; }

    /// <summary>Material overrides for single slots.</summary>
    public Dictionary<SkeletonSlot, Material> CustomSlotMaterials { get; } = [];

    public MeshRenderer meshRenderer { get; set; } = null!; // set when the node is created
    public MeshFilter meshFilter { get; set; } = null!;

    /// <summary>Call <see cref="Initialize"/> after setting it.</summary>
    public virtual SkeletonDataAsset? SkeletonDataAsset
    {
        get => skeletonDataAsset;
        set => skeletonDataAsset = value;
    }

    /// <summary>An asset is set, even if its data cannot be read.</summary>
    public virtual bool IsLoaded => skeletonDataAsset != null;

    /// <summary>Whether the order follows <see cref="boundTo"/> each frame.</summary>
    public bool IsBoundToPanel { get; set; }

    /// <summary>The same for <see cref="canvas"/>. A panel takes precedence.</summary>
    public bool IsBoundToCanvas { get; set; }

    public virtual float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Tint, multiplied with all colours of the figure.</summary>
    public virtual Color Color { get; set; } = Color.White;

    /// <summary>Adds the component to the item and initialises it if an asset is given.</summary>
    public static T AddRigkitComponent<T>(SceneItem item, SkeletonDataAsset? asset)
        where T : SkeletonRenderer
    {
        var renderer = item.Add<T>();
        if (asset != null)
        {
            renderer.skeletonDataAsset = asset;
            renderer.Initialize(false);
        }
        return renderer;
    }

    public static T NewRigkitSceneItem<T>(SkeletonDataAsset? asset)
        where T : SkeletonRenderer => AddRigkitComponent<T>(new("New Rigkit SceneItem"), asset);

    /// <summary>Builds the skeleton from the asset. Keeps a valid one unless <paramref name="overwrite"/> is set.</summary>
    public virtual void Initialize(bool overwrite)
    {
        if (valid && !overwrite)
            return;
        MakeEffectsManager();
        _zWriteEnabled = false;
        Clear();
        if (skeletonDataAsset == null)
        {
            if (logErrors)
                Log.Error("Missing SkeletonData asset.", this);
            return;
        }
        if (skeletonDataAsset.GetSkeletonData(quiet: false) is not { } data)
            return;
        valid = true;
        skeleton = new(data);
        if (!string.IsNullOrEmpty(initialSkinName) && initialSkinName != "default")
            skeleton.SetSkin(initialSkinName);
        foreach (var name in submeshSeparators)
        {
            if (skeleton.FindSlot(name) is { } slot)
                _submeshSeparatorSlots.Add(slot);
        }
        LateUpdate();
        OnRebuild?.Invoke(this);
    }

    /// <summary>Binds the figure to the nearest panel or canvas above it, depending on <see cref="windowType"/>.</summary>
    public void AttachToPanel()
    {
        if (windowType == WindowType.CNVS)
        {
            canvas = GetInParents<Canvas>();
            IsBoundToCanvas = canvas != null;
            if (canvas != null)
                meshRenderer.SortingOrder = canvas.SortingOrder + relativeDepth;
            return;
        }
        boundTo = GetInParents<Panel>();
        IsBoundToPanel = boundTo != null;
        if (boundTo != null)
            meshRenderer.SortingOrder = boundTo.SortingOrder + relativeDepth;
    }

    public void SetOrder(int order)
    {
        if (valid)
            meshRenderer.SortingOrder = order;
    }

    /// <summary>Updates the sorting order and the mesh. Runs after all other late callbacks of the frame.</summary>
    public virtual void LateUpdate()
    {
        if (!valid || !meshRenderer.Enabled)
            return;
        if (IsBoundToPanel && boundTo != null)
            FollowOrder(boundTo.SortingOrder);
        else if (IsBoundToCanvas && canvas != null)
            FollowOrder(canvas.SortingOrder);
        var options = new MeshOptions
        {
            ZSpacing = zSpacing,
            Separators = _submeshSeparatorSlots.Count > 0 ? _submeshSeparatorSlots : null,
            SlotMaterials = CustomSlotMaterials.Count > 0 ? CustomSlotMaterials : null,
        };
        if (_builder.Build(skeleton!, options, Color))
            TakeMaterials();
    }

    protected override void OnCreated()
    {
        FindDrawing();
        Initialize(false);
    }

    protected override void OnEnabled()
    {
        IsBoundToPanel = boundTo != null;
        IsBoundToCanvas = canvas != null;
    }

    protected sealed override void OnLateFrame() => LateUpdate();

    /// <summary>Leaves an order that equals the panel's or canvas's own, so that code can set it.</summary>
    private void FollowOrder(int order)
    {
        if (meshRenderer.SortingOrder != order)
            meshRenderer.SortingOrder = order + relativeDepth;
    }

    private void FindDrawing()
    {
        if (meshFilter == null)
            meshFilter = Get<MeshFilter>() is { } filter ? filter : Owner.Add<MeshFilter>();
        if (meshRenderer == null)
            meshRenderer = Get<MeshRenderer>() is { } renderer ? renderer : Owner.Add<MeshRenderer>();
    }

    private void Clear()
    {
        FindDrawing();
        meshRenderer.SharedMaterial = null;
        _builder = new();
        meshFilter.SharedMesh = _builder.Mesh;
        _sharedMaterials = [];
        _submeshSeparatorSlots.Clear();
        valid = false;
        skeleton = null;
    }

    private void TakeMaterials()
    {
        if (_sharedMaterials.Length != _builder.Materials.Count)
            _sharedMaterials = new Material[_builder.Materials.Count];
        for (var i = 0; i < _sharedMaterials.Length; i++)
            _sharedMaterials[i] = _builder.Materials[i];
        if (_useInstanceMaterials)
            UseInstanceMaterials();
        else
            UseSharedMaterials();
    }
}
