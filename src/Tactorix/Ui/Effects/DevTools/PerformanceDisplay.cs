/*
 * Measures the frame rate over short intervals and writes it to labels with its average, its
 * minimum, the frame time and the memory use. The routine started in OnEnabled notes time and
 * frame number, waits, and hands the resulting rate to Show, which updates the minimum and the
 * average before it fills the labels. StartNewTrackingFrame resets the minimum but leaves the
 * average running. The average covers either the latest _avgSamples measurements or, at 0, all of
 * them.
 */
using System.Collections;
using static System.FormattableString;

namespace Tactorix.Ui.Effects.DevTools;

/// <summary>Shows the frame rate and the used memory, updated twice a second.</summary>
public sealed class PerformanceDisplay : SceneNode
{
    private const int MEMORY_DIVIDER = 1048576, MostFps = 999;

    // Blueprints fill these by their names.
    [Data] private CanvasText fpsLabel = null!, averageFpsText = null!, minFpsText = null!, frameTimeText = null!, memoryText = null!;
    [Data] private int _avgSamples = 30; // 0: average over all samples
    [Data] private float _updateInterval = 0.5f;

    private readonly ParamValidator _paramValidator = new();
    private readonly Queue<int> _accAVGSamples = [];
    /// <summary>
    /// A minimum below 1 counts as unset, which covers both the initial 0 and the -1 written by a
    /// reset.
    /// </summary>
    private int _minFps, _currentAVGSamples;
    private float _currentAVGRaw;

    /// <summary>Resets the minimum; the next measurement sets it.</summary>
    public void StartNewTrackingFrame() => _minFps = -1;

    protected override void OnEnabled() => RunRoutine(Interval());

    /// <summary>
    /// The loop in Interval has no end of its own, so it has to be stopped here.
    /// </summary>
    protected override void OnDisabled() => StopRoutines();

    private IEnumerator Interval()
    {
        while (true)
        {
            // The rate is divided by the real time that passed, not by _updateInterval, so a late
            // wake-up does not distort it: 30 frames in 0.5 seconds give 60.
            var (time, frame) = (Time.RealNow, Time.Frame);
            yield return Wait.Seconds(_updateInterval);
            Show((Time.Frame - frame) / (Time.RealNow - time));
        }
    }

    private void Show(float measured)
    {
        // The cap limits the label, minimum and average. The cast drops the fraction, so 59.9
        // shows as 59.
        var fps = (int)MathF.Min(measured, MostFps);
        if (_minFps < 1 || fps < _minFps)
            _minFps = fps;
        var average = (int)MathF.Round(AverageWith(fps));
        fpsLabel.Text = Invariant($"{fps}");
        // The average already includes this sample. Against an average of 60, a rate of 50 is
        // about 17% lower and turns red, 53 is about 12% lower and turns yellow, and 55 stays
        // white.
        fpsLabel.Color = _paramValidator.GetFpsColor(fps, average);
        averageFpsText.Text = Invariant($"{average}");
        averageFpsText.Color = _paramValidator.GetAverageFpsColor();
        minFpsText.Text = Invariant($"{_minFps}");
        minFpsText.Color = _paramValidator.GetMinFpsColor();
        // Uses the uncapped rate, so 2000 frames per second still show as 0.5 ms.
        frameTimeText.Text = Invariant($"{1000 / measured:0.0} ms");
        frameTimeText.Color = _paramValidator.GetFrameTimeColor();
        // Counts managed memory. No collection is forced, as that would disturb the frame rate
        // being measured.
        memoryText.Text = Invariant($"{GC.GetTotalMemory(forceFullCollection: false) / MEMORY_DIVIDER}MB");
        memoryText.Color = _paramValidator.GetMemoryColor();
    }

    private float AverageWith(int fps)
    {
        // A running mean that needs no stored samples: after a first 60, a 30 gives 60 + (30 - 60)
        // / 2 = 45.
        if (_avgSamples == 0)
            return _currentAVGRaw += (fps - _currentAVGRaw) / ++_currentAVGSamples;
        _accAVGSamples.Enqueue(fps);
        // Drops the oldest sample once the window is full; until then the average covers the
        // samples so far.
        if (_accAVGSamples.Count > _avgSamples)
            _accAVGSamples.Dequeue();
        return (float)_accAVGSamples.Average();
    }

    /// <summary>Colours of the numbers. Only the current frame rate has warning colours.</summary>
    public sealed class ParamValidator
    {
        /// <summary>Yellow or red if the rate is well below the average.</summary>
        public Color GetFpsColor(int fps, int averageFps) => (averageFps == 0 ? 0 : (float)(fps - averageFps) / averageFps) switch
        {
            < -0.15f => Color.Red,
            < -0.1f => Color.Yellow,
            _ => Color.White,
        };

        public Color GetMinFpsColor() => Color.White;
        public Color GetMaxFpsColor() => Color.White;
        public Color GetAverageFpsColor() => Color.White;
        public Color GetFrameTimeColor() => Color.White;
        public Color GetAverageFrameTimeColor() => Color.White;
        public Color GetMemoryColor() => Color.White;
    }
}
