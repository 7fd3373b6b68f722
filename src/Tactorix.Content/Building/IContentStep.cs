namespace Tactorix.Content.Building;

/// <summary>
/// One kind of work of the build, such as "tables" or "atlases": it turns sources into files of the output folder.
/// Steps run one after another, the jobs of a step side by side. Add yours to <see cref="ContentCompiler.Steps"/>.
/// </summary>
public interface IContentStep
{
    /// <summary>Change it whenever the same inputs give other outputs than before: all jobs of the step then run again.</summary>
    string Version { get; }

    /// <summary>Lists the jobs. It sees the names of all files, opens none, and may look at what earlier steps have made.</summary>
    IEnumerable<ContentJob> Plan(ContentFiles files);
}

/// <summary>
/// The smallest piece of work that is done or skipped as a whole. It runs when an input, the list of inputs or the version of
/// its step has changed. It reads nothing but its inputs, and the same inputs give the same bytes: no clock, no random numbers.
/// </summary>
public sealed record ContentJob(string Name, IEnumerable<string> Inputs, Action<JobRun> Run)
{
    /// <summary>Keeps the outputs in the user's cache folder, too, where another clone finds them. For work of a second and more.</summary>
    public bool IsSlow { get; init; }
}
