using Tactorix.Content.Art;
using Tactorix.Content.Building;
using Tactorix.Content.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds cells that name a missing picture or package: the game would show nothing there, without an error.</summary>
internal static class Pictures
{
    private const string PopUp = "one_time_icon";

    /// <summary>Judges by the lists among the job's inputs; a build of the tables alone has none.</summary>
    public static void Run(ContentSet content, JobRun run)
    {
        var popUps = content.Table("Skills").Rows.SelectMany(row => row.Cells).SelectMany(cell =>
            cell.Text.Split(',', ';').Where(look => look.StartsWith(PopUp, StringComparison.Ordinal)).Select(look => (cell, look.Split(':')[^1])));
        Check(run, PictureNamesStep.Sprites, "picture", Named<SpriteNameAttribute>(content).Concat(popUps));
        Check(run, PictureNamesStep.Packages, "package", Named<PackageNameAttribute>(content));
    }

    private static IEnumerable<(Cell Cell, string Name)> Named<T>(ContentSet content)
        where T : Attribute => content.CellsMarked<T>().SelectMany(marked => marked.Cell.Entries.Select(name => (marked.Cell, name)));

    private static void Check(JobRun run, string list, string kind, IEnumerable<(Cell Cell, string Name)> named)
    {
        if (!run.Inputs.Contains(ContentFiles.MadePrefix + list))
            return;
        var known = run.ReadText(ContentFiles.MadePrefix + list).Split('\n').ToHashSet();
        foreach (var (cell, name) in named.Where(entry => !known.Contains(entry.Name)))
            run.Report.Error(cell, $"no {kind} \"{name}\"{Words.DidYouMean(name, known)}");
    }
}
