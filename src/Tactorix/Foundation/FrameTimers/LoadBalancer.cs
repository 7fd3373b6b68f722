namespace Tactorix.Foundation.FrameTimers;

public interface ILoadBalanced
{
    void Execute();
}

public interface ILoadBalancer
{
    /// <summary>How many items run in a frame.</summary>
    void SetLimit(int count);

    /// <summary>Returns the node that <see cref="Remove"/> takes.</summary>
    LinkedListNode<ILoadBalanced> Add(ILoadBalanced item);

    void Remove(LinkedListNode<ILoadBalanced> node);
}

/// <summary>Spreads work over frames: runs a few items in each, in rotation.</summary>
/// <remarks>Not used yet. For many small jobs that no frame has time for.</remarks>
public class LoadBalancer : SceneNode, ILoadBalancer
{
    private readonly LinkedList<ILoadBalanced> _items = new();

    private int _balanceLimit = 5;

    public void SetLimit(int count) => _balanceLimit = count;

    public LinkedListNode<ILoadBalanced> Add(ILoadBalanced item) => _items.AddLast(item);

    public void Remove(LinkedListNode<ILoadBalanced> node) => _items.Remove(node);

    protected override void OnFrame()
    {
        for (var i = Math.Min(_balanceLimit, _items.Count); i > 0 && _items.First is { } next; i--)
        {
            _items.RemoveFirst();
            _items.AddLast(next); // before it runs, so that it may remove itself
            next.Value.Execute();
        }
    }
}
