namespace Tactorix.Ui.Framework.Colors;

/// <summary>The parts of a canvas card that a preset colours.</summary>
public sealed class ColorPresetElement : SceneNode
{
    // From the blueprint.
    private readonly List<CanvasImage> _coloredSprites = [];
    private readonly List<CanvasText> _coloredLabels = [];
    private readonly List<MeshGradient> _gradients = [];

    /// <summary>Shown from the beginning.</summary>
    public string presetName { get; set; } = "";

    public void ApplyPreset(string presetId)
    {
        if (_coloredSprites.Count > 0)
            ColorPresetUtils.ApplyPreset(_coloredSprites, presetId);
        if (_coloredLabels.Count > 0)
            ColorPresetUtils.ApplyPreset(_coloredLabels, presetId);
        if (_gradients.Count > 0)
            ColorPresetUtils.ApplyPreset(_gradients, presetId);
    }

    protected override void OnEnabled()
    {
        if (presetName.Length > 0)
            ApplyPreset(presetName);
    }
}

/// <summary>The parts of a widget card that a preset colours.</summary>
public sealed class ColorPresetElementWdgt : SceneNode
{
    // From the blueprint.
    private readonly List<SpriteWidget> coloredSprites = [];
    private readonly List<LabelWidget> _coloredLabels = [];

    /// <summary>Shown from the beginning.</summary>
    public string presetName { get; set; } = "";

    public void ApplyPreset(string presetId)
    {
        if (coloredSprites.Count > 0)
            ColorPresetUtilsWdgt.ApplyPreset(coloredSprites, presetId);
        if (_coloredLabels.Count > 0)
            ColorPresetUtilsWdgt.ApplyPreset(_coloredLabels, presetId);
    }

    protected override void OnEnabled()
    {
        if (presetName.Length > 0)
            ApplyPreset(presetName);
    }
}
