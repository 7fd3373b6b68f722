namespace Tactorix.Foundation.BehaviourTree;

public enum Status
{
    Success = 0,
    Failure = 1,

    /// <summary>Continues at the next tick.</summary>
    Running = 2,
}

/// <summary>A part of a behaviour tree.</summary>
/// <remarks>Not used yet. For computer players that weigh several steps, as the rest of this folder.</remarks>
public abstract class Node
{
    public Branch? Parent { get; internal set; }

    public abstract Status Process();

    /// <summary>Puts the node and all below it back to their start.</summary>
    public virtual void Reset()
    {
    }
}

/// <summary>Stores the node at which a tree continues at the next tick.</summary>
public class Pointer
{
    public virtual Node? Node { get; set; }
}

/// <summary>A node at which the tree can continue.</summary>
public interface IContinuable
{
    void SetPointer(Pointer pointer);
}

/// <summary>Runs trees: build one, give it a pointer once, then tick it with the result of the tick before.</summary>
public static class Behave
{
    public static void InjectPointer(Node node, Pointer pointer)
    {
        if (node is IContinuable continuable)
            continuable.SetPointer(pointer);
        if (node is not Branch branch)
            return;
        foreach (var child in branch)
            InjectPointer(child, pointer);
    }

    /// <param name="last">The result of the last tick; anything but <see cref="Status.Running"/> starts at the root.</param>
    public static Status Tick(Node root, Pointer pointer, Status last)
    {
        if (last != Status.Running || pointer.Node is not { } node)
            return root.Process();
        var status = node.Process();
        return status == Status.Running || node.Parent == null ? status : node.Parent.ProcessChildResult(status);
    }
}
