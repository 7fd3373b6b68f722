namespace Enginekit;

/// <summary>How a value gets from one key to the next.</summary>
internal enum KeyCurve : byte
{
    Linear,

    /// <summary>Keeps the value until the next key.</summary>
    Step,

    /// <summary>Slow at both ends.</summary>
    Smooth,
    In,
    Out,
}
