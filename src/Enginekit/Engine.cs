using System.Globalization;
using Enginekit.Platform;

namespace Enginekit;

/// <summary>Settings of the engine.</summary>
public sealed record EngineSettings
{
    /// <summary>The compiled content: resources, scenes, layers.</summary>
    public string ContentFolder { get; init; } = "";

    /// <summary>Where the game keeps its own files.</summary>
    public string DataFolder { get; init; } = "";

    /// <summary>
    /// Whether <see cref="KeptFile"/> also survives a power cut, for which each write waits for the disk. Scripted games do without.
    /// </summary>
    public bool FlushesFiles { get; init; } = true;

    /// <summary>Writes the log to its file only, for programs whose console the player sees.</summary>
    public bool QuietConsole { get; init; }

    /// <summary>Null without a data folder.</summary>
    public string? LogFile => DataFolder.Length > 0 ? Path.Combine(DataFolder, "log.txt") : null;

    /// <summary>Scene names in build order; the first one starts, the second is the main scene.</summary>
    public IReadOnlyList<string> Scenes { get; init; } = [];

    /// <summary>Blueprints that follow the first scene: their pictures are read ahead with its own.</summary>
    public IReadOnlyList<string> SoonShown { get; init; } = [];

    /// <summary>The graphics chip's vendor, as reported to the game: some effects are for known vendors only.</summary>
    public string GpuVendor { get; init; } = "Qualcomm";
}

/// <summary>Puts the engine's folders together and runs their frames. Main thread only.</summary>
public static class Engine
{
    private static readonly InputSnapshot InputNow = new();
    private static bool _quitAsked, _hasQuit, _focused, _paused;

    /// <summary>True from <see cref="Start"/> to <see cref="Shutdown"/>.</summary>
    public static bool IsPlaying { get; private set; }

    /// <summary>Frames run without drawing; only <see cref="Draw"/> draws. For tools that need few pictures of a long run.</summary>
    public static bool DrawsOnDemand { get; set; }

    /// <summary>
    /// Called when the player closes the window. Returns true to keep the game open, because it asks first; the window comes up then.
    /// Null after each <see cref="Shutdown"/>.
    /// </summary>
    public static Func<bool>? AsksBeforeClosing { get; set; }

    internal static IHost Host { get; private set; } = null!;
    internal static EngineSettings Settings { get; private set; } = new();

    /// <summary>Starts to read what the first scene needs in the background. Call it before opening the window.</summary>
    public static void ReadAhead(EngineSettings settings)
    {
        TypeNames.ReadAhead();
        if (settings.Scenes.Count > 0)
            AtlasesAhead.Begin(settings.ContentFolder, settings.Scenes[0], settings.SoonShown);
    }

    public static void Start(IHost host, EngineSettings settings)
    {
        if (IsPlaying)
            throw new InvalidOperationException("The engine runs already.");
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        Host = host;
        Settings = settings;
        _quitAsked = _hasQuit = false;
        _focused = host.Focused;
        _paused = host.Minimised;
        Log.UseMainThread();
        if (settings.LogFile != null)
            Log.OpenFile(settings.LogFile, settings.QuietConsole);
        Time.Uptime = () => host.UptimeMs;
        FrameLoop.On(Phase.Platform, static _ =>
        {
            Host.Poll(InputNow);
            Input.Take(InputNow);
        });
        FrameLoop.On(Phase.AppEvents, static _ => TellWindowChanges());
        IsPlaying = true;
        StartFolders();
        Scenes.BuildOrder = settings.Scenes;
        Scenes.Open(settings.Scenes.Count > 0 ? settings.Scenes[0] : "Start");
    }

    /// <summary>
    /// One frame of <paramref name="dt"/> real seconds. False once the engine has been asked to quit; no further frame runs then.
    /// </summary>
    public static bool Step(float dt)
    {
        if (_hasQuit)
            return false; // a load that ended now would open its scene in a game that is over
        Host.Pass(dt);
        FrameLoop.Run(dt);
        if (!_quitAsked && (!Host.CloseWanted || AsksFirst()))
            return true;
        FrameLoop.TellQuit();
        Scenes.CloseAll();
        Preferences.Save();
        _hasQuit = true;
        return false;
    }

    /// <summary>Draws the scenes as the last frame has left them.</summary>
    public static void Draw() => Drawing.Draw();

    /// <summary>Frames until the game quits or the window is closed.</summary>
    public static void Run()
    {
        Time.LongestFrame = 1 / 3f;
        var dt = 1f / Math.Max(1, Host.RefreshRate);
        while (Step(dt))
            dt = Host.Present();
    }

    /// <summary>Ends the game after this frame.</summary>
    public static void Quit() => _quitAsked = true;

    /// <summary>Drops all scenes and all state of the engine.</summary>
    public static void Shutdown()
    {
        if (!IsPlaying)
            return;
        Scenes.CloseAll();
        Preferences.Reset();
        KeptFile.Reset();
        IsPlaying = DrawsOnDemand = false;
        AsksBeforeClosing = null;
        ResetFolders();
        Scenes.Reset();
        Destroys.Reset();
        Routine.Reset();
        Loading.Reset();
        FrameLoop.Reset();
        Time.Reset();
        Input.Reset();
        Log.Reset();
        Host.Dispose();
    }

    /// <summary>Registers the frame callbacks and file readers of the engine's parts.</summary>
    private static void StartFolders()
    {
        Scenes.Reader = SceneFiles.Read;
        ValueForms.AddElement(AnimatorReader.Read);
        ValueForms.AddElement(AudioMixer.Read);
        ValueForms.AddPrefix("mixer", AudioMixer.FindGroup);
        ResourceSet.Add(new(typeof(AudioClip), ".qoa", AudioClip.Read));
        ResourceSet.Add(new(typeof(SkeletonDataAsset), ".skeleton", SkeletonDataAsset.Read));
        FrameLoop.On(Phase.Platform, static _ => WebRequest.Publish());
        FrameLoop.On(Phase.Tweens, static _ => Tweens.Step());
        FrameLoop.On(Phase.Animators, static _ => Animators.Step());
        FrameLoop.On(Phase.Particles, static dt =>
        {
            ParticleSystem.StepAll(dt);
            TrailRenderer.StepAll();
        });
        ValueForms.Add(MinMaxCurve.Parse);
        ValueForms.Add(MinMaxGradient.Parse);
        FrameLoop.On(Phase.Layout, static _ => AudioSource.Update());
        Drawing.Install();
        TextSystem.Start();
        UiSystem.Start();
    }

    /// <summary>Each folder drops its state, the latest first.</summary>
    private static void ResetFolders()
    {
        Device.Reset();
        DeviceServices.Reset();
        WebRequest.Reset();
        AudioSource.Reset();
        SkeletonDataAsset.BeforeUnload = null;
        TrailRenderer.Reset();
        ParticleSystem.Reset();
        Animators.Reset();
        UiSystem.Reset();
        TextSystem.Reset();
        Drawing.Reset();
        SpriteAtlas.Reset();
        Tweens.Reset();
        Resources.Reset();
        Layers.Reset();
    }

    private static bool AsksFirst()
    {
        Taps.Add(Input.Pointer); // a double click on the window's button should not answer what the first one has asked
        if (AsksBeforeClosing?.Invoke() != true)
            return false;
        if (!Host.Focused)
            Host.BringUp(); // a window is also closed from the taskbar, where nobody would see the question
        return true;
    }

    private static void TellWindowChanges()
    {
        if (_focused != Host.Focused)
            FrameLoop.TellFocus(_focused = Host.Focused);
        if (_paused != Host.Minimised)
            FrameLoop.TellPause(_paused = Host.Minimised);
    }
}
