namespace Enginekit;

/// <summary>The folders of the program's files.</summary>
public static class Folders
{
    private static readonly string Passing = Path.Combine(Path.GetTempPath(), $"enginekit-{Path.GetRandomFileName()}");

    /// <summary>The program's own files; a passing folder for a program that has named none.</summary>
    public static string Persistent => Engine.Settings.DataFolder is { Length: > 0 } named ? named : Passing;

    /// <summary>The compiled content.</summary>
    public static string Data => Engine.Settings.ContentFolder;
}
