namespace Enginekit;

/// <summary>What the scene is made of: items, their components, and assets. A destroyed one equals null through ==.</summary>
public abstract class SceneObject
{
    private static int _lastId;
    private string _name = "";

    protected SceneObject()
    {
        ObjectId = Interlocked.Increment(ref _lastId);
    }

    /// <summary>A component returns its item's name.</summary>
    public virtual string Name
    {
        get => _name;
        set => _name = value;
    }

    /// <summary>Rises with each object, never used again.</summary>
    public int ObjectId { get; }

    internal bool IsDestroyed { get; private set; }

    public static bool operator ==(SceneObject? a, SceneObject? b) =>
        ReferenceEquals(a, b) || (a is null || a.IsDestroyed) && (b is null || b.IsDestroyed);

    public static bool operator !=(SceneObject? a, SceneObject? b) => !(a == b);

    /// <summary>True for null and for a destroyed object: the test for references of interface type.</summary>
    public static bool Gone([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] object? o) =>
        o is null or SceneObject { IsDestroyed: true };

    /// <summary>Destroys at the end of this frame, or after some scaled seconds. Harmless on a destroyed object.</summary>
    public static void Destroy(SceneObject? o, float afterSeconds = 0)
    {
        if (!Gone(o))
            Destroys.Add(o, afterSeconds);
    }

    /// <summary>Destroys inside the call.</summary>
    public static void DestroyNow(SceneObject? o)
    {
        if (!Gone(o))
            o.DestroyCore();
    }

    // Identity stays the object's own, so that maps keyed by a destroyed object can still be cleaned.
    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj);
    public sealed override int GetHashCode() => ObjectId;
    public override string ToString() => $"{Name} ({GetType().Name})";

    internal virtual string Describe() => ToString();

    internal virtual void DestroyCore()
    {
        MarkDestroyed();
        Release();
    }

    internal void MarkDestroyed() => IsDestroyed = true;

    internal void ReleaseNow() => Release();

    /// <summary>Frees what the object holds outside managed memory.</summary>
    protected virtual void Release()
    {
    }

    internal void MustLive()
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"{this} has been destroyed.");
    }
}
