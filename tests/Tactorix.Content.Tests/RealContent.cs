using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Tools.Harness;

namespace Tactorix.Content.Tests;

/// <summary>The repository's own content, or a copy of it with one thing changed.</summary>
internal static class RealContent
{
    public static string Folder { get; } = Path.Combine(BuiltContent.Repository, "content");

    /// <summary>Checks a copy in which the first occurrence of each of these texts is replaced, and returns the errors.</summary>
    public static IReadOnlyList<string> ErrorsAfter(params (string File, string Old, string New)[] changes) => ErrorsAfter([], changes);

    /// <param name="before">Steps that make what the tables are checked against.</param>
    public static IReadOnlyList<string> ErrorsAfter(IContentStep[] before, params (string File, string Old, string New)[] changes)
    {
        using var copy = Copy("*.yaml", changes);
        var report = new Report();
        new Builder(copy["content"], copy["build"], report, TimeProvider.System, new SharedCache(copy["shared"]))
            .Run([.. before, new TablesStep()], write: false);
        return [.. report.Errors.Select(error => error.ToString())];
    }

    /// <summary>The same with everything that a build makes. It draws only what has changed since the last one.</summary>
    public static IReadOnlyList<string> ErrorsOfBuildAfter(params (string File, string Old, string New)[] changes)
    {
        using var copy = Copy("*", changes);
        var report = new Report();
        ContentCompiler.Check(copy["content"], BuiltContent.Folder, report);
        return [.. report.Errors.Select(error => error.ToString())];
    }

    private static TempFolder Copy(string files, (string File, string Old, string New)[] changes)
    {
        var copy = new TempFolder();
        foreach (var source in Directory.EnumerateFiles(Folder, files, SearchOption.AllDirectories))
        {
            var path = copy[Path.Combine("content", Path.GetRelativePath(Folder, source))];
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Copy(source, path);
        }
        foreach (var (file, old, @new) in changes)
        {
            var text = File.ReadAllText(copy[$"content/{file}"]);
            var at = text.IndexOf(old, StringComparison.Ordinal);
            copy.Write(
                $"content/{file}",
                at >= 0 ? text[..at] + @new + text[(at + old.Length)..] : throw new ArgumentException($"{file} has no \"{old}\""));
        }
        return copy;
    }
}
