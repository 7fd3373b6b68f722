using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Tactorix.Assets.Packages;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Server.Storage;
using Tactorix.Ui.Framework.Debugging;

namespace Tactorix.Tools.Harness;

// The game's time runs much faster than disk and network, so it pauses while they work.
internal sealed partial class ServedGame
{
    public const float Frame = 1 / 30f;

    private static readonly TimeSpan LongestRequest = TimeSpan.FromSeconds(10), LongestMessage = TimeSpan.FromMinutes(1);

    private (int Sent, int Received) _serverTraffic;
    private int _received;
    private int _frames;

    /// <summary>Runs after each frame that has taken time.</summary>
    public event Action? Stepped;

    /// <summary>The time of server and device, in UTC. Set it before the first start; later use <see cref="Skip"/>.</summary>
    public DateTime Now
    {
        get => _clock.Now;
        set => _clock.Now = value;
    }

    /// <summary>Changes the machine's date, without time passing.</summary>
    public void SetDate(DateTime date) => _clock.SetDate(date);

    /// <summary>Which day of the player's life it is: 1 for a new player.</summary>
    public int Day { get; private set; } = 1;

    /// <summary>
    /// Continues with the folder's player, on the day after the last visit. Returns false if there is none. Call it before the first start.
    /// </summary>
    public bool GoOn()
    {
        var store = Path.Combine(ServerFolder, "server.db");
        if (!File.Exists(store))
            return false;
        using var db = new Db(store, readOnly: true);
        var (created, lastVisit) = db.One(
            "SELECT created, last_visit FROM profile ORDER BY last_visit DESC", row => (Read(row.GetString(0)), Read(row.GetString(1))));
        Now = lastVisit.Date.AddDays(1) + created.TimeOfDay;
        Day = (Now - created).Days + 1;
        ServerComplaints(); // those of earlier runs
        return true;

        static DateTime Read(string date) =>
            DateTime.Parse(date, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal);
    }

    /// <summary>One frame.</summary>
    public void Step(float seconds = Frame)
    {
        Now = Now.AddSeconds(seconds);
        if (_clock.IsAnyDue)
            SettleServer();
        if (Locator.GetService<IShowPopupsProvider>() is { } gate && ShowsPopups == gate is SkipPopupsController)
            Locator.Register<IShowPopupsProvider>(ShowsPopups ? Locator.Require<IShowPopupsController>() : new SkipPopupsController());
        HasQuit |= !FrameAlone(seconds);
        HandleAll();
        Stepped?.Invoke();
    }

    /// <summary>Runs frames for so many seconds: by default long enough for a window to open or close.</summary>
    public void Rest(float seconds = 1, float frame = 0.1f)
    {
        for (var passed = 0f; passed < seconds; passed += frame)
            Step(frame);
    }

    /// <summary>Runs frames until the condition is true. Fails after <paramref name="patience"/> seconds of the game's time.</summary>
    public void Until(
        Func<bool> condition, float patience = 120, float frame = Frame, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var clock = Stopwatch.StartNew(); // other threads may need a moment, too
        for (var passed = 0f; !condition(); passed += frame)
        {
            Check(passed < patience || clock.Elapsed.TotalSeconds < Math.Min(patience, 5), $"Waited in vain for {what}");
            Step(frame);
        }
    }

    /// <summary>Lets time pass without a frame, as while the machine sleeps or the game is closed.</summary>
    public void Skip(TimeSpan time)
    {
        for (var frames = 0; frames < 10 && Engine.IsPlaying && WebRequest.IsAnyOpen; frames++)
            FrameAlone(0); // a response that comes after the sleep would set the game's clock back
        Now += time;
        SettleServer();
        if (Engine.IsPlaying)
            Hand.Pass(time.TotalSeconds);
    }

    /// <summary>Runs frames until the server has confirmed every change of the profile.</summary>
    public void Settle()
    {
        Step();
        Until(() => !ProfileHandler.Instance.HasPendingUpdates);
    }

    /// <summary>Runs frames until the promise is settled. Fails if it is rejected.</summary>
    public void Await(IPromise promise, [CallerArgumentExpression(nameof(promise))] string what = "")
    {
        bool? isKept = null;
        promise.Done(() => isKept = true).Fail(() => isKept = false);
        Until(() => isKept != null, what: what);
        Check(isKept == true, $"{what} was rejected");
    }

#pragma warning disable RS0030 // blocking is the point: the game must not get ahead of other threads
    private static void Pause() => Thread.Sleep(1);
#pragma warning restore RS0030

    private void SettleServer() => _serverTraffic = _server?.Settle() ?? default;

    private bool FrameAlone(float seconds)
    {
        AwaitOthers();
        lock (WebSocketClient.Delivery)
        {
            _received = WebSocketClient.Current?.Received ?? 0;
            var isOn = Engine.Step(seconds);
            if (isOn && FramesForOneDrawn > 1 && ++_frames % FramesForOneDrawn == 0)
                Engine.Draw();
            return isOn;
        }
    }

    /// <summary>Runs frames that take no time until the game has handled all packages and messages.</summary>
    private void HandleAll()
    {
        for (AwaitOthers(); !HasQuit
            && (LocalPackages.IsBusy || WebSocketClient.Current is { } line && line.Received != _received); AwaitOthers())
            HasQuit |= !FrameAlone(0);
    }

    /// <summary>
    /// Waits for what other threads and the server do, so that each run of a seed has the same frames and gets the same in each.
    /// </summary>
    private void AwaitOthers()
    {
        WebRequest.AwaitAll(LongestRequest);
        Loading.AwaitAll(LongestRequest);
        var start = Stopwatch.GetTimestamp();
        while (WebSocketClient.Current is { } line && Stopwatch.GetElapsedTime(start) < LongestMessage)
        {
            if (line.Sent == _serverTraffic.Received && line.Received == _serverTraffic.Sent && !line.IsClosing)
                return;
            if (line.Sent == _serverTraffic.Received && line.Received <= _serverTraffic.Sent)
                Pause();
            SettleServer(); // also after a pause: the numbers may be those of another player's connection, from before
        }
    }
}
