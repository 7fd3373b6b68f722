/*
 * Gives a package to each table row whose figure has none, as long as a suitable lender exists.
 * Plan makes a single job from the tables that exist and the packages of drawn figures; Borrow
 * reads the rows, groups them by class and picks a lender for each borrower. The packages of drawn
 * figures must be made before Plan looks for them.
 */
using Tactorix.Content.Building;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Packages;

/// <summary>Friends and hosts that are not drawn yet borrow a figure: friends that of one of their class, hosts that of a host.</summary>
internal sealed class BorrowedFigureStep : IContentStep
{
    private static readonly string[] Tables = ["tables/Monsters.yaml", "tables/Warlords.yaml", "tables/Bosses.yaml"];

    public string Version => "1";

    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
        [new("borrowed figures", [.. Tables.Where(table => files.HashOf(table) != null), .. DrawnFigures(files)], Borrow)];

    private static IEnumerable<string> DrawnFigures(ContentFiles files)
    {
        var names = files.Find("art/monsters/*.svg")
            .Concat(files.Find("art/warlords/*.svg"))
            .Concat(files.Find("art/bosses/*.svg"))
            .Select(Path.GetFileNameWithoutExtension).ToHashSet();
        // A package's path ends in its bare name, so it can be compared with the drawings' names.
        // Other packages, and borrowed ones without a drawing, are kept from becoming lenders.
        return files.Find(ContentFiles.MadePrefix + PackageFile.Folder + "*").Where(path => names.Contains(Path.GetFileName(path)));
    }

    private static void Borrow(JobRun run)
    {
        var figures = run.Inputs
            .Where(path => path.StartsWith(ContentFiles.MadePrefix, StringComparison.Ordinal))
            .ToDictionary(path => Path.GetFileName(path));
        // An image named by several rows counts once, with the class of the row read first.
        var all = run.Inputs.Where(Tables.Contains).SelectMany(table => ReadRows(run, table)).DistinctBy(row => row.Image).ToList();
        foreach (var group in all.GroupBy(row => row.Class))
        {
            var lenders = group.Where(row => figures.ContainsKey(row.Image)).ToList();
            // A class without any drawn figure may borrow from any other class. For hosts, whose
            // class is empty, this finds nothing new, and they go without.
            if (lenders.Count == 0)
                lenders = all.FindAll(row => figures.ContainsKey(row.Image) && row.Class.Length > 0 == group.Key.Length > 0);
            var next = 0;
            // Lenders take turns within a group: with lenders A and B, three borrowers get A, B
            // and A.
            foreach (var borrower in group.Where(row => lenders.Count > 0 && !figures.ContainsKey(row.Image)))
                PackageFile.Write(run, borrower.Image, run.Read(figures[lenders[next++ % lenders.Count].Image]));
        }
    }

    /// <summary>The class is empty for hosts. Mistakes in the tables are reported by the step that compiles them.</summary>
    private static IEnumerable<(string Image, string Class)> ReadRows(JobRun run, string table) =>
        YamlFile.Read(table, run.ReadText(table), new()) is YamlSequenceNode rows
            ? rows.OfType<YamlMappingNode>()
                .Select(row => (Text(row, "image"), Text(row, "battle_class")))
                .Where(row => row.Item1.Length > 0)
            : [];

    private static string Text(YamlMappingNode row, string column) =>
        row.Children.TryGetValue(new YamlScalarNode(column), out var value) ? value.ToString() : "";
}
