namespace Tactorix.Foundation.BehaviourTree;

public abstract class Leaf : Node;

/// <summary>Does something and succeeds.</summary>
public sealed class BAction(Action action) : Leaf
{
    public override Status Process()
    {
        action();
        return Status.Success;
    }
}

/// <summary>Does something that may fail or take several ticks.</summary>
public sealed class BFunction(Func<Status> function) : Leaf, IContinuable
{
    private Pointer? _pointer;

    public void SetPointer(Pointer pointer) => _pointer = pointer;

    public override Status Process()
    {
        var status = function();
        if (status == Status.Running && _pointer != null)
            _pointer.Node = this;
        return status;
    }
}

/// <summary>Succeeds while the check holds.</summary>
public sealed class Condition(Func<bool> check) : Leaf
{
    public override Status Process() => check() ? Status.Success : Status.Failure;
}
