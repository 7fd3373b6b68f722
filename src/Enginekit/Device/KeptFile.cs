using System.Collections.Concurrent;
using System.Text;

namespace Enginekit;

/// <summary>
/// Small text files in the program's own folder or a subfolder. Failures to read or write are logged. What can't be written, for example on
/// a full disk, is kept in memory and written as soon as the disk takes something again.
/// </summary>
public static class KeptFile
{
    private static readonly ConcurrentDictionary<string, byte[]> Unwritten = []; // by path

    /// <summary>Null if there is none, and empty if it can't be read.</summary>
    public static string? Read(string name)
    {
        var file = Path.Combine(Folders.Persistent, name);
        if (Unwritten.TryGetValue(file, out var newer))
            return Encoding.UTF8.GetString(newer);
        try
        {
            return File.Exists(file) ? File.ReadAllText(file) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be read: {e.Message}");
            return "";
        }
    }

    /// <summary>Writes a new file and then replaces the old one with it, so that a crash can't lose the old text.</summary>
    public static void Write(string name, string text) => Write(name, Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Write(string, string)"/>
    /// <param name="text">In UTF-8.</param>
    public static void Write(string name, ReadOnlySpan<byte> text)
    {
        var file = Path.Combine(Folders.Persistent, name);
        if (!TryWrite(file, text))
        {
            Unwritten[file] = text.ToArray();
            return;
        }
        Unwritten.TryRemove(file, out _);
        foreach (var (other, kept) in Unwritten)
            if (TryWrite(other, kept))
                Unwritten.TryRemove(other, out _);
    }

    /// <summary>Sets a useless file aside that can't be downloaded again, and informs the player on the console.</summary>
    /// <param name="consequence">What happens now, and what can be done.</param>
    /// <param name="fault">What has happened to it.</param>
    public static void SetAside(string name, string consequence, string fault = "is damaged")
    {
        var file = Path.Combine(Folders.Persistent, name);
        var aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{file}.damaged{number}").First(path => !File.Exists(path));
        var news = $"{name} {fault}, and kept as {aside}. {consequence}";
        try
        {
            File.Move(file, aside); // a full disk may have no room for a copy
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            news = $"{name} {fault}, and can't be set aside: {e.Message}. {consequence}";
        }
        Log.Error(news);
        if (Engine.Settings.QuietConsole)
            Log.Print(Console.Error, news);
    }

    /// <summary>Forgets what could not be written, as the end of the program does.</summary>
    internal static void Reset() => Unwritten.Clear();

    private static bool TryWrite(string file, ReadOnlySpan<byte> text)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            if (!Engine.Settings.FlushesFiles)
            {
                Overwrite(file, text);
                return true;
            }
            using (var fresh = File.Create(file + ".new"))
            {
                fresh.Write(text);
                fresh.Flush(flushToDisk: true); // else a power cut could leave the new name on an empty file
            }
            File.Move(file + ".new", file, overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path.GetFileName(file)} can't be saved: {e.Message}");
            return false;
        }
    }

    /// <summary>Many times faster: file systems wait for the disk when a file is replaced or emptied, but not for this.</summary>
    private static void Overwrite(string file, ReadOnlySpan<byte> text)
    {
        using var old = new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write);
        old.Write(text);
        old.SetLength(old.Position);
    }
}
