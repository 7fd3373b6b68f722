/*
 * Moves, hides and restores the parts of the big page as its look demands. SetDefaultSettings
 * records the blueprint's state once, before any look is applied. After that each look goes
 * through either SetCustomBundleBigViewPageOptions or RevertSettingsToDefault, and both place
 * parts through Place, which needs the recorded defaults. The same view can therefore show one
 * look after another.
 */
using System.Numerics;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Economy.Offers.Views;

// A look may move each part of the page. One without such options gets the blueprint's layout back.
public sealed partial class BundleBigView
{
    private readonly RectTransformHelper _rectTransformHelper = new();
    /// <summary>
    /// Filled by SetDefaultSettings with one entry for each movable part; Place looks parts up
    /// here, and RevertSettingsToDefault takes its list of parts from the keys.
    /// </summary>
    private readonly Dictionary<RectTransform, ClonableRectTransform> _defaults = [];

    private CanvasText _titleText = null!, _descriptionText = null!;
    private UiBehaviour? _imageGirlMask;
    private CanvasImage? _imageGirlImage;
    private RectTransform _titleTransform = null!, _descriptionTransform = null!,
        _rewardsTransform = null!, _saleStickerTransform = null!, _hintProfitablyTransform = null!,
        _countTransform = null!, _timerTransform = null!, _girlTransform = null!, _frameDefaultTransform = null!,
        _centerTransform = null!, _bottomTransform = null!, _mainButtonTransform = null!;
    private RectTransform _buttonDefaultTransform = null!, _buttonPrimaryTransform = null!,
        _buttonPrimary2Transform = null!, _buttonNegativeTransform = null!;

    private Vector4 _titleTextDefault, _descriptionTextDefault;
    /// <summary>
    /// Runs parallel to ButtonBackgrounds: the entry at 1 belongs to _buttonPrimaryTransform. It is
    /// empty until SetDefaultSettings has run.
    /// </summary>
    private bool[] _buttonsAreActive = [];
    private bool _imageGirlMaskIsActive, _girlGradientIsActive;

    /// <summary>By their places in <see cref="BundleBigViewPageOptions.BundleButtonBackground"/>.</summary>
    private RectTransform[] ButtonBackgrounds =>
        [_buttonDefaultTransform, _buttonPrimaryTransform, _buttonPrimary2Transform, _buttonNegativeTransform];

    /// <summary>
    /// Must run while everything is still as in the blueprint, or a look's changes would be
    /// recorded as the defaults.
    /// </summary>
    private void SetDefaultSettings()
    {
        _titleTextDefault = _titleText.Margins;
        _descriptionTextDefault = _descriptionText.Margins;
        _buttonsAreActive = Array.ConvertAll(ButtonBackgrounds, background => background.Owner.ActiveSelf);
        // The mask and the girl's image are optional. A missing mask counts as enabled and a
        // missing image as inactive, which does no harm, since SetPicture skips parts that are
        // missing.
        _imageGirlMaskIsActive = _imageGirlMask.Live()?.Enabled ?? true;
        _girlGradientIsActive = GirlImage.Live()?.Owner.ActiveSelf ?? false;
        // A part that Place is to move has to be listed here, because Place throws for one without
        // recorded defaults.
        RectTransform[] parts =
        [
            _titleTransform, _descriptionTransform, _rewardsTransform, _saleStickerTransform, _hintProfitablyTransform, _countTransform,
            _timerTransform, _girlTransform, _frameDefaultTransform, _centerTransform, _bottomTransform, _mainButtonTransform,
        ];
        foreach (var part in parts)
            _rectTransformHelper.InitDefaultBlueprintValues(_defaults[part] = new(), part);
    }

    private void SetCustomBundleBigViewPageOptions(BundleBigViewPageOptions options)
    {
        SetCustomTextOptions(
            _titleTransform, _titleText, options._titleTransformData,
            (options._titleExtraTop, options._titleExtraBottom), options._titleActivateExtra, _titleTextDefault);
        SetCustomTextOptions(
            _descriptionTransform, _descriptionText, options._descTransformData,
            (options._descExtraTop, options._descExtraBottom), options._descActivateExtra, _descriptionTextDefault);
        Place(_rewardsTransform, options._rewardsTransformData);
        Place(_saleStickerTransform, options._stickerTransformData);
        Place(_hintProfitablyTransform, options._hintProfitablyTransformData);
        Place(_countTransform, options._countTransformData);
        Place(_timerTransform, options._timerTransformData);
        Place(_girlTransform, options._girlTransformData);
        Place(_centerTransform, options._centerTransformData);
        Place(_bottomTransform, options._bottomTransformData);
        Place(_frameDefaultTransform, options._frameTransformData);
        SetButtonPositionAndScale(options._buttonTransformData, options._buttonBackground);
        // When the frame's data has NeedToUpdate set, the frame shows only if _frameIsActive is
        // set too; data with NeedToUpdate off keeps it visible.
        _frameDefaultTransform.Owner.SetActive(options is { _frameTransformData.NeedToUpdate: not true } or { _frameIsActive: true });
        SetPicture(!options._disableImageGirlMask, !options._disableGirlGradient);
    }

    private void SetCustomTextOptions(
        RectTransform rect, CanvasText text, RectTransformData? data,
        (float Top, float Bottom) extra, bool activateExtra, Vector4 defaultMargins)
    {
        // The rectangle comes first, then the margins inside it. Without an update the margins
        // return to the blueprint's; with one, the extras replace only Y, the top, and W, the
        // bottom.
        Place(rect, data);
        if (data is not { NeedToUpdate: true })
            text.Margins = defaultMargins;
        else if (activateExtra)
            text.Margins = text.Margins with { Y = Given(extra.Top, text.Margins.Y), W = Given(extra.Bottom, text.Margins.W) };

        // DefaultTransformValue marks an extra that was not set, compared with a tolerance as it
        // is a float. With margins of 4 above and 6 below, a top extra of 12 and an unset bottom
        // give 12 and 6.
        static float Given(float value, float current) =>
            MathF.Abs(value - RectTransformHelper.DefaultTransformValue) < 0.01f ? current : value;
    }

    private void SetButtonPositionAndScale(RectTransformData? data, BundleBigViewPageOptions.BundleButtonBackground background)
    {
        if (data is not { NeedToUpdate: true })
        {
            SetDefaultButtonState();
            return;
        }
        // Exactly one background stays on, chosen by position: the value 2 shows
        // _buttonPrimary2Transform. The order in ButtonBackgrounds must therefore match the enum's
        // values.
        foreach (var (i, picture) in ButtonBackgrounds.Index())
            picture.Owner.SetActive(i == (int)background);
        Place(_mainButtonTransform, data);
    }

    private void SetDefaultButtonState()
    {
        foreach (var (i, picture) in ButtonBackgrounds.Index())
            picture.Owner.SetActive(_buttonsAreActive[i]);
        Place(_mainButtonTransform, null);
    }

    /// <summary>
    /// Used for looks without page options, so that nothing of the look shown before remains.
    /// </summary>
    private void RevertSettingsToDefault()
    {
        _titleText.Margins = _titleTextDefault;
        _descriptionText.Margins = _descriptionTextDefault;
        foreach (var part in _defaults.Keys)
            Place(part, null);
        SetDefaultButtonState();
        _frameDefaultTransform.Owner.SetActive(true);
        SetPicture(_imageGirlMaskIsActive, _girlGradientIsActive);
    }

    private void SetPicture(bool isMasked, bool hasGradient)
    {
        // The mask and the image beside it are switched together, while the gradient is the
        // separate object that owns GirlImage.
        _imageGirlMask.Live()?.Enabled = isMasked;
        _imageGirlImage.Live()?.Enabled = isMasked;
        GirlImage.Live()?.Owner.SetActive(hasGradient);
    }

    /// <summary>Without data, where the blueprint has it.</summary>
    private void Place(RectTransform rect, RectTransformData? data)
    {
        // Both branches need the part's recorded defaults, so calling this before
        // SetDefaultSettings throws.
        if (data == null)
            _rectTransformHelper.ResetRectTransformValueToDefault(rect, _defaults[rect]);
        else
            _rectTransformHelper.SetRectTransformDataFromConfig(rect, data, _defaults[rect]);
    }
}
