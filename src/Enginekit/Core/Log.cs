using System.Collections.Concurrent;
using System.Globalization;

namespace Enginekit;

/// <summary>Where log entries go first. A handler that passes nothing on swallows them.</summary>
public interface ILogHandler
{
    void LogFormat(LogType type, SceneObject? context, string format, params object?[] args);
    void LogException(Exception e, SceneObject? context);
}

/// <summary>The engine's log: through <see cref="Handler"/>, then to console and file, then to <see cref="Received"/>.</summary>
public static class Log
{
    private static readonly ILogHandler Output = new LogOutput();
    private static readonly ConcurrentQueue<(string Text, string Trace, LogType Type)> FromOtherThreads = new();
    private static readonly Lock FileLock = new();
    private static StreamWriter? _file;
    private static int _mainThread;
    private static bool _telling, _fileOnly;

    public static ILogHandler Handler { get; set; } = Output;

    /// <summary>Message, stack trace (errors and exceptions only) and type. Raised on the main thread.</summary>
    public static event Action<string, string, LogType>? Received;

    public static void Info(object? text, SceneObject? context = null) => Write(LogType.Log, text, context);
    public static void Warning(object? text, SceneObject? context = null) => Write(LogType.Warning, text, context);
    public static void Error(object? text, SceneObject? context = null) => Write(LogType.Error, text, context);
    public static void Exception(Exception e, SceneObject? context = null) => Handler.LogException(e, context);

    /// <summary>Writes a line to the console, unless its terminal has been closed meanwhile.</summary>
    public static void Print(TextWriter console, string line)
    {
        try
        {
            console.WriteLine(line);
        }
        catch (IOException)
        {
            // Nobody could read it.
        }
    }

    // The text is an argument, never the format: braces in it are safe.
    private static void Write(LogType type, object? text, SceneObject? context) => Handler.LogFormat(type, context, "{0}", text);

    internal static void UseMainThread() => _mainThread = Environment.CurrentManagedThreadId;

    /// <param name="fileOnly">The console gets nothing, as long as the file can be written.</param>
    internal static void OpenFile(string? path, bool fileOnly = false)
    {
        _fileOnly = fileOnly;
        lock (FileLock)
        {
            _file?.Dispose();
            _file = null;
        }
        if (path == null)
            return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            _file = new(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Warning($"There is no log file: {e.Message}"); // the console has it all
        }
    }

    /// <summary>Passes the entries of other threads to the listeners on the main thread.</summary>
    internal static void TellQueued()
    {
        while (FromOtherThreads.TryDequeue(out var entry))
            Tell(entry.Text, entry.Trace, entry.Type);
    }

    internal static void Reset()
    {
        Handler = Output;
        Received = null;
        FromOtherThreads.Clear();
        OpenFile(null);
    }

    private static void Put(string text, string trace, LogType type)
    {
        var line = trace.Length == 0 ? $"[{type}] {text}" : $"[{type}] {text}\n{trace}";
        WriteToFile(line);
        if (!_fileOnly || _file == null)
            Print(type is LogType.Log ? Console.Out : Console.Error, line);
        if (_mainThread == 0 || _mainThread == Environment.CurrentManagedThreadId)
            Tell(text, trace, type);
        else
            FromOtherThreads.Enqueue((text, trace, type));
    }

    private static void WriteToFile(string line)
    {
        lock (FileLock)
        {
            try
            {
                _file?.WriteLine(line);
            }
            catch (IOException)
            {
                _file = null; // a full disk must not end the game
            }
        }
    }

    private static void Tell(string text, string trace, LogType type)
    {
        if (_telling || Received == null)
            return; // entries made by a listener are written, not sent round again
        _telling = true;
        try
        {
            Received(text, trace, type);
        }
        catch (Exception e)
        {
            Print(Console.Error, $"[{LogType.Exception}] A log listener failed: {e}");
        }
        finally
        {
            _telling = false;
        }
    }

    private sealed class LogOutput : ILogHandler
    {
        public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args) =>
            Put(
                string.Format(CultureInfo.InvariantCulture, format, args),
                type is LogType.Error or LogType.Assert ? Environment.StackTrace : "", type);

        public void LogException(Exception e, SceneObject? context) =>
            Put(
                $"{e.GetType().Name}: {e.Message}{(ReferenceEquals(context, null) ? "" : $" ({context.Describe()})")}",
                e.ToString(), LogType.Exception);
    }
}
