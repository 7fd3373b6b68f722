namespace Enginekit;

/// <summary>Holds one side of a widget or panel at a place of another object. Without a target the side is free.</summary>
public sealed class Anchor
{
    private float? _relative;

    /// <summary>A widget, panel or UI root gives its rectangle, any other object its point.</summary>
    public Transform? Target { get; set; }

    /// <summary>0 is the target's left or lower edge, 1 the right or upper one; unless set, the edge of the anchored side.</summary>
    public float Relative
    {
        get => _relative ?? (IsFarSide ? 1 : 0);
        set => _relative = value;
    }

    /// <summary>Units added to it.</summary>
    public int Absolute { get; set; }

    internal bool IsFarSide { get; set; }

    internal bool IsSet => Target != null;

    public void Set(Transform? target, float relative, int absolute) => (Target, Relative, Absolute) = (target, relative, absolute);

    internal float Between(float low, float high) => low + (high - low) * Relative + Absolute;
}

/// <summary>The four sides. One anchored side moves a widget, two opposite ones size it as well.</summary>
public sealed class AnchorSet
{
    public Anchor Left { get; set; } = new();

    public Anchor Right { get; set => (field = value).IsFarSide = true; } = new() { IsFarSide = true };

    public Anchor Bottom { get; set; } = new();

    public Anchor Top { get; set => (field = value).IsFarSide = true; } = new() { IsFarSide = true };

    /// <summary>Holds all four sides at one target, with the same margin inside it.</summary>
    public void SetAll(Transform? target, int margin = 0)
    {
        Left.Set(target, 0, margin);
        Bottom.Set(target, 0, margin);
        Right.Set(target, 1, -margin);
        Top.Set(target, 1, -margin);
    }

    internal bool IsSet => Left.IsSet || Right.IsSet || Bottom.IsSet || Top.IsSet;
}
