namespace Tactorix.Server;

/// <summary>Another server takes over from a game's own by a request in the data folder, which that one deletes once decided.</summary>
internal sealed class Handover : IDisposable
{
    private const string FileName = "server.next";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5), TimeBetweenLooks = TimeSpan.FromMilliseconds(20);

    private readonly string _file;
    private readonly FileSystemWatcher _requests;

    /// <param name="decide">Runs on each request, on any thread.</param>
    public Handover(string folder, Action decide)
    {
        _file = Path.Combine(folder, FileName);
        File.Delete(_file); // whoever asked the last server has found it gone
        _requests = new(Path.GetFullPath(folder), FileName);
        _requests.Created += (_, _) =>
        {
            decide();
            DataFolder.EvenOnAFullDisk(() => File.Delete(_file));
        };
        try
        {
            _requests.EnableRaisingEvents = true;
        }
        catch (IOException error) // other programs of this user have all that the system gives out
        {
            Log.Warning($"No other server can take over: {error.Message}");
        }
    }

    /// <summary>Whether the server learns of requests.</summary>
    public bool IsPossible => _requests.EnableRaisingEvents;

    /// <summary>Asks the server of this folder to end. Returns when it has decided.</summary>
    public static async Task Ask(string folder)
    {
        var file = Path.Combine(folder, FileName);
        File.WriteAllText(file, "");
        using var patience = new CancellationTokenSource(Patience);
        while (File.Exists(file) && !patience.IsCancellationRequested)
            await Task.Delay(TimeBetweenLooks);
    }

    public void Dispose() => _requests.Dispose();
}
