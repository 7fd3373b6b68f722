namespace Tactorix.Tools.Harness;

/// <summary>What the scripts have compiled before a tool or a test runs.</summary>
internal static class BuiltContent
{
    /// <summary>The repository that contains the running program.</summary>
    public static string Repository { get; } = FindRepository();

    public static string Folder { get; } = Path.Combine(Repository, "build", "content");

    public static string Tables { get; } = Path.Combine(Folder, "tables");

    private static string FindRepository()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Tactorix.slnx")))
            folder = folder.Parent ?? throw new DirectoryNotFoundException("The program lies in no repository");
        return folder.FullName;
    }
}
