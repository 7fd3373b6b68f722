using Tactorix.Ui.Framework;

namespace Tactorix.Startup.Meters;

/// <summary>Measures the frame rate and decides from it whether the device is a weak one.</summary>
public sealed class FPSDisplay : SceneNodeExt
{
    private const float NotWeakFps = 40, Smoothing = 0.1f;

    private static FPSDisplay? _instance;

    private float deltaTime, averageFpsOnLoaded;
    private int callsCount;
    private bool? _isWeakDevice;

    /// <summary>Frames a second, smoothed.</summary>
    public float fps { get; private set; }

    /// <summary>Over all frames that were drawn.</summary>
    public float averageFps { get; private set; }

    private static FPSDisplay? Instance => _instance != null ? _instance : _instance = SceneItem.FindNode<FPSDisplay>();

    /// <summary>The game has been loaded: the average of this moment decides.</summary>
    public static void SetAverageFpsOnLoaded()
    {
        if (Instance.Live() is { } display)
            display.averageFpsOnLoaded = display.averageFps;
    }

    /// <summary>False until <see cref="SetAverageFpsOnLoaded"/>.</summary>
    public static bool IsWeakDevice()
    {
        if (Instance.Live() is not { } display)
            return false;
        if (display._isWeakDevice == null && display.averageFpsOnLoaded != 0)
            display._isWeakDevice = display.averageFpsOnLoaded < NotWeakFps;
        return display._isWeakDevice == true;
    }

    protected override void OnFrame() => deltaTime += (Time.Delta - deltaTime) * Smoothing;

    protected override void OnDebugDraw()
    {
        if (deltaTime <= 0)
            return; // no time has passed yet
        callsCount++;
        fps = 1 / deltaTime;
        averageFps += (fps - averageFps) / callsCount;
    }
}
