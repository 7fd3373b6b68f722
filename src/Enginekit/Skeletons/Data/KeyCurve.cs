namespace Enginekit;

/// <summary>How a value gets from one key to the next.</summary>
internal enum KeyCurve : byte
{
    Linear,

    /// <summary>Jumps when the next key's time has come.</summary>
    Step,

    /// <summary>Slow at both ends.</summary>
    Smooth,
    In,
    Out,
}
