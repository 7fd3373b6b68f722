using System.Globalization;
using Enginekit.Platform.Headless;

namespace Tactorix.Tests;

/// <summary>
/// Base of the tests that touch the game's process-wide services: each case starts with fresh ones, in a fresh headless
/// engine with a data folder of its own, whose time only passes with <see cref="Frames"/>. An error that a case logs without
/// expecting it fails the case.
/// </summary>
public abstract class GameTest : IDisposable
{
    private readonly List<string> _errors = [];
    private readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    protected GameTest()
    {
        Engine.Shutdown(); // a case that failed while it was set up leaves its engine behind
        Engine.Start(Host, new EngineSettings { DataFolder = DataFolder, ContentFolder = ContentFolder });
        FreshServices.Make();
        DateTimeModule.Device = new HostClock(Host);
        Log.Received += Note;
    }

    protected HeadlessHost Host { get; } = new();

    protected string DataFolder { get; } = Directory.CreateTempSubdirectory("tactorix").FullName;

    /// <summary>Empty, for the resources of the case, unless it takes <see cref="BuiltContent"/>.</summary>
    protected virtual string ContentFolder => Path.Combine(DataFolder, "content");

    public virtual void Dispose()
    {
        Engine.Shutdown();
        FreshServices.Make();
        CultureInfo.CurrentCulture = _culture;
        Assert.True(SpinWait.SpinUntil(IsDeleted, TimeSpan.FromSeconds(20)), $"{DataFolder} can't be deleted");
        AllowLogged("No Dispatcher exists"); // a socket of an earlier case reports its end some seconds late
        Assert.True(_errors.Count == 0, $"Logged, but not expected:\n{string.Join('\n', _errors)}");
        GC.SuppressFinalize(this);
    }

    protected static void Frames(int count, float dt = 1 / 60f)
    {
        for (var i = 0; i < count; i++)
            Engine.Step(dt);
    }

    /// <summary>Lets frames pass until another thread has done its part.</summary>
    protected static void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Engine.Step(1 / 60f);
        return condition();
    }, TimeSpan.FromSeconds(20)));

    /// <summary>Adds an item with this component to the scene.</summary>
    protected static T Place<T>()
        where T : SceneNode => new SceneItem(typeof(T).Name).Add<T>();

    /// <summary>Requires an error, warning or exception in the log that contains the text, and takes it off the list.</summary>
    protected void ExpectLogged(string part)
    {
        var index = _errors.FindIndex(text => text.Contains(part));
        Assert.True(index >= 0, $"Not logged: {part}\nLogged: {string.Join('\n', _errors)}");
        _errors.RemoveAt(index);
    }

    /// <summary>Takes what contains the text off the list, if it was logged.</summary>
    protected void AllowLogged(string part) => _errors.RemoveAll(text => text.Contains(part));

    /// <summary>False while another thread still writes a package there, which the shutdown doesn't wait for.</summary>
    private bool IsDeleted()
    {
        try
        {
            Directory.Delete(DataFolder, recursive: true);
            return true;
        }
        catch (IOException)
        {
            return !Directory.Exists(DataFolder);
        }
    }

    private void Note(string text, string trace, LogType type)
    {
        if (type != LogType.Log)
            _errors.Add(text);
    }

    /// <summary>The device's date, moved by the host's clock.</summary>
    private sealed class HostClock(HeadlessHost host) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() =>
            new DateTimeOffset(2026, 1, 1, 12, 0, 0, TimeSpan.Zero).AddMilliseconds(host.UptimeMs);
    }
}
