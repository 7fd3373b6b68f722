namespace Enginekit;

public enum FogMode
{
    Exponential,
    ExponentialSquared,

    /// <summary>Hides all that is further away than one by the density.</summary>
    Linear,
}

/// <summary>
/// Blends items towards a colour, depending on their distance from the camera. Items drawn with an effect are not affected.
/// </summary>
/// <param name="Density">For each unit.</param>
public readonly record struct Fog(Color Color, float Density, FogMode Mode)
{
    /// <summary>The fog that cameras draw with. None by default.</summary>
    public static Fog? Current { get; set; }

    /// <summary>How much of a thing's own colour is lost, from 0 to 1.</summary>
    public float At(float distance)
    {
        var depth = MathF.Max(0, distance * Density);
        return Mode == FogMode.Linear ? MathF.Min(depth, 1) : 1 - MathF.Exp(Mode == FogMode.Exponential ? -depth : -depth * depth);
    }
}
