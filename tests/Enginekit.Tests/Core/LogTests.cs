/*
 * Checks the way of a log entry: through the current handler, then to the listeners, which write
 * what they hear into one shared list. The base class listens too and collects errors, so a test
 * that logs one on purpose has to clear them before it ends.
 */
namespace Enginekit.Tests.Core;

public class LogTests : EngineTest
{
    private readonly List<string> _heard = [];

    public LogTests() => Log.Received += (text, trace, type) => _heard.Add($"{type} {text}{(trace.Length > 0 ? " +trace" : "")}");

    [Fact]
    public void Entries_pass_the_handler_then_the_listeners()
    {
        // Taken as a format, this text would throw; it has to arrive unchanged.
        Log.Info("{0} braces {");
        Log.Error("bad");
        var output = Log.Handler;
        Log.Handler = new Filter(output);
        // The filter finds the text among the arguments, not in the format, and passes nothing on,
        // so no listener hears it.
        Log.Info("secret plan");
        Log.Info("open plan");
        Assert.Equal(["Log {0} braces {", "Error bad +trace", "Log open plan"], _heard);
        Errors.Clear();
    }

    [Fact]
    public void Messages_of_other_threads_are_delivered_between_frames()
    {
        var other = new Thread(() => Log.Warning("from afar"));
        other.Start();
        other.Join();
        Assert.Empty(_heard);
        Frames(1);
        Assert.Equal(["Warning from afar"], _heard);
    }

    [Fact]
    public void A_listener_that_logs_or_fails_does_no_harm()
    {
        Log.Received += (_, _, _) =>
        {
            // Were this delivered to the listeners again, it would call this one without end.
            Log.Info("again");
            throw new InvalidOperationException("listener");
        };
        Log.Info("once");
        Log.Info("twice");
        Assert.Equal(["Log once", "Log twice"], _heard);
    }

    private sealed class Filter(ILogHandler next) : ILogHandler
    {
        public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args)
        {
            if (!args.Any(a => a!.ToString()!.Contains("secret")))
                next.LogFormat(type, context, format, args);
        }

        public void LogException(Exception e, SceneObject? context) => next.LogException(e, context);
    }
}
