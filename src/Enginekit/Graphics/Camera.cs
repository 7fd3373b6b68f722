using System.Numerics;

namespace Enginekit;

/// <summary>Draws the layers of its mask over the whole window. It looks along its own z axis.</summary>
public sealed class Camera : SceneNode
{
    private static readonly List<Camera> Awake = [];
    [Data] private float _order;

    [field: Data] public bool Orthographic { get; set; } = true;

    /// <summary>Half the height of the view, in units.</summary>
    [field: Data] public float OrthoSize { get; set; } = 324;

    /// <summary>From the lower to the upper edge, in degrees.</summary>
    [field: Data] public float FieldOfView { get; set; } = 60;

    [field: Data] public float Near { get; set; } = 0.3f;
    [field: Data] public float Far { get; set; } = 1000;

    /// <summary>Cameras of higher order draw over the others.</summary>
    public new float Order
    {
        get => _order;
        set
        {
            _order = value;
            Sort();
        }
    }

    /// <summary>One bit for each layer.</summary>
    [field: Data] public int CullingMask { get; set; } = -1;

    /// <summary>Fills the window before drawing. Null draws over the existing picture.</summary>
    [field: Data] public Color? Clear { get; set; }

    public int PixelWidth => Math.Max(1, Engine.Host.Width);
    public int PixelHeight => Math.Max(1, Engine.Host.Height);

    public Matrix4x4 Projection => Orthographic
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * OrthoSize * Aspect, 2 * OrthoSize, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(FieldOfView), Aspect, Near, Far);

    public Matrix4x4 WorldToCamera
    {
        get
        {
            var at = Transform;
            return Matrix4x4.CreateTranslation(-at.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(at.Rotation));
        }
    }

    /// <summary>Enabled cameras in the order they draw.</summary>
    public static IReadOnlyList<Camera> All => Awake;

    /// <summary>The enabled camera tagged "MainCamera".</summary>
    public static Camera? Main => Awake.Find(static c => c.Item.Tag == "MainCamera");

    /// <summary>These two enclose this camera's drawing alone.</summary>
    public event Action? BeforeRender, AfterRender;

    internal static List<Camera> InOrder => Awake;

    /// <summary>
    /// From world to clip space, for drawing. Nothing is clipped by its depth, except things behind a perspective camera.
    /// </summary>
    internal Matrix4x4 ViewProjection
    {
        get
        {
            var p = Projection;
            (p.M33, p.M43) = Orthographic ? (0, 0) : (1, -2 * Near);
            return WorldToCamera * p;
        }
    }

    private float Aspect => (float)PixelWidth / PixelHeight;

    /// <summary>Pixels from the bottom left; z is the depth before the camera.</summary>
    public Vector3 WorldToScreen(Vector3 p) => WorldToViewport(p) * new Vector3(PixelWidth, PixelHeight, 1);

    /// <param name="p">Pixels from the bottom left; z is the depth before the camera.</param>
    public Vector3 ScreenToWorld(Vector3 p) => ViewportToWorld(p / new Vector3(PixelWidth, PixelHeight, 1));

    /// <summary>0..1 from the bottom left; z is the depth before the camera.</summary>
    public Vector3 WorldToViewport(Vector3 p)
    {
        var seen = Vector3.Transform(p, WorldToCamera);
        var half = HalfView(seen.Z);
        return new(half.X == 0 ? 0.5f : 0.5f + seen.X / half.X / 2, half.Y == 0 ? 0.5f : 0.5f + seen.Y / half.Y / 2, seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 p)
    {
        var half = HalfView(p.Z);
        return Transform.Position + Vector3.Transform(new((p.X * 2 - 1) * half.X, (p.Y * 2 - 1) * half.Y, p.Z), Transform.Rotation);
    }

    /// <summary>From the camera through a point of the screen.</summary>
    public Ray ScreenRay(Vector2 p)
    {
        if (Orthographic)
            return new(ScreenToWorld(new(p, 0)), Transform.Forward);
        var from = Transform.Position;
        return new(from, Vector3.Normalize(ScreenToWorld(new(p, 1)) - from));
    }

    /// <summary>Where a point of the screen meets an item's plane, in the item's own space.</summary>
    public Vector2 PointOn(Transform plane, Vector2 screen) => PointOn(plane, ScreenRay(screen));

    internal static Vector2 PointOn(Transform plane, in Ray ray)
    {
        var from = plane.ToLocal(ray.Origin);
        var along = Vector3.TransformNormal(ray.Direction, plane.WorldToLocal);
        var at = MathF.Abs(along.Z) < 1e-6f ? from : from - along * (from.Z / along.Z);
        return new(at.X, at.Y);
    }

    internal void TellBefore() => Tell(BeforeRender);
    internal void TellAfter() => Tell(AfterRender);

    protected override void OnEnabled()
    {
        Awake.Add(this);
        Sort();
    }

    protected override void OnDisabled() => Awake.Remove(this);

    private static void Sort() =>
        Awake.Sort(static (a, b) => a._order != b._order ? a._order.CompareTo(b._order) : a.ObjectId.CompareTo(b.ObjectId));

    private Vector2 HalfView(float depth)
    {
        var height = Orthographic ? OrthoSize : depth * MathF.Tan(float.DegreesToRadians(FieldOfView) / 2);
        return new(height * Aspect, height);
    }

    private void Tell(Action? listeners)
    {
        try
        {
            listeners?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }
}
