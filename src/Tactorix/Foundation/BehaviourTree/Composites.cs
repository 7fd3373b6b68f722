using System.Collections;

namespace Tactorix.Foundation.BehaviourTree;

/// <summary>A node with others below it.</summary>
public abstract class Branch : Node, IEnumerable<Node>
{
    public abstract IEnumerator<Node> GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Continues after a child that took several ticks has ended.</summary>
    public abstract Status ProcessChildResult(Status status);

    public virtual Node Add(Node node)
    {
        node.Parent = this;
        return node;
    }

    public virtual void Remove(Node node) => node.Parent = null;

    /// <summary>Passes this node's result to its parent and returns the final status; the root returns it unchanged.</summary>
    protected Status Report(Status status) => Parent?.ProcessChildResult(status) ?? status;
}

/// <summary>A branch with any number of children.</summary>
public abstract class Composite(string name) : Branch
{
    public string Name { get; } = name;

    protected List<Node> Children { get; } = [];

    public override IEnumerator<Node> GetEnumerator() => Children.GetEnumerator();

    public override Node Add(Node node)
    {
        Children.Add(node);
        return base.Add(node);
    }

    public override void Remove(Node node)
    {
        Children.Remove(node);
        base.Remove(node);
    }

    public override void Reset()
    {
        foreach (var child in Children)
            child.Reset();
    }
}

/// <summary>Runs its children one after the other for as long as they give one certain result.</summary>
public abstract class OneByOne(string name, Status goesOnAfter) : Composite(name)
{
    private int _index;

    public override Status Process()
    {
        for (; _index < Children.Count; _index++)
        {
            var status = Children[_index].Process();
            if (status == Status.Running)
                return status;
            if (status != goesOnAfter)
                return End(status);
        }
        return End(goesOnAfter);
    }

    public override Status ProcessChildResult(Status status)
    {
        if (status == goesOnAfter)
        {
            _index++;
            status = Process();
        }
        return Report(status == Status.Running ? status : End(status));
    }

    public override void Reset()
    {
        ResetSelf();
        base.Reset();
    }

    public void ResetSelf() => _index = 0;

    private Status End(Status status)
    {
        ResetSelf();
        return status;
    }
}

/// <summary>Tries its children until one succeeds.</summary>
public sealed class Selector(string name = "") : OneByOne(name, Status.Failure);

/// <summary>Runs its children until one fails.</summary>
public sealed class Sequence(string name = "") : OneByOne(name, Status.Success);

/// <summary>Runs all children in each tick, until one succeeds or all have failed.</summary>
public sealed class Parallel(string name = "") : Composite(name), IContinuable
{
    private Pointer? _pointer;

    public void SetPointer(Pointer pointer) => _pointer = pointer;

    public override Status Process()
    {
        var status = Status.Failure;
        foreach (var child in Children)
        {
            switch (child.Process())
            {
                case Status.Success:
                    Reset();
                    return Status.Success;
                case Status.Running:
                    status = Status.Running;
                    break;
            }
        }
        if (status == Status.Running && _pointer != null)
            _pointer.Node = this;
        return status;
    }

    public override Status ProcessChildResult(Status status) =>
        throw new InvalidOperationException("Cannot process child from Parallel node.");
}
