/*
 * Runs one background loop that tries a backup at once and then hourly, where a pass does nothing
 * if the day's file exists. A copy is written under a temporary name, checked, and only then
 * renamed, so `In` lists no half-written file. File names carry the date, so ordinal order of
 * names is order of age.
 */
using System.Globalization;

namespace Tactorix.Server.Storage;

/// <summary>Copies the database once a day, also at the start, and keeps the last seven copies.</summary>
internal sealed class Backups : IAsyncDisposable
{
    private const int Kept = 7;

    private readonly CancellationTokenSource _stop = new();
    private readonly Task _work;

    public Backups(Store store, ServerOptions options) => _work = Task.Run(() => Run(store, options));

    /// <summary>The backups of a data folder, the newest first.</summary>
    public static IEnumerable<string> In(string dataFolder) =>
        Directory.Exists(FolderIn(dataFolder))
            ? Directory.GetFiles(FolderIn(dataFolder), "server-*.db").OrderDescending(StringComparer.Ordinal)
            : [];

    public async ValueTask DisposeAsync()
    {
        // The order matters: the loop still uses the token until `_work` ends, so the source is
        // disposed last.
        await _stop.CancelAsync();
        await _work;
        _stop.Dispose();
    }

    private async Task Run(Store store, ServerOptions options)
    {
        while (!_stop.IsCancellationRequested)
        {
            // A failed copy is only logged, so the loop lives on and tries again an hour later.
            try
            {
                Copy(store, options.DataFolder, options.Time.GetUtcNow().UtcDateTime);
            }
            catch (Exception error)
            {
                Log.Error($"There is no backup of today: {error.Message}");
            }
            // The empty continuation swallows the cancellation, so the loop ends by its condition
            // and awaiting `_work` doesn't throw.
            await Task.Delay(TimeSpan.FromHours(1), options.Time, _stop.Token).ContinueWith(static _ => { }, CancellationToken.None);
        }
    }

    private static string FolderIn(string dataFolder) => Path.Combine(dataFolder, "backups");

    private static void Copy(Store store, string dataFolder, DateTime now)
    {
        var folder = Directory.CreateDirectory(FolderIn(dataFolder)).FullName;
        var file = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"server-{now:yyyy-MM-dd}.db"));
        // A name such as server-2031-01-01.db becomes server-0-2031-01-01.db, which sorts below
        // those of this century and so is the first to be deleted.
        foreach (var later in new DirectoryInfo(folder).GetFiles("server-*.db")
            .Where(backup => string.CompareOrdinal(backup.FullName, file) > 0))
            // The date was wrong, and new ones must come first.
            later.MoveTo(Path.Combine(folder, later.Name.Replace("server-", "server-0-", StringComparison.Ordinal)), overwrite: true);
        if (File.Exists(file))
            return;
        var unfinished = file + ".part";
        try
        {
            File.Delete(unfinished);
            store.Read(db =>
            {
                db.CopyTo(unfinished);
                return true;
            });
            // The block closes the copy before it is moved, as Windows doesn't rename a file that
            // SQLite holds open.
            using (var copy = new Db(unfinished))
                if (StoreCheck.FindFault(copy) is { } fault)
                    throw new InvalidDataException(
                        $"server.db is damaged ({fault}). The earlier backups stay; stop the server and put the newest in its place.");
            File.Move(unfinished, file);
        }
        finally
        {
            File.Delete(unfinished); // on a full disk it would take the players' last room
        }
        // Reached only after a new copy succeeded, so failures never use up older ones.
        foreach (var old in In(dataFolder).Skip(Kept))
            File.Delete(old);
    }
}
