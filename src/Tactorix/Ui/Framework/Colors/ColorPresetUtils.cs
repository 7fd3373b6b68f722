/*
 * Each ApplyPreset gets its set through Find, then hands one of the set's lists and a setter to
 * Paint, which matches targets to entries by index. The widget class borrows both helpers but
 * reads another asset, and paints sprites twice: colour, then gradient. No state is kept here; the
 * preset asset caches its sets by name.
 */
namespace Tactorix.Ui.Framework.Colors;

/// <summary>Paints things of canvases in the colours of a preset. An unknown preset is an error in the log and changes nothing.</summary>
public static class ColorPresetUtils
{
    /// <summary>
    /// Null if the asset can't be loaded, too; only Find logs the miss.
    /// </summary>
    public static ColorPreset.Data? GetDataById(string id) => Resources.Load<ColorPreset>("Presets/ColorPreset").Live()?.GetDataById(id);

    public static void ApplyPreset(IReadOnlyList<CanvasImage> images, string presetId) =>
        Paint(images, Find(presetId, GetDataById)?.colors, static (image, color) => image.Color = color);

    public static void ApplyPreset(IReadOnlyList<CanvasText> labels, string presetId) =>
        Paint(labels, Find(presetId, GetDataById)?.labelColors, static (label, color) => label.Color = color);

    public static void ApplyPreset(IReadOnlyList<MeshGradient> effects, string presetId) =>
        Paint(effects, Find(presetId, GetDataById)?.gradientColors, static (effect, gradient) => effect.Gradient = gradient);

    internal static TData? Find<TData>(string? id, Func<string, TData?> find)
        where TData : ColorPresetData
    {
        // A null id must not reach the dictionary lookup, which would throw.
        var found = string.IsNullOrEmpty(id) ? null : find(id);
        if (found == null)
            Log.Error(string.IsNullOrEmpty(id) ? "Preset id is empty!" : $"Cant find preset for id: {id}");
        return found;
    }

    internal static void Paint<TTarget, TLook>(IReadOnlyList<TTarget> targets, List<TLook>? looks, Action<TTarget, TLook> paint)
    {
        // The shorter list decides: with 3 targets and 2 looks, the third target stays as it is.
        // Null looks count as 0.
        for (var i = 0; i < Math.Min(targets.Count, looks?.Count ?? 0); i++)
            paint(targets[i], looks![i]);
    }
}

/// <summary>The same for widgets.</summary>
public static class ColorPresetUtilsWdgt
{
    public static ColorPresetWdgt.Data? GetDataById(string id) =>
        Resources.Load<ColorPresetWdgt>("Presets/ColorPresetWdgt").Live()?.GetDataById(id);

    public static void ApplyPreset(IReadOnlyList<SpriteWidget> sprites, string presetId)
    {
        // Looked up once for both passes, so a miss is logged once.
        var data = ColorPresetUtils.Find(presetId, GetDataById);
        ColorPresetUtils.Paint(sprites, data?.colors, static (sprite, color) => sprite.Color = color);
        ColorPresetUtils.Paint(sprites, data?.gradients, static (sprite, gradient) =>
        {
            // Also set when false, to switch off an earlier preset's gradient.
            sprite.Gradient = gradient.useGradient;
            if (gradient.useGradient)
            {
                sprite.GradientTop = gradient.topColor;
                sprite.GradientBottom = gradient.botColor;
            }
        });
    }

    public static void ApplyPreset(IReadOnlyList<LabelWidget> labels, string presetId) =>
        ColorPresetUtils.Paint(
            labels, ColorPresetUtils.Find(presetId, GetDataById)?.labelColors, static (label, color) => label.Color = color);
}
