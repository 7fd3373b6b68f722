using System.Text;

namespace Tactorix.Foundation.BehaviourTree;

/// <summary>Receives each node's result during a tick.</summary>
public interface ILog
{
    /// <summary>The logger through which the running tick has entered the tree.</summary>
    Logger? RootCaller { get; set; }

    void Add(Logger logger, Status result);

    void OnRootExit(Logger caller);
}

public static class Debugger
{
    /// <summary>Makes a tree log its results. The caller must use the new root and pointer from then on.</summary>
    public static void AddLogging(ref Node root, ref Pointer pointer, ILog log)
    {
        var running = pointer.Node;
        var traced = new LoggerPointer();
        Behave.InjectPointer(root, traced); // before the loggers take the nodes' places
        var logger = AttachLog(root, log);
        traced.Root = logger;
        traced.Node = running;
        root = logger;
        pointer = traced;
    }

    /// <summary>Wraps a node and everything below it.</summary>
    public static Logger AttachLog(Node node, ILog log)
    {
        var logger = new Logger(node, log);
        if (node is not Branch branch)
            return logger;
        var children = branch.ToList();
        children.ForEach(branch.Remove);
        foreach (var child in children)
        {
            var wrapped = AttachLog(child, log);
            branch.Add(wrapped);
            wrapped.Parent = child.Parent = logger; // a child that takes several ticks reports its end through the log
        }
        return logger;
    }
}

/// <summary>Replaces a node in the tree, forwards to it and logs its results.</summary>
public sealed class Logger(Node node, ILog log) : Branch
{
    public Node Node { get; } = node;

    public override Status Process() => Trace(Node.Process);

    public override Status ProcessChildResult(Status status) => Trace(() => ((Branch)Node).ProcessChildResult(status));

    public override void Reset() => Node.Reset();

    /// <summary>Gives the wrapped node's children, which are loggers too.</summary>
    public override IEnumerator<Node> GetEnumerator() => (Node as Branch ?? Enumerable.Empty<Node>()).GetEnumerator();

    private Status Trace(Func<Status> run)
    {
        log.RootCaller ??= this;
        var result = run();
        log.Add(this, result);
        if (log.RootCaller == this)
        {
            log.RootCaller = null;
            log.OnRootExit(this);
        }
        return result;
    }
}

/// <summary>Keeps the logger of the node that it is given.</summary>
public sealed class LoggerPointer : Pointer
{
    private Logger? _logger;

    /// <summary>The logger of the tree's root.</summary>
    internal Logger? Root { get; set; }

    public override Node? Node
    {
        get => _logger;
        set => _logger = value == null ? null : Find(value);
    }

    private Logger Find(Node node) => Root!.Node == node ? Root : node.Parent!.OfType<Logger>().Single(logger => logger.Node == node);
}

/// <summary>
/// Writes the tree to the engine's log, coloured by result, after each tick whose results differ from those of the tick before.
/// </summary>
public sealed class LogEnginekit : ILog
{
    private List<(Logger Logger, Status Result)> _current = [];
    private List<(Logger Logger, Status Result)> _previous = [];

    public Logger? RootCaller { get; set; }

    public void Add(Logger logger, Status result) => _current.Add((logger, result));

    public void OnRootExit(Logger caller)
    {
        if (!_current.SequenceEqual(_previous))
            Log.Info(Prepare(new StringBuilder(), caller, 0));
        _previous = _current;
        _current = [];
    }

    private StringBuilder Prepare(StringBuilder text, Logger logger, int depth)
    {
        text.Append(Format(logger, depth));
        var name = logger.Node.GetType().Name.Length;
        foreach (var child in logger)
            Prepare(text, (Logger)child, depth + name + (int)(name * 0.4f)); // the log's letters are wider than its blanks
        return text;
    }

    private string Format(Logger logger, int depth)
    {
        var name = logger.Node.GetType().Name;
        var ran = _current.FindIndex(item => item.Logger == logger);
        if (ran >= 0)
            name = $"<color={ColorOf(_current[ran].Result)}>{name}</color>";
        if (logger.Node is Composite composite)
            name += $" '{composite.Name}'";
        return (logger.Parent as Logger)?.Node switch
        {
            Composite => $"\n{new string(' ', depth)}{name}",
            Decorator => $" -> {name}",
            _ => name,
        };
    }

    private static string ColorOf(Status result) => result switch
    {
        Status.Success => "green",
        Status.Failure => "brown",
        _ => "teal",
    };
}
