/*
 * Finds the label beside it at the first use and passes reads and writes on to it, whichever
 * toolkit it belongs to. Each member chooses by the type of Component. With no label on the item,
 * reads give neutral values such as an empty text or 0, and writes do nothing, so callers needn't
 * check first.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Ui.Framework.Labels;

/// <summary>The label on the same item, for code that works with both toolkits.</summary>
public sealed class ILabelElement : SceneNode
{
    /// <summary>
    /// Filled by Component; go through that property, as this may still be null.
    /// </summary>
    private SceneNode? _component;

    public enum LabelType
    {
        No = 0,

        /// <summary>A label of a canvas.</summary>
        Glyphic = 1,

        WDGT = 2,
    }

    public LabelType type => Component switch
    {
        LabelWidget => LabelType.WDGT,
        CanvasText => LabelType.Glyphic,
        _ => LabelType.No,
    };

    public SceneNode? Component
    {
        get
        {
            // The widget label is looked for first, so it wins on an item that has both kinds.
            // Only a find is kept: while there is no label, each read searches again, and one
            // added later is picked up.
            if (_component == null)
                _component = Get<LabelWidget>();
            if (_component == null)
                _component = Get<CanvasText>();
            return _component;
        }
    }

    /// <summary>Of the label.</summary>
    public bool enabled
    {
        get => Component != null && Component.Enabled;
        set
        {
            if (Component != null)
                Component.Enabled = value;
        }
    }

    public string text
    {
        get => Component switch { LabelWidget widget => widget.Text, CanvasText canvas => canvas.Text, _ => "" };
        set
        {
            if (Component is LabelWidget widget)
                widget.Text = value;
            else if (Component is CanvasText canvas)
                canvas.Text = value;
        }
    }

    public Color color
    {
        get => Component switch { LabelWidget widget => widget.Color, CanvasText canvas => canvas.Color, _ => default };
        set
        {
            if (Component is LabelWidget widget)
                widget.Color = value;
            else if (Component is CanvasText canvas)
                canvas.Color = value;
        }
    }

    public float alpha
    {
        get => color.A;
        // Reads the whole colour, swaps its alpha and writes it back, so red, green and blue stay
        // as they were.
        set => color = color.WithAlpha(value);
    }

    /// <summary>Widget labels have whole sizes.</summary>
    public float fontSize
    {
        get => Component switch { LabelWidget widget => widget.FontSize, CanvasText canvas => canvas.FontSize, _ => 0 };
        set
        {
            // Halves round to the even number, so 20.5 becomes 20 and 21.5 becomes 22; reading the
            // size back may not give what was set.
            if (Component is LabelWidget widget)
                widget.FontSize = (int)MathF.Round(value);
            else if (Component is CanvasText canvas)
                canvas.FontSize = value;
        }
    }

    /// <summary>Canvases are drawn by their hierarchy: there it is always 0.</summary>
    public int depth
    {
        get => Component is LabelWidget widget ? widget.Depth : 0;
        set
        {
            if (Component is LabelWidget widget)
                widget.Depth = value;
        }
    }

    /// <summary>
    /// Without a label this is the enum's zero value, which can't be told from a real alignment;
    /// type tells whether there is a label.
    /// </summary>
    public TextAlign myAlignment =>
        Component switch { LabelWidget widget => widget.Align, CanvasText canvas => canvas.Align, _ => default };

    /// <summary>Shows the key's text in the font that the language needs.</summary>
    public void Localize(string key)
    {
        if (Component is LabelWidget widget)
            Localization.Localize(widget, key);
        else if (Component is CanvasText canvas)
            Localization.Localize(canvas, key);
    }
}
