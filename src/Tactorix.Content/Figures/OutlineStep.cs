using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Figures;

/// <summary>Compares the silhouettes of all figures: none should be a copy of another in other colours, or with one part changed.</summary>
internal sealed class OutlineStep : IContentStep
{
    private const string Folder = "outlines/";
    private const float TooMuch = 0.7f;

    public string Version => "1";

    /// <summary>Where the outline of a figure lies after its skeleton has been made.</summary>
    public static string OutlinePath(string source) => Folder + source["art/".Length..^".svg".Length];

    public IEnumerable<ContentJob> Plan(
        ContentFiles files) => [new ContentJob("outlines", files.Find(ContentFiles.MadePrefix + Folder + "*"), Compare)];

    private static void Compare(JobRun run)
    {
        var figures = run.Inputs.Select(path =>
            (Name: path[(ContentFiles.MadePrefix + Folder).Length..], Outline: Outline.Read(run.Read(path)))).ToList();
        for (var i = 0; i < figures.Count; i++)
        {
            foreach (var other in figures.Take(i))
            {
                var shared = figures[i].Outline.SharedWith(other.Outline);
                if (shared > TooMuch)
                    run.Report.Error(
                        new Place($"art/{figures[i].Name}.svg"),
                        FormattableString.Invariant($"in black it is the same as {other.Name} to {shared:0%}: draw it anew"));
            }
        }
    }
}
