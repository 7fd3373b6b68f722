using System.Globalization;
using Enginekit.Platform;
using Enginekit.Platform.Headless;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Player.SaveBits;
using Tactorix.Server;
using Tactorix.Startup;
using Tactorix.Tools.Gallery;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Tools.Harness;

/// <summary>
/// The real game with the real content, on a real server in a process of its own: what tours, daily routines and tests of screens play
/// with. Time passes only by <see cref="Step"/>, for game and server alike, and as fast as it can be computed.
/// </summary>
internal sealed partial class ServedGame : IDisposable
{
    private readonly string? _temporary;
    private readonly SteppedClock _clock;
    private ServerProcess? _server;

    /// <param name="folder">Where client and server keep their files; null for a folder that is deleted at the end.</param>
    public ServedGame(string? folder = null)
    {
        Folder = folder ?? (_temporary = Directory.CreateTempSubdirectory("tactorix").FullName);
        Directory.CreateDirectory(Folder);
        _clock = new(ClockFile) { Now = new(2026, 3, 2, 10, 0, 0, DateTimeKind.Utc) };
    }

    public string Folder { get; }

    /// <summary>Outlives the starts of the game. Without a window by default.</summary>
    public IHost Host { get; init; } = new HeadlessHost();

    /// <summary>
    /// Without a window only one frame of so many is drawn, which still finds what can't be drawn. By default each one is.
    /// </summary>
    public int FramesForOneDrawn { get; init; } = 1;

    /// <summary>Takes effect at the next <see cref="Start"/>.</summary>
    public Language Language { get; set; } = Language.English;

    public int Seed { get; init; } = 1;

    /// <summary>Whether the player has a test account, which begins after the first lessons. Otherwise the player is a newcomer.</summary>
    public bool IsTester { get; init; } = true;

    /// <summary>How many seconds the server waits for other people before a match begins with computer players.</summary>
    public int LobbyWait { get; init; }

    /// <summary>Lets the hub open its pop-ups. Off by default: they would come between a tour and what it wants to show.</summary>
    public bool ShowsPopups { get; set; }

    /// <summary>Off, a new player waits at the loading screen's login button.</summary>
    public bool ChoosesGuest { get; set; } = true;

    /// <summary>Gives the game another address in place of its server's, such as that of a <see cref="FaultyLine"/>.</summary>
    public Func<Uri, Uri> Detour { get; set; } = server => server;

    /// <summary>How many starts and restarts have come to their end.</summary>
    public int Starts { get; private set; }

    /// <summary>Pointer and keyboard. A new one at each start.</summary>
    public ScriptedInput Hand { get; private set; } = null!;

    /// <summary>The player has left the game. Only a new start can follow.</summary>
    public bool HasQuit { get; private set; }

    public bool HasServer => _server != null;

    public string ClientFolder => Path.Combine(Folder, "client");

    public string ServerFolder => Path.Combine(Folder, "server");

    private string ClockFile => Path.Combine(Folder, "clock");

    /// <summary>
    /// Starts the program, after ending the running one, and returns when the hub is shown, or the match that the player was in.
    /// </summary>
    public void Start() => UntilStarted(Launch);

    /// <summary>Starts the program and returns before its first frame.</summary>
    public void Launch()
    {
        Kill();
        HasQuit = false;
        DateTimeModule.Device = new DeviceClock(this);
        Common.ResetRandom(); // the scene draws already when it opens
        EngineRandom.Seed(Seed + Starts);
        Hand = new(Host) { IsBorrowing = true };
        Engine.Start(
            Hand,
            Play.Settings(["Main"]) with
            {
                ContentFolder = BuiltContent.Folder, DataFolder = ClientFolder, FlushesFiles = false, QuietConsole = true,
            });
        Engine.DrawsOnDemand = Host is not HeadlessHost || FramesForOneDrawn > 1;
        WebSocketClient.IsPatient = true;
        Preferences.SetString(Localization.PREFERED_LANGUAGE_KEY, Language.ToString());
        Watch();
        if (ChoosesGuest)
            Play.ChooseGuest();
        GameProgram.Begin(FindServer, () => Starts++);
    }

    /// <summary>Reloads everything in the running program, as after an error.</summary>
    public void Restart() => UntilStarted(() => Locator.Require<IGameStart>().RestartGame(reload: true));

    /// <summary>Runs something that leads to a start or restart, and waits for its end.</summary>
    public void UntilStarted(Action start)
    {
        var before = Starts;
        start();
        Until(() => Starts > before || NetworkErrorWindow.IsInstantiatedAndShown());
        Check(Starts > before, "The game shows an error instead of starting");
        Until(() => !FadeManager.FadeContinues);
    }

    /// <summary>Ends the program as a crash would: nothing is sent or saved.</summary>
    public void Kill()
    {
        // Otherwise the next game of this process would get its last frames.
        Locator.GetService<IBattleController>()?.GetCurrentMatch()?.Dispose();
        Engine.Shutdown();
        FreshServices.Make();
        UserDataSaveBit.Loaded = null;
    }

    /// <summary>Ends the server as a crash would. The next start of the game starts it again.</summary>
    public void KillServer()
    {
        _server?.Kill();
        _server?.Dispose();
        _server = null;
    }

    /// <summary>Stops the server in an orderly way. The next start of the game starts it again.</summary>
    public void StopServer()
    {
        _server!.Stop();
        KillServer();
    }

    public void Dispose()
    {
        Kill();
        _clock.Dispose();
        if (_temporary == null)
        {
            _server?.Dispose();
            return;
        }
        KillServer();
        Directory.Delete(_temporary, recursive: true);
    }

    private Task<Uri> FindServer()
    {
        if (_server == null)
        {
            _server = new(
                "--data", ServerFolder, "--content", BuiltContent.Folder, "--test-accounts", IsTester ? "yes" : "no",
                "--seed", (Seed + Starts).ToString(CultureInfo.InvariantCulture), "--stepped-clock", ClockFile,
                "--lobby-wait", LobbyWait.ToString(CultureInfo.InvariantCulture));
        }
        try
        {
            return Task.FromResult(Detour(_server.Find().GetAwaiter().GetResult())); // the game's time would run away meanwhile
        }
        catch (IOException gone)
        {
            return Task.FromException<Uri>(gone);
        }
    }

    private sealed class DeviceClock(ServedGame game) : TimeProvider
    {
        /// <summary>So far behind that whatever takes the device's time for the server's goes wrong.</summary>
        public override TimeZoneInfo LocalTimeZone { get; } =
            TimeZoneInfo.CreateCustomTimeZone("behind", TimeSpan.FromHours(-13), null, null);

        public override DateTimeOffset GetUtcNow() => game.Now;
    }
}
