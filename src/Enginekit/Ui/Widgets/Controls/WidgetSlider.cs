using System.Numerics;

namespace Enginekit;

/// <summary>A value from 0 to 1 that is dragged, or only shown when its item has no collider.</summary>
public sealed class WidgetSlider : SceneNode, IPress, IDrag
{
    [Data] private float _value = 1;
    [Data] private int _steps;

    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_steps > 1)
                value = MathF.Round(value * (_steps - 1)) / (_steps - 1);
            if (_value == value)
                return;
            _value = value;
            Show();
            OnChange?.Invoke();
        }
    }

    /// <summary>How many values there are; 0 or 1 for any.</summary>
    public int Steps
    {
        get => _steps;
        set
        {
            _steps = value;
            Value = _value;
        }
    }

    /// <summary>Shows as much of itself as the value says.</summary>
    [field: Data] public SpriteWidget? Foreground { get; set; }

    /// <summary>Slides along the bar.</summary>
    [field: Data] public Transform? Thumb { get; set; }

    /// <summary>Raised for changes by code too.</summary>
    public event Action? OnChange;

    private Rect Bar => Get<Widget>() is { } widget ? widget.LocalRect : default;

    public void OnPress(bool down)
    {
        if (down)
            Follow();
    }

    public void OnDrag(Vector2 delta) => Follow();

    protected override void OnEnabled() => Show();

    private void Follow()
    {
        if (WidgetPointer.Instance.PlaceOn(Transform) is { } at && Bar is { Width: > 0 } bar)
            Value = (at.X - bar.X) / bar.Width;
    }

    private void Show()
    {
        var bar = Bar;
        if (Foreground.Live() is { } fore)
        {
            fore.Shape = SpriteShape.Filled;
            fore.FillAmount = _value;
        }
        if (Thumb.Live() is { } thumb)
            thumb.LocalPosition = new(bar.X + bar.Width * _value, thumb.LocalPosition.Y, thumb.LocalPosition.Z);
    }
}
