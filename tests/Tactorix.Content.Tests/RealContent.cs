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
        using var copy = new TempFolder();
        foreach (var source in Directory.EnumerateFiles(Folder, "*.yaml", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(Folder, source).Replace('\\', '/');
            var text = File.ReadAllText(source);
            foreach (var (_, old, @new) in changes.Where(change => change.File == path))
            {
                var at = text.IndexOf(old, StringComparison.Ordinal);
                text = at >= 0 ? text[..at] + @new + text[(at + old.Length)..] : throw new ArgumentException($"{path} has no \"{old}\"");
            }
            copy.Write($"content/{path}", text);
        }

        var report = new Report();
        new Builder(copy["content"], copy["build"], report, TimeProvider.System, new SharedCache(copy["shared"]))
            .Run([.. before, new TablesStep()], write: false);
        return [.. report.Errors.Select(error => error.ToString())];
    }
}
