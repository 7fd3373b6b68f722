using System.Numerics;

namespace Enginekit;

/// <summary>The front-most thing of a toolkit under the pointer. Drawn later means further in front.</summary>
internal readonly record struct PointerHit(SceneItem Item, float CameraOrder, int SortingOrder, DrawRank Rank)
{
    public bool IsBefore(in PointerHit other) =>
        CameraOrder != other.CameraOrder ? CameraOrder > other.CameraOrder
        : SortingOrder != other.SortingOrder ? SortingOrder > other.SortingOrder
        : Rank > other.Rank;
}

/// <summary>One toolkit's side of the pointer: it finds what lies under it and tells its own components.</summary>
internal abstract class PointerToolkit
{
    /// <summary>Off while its event components are disabled.</summary>
    public abstract bool IsOn { get; }

    /// <summary>The front-most item that takes events at a place on the screen.</summary>
    public abstract bool Find(Vector2 at, out PointerHit hit);

    /// <param name="over">What was found; null while another toolkit has something in front of it.</param>
    public abstract void Tell(SceneItem? over);

    /// <summary>Called when the toolkit has been switched off: a press that runs is dropped without its release.</summary>
    public abstract void Forget();
}
