using Tactorix.Content.Building;
using Tactorix.Content.Checks;
using Tactorix.Content.Texts;
using Tactorix.Serialization.Tables;
using TextWriter = Tactorix.Content.Texts.TextWriter;

namespace Tactorix.Content.Tables;

/// <summary>Compiles tables and texts and checks the content as a whole.</summary>
internal sealed class TablesStep : IContentStep
{
    /// <summary>This step is cheap and depends on code, so it runs again after each build of the compiler or the game.</summary>
    public string Version { get; } = $"{typeof(TablesStep).Module.ModuleVersionId} {typeof(TableAttribute).Module.ModuleVersionId}";

    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
        [new ContentJob(
            "tables",
            [.. files.Find("tables/*.yaml"), .. files.Find("texts/*.yaml"), .. files.Find(ContentFiles.MadePrefix + "names/*")], Run)];

    private static void Run(JobRun run)
    {
        var content = Load(run);
        Parallel.ForEach(Implementations.Of<IContentCheck>(), check => content.Check(check, run.Report));
        Pictures.Run(content, run);
        GameReaders.Run(content, TableWriter.Write(content.Tables, run), run.Report);
        TextWriter.Write(content.Texts, run);
    }

    public static ContentSet Load(JobRun run)
    {
        var (tables, texts, families) = (TableSources.Read(run), TextSet.Read(run), TextFamilies.Read(run));
        return new ContentSet(TableBuilder.Build(tables), texts, families);
    }
}
