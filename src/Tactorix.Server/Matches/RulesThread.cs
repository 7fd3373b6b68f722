using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using Enginekit.Platform.Headless;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Server.Content;
using Tactorix.Startup;

namespace Tactorix.Server.Matches;

/// <summary>
/// The one thread on which the game's own rules run: they are single-threaded and static, so there can be only one object of this
/// class. It starts with the first job.
/// </summary>
internal sealed class RulesThread : IAsyncDisposable
{
    private static readonly TimeSpan LongestRest = TimeSpan.FromSeconds(1);

    private readonly BlockingCollection<Action> _jobs = [];
    private readonly ConditionalWeakTable<ContentSet, TableEdition> _editions = []; // each goes with the last match that has begun by it
    private readonly string _dataFolder;
    private readonly int? _seed;
    private readonly Lazy<Thread> _thread;
    private ContentSet _content;

    public RulesThread(ContentSet content, string dataFolder, int? seed)
    {
        _content = content;
        _dataFolder = dataFolder;
        _seed = seed;
        _thread = new(Start);
    }

    public bool IsRunning => _thread.IsValueCreated;

    /// <summary>Whether other jobs follow the running one.</summary>
    public bool HasMore => _jobs.Count > 0;

    /// <summary>Runs it after everything that waits already. False when the thread has ended, and the job will never run.</summary>
    public bool Post(Action job)
    {
        try
        {
            _jobs.Add(job);
            return _thread.Value.IsAlive;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }

    /// <summary>Lets the rules go by these tables from now on. On this thread.</summary>
    public void Use(ContentSet content)
    {
        if (content == _content)
            return;
        var last = new TableEdition();
        _editions.AddOrUpdate(_content, last);
        if (_editions.TryGetValue(content, out var known))
            known.Restore();
        else
            Read(content, last);
        _content = content;
    }

    public async ValueTask DisposeAsync()
    {
        _jobs.CompleteAdding();
        if (_thread.IsValueCreated)
            await Task.Run(_thread.Value.Join);
    }

    private static void Read(ContentSet content, TableEdition last)
    {
        try
        {
            content.ReadTables();
        }
        catch
        {
            last.Restore();
            throw;
        }
    }

    private Thread Start()
    {
        var thread = new Thread(Run) { Name = "Rules", IsBackground = true };
        thread.Start();
        return thread;
    }

    private void Run()
    {
        Engine.Start(new HeadlessHost(), new EngineSettings { DataFolder = _dataFolder });
        try
        {
            _content.ReadTables();
            new SceneItem("Initializer").Add<Initializer>();
            EngineRandom.Seed(_seed ?? RandomNumberGenerator.GetInt32(int.MaxValue));
            while (!_jobs.IsCompleted)
            {
                if (_jobs.TryTake(out var job, LongestRest))
                    Try(job);
                else
                    Engine.Step(1); // passes on what other threads have logged
            }
        }
        catch (Exception error)
        {
            Log.Error($"There can be no matches: {error}");
            _jobs.CompleteAdding();
        }
        finally
        {
            var log = Log.Handler;
            Engine.Shutdown();
            Log.Handler = log; // the server still runs
            Locator.Reset();
        }
    }

    private static void Try(Action job)
    {
        try
        {
            job();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
