/*
 * Receives log messages, stamps them with UTC time and appends them to server.log. Both log
 * methods end in Write, which lets TryWrite use the file and then decides about the console.
 * TryWrite opens the file when needed and closes it after a failure, so each later line is a new
 * attempt. One lock guards the writer and the flags, because log calls may come from several
 * threads.
 */
using System.Globalization;

namespace Tactorix.Server;

/// <summary>
/// Writes the log into the data folder, and problems to the console as well. Only the last part of a long log is kept. Without the file the
/// server goes on, and the console has all problems.
/// </summary>
internal sealed class LogFile : ILogHandler, IDisposable
{
    private const long Longest = 20 << 20;

    private readonly string _file;
    private readonly TimeProvider _time;
    private readonly bool _quietConsole;
    private readonly Lock _lock = new();
    private StreamWriter? _writer;
    /// <summary>
    /// True from the first failed line until one succeeds, so that an outage is reported once and
    /// not for each line.
    /// </summary>
    private bool _isMissed;
    private bool _isDisposed;

    public LogFile(string folder, TimeProvider time, bool quietConsole = false)
    {
        _quietConsole = quietConsole;
        Directory.CreateDirectory(folder);
        _file = Path.Combine(folder, "server.log");
        _time = time;
    }

    public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args) =>
        Write(type, string.Format(CultureInfo.InvariantCulture, format, args));

    public void LogException(Exception e, SceneObject? context) => Write(LogType.Exception, e.ToString());

    public void Dispose()
    {
        lock (_lock)
        {
            _isDisposed = true;
            Close();
        }
    }

    private void Write(LogType type, string text)
    {
        lock (_lock)
        {
            var isWritten = TryWrite(
                string.Create(CultureInfo.InvariantCulture, $"{_time.GetUtcNow():yyyy-MM-dd HH:mm:ss} [{type}] {text}"));
            // Ordinary messages go to the file alone. A quiet console still gets a problem that
            // the file did not take.
            if (type != LogType.Log && !(_quietConsole && isWritten))
                Log.Print(Console.Error, $"[{type}] {text}");
        }
    }

    private bool TryWrite(string line)
    {
        // Without this check, a line logged after Dispose would open the file again.
        if (_isDisposed)
            return false;
        try
        {
            _writer ??= new(new FileStream(_file, FileMode.Append, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
            _writer.WriteLine(line);
            _isMissed = false;
            // At 20,971,520 bytes the file becomes server.log.old and replaces the previous one,
            // so about twice that much is kept. It must be closed before the move, since Windows
            // refuses to rename a file opened without delete sharing. The next line starts a new
            // file.
            if (_writer.BaseStream.Length >= Longest)
            {
                Close();
                File.Move(_file, _file + ".old", overwrite: true);
            }
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Close();
            if (!_isMissed)
                Log.Print(Console.Error, $"The server's log can't be written: {error.Message}");
            _isMissed = true;
            return false;
        }
    }

    private void Close()
    {
        try
        {
            _writer?.Dispose();
        }
        catch (IOException)
        {
            // What a full disk has not taken is lost.
        }
        // Cleared even if disposing failed, so that the next line opens a new writer instead of
        // using the broken one.
        _writer = null;
    }
}
