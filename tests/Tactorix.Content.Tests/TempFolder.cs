using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests;

/// <summary>A folder of its own for one test, gone afterwards.</summary>
public sealed class TempFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("content").FullName;

    public string this[string name] => System.IO.Path.Combine(Path, name);

    public void Write(string name, string text)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(this[name])!);
        File.WriteAllText(this[name], text);
    }

    /// <summary>Runs these steps on the files in "in", and writes to "out".</summary>
    public void Build(Report report, params IEnumerable<IContentStep> steps) =>
        new Builder(this["in"], this["out"], report, TimeProvider.System, new SharedCache(this["shared"])).Run(steps, write: true);

    /// <summary>The files below a folder with their texts, "name=text" in a fixed order.</summary>
    public string Read(string folder) => Directory.Exists(this[folder])
        ? string.Join(' ', Directory.EnumerateFiles(this[folder], "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => $"{System.IO.Path.GetRelativePath(this[folder], file).Replace('\\', '/')}={File.ReadAllText(file)}"))
        : "";

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
