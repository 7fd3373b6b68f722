using System.Globalization;

namespace Tactorix.Server.Storage;

/// <summary>Copies the database once a day, also at the start, and keeps the last seven copies.</summary>
internal sealed class Backups : IAsyncDisposable
{
    private const int Kept = 7;

    private readonly CancellationTokenSource _stop = new();
    private readonly Task _work;

    public Backups(Store store, ServerOptions options) => _work = Task.Run(() => Run(store, options));

    public async ValueTask DisposeAsync()
    {
        await _stop.CancelAsync();
        await _work;
        _stop.Dispose();
    }

    private async Task Run(Store store, ServerOptions options)
    {
        var folder = Directory.CreateDirectory(Path.Combine(options.DataFolder, "backups")).FullName;
        while (!_stop.IsCancellationRequested)
        {
            try
            {
                Copy(store, folder, options.Time.GetUtcNow().UtcDateTime);
            }
            catch (Exception error)
            {
                Log.Error($"There is no backup of today: {error.Message}");
            }
            await Task.Delay(TimeSpan.FromHours(1), options.Time, _stop.Token).ContinueWith(static _ => { }, CancellationToken.None);
        }
    }

    private static void Copy(Store store, string folder, DateTime now)
    {
        var file = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"server-{now:yyyy-MM-dd}.db"));
        if (File.Exists(file))
            return;
        var unfinished = file + ".part";
        File.Delete(unfinished);
        store.Read(db =>
        {
            db.CopyTo(unfinished);
            return true;
        });
        File.Move(unfinished, file);
        foreach (var old in Directory.GetFiles(folder, "server-*.db").OrderDescending().Skip(Kept))
            File.Delete(old);
    }
}
