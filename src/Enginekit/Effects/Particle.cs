using System.Numerics;

namespace Enginekit;

/// <summary>One of the many small pictures of a <see cref="ParticleSystem"/>, in the system's own space or in the world's.</summary>
public struct Particle
{
    public Vector3 Position { get; set; }

    /// <summary>Units a second, without what the system's modules add on the way.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Seconds lived so far.</summary>
    public float Age { get; set; }

    /// <summary>Seconds to live in all.</summary>
    public float Lifetime { get; set; }

    /// <summary>Before the system changes it along the particle's life, as the colour.</summary>
    public float StartSize { get; set; }

    public Color32 StartColor { get; set; }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation { get; set; }

    /// <summary>
    /// Random value from 0 to 1, fixed at birth. Selects a value between two curves or colours, and one of several pictures.
    /// </summary>
    internal float Chance { get; set; }

    /// <summary>The actual direction of movement.</summary>
    internal Vector3 Heading { get; set; }

    internal int TrailLength { get; set; }

    internal readonly float Share => Lifetime > 0 ? Math.Min(Age / Lifetime, 1) : 1;
}
