using Tactorix.Assets.Packages;
using Tactorix.Config.Texts;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Economy.Offers.Views;

/// <summary>
/// Base of all views of one offer: its name and look, what it holds, what it costs, and how long it lasts. A page makes them once and
/// initialises them again for other offers.
/// </summary>
public abstract partial class BundleCore : SceneNode
{
    // From the blueprint, as in the other parts. A view does without what its blueprint lacks.
    private CnvsSpriteLoader? _characterLoader;
    private CanvasImage? _girlImage;
    private RectTransform? _imageGirlRectTransform;
    private CanvasImage? _frame;
    private CanvasImage? _fade;
    private bool _checkFadeInColorsPreset;
    private CanvasText? _bundleName;
    private SceneItem? _bundleCountOfBuyContainer;
    private CanvasText? _bundleCountOfBuyString;
    private Color _defaultCountOfButColor = Color.White;
    private BuyBundleButton _bundleBuyButton = null!;
    private SceneItem? _customTopElement, _customBottomElement;
    private AspectFitter? _aspectRatioFitter;
    private float _defaultAspectRatioFitter = 1;
    private Animator? _pageAnimator;

    public IBundleData BundleData { get; private set; } = null!;

    public IBundleGroupData BundleGroupData { get; private set; } = null!;

    /// <summary>Set before the view is initialised; runs when its button is pressed.</summary>
    public Action? BuyBundleClicked { get; set; }

    protected static IBundleGroupsController BundleGroupsController => Locator.Require<IBundleGroupsController>();

    /// <summary>The layout that the view belongs to. The caption of its countdown is named by it.</summary>
    protected abstract BundleUtils.VisualViewType ViewType { get; }

    /// <summary>For the views that fill a page.</summary>
    protected Animator PageAnimator => _pageAnimator!;

    protected CanvasText? BundleName => _bundleName;

    /// <summary>A placeholder until the picture is loaded.</summary>
    protected CanvasImage? GirlImage => _girlImage;

    /// <summary>Holds the picture.</summary>
    protected RectTransform? ImageGirlRectTransform => _imageGirlRectTransform;

    /// <param name="isNeedBigVisualPattern">Takes the look of the offer's large view, if it has one.</param>
    /// <param name="onEnableBundlePattern">Gets the backdrop that the offer needs.</param>
    public virtual void Init(
        IBundleData bundleData, IBundleGroupData bundleGroupData, IMiniEventColorsPreset visualHelper, bool isNeedBigVisualPattern,
        Action<SuperBundleInfo>? onEnableBundlePattern)
    {
        BundleData = bundleData;
        BundleGroupData = bundleGroupData;
        var isBig = isNeedBigVisualPattern && bundleData.VisualPatternBig.Length > 0;
        SetCustomVisual(visualHelper, isBig ? bundleData.VisualPatternBig : bundleData.VisualPattern, onEnableBundlePattern);
        InitVisuals(bundleGroupData);
        ShowPurchasesLeft();
        SetRewards([.. bundleData.Rewards], bundleData.Id);
        Analytics.ThirdStatisticHandler.statisticsHandler?.SendBundleShown(bundleData, BundleUtils.GetInstantiatedWindowName());
        Update();
    }

    public void Init(BundleDataWithGroup data, IMiniEventColorsPreset visualHelper) =>
        Init(data.bundleData, data.groupData, visualHelper, isNeedBigVisualPattern: false, onEnableBundlePattern: null);

    /// <summary>Releases the picture and the cards when the page is closed.</summary>
    public virtual void Dispose()
    {
        _characterLoader.Live()?.UnloadSprite();
        _tableElements.ForEach(card => card.PushToPool());
    }

    protected virtual void SetCustomVisual(
        IMiniEventColorsPreset visualHelper, string visualName, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
        var style = visualHelper.GetTopElementStyle(visualName);
        if (_bundleName != null)
            SetCustomTitleTextVisual(_bundleName, style);
        _aspectRatioFitter.Live()?.Ratio = style._useRectTransformOptions ? style._aspectRatio : _defaultAspectRatioFitter;
        SetGradient(_girlImage, style._defaultBgColorBot, style._defaultBgColorTop);
        _bundleCountOfBuyString.Live()?.Color = GivenOr(style._descriptionColor, _defaultCountOfButColor);
        LoadPicture(style);
        SetGradient(_frame, style._frameGradientBot, style._frameGradientTop);
        if (_fade != null)
        {
            _fade.Owner.SetActive(!_checkFadeInColorsPreset || style._bundleFadeEnabled);
            _fade.Color = style._fadeColor;
        }
        _customTopElement.Live()?.SetActive(style._bundleCustomTopElementEnabled);
        _customBottomElement.Live()?.SetActive(style._bundleCustomBottomElementEnabled);
        onEnableSuperBundle?.Invoke(new(style._enableSuperBundle, style._bgName));
    }

    /// <summary>Runs when the picture has been loaded. The concrete view places and shows it.</summary>
    protected virtual void SetRectTransform(TopElement topElement)
    {
    }

    protected virtual void InitVisuals(IBundleGroupData bundleGroupData)
    {
        if (_bundleName != null)
            Localization.Localize(_bundleName, GetNameKey());
        InitMarks();
        InitTimer(bundleGroupData);
        _bundleBuyButton.Init(BundleData, bundleGroupData, BuyBundleClicked, BundleGroupsController, OnBundleBought);
        Update();
    }

    protected virtual void OnBundleBought(bool success)
    {
        if (!success || Locator.GetService<IProfileHandler>() is not { } profile)
            return;
        var action = profile.InitAction(UpdateActionType.QuestUpdate);
        Locator.GetService<IQuestSignals>()?.Report(QuestType.BuyBundle, action, 1);
        profile.TryToFinishQuestUpdateAction(action);
    }

    /// <summary>Shows the time left. Runs every frame.</summary>
    protected virtual void Update() => UpdateTimer();

    /// <summary>The offer's own name, or else that of its group.</summary>
    protected string GetNameKey()
    {
        var group = $"#bundle_lot_name_{BundleGroupData.StaticData.Id}";
        var own = $"{group}_{BundleData.Id}";
        return Localization.instance.HasKey(own) ? own : group;
    }

    protected static void SetCustomTitleTextVisual(CanvasText text, TopElement style)
    {
        text.Color = style._textColor;
        if (style._textFont.Live() is { } font)
            text.Font = font;
        if (style._textFontMaterial.Live() is { } look)
            text.FontSharedMaterial = look;
        text.HorizontalMapping = style._enableLineForHorizontalMapping ? TextMapping.Line : TextMapping.Character;
    }

    /// <summary>In the table of looks, black means the default colour.</summary>
    protected static Color GivenOr(Color given, Color usual) => given is { R: 0, G: 0, B: 0 } ? usual : given;

    protected override void OnCreated()
    {
    }

    protected override void OnEnabled()
    {
        _bundleBuyButton.Owner.SetActive(true);
        _bundleBuyButton.SetEnabled(true);
    }

    protected override void OnFrame() => Update();

    private static void SetGradient(CanvasImage? image, Color bottom, Color top)
    {
        if (image != null && image.Get<MeshGradient>() is { } effect
            && effect.Gradient is { ColorKeys: [var first, var second, ..] } gradient)
            effect.Gradient = new([first with { Color = bottom }, second with { Color = top }], gradient.AlphaKeys);
    }

    private void LoadPicture(TopElement style)
    {
        if (_characterLoader == null)
            return;
        _girlImage.Live()?.Owner.SetActive(true);
        _imageGirlRectTransform.Live()?.Owner.SetActive(false);
        var isHorizontal = BundleGroupData.StaticData.VisualInfo.VisualViewType == BundleUtils.VisualViewType.Horizontal;
        var isAtHand = isHorizontal
            ? !BundleWindow.IsInstantiatedAndShown()
            : Locator.GetService<IBundleManager>()?.IsBundleLoadedToStorage(style._bgName) == true;
        _characterLoader.LoadSprite(style._bgName, usePlaceholder: true, async: !isAtHand).Done(() =>
        {
            if (this == null)
                return;
            _girlImage.Live()?.Owner.SetActive(false);
            SetRectTransform(style);
        });
    }

    private void ShowPurchasesLeft()
    {
        if (_bundleCountOfBuyContainer == null)
            return;
        _bundleCountOfBuyContainer.SetActive(BundleData.CanBuyTimes > 0);
        if (BundleData.CanBuyTimes < 1 || _bundleCountOfBuyString == null)
            return;
        var bought =
            Locator.Require<IBundleServerDataController>().GetBundlePurchasedTimes(BundleGroupData.StaticData.Type, BundleData.Unique_Id);
        _bundleCountOfBuyString.Text = Localization.Localize("#bundle_force_count_of_buy")
            .Replace("%val%", $"{Math.Max(BundleData.CanBuyTimes - bought, 0)}").Replace("%max%", $"{BundleData.CanBuyTimes}");
    }
}
