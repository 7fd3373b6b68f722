/*
 * Holds what the engine must know about a component class, worked out by reflection once per class
 * and then reused. `Of` is the way in: it returns the stored entry or builds one, and the
 * constructor rejects classes that can't be made and settles the callback flags. `Make` ties each
 * new node to its entry, and `Send` later calls methods on such nodes by name through a second
 * cache that fills on demand.
 */
using System.Reflection;

namespace Enginekit;

/// <summary>
/// Cached reflection data of a component class: its constructor, and the callbacks that it overrides, so that only those are called.
/// </summary>
internal sealed class NodeType
{
    /// <summary>
    /// `DeclaredOnly` limits a look-up to one class, so `Find` and `Overrides` climb the base
    /// classes themselves. That also reaches private methods of base classes, which an inherited
    /// look-up leaves out.
    /// </summary>
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<Type, NodeType> Known = [];

    private readonly Type _type;
    private readonly ConstructorInvoker _make;
    /// <summary>
    /// A null value records a name that was searched for and not found, so misses aren't searched
    /// again.
    /// </summary>
    private readonly Dictionary<string, Operation?> _operations = [];

    private NodeType(Type type)
    {
        // `Overrides` relies on this check: its walk up ends only at `SceneNode`.
        if (type.IsAbstract || !typeof(SceneNode).IsAssignableFrom(type))
            throw new ArgumentException($"{type.Name} is not a component class that can be made.");
        _type = type;
        _make = ConstructorInvoker.Create(type.GetConstructor(Members, [])
            ?? throw new ArgumentException($"The component class {type.Name} needs a constructor without arguments."));
        HasFrame = Overrides("OnFrame");
        HasLateFrame = Overrides("OnLateFrame");
        HasApp = Overrides("OnAppFocusChanged") || Overrides("OnAppPause") || Overrides("OnAppQuit");
        HasDebugDraw = Overrides("OnDebugDraw");
        RunsLast = type.IsDefined(typeof(RunLastAttribute), true);
    }

    public bool HasFrame { get; }
    public bool HasLateFrame { get; }
    public bool HasApp { get; }
    public bool HasDebugDraw { get; }
    public bool RunsLast { get; }

    public static NodeType Of(Type type)
    {
        if (!Known.TryGetValue(type, out var kind))
            Known[type] = kind = new(type);
        return kind;
    }

    public SceneNode Make()
    {
        // The component's own constructor runs here, before `Kind` is set.
        var node = (SceneNode)_make.Invoke();
        node.Kind = this;
        return node;
    }

    /// <summary>Calls the operation, private and inherited ones included; false if the class has none of that name.</summary>
    public bool Send(SceneNode node, string operation, object? argument)
    {
        // True means that the method exists, even if it threw.
        if (Operate(operation) is not { } found)
            return false;
        try
        {
            // An argument for a method without parameters is dropped.
            if (found.Argument != typeof(void))
                found.Call.Invoke(node, argument);
            else
                found.Call.Invoke(node);
        }
        catch (Exception e)
        {
            Log.Exception(e is TargetInvocationException { InnerException: { } inner } ? inner : e, node);
        }
        return true;
    }

    /// <summary>The type of the operation's argument, void for one without; null if the class has no such operation.</summary>
    public Type? ArgumentOf(string operation) => Operate(operation)?.Argument;

    private Operation? Operate(string name)
    {
        if (!_operations.TryGetValue(name, out var found))
            _operations[name] = found = Find(name);
        return found;
    }

    private Operation? Find(string name)
    {
        for (var type = _type; type != null && type != typeof(object); type = type.BaseType)
        {
            // The nearest class wins, then the longer parameter list: `Hit(int)` beats `Hit()`
            // beside it, but a derived `Hit()` beats a base `Hit(int)`.
            var best = type.GetMethods(Members)
                .Where(m => m.Name == name && !m.ContainsGenericParameters && m.GetParameters().Length <= 1)
                .MaxBy(m => m.GetParameters().Length);
            if (best != null)
                return new(MethodInvoker.Create(best), best.GetParameters() is [var argument] ? argument.ParameterType : typeof(void));
        }
        return null;
    }

    private bool Overrides(string callback)
    {
        for (var type = _type; type != typeof(SceneNode); type = type.BaseType!)
        {
            // A method that merely hides the callback with `new` has a different base definition
            // and doesn't count.
            if (type.GetMember(callback, MemberTypes.Method, Members)
                .Any(m => m is MethodInfo { IsVirtual: true } own && own.GetBaseDefinition().DeclaringType == typeof(SceneNode)))
                return true;
        }
        return false;
    }

    private sealed record Operation(MethodInvoker Call, Type Argument);
}
