namespace Tactorix.Server.Tests;

/// <summary>
/// Base of the tests that talk to a server in this process. It begins without players, and its date only changes through <see cref="Now"/>.
/// </summary>
public abstract class ServerTest : IAsyncLifetime
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory("tactorix-server").FullName;

    protected Date Now { get; } = new();

    private protected GameServer Server { get; private set; } = null!;

    protected virtual ServerOptions Options =>
        new() { DataFolder = Folder, ContentFolder = BuiltContent.Folder, Time = Now, Seed = 1, Country = "NL" };

    public async Task InitializeAsync()
    {
        File.WriteAllText(Path.Combine(Folder, "operator.json"), "{}"); // without the gift that a new folder holds
        Server = await GameServer.StartAsync(Options);
    }

    public async Task DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(Folder, true);
    }

    /// <summary>A new device that has logged in.</summary>
    private protected async Task<TestClient> LogIn(string login = "")
    {
        var client = new TestClient(Server.Address, login.Length > 0 ? login : "AND" + Guid.NewGuid().ToString("N"));
        await client.LogIn();
        return client;
    }

    /// <summary>Copies the built tables and texts with their lists, so that the test can change them. Returns the folder.</summary>
    private protected string CopyTables()
    {
        var folder = Path.Combine(Folder, "content");
        foreach (var file in Directory.EnumerateFiles(BuiltContent.Tables)
            .Concat(Directory.EnumerateFiles(Path.Combine(BuiltContent.Folder, "texts"), "*", SearchOption.AllDirectories))
            .Concat(Directory.EnumerateFiles(BuiltContent.Folder, "*.json")))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(BuiltContent.Folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return folder;
    }

    private protected async Task Restart()
    {
        await Server.DisposeAsync();
        Server = await GameServer.StartAsync(Options);
    }

    public sealed class Date : TimeProvider
    {
        private TaskCompletionSource _timersMayFire = new();

        public Date() => ReleaseTimers();

        public DateTime Value { get; set; } = new(2026, 3, 10, 12, 0, 0, DateTimeKind.Utc);

        public override DateTimeOffset GetUtcNow() => Value;

        /// <summary>Keeps the server's timers from firing, so that its matches wait for the test however slow the machine is.</summary>
        public void HoldTimers() => _timersMayFire = new();

        public void ReleaseTimers() => _timersMayFire.SetResult();

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            return base.CreateTimer(Fire, state, dueTime, period);

            async void Fire(object? given)
            {
                await _timersMayFire.Task;
                callback(given);
            }
        }
    }
}
