using System.Numerics;

namespace Enginekit;

/// <summary>A point on a <see cref="Spline"/>.</summary>
public sealed record SplineNode
{
    public Vector3 Position { get; init; }

    /// <summary>Control point of the outgoing curve, relative to the position. The incoming curve uses the opposite one.</summary>
    public Vector3 Handle { get; init; }
}

/// <summary>A path of cubic Bézier curves in its item's space, measured along its length.</summary>
public sealed class Spline : SceneNode
{
    private const int Steps = 32; // straight pieces that a curve is measured by

    [Data] private SplineNode[] _nodes = [];
    private float[]? _distances;

    public event Action? Changed;

    /// <summary>The curve is flat, in the plane of the screen.</summary>
    [field: Data] public bool Is2D { get; set; }

    /// <summary>The spline is being edited, and components that depend on it should update immediately.</summary>
    [field: Data] public bool EditMode { get; set; }

    /// <summary>Two or more.</summary>
    public IReadOnlyList<SplineNode> Nodes
    {
        get => _nodes;
        set
        {
            _nodes = [.. value];
            _distances = null;
            Changed?.Invoke();
        }
    }

    public float Length => Distances[^1];

    private float[] Distances => _distances ??= Measure();

    public Vector3 LocationAt(float distance) => Point(StepAt(distance));

    /// <summary>One unit long.</summary>
    public Vector3 TangentAt(float distance)
    {
        const float near = 0.05f;
        var step = StepAt(distance);
        var along = Point(MathF.Min(step + near, Distances.Length - 1)) - Point(MathF.Max(step - near, 0));
        return along == Vector3.Zero ? Vector3.UnitX : Vector3.Normalize(along);
    }

    private float[] Measure()
    {
        if (_nodes.Length < 2)
            throw new InvalidOperationException($"The spline {Name} needs two nodes or more.");
        var distances = new float[(_nodes.Length - 1) * Steps + 1];
        for (var i = 1; i < distances.Length; i++)
            distances[i] = distances[i - 1] + Vector3.Distance(Point(i - 1), Point(i));
        return distances;
    }

    private float StepAt(float distance)
    {
        var found = Array.BinarySearch(Distances, Math.Clamp(distance, 0, Length));
        return found >= 0 ? found : ~found - (Distances[~found] - distance) / (Distances[~found] - Distances[~found - 1]);
    }

    private Vector3 Point(float step)
    {
        var curve = Math.Min((int)step / Steps, _nodes.Length - 2);
        var (from, to, t) = (_nodes[curve], _nodes[curve + 1], step / Steps - curve);
        var u = 1 - t;
        return u * u * u * from.Position + 3 * u * u * t * (from.Position + from.Handle)
            + 3 * u * t * t * (to.Position - to.Handle) + t * t * t * to.Position;
    }
}
