namespace Tactorix.Events.BattlePass.Progress;

/// <summary>
/// New points, as they are counted up: the rest of the old level first, then the new one. Levels between them are skipped.
/// </summary>
internal sealed class PointsGain(IBattlePass pass, int from, int to)
{
    private readonly int _start = pass.GetLevelByPoints(from);
    private readonly int _end = pass.Level;

    public bool RaisesLevel => _start < _end;

    /// <summary>For the bar of a single level.</summary>
    /// <param name="progress">0 to 1.</param>
    public (int Level, float Points) InLevel(float progress)
    {
        if (_start == _end)
            return (_start, from + (to - from) * progress);
        var (left, next) = (pass.GetRequiredBattlePoints(_start + 1) - from, pass.GetRequiredBattlePoints(_end));
        var gain = (left + to - next) * progress;
        return gain < left ? (_start, from + gain) : (_end, next + gain - left);
    }

    /// <summary>For the bar along all levels.</summary>
    /// <inheritdoc cref="InLevel"/>
    public (int Level, int Points) OnTrack(float progress)
    {
        var points = from + (int)MathF.Round(progress * (to - from));
        return (pass.GetLevelByPoints(points), points);
    }
}
