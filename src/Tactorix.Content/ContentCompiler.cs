using Tactorix.Content.Art;
using Tactorix.Content.Blueprints;
using Tactorix.Content.Building;
using Tactorix.Content.Checks;
using Tactorix.Content.Effects;
using Tactorix.Content.Figures;
using Tactorix.Content.Packages;
using Tactorix.Content.Reporting;
using Tactorix.Content.Sounds;
using Tactorix.Content.Tables;

namespace Tactorix.Content;

/// <summary>Turns the readable sources of the content folder into what the game and its server load.</summary>
public static class ContentCompiler
{
    /// <summary>The work of a build, in order: a step sees what the steps before it have made.</summary>
    public static IReadOnlyList<IContentStep> Steps { get; } =
    [
        new DrawStep(),
        new ArenaPictureStep(),
        new PortraitStep(),
        new PortraitListStep(),
        new ChestPictureStep(),
        new AtlasStep(),
        new FigureStep(),
        new OutlineStep(),
        new SkillIconStep(),
        new EffectStep(),
        new SoundStep(),
        new SoundMapStep(),
        new PictureStep(),
        new SectorStep(),
        new PackageStep(),
        new PackageListStep(),
        new PictureNamesStep(),
        new TablesStep(),
        new BlueprintsStep(),
        new BuildIdStep(),
    ];

    /// <summary>
    /// Updates the output folder; only what has changed is compiled again. Returns false if the report has errors: the
    /// last good output is left as it was then.
    /// </summary>
    public static bool Build(string source, string output, Report report) => Run(source, output, report, write: true);

    /// <summary>The same, and shows the progress on a terminal.</summary>
    public static bool Build(string source, string output, Report report, TextWriter terminal)
    {
        using var progress = new Progress(terminal, TimeProvider.System, Steps);
        return Run(source, output, report, write: true, progress.Note);
    }

    /// <summary>Finds the mistakes that a build would find, and writes nothing.</summary>
    public static bool Check(string source, string output, Report report) => Run(source, output, report, write: false);

    /// <summary>Reads and derives all tables without checking or writing them.</summary>
    public static ContentSet Load(string source, Report report)
    {
        var inputs = Directory.EnumerateFiles(source, "*.yaml", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(source, file).Replace('\\', '/'));
        return TablesStep.Load(new JobRun(inputs, path => Path.Combine(source, path), source, TimeProvider.System, report));
    }

    private static bool Run(string source, string output, Report report, bool write, Action<IContentStep, int, int>? onProgress = null)
    {
        using var turn = BuildTurn.Take(output);
        return new Builder(source, output, report, TimeProvider.System, new SharedCache(SharedCache.DefaultFolder))
        {
            OnProgress = onProgress,
        }.Run(Steps, write);
    }
}
