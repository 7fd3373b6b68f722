/*
 * Holds a named call that a state makes at a set time, and sends it to the components of the
 * animator's item. Call does so during play, while Check makes the same lookup beforehand and
 * tries to read the argument. Both take the argument's type from the kind of each component.
 */
namespace Enginekit;

/// <summary>A call of an operation on the components of the animator's item when a state's time passes it.</summary>
internal sealed record AnimatorEvent(float Time, string Operation, string? Argument)
{
    public void Call(Animator animator)
    {
        var heard = false;
        // Walks a copy, since an operation may add or remove components while the loop runs.
        foreach (var node in animator.Item.Nodes.ToArray())
        {
            if (node.Kind.ArgumentOf(Operation) is not { } type)
                continue;
            // A destroyed component still counts as heard, so no error is logged for it.
            heard = true;
            if (!node.IsDestroyed)
                node.Kind.Send(node, Operation, Argument == null || type == typeof(void) ? null : ValueForms.Read(Argument, type));
        }
        if (!heard)
            Log.Error($"{animator.Describe()} calls '{Operation}', which no component of its item has", animator);
    }

    /// <summary>For the blueprint check.</summary>
    public void Check(SceneItem item, Action<string> refuse)
    {
        var types = item.Nodes.Select(n => n.Kind.ArgumentOf(Operation)).OfType<Type>().ToList();
        if (types.Count == 0)
            refuse($"no component of {item.Name} has the operation '{Operation}'");
        try
        {
            foreach (var type in types.Where(t => Argument != null && t != typeof(void)))
                ValueForms.Read(Argument!, type);
        }
        catch (FormatException e)
        {
            refuse($"'{Operation}': {e.Message}");
        }
    }
}
