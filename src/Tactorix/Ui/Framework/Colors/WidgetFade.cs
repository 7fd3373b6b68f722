using System.Numerics;

namespace Tactorix.Ui.Framework.Colors;

/// <summary>Dims all widgets on its item and below it. Call <see cref="GetIcons"/> first, and again after adding widgets.</summary>
public sealed class WidgetFade : SceneNode
{
    private readonly List<Widget> AllWidgets = [];
    private Color[] DefaultColors = [], FadedColors = [];
    private bool _faded;

    /// <summary>Added to red, green, blue and alpha.</summary>
    public Vector4 tintModifier { get; set; } = new(-0.5f, -0.5f, -0.5f, -0.2f);

    /// <summary>Finds the widgets, also those that are switched off.</summary>
    public void GetIcons()
    {
        AllWidgets.Clear();
        GetAllInChildren(AllWidgets, inactive: true);
        RecountColors();
    }

    /// <summary>For code that has changed their colours.</summary>
    public void RecountColors()
    {
        var tint = new Color(tintModifier.X, tintModifier.Y, tintModifier.Z, tintModifier.W);
        DefaultColors = [.. AllWidgets.Select(widget => _faded ? widget.Color - tint : widget.Color)];
        FadedColors = [.. DefaultColors.Select(color => color + tint)];
    }

    public void SetFaded(bool faded)
    {
        _faded = faded;
        for (var i = 0; i < AllWidgets.Count; i++)
            AllWidgets[i].Color = faded ? FadedColors[i] : DefaultColors[i];
    }
}
