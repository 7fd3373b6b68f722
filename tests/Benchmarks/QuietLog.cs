namespace Benchmarks;

/// <summary>Keeps the figures readable: of what the game logs, only mistakes are printed.</summary>
public sealed class QuietLog : ILogHandler
{
    public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args)
    {
        if (type is LogType.Error or LogType.Assert)
            Console.Error.WriteLine(format, args);
    }

    public void LogException(Exception e, SceneObject? context) => Console.Error.WriteLine(e);
}
