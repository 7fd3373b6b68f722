using System.Text;

namespace Enginekit;

/// <summary>Small text files in the program's own folder or a subfolder. Failures to read or write are logged, and the game continues without the file.</summary>
public static class KeptFile
{
    /// <summary>Null if there is none, or none that can be read.</summary>
    public static string? Read(string name)
    {
        var file = Path.Combine(Folders.Persistent, name);
        try
        {
            return File.Exists(file) ? File.ReadAllText(file) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Writes a new file and then replaces the old one with it, so that a crash can't lose the old text.</summary>
    public static void Write(string name, string text) => Write(name, Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Write(string, string)"/>
    /// <param name="text">In UTF-8.</param>
    public static void Write(string name, ReadOnlySpan<byte> text)
    {
        var file = Path.Combine(Folders.Persistent, name);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            if (!Engine.Settings.FlushesFiles)
            {
                Overwrite(file, text);
                return;
            }
            using (var fresh = File.Create(file + ".new"))
            {
                fresh.Write(text);
                fresh.Flush(flushToDisk: true); // else a power cut could leave the new name on an empty file
            }
            File.Move(file + ".new", file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be saved: {e.Message}");
        }
    }

    /// <summary>Many times faster: file systems wait for the disk when a file is replaced or emptied, but not for this.</summary>
    private static void Overwrite(string file, ReadOnlySpan<byte> text)
    {
        using var old = new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write);
        old.Write(text);
        old.SetLength(old.Position);
    }

    /// <summary>Keeps a copy of a damaged file that can't be downloaded again, and informs the player on the console.</summary>
    /// <param name="consequence">What happens now, and what can be done.</param>
    public static void SetAside(string name, string consequence)
    {
        var file = Path.Combine(Folders.Persistent, name);
        var aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{file}.damaged{number}").First(path => !File.Exists(path));
        try
        {
            File.Copy(file, aside);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be set aside: {e.Message}");
        }
        var news = $"{name} is damaged, and kept as {aside}. {consequence}";
        Log.Error(news);
        if (Engine.Settings.QuietConsole)
            Console.Error.WriteLine(news);
    }
}
