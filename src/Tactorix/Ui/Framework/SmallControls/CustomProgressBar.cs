namespace Tactorix.Ui.Framework.SmallControls;

/// <summary>A bar that is filled by sliding a panel's clip over it, so that its picture is never stretched.</summary>
public sealed class CustomProgressBar : SceneNode
{
    private const float TWEEN_TIME = 0.3f;
    private const Ease TWEEN_EASE = Ease.OutCubic;

    private Panel clippingPanel = null!; // from the blueprint, which shows it empty

    private float _value, barSize;
    private bool inited;
    private Tween? _slide;

    public bool smoothTween { get; set; } = true;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value == _value)
                return;
            TryInit();
            _value = value;
            var offset = clippingPanel.ClipOffset with { X = (value - 1) * barSize };
            _slide?.Kill();
            if (smoothTween)
                _slide = Tween.Vector2(() => clippingPanel.ClipOffset, now => clippingPanel.ClipOffset = now, offset, TWEEN_TIME)
                    .SetEase(TWEEN_EASE)
                    .SetTarget(this);
            else
                clippingPanel.ClipOffset = offset;
        }
    }

    /// <summary>Reads the bar's full width from the clip, once.</summary>
    public void TryInit()
    {
        if (!inited)
        {
            barSize = clippingPanel.ClipRegion?.Z ?? 0;
            inited = true;
        }
    }
}
