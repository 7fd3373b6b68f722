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

/// <summary>One toolkit's side of the pointer: it finds what is under it and notifies its own components.</summary>
internal abstract class PointerToolkit
{
    /// <summary>Pixels that a press must travel to become a drag.</summary>
    protected const float DragStart = 10;

    private readonly List<SceneNode> _told = [];

    /// <summary>Off while its event components are disabled.</summary>
    public abstract bool IsOn { get; }

    /// <summary>Finds the front-most item that receives events at a screen position.</summary>
    public abstract bool Find(Vector2 at, out PointerHit hit);

    /// <param name="over">What was found; null while another toolkit has something in front of it.</param>
    public abstract void Tell(SceneItem? over);

    /// <summary>Called when the toolkit has been switched off: a press that runs is dropped without its release.</summary>
    public abstract void Forget();

    /// <summary>The item's enabled components that listen, gathered first: what they do may change the item.</summary>
    protected List<SceneNode> Listeners<T>(SceneItem? item) where T : class
    {
        _told.Clear();
        if (item == null)
            return _told;
        foreach (var node in item.Nodes)
        {
            if (node is T && node.Enabled)
                _told.Add(node);
        }
        return _told;
    }

    /// <summary>An exception in one listener is logged and stops no other.</summary>
    protected static void Guard<TValue>(SceneNode node, TValue value, Action<SceneNode, TValue> call)
    {
        if (node.IsDestroyed)
            return;
        try
        {
            call(node, value);
        }
        catch (Exception e)
        {
            Log.Exception(e, node);
        }
    }
}
