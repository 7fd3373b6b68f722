using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests;

/// <summary>The repository's own content, or a copy of it with one thing changed.</summary>
internal static class RealContent
{
    public static string Folder { get; } = Path.Combine(FindRoot(), "content");

    /// <summary>Checks a copy in which a text of one file is replaced, and gives the errors.</summary>
    public static IReadOnlyList<string> ErrorsAfter(string file, string old, string @new)
    {
        using var copy = new TempFolder();
        foreach (var source in Directory.EnumerateFiles(Folder, "*.yaml", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(Folder, source);
            var text = File.ReadAllText(source);
            if (path.Replace('\\', '/') == file)
                text = text.Contains(old) ? text.Replace(old, @new) : throw new ArgumentException($"{file} has no \"{old}\"");
            copy.Write(Path.Combine("content", path), text);
        }

        var report = new Report();
        ContentCompiler.Check(copy["content"], copy["build"], report);
        return [.. report.Errors.Select(error => error.ToString())];
    }

    private static string FindRoot()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Tactorix.slnx")))
            folder = folder.Parent ?? throw new DirectoryNotFoundException("the repository's folder");
        return folder.FullName;
    }
}
