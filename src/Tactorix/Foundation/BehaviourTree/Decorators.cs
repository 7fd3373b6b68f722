namespace Tactorix.Foundation.BehaviourTree;

/// <summary>Changes the result of one child. Chains read from left to right: <c>new Invertor() + new While() + leaf</c>.</summary>
public abstract class Decorator : Branch
{
    public Node? Child { get; private set; }

    public static Decorator operator +(Decorator decorator, Node node) => (Decorator)decorator.Add(node);

    public override IEnumerator<Node> GetEnumerator()
    {
        if (Child != null)
            yield return Child;
    }

    /// <summary>Adds the node below the innermost decorator and returns the outermost one.</summary>
    public override Node Add(Node node)
    {
        var innermost = this;
        while (innermost.Child is Decorator next)
            innermost = next;
        innermost.Child = node;
        node.Parent = innermost;
        return this;
    }

    public override void Remove(Node node)
    {
        Child = null;
        base.Remove(node);
    }

    public override void Reset() => Child?.Reset();

    public override Status Process() => Change(Child!.Process());

    public override Status ProcessChildResult(Status status) => Report(Change(status));

    protected abstract Status Change(Status status);
}

/// <summary>Swaps success and failure.</summary>
public sealed class Invertor : Decorator
{
    protected override Status Change(Status status) => status switch
    {
        Status.Success => Status.Failure,
        Status.Failure => Status.Success,
        Status.Running => Status.Running,
        _ => throw new ArgumentOutOfRangeException(nameof(status), "Miss Result case"),
    };
}

/// <summary>Runs its child once a tick until it fails, and then succeeds.</summary>
public sealed class While : Decorator, IContinuable
{
    private Pointer? _pointer;

    public void SetPointer(Pointer pointer) => _pointer = pointer;

    protected override Status Change(Status status)
    {
        if (status == Status.Failure)
            return Status.Success;
        if (status == Status.Success && _pointer != null)
            _pointer.Node = this;
        return Status.Running;
    }
}
