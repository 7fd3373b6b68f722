namespace Tactorix.Ui.Framework.Colors;

/// <summary>Takes the colour out of a whole panel, as for a locked mode.</summary>
public sealed class GrayscalePanel : SceneNode
{
    public Panel? effectPanel { get; set; }

    /// <summary>Tints the grey.</summary>
    public Color grayscaleColor { get; set; } = Color.White;

    public float effectPower { get; set; } = 1;
    public bool applyOnEnable { get; set; } = true;

    public void Apply() => effectPanel.Live()?.ApplyGrayscale(effectPower, grayscaleColor);

    public void Restore() => effectPanel.Live()?.ResetEffects();

    protected override void OnEnabled()
    {
        if (applyOnEnable)
            Apply();
    }
}
