namespace Tactorix.Tools.Harness;

/// <summary>What the scripts have compiled before a tool or a test runs.</summary>
internal static class BuiltContent
{
    public static string Folder { get; } = Find();

    private static string Find()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, "Tactorix.slnx")))
            folder = folder.Parent;
        return Path.Combine(folder!.FullName, "build", "content");
    }
}
