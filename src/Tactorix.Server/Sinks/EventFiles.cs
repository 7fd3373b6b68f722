/*
 * Appends events to one file per kind and UTC day in the "sinks" folder. Write holds the lock
 * while Open finds or changes the file, checks the day's limit and appends. The change of day
 * happens at the first write of the new day, and old files are deleted then, too.
 */
using System.Globalization;
using System.Text;

namespace Tactorix.Server.Sinks;

/// <summary>
/// Daily files with one line for each event that clients report. When a day's limit is reached, further events are
/// dropped. Old files are deleted.
/// </summary>
internal sealed class EventFiles(string dataFolder, TimeProvider time) : IDisposable
{
    /// <summary>
    /// 104,857,600 bytes, counted for each kind separately.
    /// </summary>
    private const long MostADay = 100 << 20;
    private const int DaysKept = 30;

    /// <summary>
    /// Guards the open files and the writes to them, so lines from parallel requests don't mix.
    /// </summary>
    private readonly Lock _lock = new();
    private readonly Dictionary<string, (DateTime Day, FileStream File)> _open = [];

    public void Write(string kind, JsonObject line)
    {
        var text = Encoding.UTF8.GetBytes(line.ToJsonString() + "\n");
        lock (_lock)
        {
            var file = Open(kind);
            // The length includes what was in the file when it was opened, so a restart doesn't
            // begin the day's limit anew.
            if (file.Length + text.Length > MostADay)
                return;
            file.Write(text);
            file.Flush();
        }
    }

    public void Dispose()
    {
        lock (_lock)
        {
            foreach (var (_, file) in _open.Values)
                file.Dispose();
            _open.Clear();
        }
    }

    /// <summary>
    /// The caller must hold the lock.
    /// </summary>
    private FileStream Open(string kind)
    {
        var today = time.GetUtcNow().UtcDateTime.Date;
        if (_open.TryGetValue(kind, out var known))
        {
            if (known.Day == today)
                return known.File;
            known.File.Dispose();
        }
        var folder = Directory.CreateDirectory(Path.Combine(dataFolder, "sinks")).FullName;
        var file = new FileStream(Path.Combine(folder, Name(kind, today)), FileMode.Append, FileAccess.Write, FileShare.Read);
        _open[kind] = (today, file);
        // Today counts as one of the 30 days: on 30 January the oldest name kept is that of 1
        // January. Names with year, month and day in this order sort like their dates, so
        // comparing texts is enough.
        var oldest = Name(kind, today.AddDays(1 - DaysKept));
        foreach (var old in Directory.GetFiles(folder, kind + "-*.ndjson")
            .Where(old => string.CompareOrdinal(Path.GetFileName(old), oldest) < 0))
            File.Delete(old);
        return file;
    }

    private static string Name(string kind, DateTime day) => string.Create(CultureInfo.InvariantCulture, $"{kind}-{day:yyyy-MM-dd}.ndjson");
}
