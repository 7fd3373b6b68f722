using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Tactorix.Content.Packages;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Building;

/// <summary>Runs the jobs that have something to do, and brings the output folder up to date when all of them went well.</summary>
internal sealed class Builder(string source, string output, Report report, TimeProvider time, SharedCache shared)
{
    private static readonly TimeSpan TimeForOldPackages = TimeSpan.FromDays(1);

    private readonly BuildCache _last = BuildCache.Load(output);
    private readonly BuildCache _next = new();
    private readonly List<string> _made = []; // by all jobs, in the order of the steps
    private readonly string _drafts = output.TrimEnd('/', '\\') + ".new";

    /// <summary>
    /// Runs for each finished job, on any thread. Gets its step, how many of that step's jobs are done, and how many there are.
    /// </summary>
    public Action<IContentStep, int, int>? OnProgress { get; init; }

    /// <summary>
    /// Returns whether the content is without errors. The output folder stays as it is otherwise, or when <paramref name="write"/> is off.
    /// </summary>
    public bool Run(IEnumerable<IContentStep> steps, bool write)
    {
        DeleteDrafts(); // of a build that was stopped
        try
        {
            var files = LookAtSources();
            foreach (var step in steps)
                RunStep(step, files);
            if (report.Errors.Any())
                return false;
            if (write)
                Publish();
            return true;
        }
        finally
        {
            DeleteDrafts();
        }
    }

    private void DeleteDrafts()
    {
        if (Directory.Exists(_drafts))
            Directory.Delete(_drafts, recursive: true);
    }

    private ContentFiles LookAtSources()
    {
        var folder = new DirectoryInfo(source);
        foreach (var file in folder.EnumerateFiles("*", SearchOption.AllDirectories).Where(file => file.Name[0] != '.'))
        {
            var path = Path.GetRelativePath(folder.FullName, file.FullName).Replace('\\', '/');
            _next.Sources[path] = _last.Look(path, file);
        }
        return new ContentFiles(source, _next.Sources.Select(seen => KeyValuePair.Create(seen.Key, seen.Value.Hash)));
    }

    private void RunStep(IContentStep step, ContentFiles files)
    {
        var jobs = step.Plan(files).ToList();
        var done = new DoneJob[jobs.Count];
        var count = 0;
        // Else one core ends long after the others.
        var largestFirst = Enumerable.Range(0, jobs.Count).OrderByDescending(i => SizeOf(jobs[i]));
        Parallel.ForEach(Partitioner.Create(largestFirst, EnumerablePartitionerOptions.NoBuffering), i =>
        {
            done[i] = Finish(jobs[i], step.Version, files);
            OnProgress?.Invoke(step, Interlocked.Increment(ref count), jobs.Count);
        });
        for (var i = 0; i < jobs.Count; i++)
        {
            _next.Jobs.Add(jobs[i].Name, done[i]);
            foreach (var (path, hash) in done[i].Outputs)
            {
                if (files.HashOf(ContentFiles.MadePrefix + path) != null)
                    throw new InvalidOperationException($"two jobs make \"{path}\", the second is \"{jobs[i].Name}\"");
                files.AddMade(path, hash, Path.Combine(HasDraft(path) ? _drafts : output, path));
                _made.Add(path);
            }
        }
    }

    private long SizeOf(ContentJob job) =>
        job.Inputs.Where(_next.Sources.ContainsKey).Sum(path => new FileInfo(Path.Combine(source, path)).Length);

    private DoneJob Finish(ContentJob job, string version, ContentFiles files)
    {
        var inputs = job.Inputs.Distinct().Order(StringComparer.Ordinal).ToList();
        var key = KeyOf([job.Name, version, .. inputs.SelectMany(path => (string[])[path, files.HashOf(path) ?? ""])]);
        if (_last.Jobs.TryGetValue(job.Name, out var last) && last.Key == key
            && last.Outputs.Keys.All(path => File.Exists(Path.Combine(output, path))))
        {
            last.Warnings.ForEach(report.Add);
            return last;
        }

        if (job.IsSlow && shared.Find(key) is { } found)
            return Draft(key, found, []);

        var run = new JobRun(inputs, files.LocationOf, output, time);
        job.Run(run);
        var mistakes = run.Report.Mistakes;
        foreach (var mistake in mistakes)
            report.Add(mistake);
        if (job.IsSlow && mistakes.Count == 0)
            shared.Keep(key, run.Outputs);
        return Draft(key, run.Outputs, [.. mistakes]);
    }

    private DoneJob Draft(string key, SortedDictionary<string, byte[]> outputs, List<Mistake> warnings)
    {
        var hashes = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var (path, bytes) in outputs)
        {
            var file = Path.Combine(_drafts, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
            hashes.Add(path, Convert.ToHexStringLower(SHA256.HashData(bytes)));
        }
        return new DoneJob(key, hashes, warnings);
    }

    private bool HasDraft(string path) => File.Exists(Path.Combine(_drafts, path));

    /// <summary>
    /// Moves the drafts to their places and deletes what no job makes any more. The build's name is away meanwhile, and also after a
    /// crash, so that no server or game begins with half of it.
    /// </summary>
    private void Publish()
    {
        Directory.CreateDirectory(output);
        if (HasDraft(BuildIdStep.FileName))
            File.Delete(Path.Combine(output, BuildIdStep.FileName));
        UnchangedJobs().Save(output); // after a crash, the next build does all others again
        foreach (var path in _made.Where(path => path != BuildIdStep.FileName))
            MoveDraft(path);
        DeleteOld();
        MoveDraft(BuildIdStep.FileName);
        _next.Save(output);
        shared.Prune(time.GetUtcNow());
    }

    private BuildCache UnchangedJobs()
    {
        var cache = new BuildCache { Sources = _last.Sources, OldPackages = _last.OldPackages };
        foreach (var (name, job) in _last.Jobs.Where(job => _next.Jobs.GetValueOrDefault(job.Key) == job.Value))
            cache.Jobs.Add(name, job);
        return cache;
    }

    private void MoveDraft(string path)
    {
        if (!HasDraft(path))
            return;
        var place = Path.Combine(output, path);
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        File.Move(Path.Combine(_drafts, path), place, overwrite: true);
    }

    /// <summary>Packages stay for a while: games that run have a list of them, and fetch each when they need it.</summary>
    private void DeleteOld()
    {
        var kept = _made.Append(BuildCache.FileName).ToHashSet();
        var now = time.GetUtcNow();
        foreach (var file in new DirectoryInfo(output).EnumerateFiles("*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(output, file.FullName).Replace('\\', '/');
            if (kept.Contains(path))
                continue;
            var oldSince = _last.OldPackages.GetValueOrDefault(path, now);
            if (path.StartsWith(PackageFile.Folder, StringComparison.Ordinal) && now - oldSince < TimeForOldPackages)
                _next.OldPackages.Add(path, oldSince);
            else
                file.Delete();
        }
    }

    private static string KeyOf(IEnumerable<string> parts) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts))));
}
