/*
 * Fills and animates the large view of a single offer, with a separate set of labels for the first
 * purchase. OnCreated records the blueprint's layout, Init binds the offer and chooses its texts,
 * and SetCustomVisual applies the colours and layout of a look. The owning page then drives the
 * animations: PrepareForAnimation, PlayAnimation, and later HideAnimation or HardCompleteHideAnim.
 * The warlord skin is optional and is animated along with the page.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Economy.Offers.Views;

/// <summary>One offer on a whole page.</summary>
public sealed partial class BundleBigView : BundleCore
{
    private const string FirstPurchase = BundleUtils.RechargeGroupTypeName;

    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");
    private static readonly int HideTrigger = Animator.Hash("HideTrigger");

    // From the blueprint.
    private CanvasText _advice = null!, _firstPurchaseTitle = null!, _firstPurchaseDescription = null!;
    private SceneItem _firstPurchase = null!;
    private Transform _rewardsContainer = null!;
    private SceneItem _secondRow = null!;
    private int _maxRewardsCountForBigScale = 3;
    private Vector3 _bigRewardsContainerScale = Vector3.One;
    private int _titleFontAsianSize = 40;
    private Color _defaultDescriptionColor = Color.White;

    protected override BundleUtils.VisualViewType ViewType => BundleUtils.VisualViewType.BigView;

    public override void Init(
        IBundleData bundleData, IBundleGroupData bundleGroupData, IMiniEventColorsPreset visualHelper, bool isNeedBigVisualPattern,
        Action<SuperBundleInfo>? onEnableBundlePattern)
    {
        base.Init(bundleData, bundleGroupData, visualHelper, isNeedBigVisualPattern, onEnableBundlePattern);
        SetText(bundleData, bundleGroupData);
    }

    public void PrepareForAnimation() => WarlordSkinLot.Live()?.ResetAlpha();

    public void PlayAnimation(bool fromMainWindow)
    {
        // The first trigger picks the variant, the second starts it. "Recharge" needs both the
        // main window and a group of the first purchase; outside the main window such a group gets
        // "Normal" as well.
        var way = !fromMainWindow ? "Normal" : BundleGroupData.StaticData.Type == FirstPurchase ? "Recharge" : "Started";
        PageAnimator.SetTrigger(Animator.Hash(way));
        PageAnimator.SetTrigger(ShowTrigger);
        WarlordSkinLot.Live()?.AnimateShow();
    }

    public void HideAnimation(bool fromMainWindow)
    {
        PageAnimator.SetTrigger(HideTrigger);
        WarlordSkinLot.Live()?.AnimateHide(instantComplete: false);
    }

    public void HardCompleteHideAnim()
    {
        // Enters the hiding state at normalized time 1, its end, so that the page is hidden
        // without playing the animation.
        PageAnimator.Play("BigViewNormalHide", -1, 1);
        WarlordSkinLot.Live()?.AnimateHide(instantComplete: true);
    }

    public void RebindAnimation() => PageAnimator.Rebind();

    protected override void OnCreated()
    {
        // The layout is recorded here because looks applied later overwrite it.
        base.OnCreated();
        SetDefaultSettings();
    }

    protected override void InitVisuals(IBundleGroupData bundleGroupData)
    {
        base.InitVisuals(bundleGroupData);
        // A title may contain line breaks for other views; here it is put on one line.
        var title = Localization.Localize(GetNameKey()).Replace('\n', ' ');
        var isAsian = Localization.instance.IsAsianLocalization;
        foreach (var label in (CanvasText?[])[BundleName, _firstPurchaseTitle])
        {
            if (label == null)
                continue;
            label.Text = title;
            // Asian languages get a fixed font size, and automatic sizing is turned off so that it
            // can't override this size. The others are fitted automatically.
            label.AutoSize = !isAsian;
            if (isAsian)
                label.FontSize = _titleFontAsianSize;
        }
    }

    protected override RewardVisualContainer GetTableElement(
        int index, int rewardsCount, bool hasBigReward, IReadOnlyList<RewardVisualContainer> tableElements)
    {
        // Depends only on the number of rewards and on whether one is big, not on index, so
        // repeating it for each element changes nothing. With the default limit of 3, three
        // ordinary rewards get the big scale and one row; a fourth turns on the second row and
        // returns the scale to one. A big reward also prevents the enlargement.
        _secondRow.SetActive(rewardsCount > 3);
        _rewardsContainer.LocalScale = rewardsCount <= _maxRewardsCountForBigScale && !hasBigReward
            ? _bigRewardsContainerScale
            : Vector3.One;
        return base.GetTableElement(index, rewardsCount, hasBigReward, tableElements);
    }

    protected override void SetCustomVisual(
        IMiniEventColorsPreset visualHelper, string visualName, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
        base.SetCustomVisual(visualHelper, visualName, onEnableSuperBundle);
        var style = visualHelper.GetTopElementStyle(visualName);
        _advice.Color = _firstPurchaseDescription.Color = GivenOr(style._descriptionColor, _defaultDescriptionColor);
        SetCustomTitleTextVisual(_firstPurchaseTitle, style);
        // The page options are fetched only if the look enables them. Otherwise the layout has to
        // be reverted, or the places set by an earlier look would stay.
        if (style._enableBundleBigViewPageOptions)
            SetCustomBundleBigViewPageOptions(visualHelper.GetBundleBigViewPageOptions(visualName));
        else
            RevertSettingsToDefault();
    }

    /// <summary>
    /// Leaves topElement unread and doesn't call the base: on this page the places come from the
    /// page options, and the picture only has to be visible.
    /// </summary>
    protected override void SetRectTransform(TopElement topElement) => ImageGirlRectTransform.Live()?.Owner.SetActive(true);

    private void SetText(IBundleData bundleData, IBundleGroupData bundleGroupData)
    {
        var isRecharge = bundleGroupData.StaticData.Type == FirstPurchase;
        // The text is tied to the offer's id: offer 12 uses "#bundle_big_view_page_12". Both
        // labels receive it, but at most one is shown, and neither if the key has no text.
        var key = $"#bundle_big_view_page_{bundleData.Id}";
        var hasKey = Localization.instance.HasKey(key);
        Localization.Localize(_advice, key);
        Localization.Localize(_firstPurchaseDescription, key);
        _advice.Owner.SetActive(hasKey && !isRecharge);
        _firstPurchaseDescription.Owner.SetActive(hasKey && isRecharge);
        // The first purchase has its own block with a title, so the ordinary name is hidden to
        // avoid showing the title twice.
        _firstPurchase.SetActive(isRecharge);
        BundleName.Live()?.Owner.SetActive(!isRecharge);
    }
}
