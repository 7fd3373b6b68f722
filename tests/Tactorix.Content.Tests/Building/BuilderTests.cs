/*
 * Runs the builder over small text files and checks which jobs run and what lands in the output
 * folder. Shout turns each text into a capital copy under loud/, and Join puts these copies
 * together, so a change can be followed through two steps. Both note their jobs in one list, which
 * Build clears before a run and returns after it. The output, the shared cache and the record of
 * the last build stay in the test's folder between runs, so the order of the calls within a test
 * matters.
 */
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Building;

public sealed class BuilderTests : IDisposable
{
    private readonly TempFolder _folder = new();
    private readonly Shout _shout = new();

    [Fact]
    public void Only_what_has_changed_is_made_anew()
    {
        _folder.Write("in/a.txt", "ah");
        _folder.Write("in/b.txt", "bee");
        Build();
        Assert.Equal("all.txt=AHBEE loud/a.txt=AH loud/b.txt=BEE", _folder.Read("out"));

        Assert.Equal("", Build());

        _folder.Write("in/b.txt", "bumble");
        // Join depends on what Shout makes, so it follows "b"; "a" is unchanged and doesn't run.
        Assert.Equal("b all", Build());
        Assert.Equal("all.txt=AHBUMBLE loud/a.txt=AH loud/b.txt=BUMBLE", _folder.Read("out"));

        File.Delete(_folder["in/a.txt"]);
        // No text is left to shout for a.txt, but Join has lost an input and runs again. The old
        // loud/a.txt has to go as well.
        Assert.Equal("all", Build());
        Assert.Equal("all.txt=BUMBLE loud/b.txt=BUMBLE", _folder.Read("out"));

        File.Delete(_folder["out/loud/b.txt"]);
        // A lost output is made again. Its text is the same as before, so Join has nothing new to
        // do.
        Assert.Equal("b", Build());

        // A new version makes the step's jobs run again even though their inputs are the same.
        _shout.Version = "2";
        Assert.Equal("b", Build());
    }

    [Fact]
    public void Errors_leave_the_last_good_output()
    {
        _folder.Write("in/a.txt", "ah");
        Build();
        _folder.Write("in/a.txt", "oh");
        _folder.Write("in/b.txt", "wrong");

        var report = new Report();
        Build(report);
        // The second run must report the error again: a job that failed may not be remembered as
        // done. The assertion below looks at this second report.
        Build(report = new Report());

        Assert.Equal("b.txt:1: not this word", Assert.Single(report.Errors).ToString());
        // The good change of a.txt to "oh" is held back too, since one error keeps the whole
        // output as it was.
        Assert.Equal("all.txt=AH loud/a.txt=AH", _folder.Read("out"));
        Assert.False(Directory.Exists(_folder["out.new"]));
    }

    [Fact]
    public void A_check_writes_nothing()
    {
        _folder.Write("in/a.txt", "ah");
        Build(write: false);
        Assert.Equal("", _folder.Read("out"));
    }

    [Fact]
    public void Another_clone_takes_slow_work_from_the_shared_cache()
    {
        _folder.Write("in/slow.txt", "snail");
        Assert.Equal("slow all", Build());
        // Without the output folder the record of the last build is gone, so only the shared cache
        // can spare "slow" its work. Join isn't marked as slow and runs.
        Directory.Delete(_folder["out"], recursive: true);
        Assert.Equal("all", Build());
        Assert.Equal("all.txt=SNAIL loud/slow.txt=SNAIL", _folder.Read("out"));
    }

    [Fact]
    public void A_user_without_a_home_can_build()
    {
        const string home = "XDG_DATA_HOME";
        var before = Environment.GetEnvironmentVariable(home);
        _folder.Write("in/slow.txt", "snail");
        // The path leads through a file, so no folder can be made there, and the build has to do
        // without its cache. The variable belongs to the whole process and is put back in the
        // finally block.
        Environment.SetEnvironmentVariable(home, _folder["in/slow.txt/home"]);
        try
        {
            Build(shared: new SharedCache(SharedCache.DefaultFolder));
        }
        finally
        {
            Environment.SetEnvironmentVariable(home, before);
        }
        Assert.Equal("all.txt=SNAIL loud/slow.txt=SNAIL", _folder.Read("out"));
    }

    /// <summary>Stopped at any moment, a build leaves nothing that a later one takes for its own work.</summary>
    [Fact]
    public void What_a_stopped_build_has_made_is_not_kept()
    {
        _folder.Write("in/a.txt", "ah");
        _folder.Write("in/b.txt", "bee");
        Build();

        _folder.Write("out.new/loud/a.txt", "STOPPED"); // while it made its drafts
        Build();
        Assert.Equal("all.txt=AHBEE loud/a.txt=AH loud/b.txt=BEE", _folder.Read("out"));

        _folder.Write("in/a.txt", "oh");
        _folder.Write("in/b.txt", "bumble");
        _folder.Write("in/c.txt", "sea");
        File.Delete(_folder["out/loud/b.txt"]);
        // A folder that isn't empty stands where the file should go, so the build fails after its
        // drafts are made, while other files may already be in place.
        Directory.CreateDirectory(_folder["out/loud/b.txt/in the way"]);
        Assert.ThrowsAny<SystemException>(() => Build()); // while it put them into place
        // The record is gone, because the output may now be a mixture of two builds.
        Assert.False(File.Exists(_folder["out/build.json"]));

        Directory.Delete(_folder["out/loud/b.txt"], recursive: true);
        // The inputs go back to those of the last complete build. Had its record been kept, they
        // would match it, and an "OH" already put in place would pass for finished work.
        _folder.Write("in/a.txt", "ah");
        _folder.Write("in/b.txt", "bee");
        File.Delete(_folder["in/c.txt"]);
        Build();
        Assert.Equal("all.txt=AHBEE loud/a.txt=AH loud/b.txt=BEE", _folder.Read("out"));
        Assert.True(File.Exists(_folder["out/build.json"]));
    }

    /// <summary>Games that run have a list of the last build's packages.</summary>
    [Fact]
    public void Old_packages_stay_for_a_day()
    {
        var clock = new Clock();
        _folder.Write("in/a.txt", "ah");
        Pack(days: 0);
        _folder.Write("in/a.txt", "oh");
        // "ah" is replaced on day 30 and its day starts then, not when it was made: it is still
        // there at 30.9 and gone at 31.1. "oh" is current and stays.
        Pack(days: 30);
        Pack(days: 0.9);
        Assert.True(File.Exists(_folder["out/packages/ah"]));

        Pack(days: 0.2);
        Assert.False(File.Exists(_folder["out/packages/ah"]));
        Assert.True(File.Exists(_folder["out/packages/oh"]));

        void Pack(double days)
        {
            clock.Now += TimeSpan.FromDays(days);
            new Builder(_folder["in"], _folder["out"], new Report(), clock, new SharedCache(_folder["shared"])).Run([new Pack()], write: true);
        }
    }

    public void Dispose() => _folder.Dispose();

    /// <summary>Builds, and returns the jobs that ran.</summary>
    private string Build(Report? report = null, bool write = true, SharedCache? shared = null)
    {
        _shout.Ran.Clear();
        shared ??= new SharedCache(_folder["shared"]);
        new Builder(_folder["in"], _folder["out"], report ?? new Report(), TimeProvider.System, shared)
            .Run([_shout, new Join(_shout.Ran), new BuildIdStep()], write);
        return string.Join(' ', _shout.Ran);
    }

    /// <summary>Makes a loud copy of each text.</summary>
    private sealed class Shout : IContentStep
    {
        public List<string> Ran { get; } = [];

        public string Version { get; set; } = "1";

        /// <summary>
        /// Only slow.txt is marked as slow; the test of the shared cache relies on that name.
        /// </summary>
        public IEnumerable<ContentJob> Plan(ContentFiles files) =>
            files.Find("*.txt").Select(path => new ContentJob(path, [path], Run) { IsSlow = path == "slow.txt" });

        private void Run(JobRun run)
        {
            var path = run.Inputs.Single();
            // Jobs for several texts may run at once, so the order of their names isn't settled.
            // Tests compare the list only where a single text was shouted.
            lock (Ran)
                Ran.Add(Path.GetFileNameWithoutExtension(path));
            // The job goes on and writes its file all the same; the reported error is what keeps
            // the output from being replaced.
            if (run.ReadText(path) == "wrong")
                run.Report.Error(new Place(path, 1), "not this word");
            run.WriteText("loud/" + path, run.ReadText(path).ToUpperInvariant());
        }
    }

    /// <summary>Joins what the first step has made.</summary>
    private sealed class Join(List<string> ran) : IContentStep
    {
        public string Version => "1";

        /// <summary>
        /// "made:" looks among the outputs of earlier steps instead of the input files, so Shout
        /// has to stand before Join in the list of steps.
        /// </summary>
        public IEnumerable<ContentJob> Plan(ContentFiles files) => [new ContentJob("all", files.Find("made:loud/*"), Run)];

        private void Run(JobRun run)
        {
            ran.Add("all");
            run.WriteText("all.txt", string.Concat(run.Inputs.Select(run.ReadText)));
        }
    }

    private sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = DateTimeOffset.UnixEpoch;

        public override DateTimeOffset GetUtcNow() => Now;
    }

    /// <summary>Makes a package that is named by what it holds.</summary>
    private sealed class Pack : IContentStep
    {
        public string Version => "1";

        public IEnumerable<ContentJob> Plan(ContentFiles files) =>
            [new ContentJob("pack", ["a.txt"], run => run.WriteText("packages/" + run.ReadText("a.txt"), ""))];
    }
}
