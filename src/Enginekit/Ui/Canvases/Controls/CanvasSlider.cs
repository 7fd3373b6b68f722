/*
 * Turns a pointer position along the item's rectangle into a number between two ends and shows it
 * with a fill and a handle. Presses and drags both go through Follow to the Value setter, which
 * clamps, stores, redraws and then notifies. Show only reads the stored numbers.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>A value between two others that is dragged along its rectangle.</summary>
public sealed class CanvasSlider : UiBehaviour, IPointerDown, IDragHandler
{
    [Data] private float _min, _max = 1, _value;

    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            Value = _value;
            Show();
        }
    }

    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            // Clamps the value to the new range, which can raise the event. Show must still
            // follow: the setter returns early for an unchanged value, though its share of the
            // range is now another.
            Value = _value;
            Show();
        }
    }

    public float Value
    {
        get => _value;
        set
        {
            // Math.Clamp throws when its bounds are reversed, so a Min above Max is put in order
            // first.
            value = Math.Clamp(value, MathF.Min(_min, _max), MathF.Max(_min, _max));
            if (_value == value)
                return;
            _value = value;
            Show();
            ValueChanged?.Invoke(value);
        }
    }

    /// <summary>Shows as much of itself as the value says.</summary>
    [field: Data] public CanvasImage? Fill { get; set; }

    /// <summary>Slides along the rectangle.</summary>
    [field: Data] public RectTransform? Handle { get; set; }

    /// <summary>Raised for changes by code too.</summary>
    public event Action<float>? ValueChanged;

    private Rect Bar => ((RectTransform)Item.Transform).Rect;

    public void OnPointerDown(PointerEventData e) => Follow(e);

    public void OnDrag(PointerEventData e) => Follow(e);

    protected override void OnEnabled() => Show();

    private void Follow(PointerEventData e)
    {
        // With ends 10 and 20, a press at a quarter of the width gives 12.5.
        if (e.PressCamera.Live() is { } camera && Bar is { Width: > 0 } bar)
            Value = _min + (_max - _min) * Math.Clamp((camera.PointOn(Transform, e.Position).X - bar.X) / bar.Width, 0, 1);
    }

    private void Show()
    {
        // Equal ends would divide by zero.
        var part = _max == _min ? 0 : (_value - _min) / (_max - _min);
        if (Fill.Live() is { } fill)
        {
            fill.Shape = SpriteShape.Filled;
            fill.FillAmount = part;
        }
        if (Handle.Live() is { } handle)
        {
            handle.AnchorMin = new Vector2(part, handle.AnchorMin.Y);
            handle.AnchorMax = new(part, handle.AnchorMax.Y);
        }
    }
}
