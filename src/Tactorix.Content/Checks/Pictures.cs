using Tactorix.Content.Art;
using Tactorix.Content.Building;
using Tactorix.Content.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds cells that name a missing picture or package: the game would show or play nothing there.</summary>
internal static class Pictures
{
    private const string PopUp = "one_time_icon", Sound = "sound", FightClip = "fight_";

    /// <summary>Judges by the lists among the job's inputs; a build of the tables alone has none.</summary>
    public static void Run(ContentSet content, JobRun run)
    {
        Check(run, PictureNamesStep.Sprites, "picture", [
            .. content.CellsMarked<SpriteNameAttribute>().SelectMany(marked => marked.Cell.Entries.Select(name => (marked.Cell, name))),
            .. LooksOfSkills(content, PopUp),
        ]);
        Check(run, PictureNamesStep.Packages, "package", [
            .. content.CellsMarked<PackageNameAttribute>()
                .SelectMany(marked => marked.Cell.Entries.Select(name => (marked.Cell, marked.Mark.Beginning + name))),
            .. LooksOfSkills(content, Sound).Select(look => (look.Cell, FightClip + look.Name)),
        ]);
    }

    /// <summary>What the skills' looks name after a word, as in "sound:heal".</summary>
    private static IEnumerable<(Cell Cell, string Name)> LooksOfSkills(ContentSet content, string word) =>
        content.Table("Skills").Rows.SelectMany(row => row.Cells)
            .SelectMany(cell => cell.Text.Split(',', ';')
                .Where(look => look.StartsWith(word + ":", StringComparison.Ordinal))
                .Select(look => (cell, look.Split(':')[^1])));

    private static void Check(JobRun run, string list, string kind, IEnumerable<(Cell Cell, string Name)> named)
    {
        if (!run.Inputs.Contains(ContentFiles.MadePrefix + list))
            return;
        var known = run.ReadText(ContentFiles.MadePrefix + list).Split('\n').ToHashSet();
        foreach (var (cell, name) in named.Where(entry => !known.Contains(entry.Name)))
            run.Report.Error(cell, $"no {kind} \"{name}\"{Words.DidYouMean(name, known)}");
    }
}
