using System.Numerics;

namespace Enginekit;

/// <summary>
/// A set of values of a <see cref="ParticleSystem"/> that can be switched off as a whole. Naming it in a blueprint switches it on.
/// </summary>
public abstract class ParticleModule
{
    public bool Enabled { get; set; } = true;
}

/// <summary>What a particle is born with, and when.</summary>
public sealed class MainModule
{
    /// <summary>Seconds for which particles are emitted.</summary>
    public float Duration { get; set; } = 1;

    public bool Loop { get; set; }
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>Particles stay where they are when the item moves.</summary>
    public bool InWorld { get; set; }

    public int MaxParticles { get; set; } = 100;

    /// <summary>Seconds.</summary>
    public MinMaxCurve StartLifetime { get; set; } = 1;

    /// <summary>Units a second, away from the shape.</summary>
    public MinMaxCurve StartSpeed { get; set; }

    /// <summary>Units, the longer side of the picture.</summary>
    public MinMaxCurve StartSize { get; set; } = 10;

    /// <summary>Degrees.</summary>
    public MinMaxCurve StartRotation { get; set; }

    public MinMaxGradient StartColor { get; set; } = Color.White;

    /// <summary>How much faster things fall with each second, in units a second.</summary>
    public MinMaxCurve Gravity { get; set; }
}

public sealed class EmissionModule : ParticleModule
{
    /// <summary>New particles a second.</summary>
    public MinMaxCurve Rate { get; set; }

    public ParticleBurst[] Bursts { get; set; } = [];
}

/// <summary>Many particles at once.</summary>
public sealed class ParticleBurst
{
    /// <summary>Seconds after the beginning.</summary>
    public float Time { get; set; }

    public MinMaxCurve Count { get; set; }
}

public enum ParticleShape
{
    /// <summary>An arc or a full circle; particles leave its centre.</summary>
    Circle,

    /// <summary>Particles leave upwards, within <see cref="ShapeModule.Arc"/>.</summary>
    Box,
}

/// <summary>Where particles are born and which way they set out.</summary>
public sealed class ShapeModule : ParticleModule
{
    public ParticleShape Shape { get; set; }
    public Vector3 Position { get; set; }
    public float Radius { get; set; }

    /// <summary>How far inwards of the radius they begin: 0 on the line only, 1 anywhere inside.</summary>
    public float Thickness { get; set; } = 1;

    /// <summary>Degrees that the directions fill.</summary>
    public float Arc { get; set; } = 360;

    /// <summary>The middle of the arc in degrees; 90 is up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>Stretches the shape; the sides of a box.</summary>
    public Vector3 Scale { get; set; } = Vector3.One;
}

/// <summary>Moves particles on top of the speed they have. Units a second.</summary>
public sealed class VelocityOverLifetimeModule : ParticleModule
{
    public MinMaxCurve X { get; set; }
    public MinMaxCurve Y { get; set; }

    /// <summary>Away from the system's place; below 0 towards it.</summary>
    public MinMaxCurve Radial { get; set; }

    /// <summary>Around the system's place, in degrees a second.</summary>
    public MinMaxCurve Orbital { get; set; }

    public MinMaxCurve SpeedModifier { get; set; } = 1;
}

public sealed class LimitVelocityOverLifetimeModule : ParticleModule
{
    /// <summary>What a particle is slowed down to; 0 sets no limit.</summary>
    public MinMaxCurve Limit { get; set; }

    /// <summary>The part of the speed above the limit that is lost in a sixtieth of a second.</summary>
    public float Dampen { get; set; } = 1;

    /// <summary>Slows everything down like air: at 1 a particle has about a third of its speed after a second.</summary>
    public MinMaxCurve Drag { get; set; }
}

/// <summary>Changes the speed, in units a second with each second.</summary>
public sealed class ForceOverLifetimeModule : ParticleModule
{
    public MinMaxCurve X { get; set; }
    public MinMaxCurve Y { get; set; }
}

/// <summary>Gives particles in the world a part of the speed at which their item moves.</summary>
public sealed class InheritVelocityModule : ParticleModule
{
    public MinMaxCurve Curve { get; set; } = 1;
}

public sealed class ColorOverLifetimeModule : ParticleModule
{
    public MinMaxGradient Color { get; set; } = Enginekit.Color.White;
}

public sealed class SizeOverLifetimeModule : ParticleModule
{
    public MinMaxCurve Size { get; set; } = 1;
}

/// <summary>Turns particles, in degrees a second.</summary>
public sealed class RotationOverLifetimeModule : ParticleModule
{
    public MinMaxCurve Z { get; set; }
}

/// <summary>A ribbon behind each particle.</summary>
public sealed class TrailModule : ParticleModule
{
    /// <summary>Seconds that the ribbon reaches back.</summary>
    public float Lifetime { get; set; } = 0.2f;

    /// <summary>From the particle to the end, as a part of its size.</summary>
    public MinMaxCurve WidthOverTrail { get; set; } = new(Enginekit.Curve.Linear(1, 0));

    public MinMaxGradient ColorOverLifetime { get; set; } = Color.White;
    public MinMaxGradient ColorOverTrail { get; set; } = Color.White;
}
