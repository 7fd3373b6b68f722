namespace Enginekit;

/// <summary>A value that an animator moves, and what it was before.</summary>
internal abstract class TrackSlot(SceneObject owner)
{
    public bool IsGone => owner.IsDestroyed;

    public abstract void Restore();
}

internal sealed class TrackSlot<T>(SceneObject owner, Func<T> get, Action<T> set) : TrackSlot(owner)
{
    private readonly T _before = get();

    public void Write(T value) => set(value);

    public override void Restore() => set(_before);
}
