/*
 * Keeps two tallies of the same frame times: a queue of the latest ones for the current rate, and
 * running totals for the average. Update feeds both and Reset clears both, so the two rates
 * restart together.
 */
namespace Tactorix.Ui.Framework.Debugging;

/// <summary>Counts frames per second: over the last few frames, and since the last reset.</summary>
public sealed class FPSSample
{
    private const int FramesToTrackCurrent = 5;

    private readonly Queue<float> _currentFrameSamples = new(FramesToTrackCurrent + 1);
    private int _frameCount, _currentFps;
    private float _totalTime;

    public void Update(float deltaTime)
    {
        _frameCount++;
        _totalTime += deltaTime;
        _currentFrameSamples.Enqueue(deltaTime);
        // Dropping the oldest after adding means the queue briefly holds six, hence the capacity
        // of one more.
        if (_currentFrameSamples.Count > FramesToTrackCurrent)
            _currentFrameSamples.Dequeue();
        var sum = 0f;
        foreach (var time in _currentFrameSamples)
            sum += time;
        _currentFps = Rate(_currentFrameSamples.Count, sum);
    }

    public int GetCurrent() => _currentFps;

    public int GetAverage() => Rate(_frameCount, _totalTime);

    public void Reset()
    {
        _frameCount = 0;
        _totalTime = 0;
        _currentFps = 0;
        _currentFrameSamples.Clear();
    }

    /// <summary>
    /// Five frames of 0.02 s give 5 / 0.1 = 50; before the first update, or after a reset, the time
    /// is 0 and so is the rate.
    /// </summary>
    private static int Rate(int frames, float time) => time > 0 ? (int)MathF.Round(frames / time) : 0;
}
