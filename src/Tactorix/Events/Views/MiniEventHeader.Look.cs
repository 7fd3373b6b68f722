/*
 * Dresses the header for an event: text colors and fonts, gradients, pictures and the places of
 * three rects. SetLook saves the blueprint's layout before it changes anything, then applies the
 * style that the preset holds for the background's name. The girl picture is placed only once its
 * sprite has loaded. RestoreLayout undoes the placing and lets the next SetLook save afresh.
 * SetSticker separately swaps the plain labels for a picture that holds the texts.
 */
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Events.Views;

// Picture and colours.
public sealed partial class MiniEventHeader
{
    private readonly RectTransformHelper _rectTransformHelper = new();
    /// <summary>
    /// These three hold the blueprint's layout, which Lay falls back on when an event brings no
    /// data of its own.
    /// </summary>
    private readonly ClonableRectTransform _fadeTransformDefault = new();
    private readonly ClonableRectTransform _frameTransformDefault = new();
    private readonly ClonableRectTransform _girlTransformDefault = new();

    // From the blueprint.
    [Data] private MeshGradient? _frame;
    private CanvasImage _fade = null!;
    [Data] private CnvsSpriteLoader? _bgGirlLoader;
    [Data] private MeshGradient? _imageGirl;
    [Data] private AspectFitter? _aspectRatioFitter;
    private float _defaultAspectRatioFitter = 1;
    private Color _defaultDescriptionColor = Color.White;
    [Data] private RectTransform? _fadeTransform;
    [Data] private RectTransform? _frameTransform;
    [Data] private RectTransform? _imageGirlRectTransform;

    // The layout of events whose picture holds the texts itself.
    [Data] private SceneItem? _stickerContainer;
    [Data] private CanvasText? _titleSticker;
    [Data] private CanvasText? _descriptionSticker;
    [Data] private CanvasText? _timerSticker;
    [Data] private CanvasText? _timerDescriptionSticker;
    [Data] private CnvsSpriteLoader? _stickerLoader;

    /// <summary>
    /// True while the three saved layouts are valid: set by RememberLayout, cleared by
    /// RestoreLayout.
    /// </summary>
    private bool _defaultRectAreInited;

    private void SetLook(IMiniEventColorsPreset preset, string background)
    {
        // Must precede each Lay below, or an event's own layout would be saved as the usual one.
        RememberLayout();
        var style = preset.GetTopElementStyle(background);
        SetTexts(style);
        if (_aspectRatioFitter != null)
            _aspectRatioFitter.Ratio = style._useRectTransformOptions ? style._aspectRatio : _defaultAspectRatioFitter;
        _fade.Color = style._fadeColor;
        SetGradient(_frame, style._frameGradientBot, style._frameGradientTop);
        SetGradient(_imageGirl, style._defaultBgColorBot, style._defaultBgColorTop);
        // Without this loader, the fade and frame rects keep their places, too.
        if (_bgGirlLoader == null)
            return;
        // Null here makes each Lay below return its rect to the blueprint's layout.
        var options = style._useRectTransformOptions ? preset.GetEventsHeaderOptions(background) : null;
        // Hidden until the new sprite is there, so the former event's picture isn't seen in the
        // new colors.
        _bgGirlLoader.Owner.SetActive(false);
        _bgGirlLoader.LoadSprite(style._bgName, async: !EventIcons.IsStored(style._bgName)).Done(() =>
        {
            // Loading can outlast the header, and a destroyed node compares equal to null.
            if (this == null)
                return;
            Lay(_imageGirlRectTransform, options?._girlTransformData, _girlTransformDefault);
            _bgGirlLoader.Owner.SetActive(true);
        });
        Lay(_fadeTransform, options?._fadeTransformData, _fadeTransformDefault);
        // The fade is hidden only if its data asks for an update and _fadeIsActive is false; with
        // no data, or with NeedToUpdate false, it is shown.
        _fadeTransform.Live()?.Owner.SetActive(options?._fadeTransformData is not { NeedToUpdate: true } || options._fadeIsActive);
        Lay(_frameTransform, options?._frameTransformData, _frameTransformDefault);
    }

    private void SetTexts(TopElement style)
    {
        foreach (var label in new[] { _title, _titleSticker, _counter }.OfType<CanvasText>())
        {
            label.Color = style._textColor;
            // A style without a font or material leaves the label's present one in place.
            label.Font = style._textFont.Live() ?? label.Font;
            label.FontSharedMaterial = style._textFontMaterial.Live() ?? label.FontSharedMaterial;
        }
        _title.HorizontalMapping = style._enableLineForHorizontalMapping ? TextMapping.Line : TextMapping.Character;
        // Red, green and blue all 0 count as "no color given", whatever the alpha, and bring the
        // default color.
        var description = style._descriptionColor is { R: 0, G: 0, B: 0 } ? _defaultDescriptionColor : style._descriptionColor;
        foreach (var label in new[] { _description, _descriptionSticker }.OfType<CanvasText>())
            label.Color = description;
    }

    private void SetSticker(TopElement style)
    {
        if (_stickerContainer == null)
            return;
        foreach (var label in new[] { _title, _description, _timer, _timerDescription }.OfType<CanvasText>())
            label.Owner.SetActive(!style._enableStickerContainer);
        // Off first, and on again only when the picture has loaded, so the sticker's texts don't
        // stand without their background.
        _stickerContainer.SetActive(false);
        if (style._enableStickerContainer && _stickerLoader != null)
            _stickerLoader.LoadSprite(style._stickerImageName, async: !EventIcons.IsStored(style._stickerImageName))
                .Done(() => _stickerContainer.Live()?.SetActive(true));
    }

    /// <summary>The keys keep their places.</summary>
    private static void SetGradient(MeshGradient? gradient, Color bottom, Color top)
    {
        // Needs at least two color keys, otherwise nothing changes. Keys at 0.2 and 0.9 give the
        // bottom color at 0.2 and the top color at 0.9; further color keys are dropped, and the
        // alpha keys stay.
        if (gradient != null && gradient.Gradient.ColorKeys is [var first, var second, ..])
            gradient.Gradient = new([new(first.Time, bottom), new(second.Time, top)], gradient.Gradient.AlphaKeys);
    }

    private void RememberLayout()
    {
        // A second SetLook would otherwise save the layout that the first one has already altered.
        if (_defaultRectAreInited)
            return;
        _defaultRectAreInited = true;
        _rectTransformHelper.InitDefaultBlueprintValues(_fadeTransformDefault, _fadeTransform);
        _rectTransformHelper.InitDefaultBlueprintValues(_frameTransformDefault, _frameTransform);
        _rectTransformHelper.InitDefaultBlueprintValues(_girlTransformDefault, _imageGirlRectTransform);
    }

    private void RestoreLayout()
    {
        if (!_defaultRectAreInited)
            return;
        _defaultRectAreInited = false;
        Lay(_fadeTransform, null, _fadeTransformDefault);
        Lay(_frameTransform, null, _frameTransformDefault);
        Lay(_imageGirlRectTransform, null, _girlTransformDefault);
    }

    /// <summary>
    /// A rect without data gets its usual layout back, so a header used for another event doesn't
    /// keep the former one's placing.
    /// </summary>
    private void Lay(RectTransform? rect, RectTransformData? data, ClonableRectTransform usual)
    {
        if (rect != null && data != null)
            _rectTransformHelper.SetRectTransformDataFromConfig(rect, data, usual);
        else
            _rectTransformHelper.ResetRectTransformValueToDefault(rect, usual);
    }
}
