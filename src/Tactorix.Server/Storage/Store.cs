using System.Collections.Concurrent;
using System.Threading.Channels;

namespace Tactorix.Server.Storage;

/// <summary>
/// The server's persistent data. Changes run one after the other on a thread of their own, each as a whole or not at all;
/// waiting changes are written to disk together, since that takes as long for many as for one.
/// </summary>
internal sealed class Store : IAsyncDisposable
{
    private const int MostTogether = 100;

    private readonly string _file;
    private readonly ConcurrentBag<Db> _readers = [];
    private readonly Channel<Job> _jobs = Channel.CreateUnbounded<Job>(new() { SingleReader = true });
    private readonly Db _db;
    private readonly Thread _writer;

    /// <param name="flushes">
    /// Whether a change that is done survives a power cut, too. Otherwise it survives only the end of the program.
    /// </param>
    public Store(string folder, bool flushes = true)
    {
        Directory.CreateDirectory(folder);
        _file = FileIn(folder);
        _db = StoreCheck.Open(_file);
        _db.Script($"PRAGMA journal_mode = WAL; PRAGMA synchronous = {(flushes ? "FULL" : "OFF")}");
        Schema.Update(_db, _file);
        _writer = new(WriteAll) { Name = "Store", IsBackground = true };
        _writer.Start();
    }

    /// <summary>Throws if this version can't use the data of a folder, which another server may use now.</summary>
    public static void CheckVersion(string folder)
    {
        using var db = new Db(FileIn(folder), readOnly: true);
        Schema.Check(db, FileIn(folder));
    }

    /// <summary>Changes something. When the task completes, the change is on the disk; an exception undoes it.</summary>
    public async Task<T> Write<T>(Func<Db, T> change)
    {
        var job = new Job(db => change(db));
        if (!_jobs.Writer.TryWrite(job))
            throw new ObjectDisposedException(nameof(Store));
        return (T)(await job.Done.Task)!;
    }

    public Task Write(Action<Db> change) => Write(db =>
    {
        change(db);
        return true;
    });

    /// <summary>Reads committed data, in parallel to any changes.</summary>
    public T Read<T>(Func<Db, T> query)
    {
        if (!_readers.TryTake(out var db))
            db = new(_file, readOnly: true);
        try
        {
            return query(db);
        }
        finally
        {
            _readers.Add(db);
        }
    }

    public async ValueTask DisposeAsync()
    {
        _jobs.Writer.TryComplete();
        await Task.Run(_writer.Join);
        foreach (var reader in _readers)
            reader.Dispose();
        DataFolder.EvenOnAFullDisk(() => _db.Script("PRAGMA wal_checkpoint(TRUNCATE)"));
        _db.Dispose();
    }

    private static string FileIn(string folder) => Path.Combine(folder, "server.db");

    private void WriteAll()
    {
        var together = new List<Job>();
        while (_jobs.Reader.WaitToReadAsync().AsTask().GetAwaiter().GetResult())
        {
            together.Clear();
            while (together.Count < MostTogether && _jobs.Reader.TryRead(out var job))
                together.Add(job);
            try
            {
                _db.Script("BEGIN IMMEDIATE");
                together.ForEach(job => job.Run(_db));
                _db.Script("COMMIT");
            }
            catch (Exception error) // for example a full disk: then nothing was changed
            {
                Log.Error($"The store cannot write: {error.Message}");
                together.ForEach(job => job.Failure = error);
                TryUndo();
            }
            together.ForEach(job => job.Tell());
        }
    }

    private void TryUndo()
    {
        try
        {
            _db.Script("ROLLBACK");
        }
        catch (Exception)
        {
            // The database has done so itself.
        }
    }

    private sealed class Job(Func<Db, object?> change)
    {
        private object? _answer;

        public Exception? Failure { get; set; }

        public TaskCompletionSource<object?> Done { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public void Run(Db db)
        {
            db.Run("SAVEPOINT change");
            try
            {
                _answer = change(db);
            }
            catch (Exception error)
            {
                Failure = error;
                db.Run("ROLLBACK TO change");
            }
            db.Run("RELEASE change");
        }

        public void Tell()
        {
            if (Failure == null)
                Done.SetResult(_answer);
            else
                Done.SetException(Failure);
        }
    }
}
