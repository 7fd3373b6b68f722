namespace Tactorix.Journey.Trophies;

/// <summary>The bar between a trophy's two tracks. It is stretched along them; offsets are in its own units.</summary>
public sealed class FillProgressBar : SceneNode
{
    /// <summary>The share of the bar that lies beyond the last step.</summary>
    private const float LastStepOffset = 0.03f;

    // From the blueprint.
    private float _leftOffset, _rightOffset, _firstStepNumberOffset, _fakeZeroOffset;
    private CanvasImage _fillImage = null!;
    private RectTransform _rect = null!;
    private float _fillTime;
    private Ease _fillEase;

    private float _currentValue;
    private Tween? _filling;

    public bool IsLaidOut => _rect.Rect.Width > Math.Max(0, _rightOffset - _leftOffset);

    /// <summary>The fill for one win less than <paramref name="current"/>, and for that progress itself.</summary>
    public (float Start, float Target) Measure(int current, int max, int first)
    {
        var firstStep = _firstStepNumberOffset / _rect.Rect.Width;
        if (current <= first)
        {
            float Before(int wins) =>
                float.Lerp(_fakeZeroOffset / _rect.Rect.Width, firstStep, (float)Math.Max(wins, 0) / Math.Max(first, 1));
            return (Before(current - 1), Before(current) - (first == current + 1 ? 0.005f : 0));
        }
        var origin = first < 2 ? 0 : first;
        float After(int wins) =>
            float.Lerp(firstStep, 1 - LastStepOffset, Math.Min(1, (float)Math.Max(wins - origin, 0) / Math.Max(max - origin, 1)));
        return (After(current - 1), After(current) + (current % 5 == 1 ? 0.01f : 0));
    }

    public void FillBar(float target, float start, bool animate)
    {
        _filling?.Kill();
        Show(animate ? Math.Max(start, _currentValue) : target);
        if (animate)
            _filling = Tween.Float(() => _currentValue, Show, target, _fillTime).SetEase(_fillEase).SetTarget(this);
    }

    protected override void OnCreated()
    {
        _rect.OffsetMin = _rect.OffsetMin with { X = _leftOffset };
        _rect.OffsetMax = _rect.OffsetMax with { X = _rightOffset };
    }

    private void Show(float value) => _fillImage.FillAmount = _currentValue = value;
}
