namespace Enginekit;

/// <summary>Small texts in the program's own folder or one below it. Where it can't be read or written the game goes on and keeps nothing; the log says so.</summary>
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

    /// <summary>Writes the whole text beside the old one and then takes its place, so that a crash loses no older value.</summary>
    public static void Write(string name, string text)
    {
        var file = Path.Combine(Folders.Persistent, name);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file + ".new", text);
            File.Move(file + ".new", file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be saved: {e.Message}");
        }
    }
}
