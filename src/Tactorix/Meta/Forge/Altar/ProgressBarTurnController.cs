namespace Tactorix.Meta.Forge.Altar;

/// <summary>Turns the altar's bar. When the grade changes, the bar first runs to its end and begins again from the other one.</summary>
/// <param name="rotationBar">What is turned.</param>
/// <param name="minRotationValue">The angle of the empty bar, in degrees.</param>
/// <param name="maxRotationValue">The angle of the full bar.</param>
public sealed class ProgressBarTurnController(Transform rotationBar, float minRotationValue, float maxRotationValue)
{
    private float _tweenTimeDuration;
    private long _minCraftValue, _maxCraftValue; // of the grade that is shown; 0 when there is none
    private float _lastRotationAngle;
    private Tween? _innerTween;

    private float Progress => Math.Clamp((_lastRotationAngle - minRotationValue) / (maxRotationValue - minRotationValue), 0, 1);

    /// <param name="timeDuration">Seconds of a whole turn.</param>
    public void SetTweenTimeDuration(float timeDuration) => _tweenTimeDuration = timeDuration;

    public void SetBarProgress(long currentCraftValue, long minCraftValue, long maxCraftValue)
    {
        if (_minCraftValue != 0 && minCraftValue < _minCraftValue)
            Turn(minRotationValue, Progress).OnComplete(() => TurnToValue(from: maxRotationValue));
        else if (_maxCraftValue != 0 && maxCraftValue > _maxCraftValue)
            Turn(maxRotationValue, 1 - Progress).OnComplete(() => TurnToValue(from: minRotationValue));
        else
            TurnToValue(from: _lastRotationAngle);

        void TurnToValue(float from)
        {
            var share = currentCraftValue == maxCraftValue
                ? 0
                : (float)(currentCraftValue - minCraftValue) / (maxCraftValue - minCraftValue);
            _minCraftValue = minCraftValue;
            _maxCraftValue = maxCraftValue;
            SetAngle(from);
            Turn(float.Lerp(minRotationValue, maxRotationValue, Math.Clamp(share, 0, 1)), 1);
        }
    }

    public void SetProgressBarToDefaultWithoutAnimation()
    {
        ClearCraftValues();
        TryStopTween();
        SetAngle(minRotationValue);
    }

    public void SetProgressBarToDefaultStateWithAnimation()
    {
        ClearCraftValues();
        Turn(minRotationValue, Progress);
    }

    private void ClearCraftValues() => _minCraftValue = _maxCraftValue = 0;

    private void TryStopTween()
    {
        if (_innerTween is { IsPlaying: true })
            _innerTween.Kill();
    }

    private Tween Turn(float angle, float shareOfTime)
    {
        TryStopTween();
        return _innerTween = Tween.Float(() => _lastRotationAngle, SetAngle, angle, _tweenTimeDuration * shareOfTime)
            .SetEase(Ease.OutCubic)
            .SetTarget(rotationBar);
    }

    private void SetAngle(float angle)
    {
        _lastRotationAngle = angle;
        rotationBar.LocalEuler = new(0, 0, angle);
    }
}
