/*
 * Measures the heap while drawing and acts on the result in the frame step. OnDebugDraw leaves the
 * ratio of used to reserved memory in percent, and OnFrame compares it with ClearPercent before it
 * starts the Clear routine. With the profiler or both switches off, no new ratio is taken and no
 * clean-up starts.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Ui.Framework;

namespace Tactorix.Startup.Meters;

/// <summary>Shows the memory in use, and frees some when it runs short: on a developers' server, with the engine's profiler on.</summary>
public sealed class MemoryObserver : SceneNodeExt
{
    private const float Megabyte = 1 << 20, Unknown = 1000;
    /// <summary>
    /// Limits of the label's colours only: 300 of 500 MB give 0.6, which is yellow, and from 0.8 on
    /// it is red. Clean-ups go by ClearPercent instead.
    /// </summary>
    private const float Much = 0.5f, TooMuch = 0.8f;

    private static readonly Color Red = new(1, 0, 0), Yellow = new(1, 0.92f, 0.016f), Green = new(0, 1, 0);

    private float used, total, percent;
    private DateTime lastClearTime;

    public bool ShowMemory { get; set; }
    public bool ClearMemory { get; set; }

    /// <summary>The share of the reserved heap above which memory is freed.</summary>
    public float ClearPercent { get; set; } = 0.8f;

    /// <summary>The least time between two clean-ups, in seconds.</summary>
    public float ClearCooldown { get; set; } = 30;

    public Font Font { get; set; } = null!;

    protected override void OnStarted()
    {
        // A missing service fails the pattern as well, so both switches go off then, too.
        if (Locator.GetService<IServerState>() is not { IsDevServerState: true })
        {
            ShowMemory = false;
            ClearMemory = false;
        }
    }

    protected override void OnFrame()
    {
        if (!Profiler.Enabled || !ClearMemory || ClearPercent >= percent
            || (DateTimeModule.now - lastClearTime).TotalSeconds <= ClearCooldown)
            return;
        // Set before the routine runs: the next frames may still see the old percent, and the
        // cooldown keeps them from starting a second clean-up.
        lastClearTime = DateTimeModule.now;
        RunRoutine(Clear());
    }

    protected override void OnDebugDraw()
    {
        if (!Profiler.Enabled || !ShowMemory && !ClearMemory)
            return;
        used = MeasureUsed();
        total = Profiler.ReservedHeap / Megabyte;
        percent = used / total;
        if (!ShowMemory)
            return;
        var text = string.Create(CultureInfo.InvariantCulture, $"Used: {used:###,##}MB({percent:P})\nTotal: {total:###,##}MB");
        var color = percent < Much ? Green : percent < TooMuch ? Yellow : Red;
        DebugLabels.Write(text, new(0, 0, Screen.Width, Screen.Height * 2 / 100), Screen.Height * 5 / 100, color, Font);
    }

    /// <summary>
    /// Only Clear can get Unknown, when the profiler goes off during its wait of a frame; drawing
    /// has checked the profiler before it asks.
    /// </summary>
    private static float MeasureUsed() => Profiler.Enabled ? Profiler.UsedHeap / Megabyte : Unknown;

    private IEnumerator Clear()
    {
        var before = used;
        Resources.UnloadUnused();
        yield return null;
        GC.Collect();
        used = MeasureUsed();
        Log.Warning(string.Create(CultureInfo.InvariantCulture, $"Memory cleared:{before - used:###,##}MB"));
    }
}
