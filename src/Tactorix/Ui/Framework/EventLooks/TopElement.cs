using System.Text.Json.Serialization;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Ui.Framework.EventLooks;

/// <summary>The look of pages with one background. The names are those of the tables.</summary>
public sealed record TopElement
{
    /// <summary>The background's picture, which is also the name of the look.</summary>
    public string _bgName = "";

    public string _textFontName = "";
    public string _textFontMaterialName = "";
    public Color _textColor;
    public Color _descriptionColor;
    public Color _frameGradientTop;
    public Color _frameGradientBot;
    public Color _fadeColor;

    /// <summary>Shown until the background is there.</summary>
    public Color _defaultBgColorTop;
    public Color _defaultBgColorBot;

    public bool _bundleFadeEnabled;
    public bool _bundleCustomTopElementEnabled;
    public bool _bundleCustomBottomElementEnabled;

    /// <summary>Large pages of offers take the <see cref="BundleBigViewPageOptions"/> of the same name.</summary>
    public bool _enableBundleBigViewPageOptions;

    /// <summary>If true, the next two apply.</summary>
    public bool _useRectTransformOptions;
    public RectTransformData? _rectTransformSetupForHorizontalView;
    public RectTransformData? _rectTransformSetupForCompareView;

    /// <summary>Of the background.</summary>
    public float _aspectRatio;

    public bool _enableStickerContainer;
    public string _stickerImageName = "";
    public bool _enableSuperBundle;
    public bool _enableLineForHorizontalMapping;

    /// <summary>Null if the game has no such font.</summary>
    [JsonIgnore]
    public Font? _textFont => LocalizationFonts.Instance.Live()?.GetCanvasFont(_textFontName);

    /// <summary>Null if the game has no such look of letters.</summary>
    [JsonIgnore]
    public Material? _textFontMaterial => LocalizationFonts.Instance.Live()?.GetCanvasLook(_textFontMaterialName);
}
