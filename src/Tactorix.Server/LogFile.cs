using System.Globalization;

namespace Tactorix.Server;

/// <summary>Writes the log into the data folder, and problems to the console as well. Only the last part of a long log is kept.</summary>
internal sealed class LogFile : ILogHandler, IDisposable
{
    private const long Longest = 20 << 20;

    private readonly string _file;
    private readonly TimeProvider _time;
    private readonly bool _quietConsole;
    private readonly Lock _lock = new();
    private StreamWriter _writer;

    public LogFile(string folder, TimeProvider time, bool quietConsole = false)
    {
        _quietConsole = quietConsole;
        Directory.CreateDirectory(folder);
        _file = Path.Combine(folder, "server.log");
        _time = time;
        _writer = Open();
    }

    public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args) =>
        Write(type, string.Format(CultureInfo.InvariantCulture, format, args));

    public void LogException(Exception e, SceneObject? context) => Write(LogType.Exception, e.ToString());

    public void Dispose()
    {
        lock (_lock)
            DataFolder.EvenOnAFullDisk(_writer.Dispose);
    }

    private StreamWriter Open() => new(new FileStream(_file, FileMode.Append, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };

    private void Write(LogType type, string text)
    {
        if (type != LogType.Log && !_quietConsole)
            Console.Error.WriteLine($"[{type}] {text}");
        lock (_lock)
        {
            try
            {
                _writer.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{_time.GetUtcNow():yyyy-MM-dd HH:mm:ss} [{type}] {text}"));
                if (_writer.BaseStream.Length < Longest)
                    return;
                _writer.Dispose();
                File.Move(_file, _file + ".old", overwrite: true);
                _writer = Open();
            }
            catch (Exception error) when (error is IOException or ObjectDisposedException)
            {
                // A full disk must not end the server; the console has it all.
            }
        }
    }
}
