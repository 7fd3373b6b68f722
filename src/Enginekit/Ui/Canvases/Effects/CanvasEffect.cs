namespace Enginekit;

/// <summary>Changes the look of the graphic on its item and of all below, while it is enabled.</summary>
public abstract class CanvasEffect : UiBehaviour
{
    private Material? _look;

    /// <summary>Laid over whatever is drawn.</summary>
    internal Material Look
    {
        get
        {
            if (_look == null)
            {
                _look = new(Shader.Find("Widgets/TransparentColoured")!) { Name = GetType().Name };
                _look.SetKeyword("GRAYSCALE_ON", true);
                Paint(_look);
            }
            return _look;
        }
    }

    private protected abstract void Paint(Material look);

    private protected void Repaint()
    {
        if (_look.Live() is { } look)
            Paint(look);
    }

    protected override void OnEnabled() => CanvasTree.MarkChanged();

    protected override void OnDisabled() => CanvasTree.MarkChanged();
}

/// <summary>Takes the colour out.</summary>
public sealed class GrayEffect : CanvasEffect
{
    [Data] private float _amount = 1;

    /// <summary>0 leaves the colours, 1 leaves none.</summary>
    public float Amount
    {
        get => _amount;
        set
        {
            _amount = value;
            Repaint();
        }
    }

    private protected override void Paint(Material look) => look.Set("_GrayscaleEffectAmount", _amount);
}

/// <summary>Gives everything shades of one colour; white makes it grey.</summary>
public sealed class ColorEffect : CanvasEffect
{
    [Data] private Color _color = Color.White;

    public Color Color
    {
        get => _color;
        set
        {
            _color = value;
            Repaint();
        }
    }

    private protected override void Paint(Material look)
    {
        look.Set("_GrayscaleEffectAmount", 1f);
        look.Set("_GrayscaleColor", _color);
    }
}
