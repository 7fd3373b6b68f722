namespace Tactorix.Tests;

/// <summary>What the content compiler has made of the project's content; ./test runs it before the tests.</summary>
internal static class CompiledContent
{
    public static string Folder { get; } = Find();

    public static string Tables => Path.Combine(Folder, "tables");

    private static string Find()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, "Tactorix.slnx")))
            folder = folder.Parent;
        return Path.Combine(folder?.FullName ?? "", "build", "content");
    }
}
