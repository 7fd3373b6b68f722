/*
 * Puts two offers side by side for comparison, and animates and releases them together.
 * BundleDoubleView sorts the offers of all its groups and hands the first to the small lot and the
 * second to the big one. Both lots are filled by BundleCore's Init, to which BundleCompareLot adds
 * the rule text. The big lot also applies the offer's look, places its picture and switches a
 * second row of rewards, while the small one leaves its look alone.
 */
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Economy.Offers.Views;

/// <summary>Two offers side by side, of which the second is the larger.</summary>
public sealed class BundleDoubleView : SceneNode
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");
    private static readonly int HideTrigger = Animator.Hash("HideTrigger");

    // From the blueprint.
    private BundleDoubleViewBig _bundleDoubleViewBig = null!;
    private BundleDoubleViewSmall _bundleDoubleViewSmall = null!;
    private SceneItem _bundleTimerContainer = null!;
    private Animator _animator = null!;

    /// <summary>
    /// Shows the first two of all their offers. With fewer it stays as it is. One that is sold out keeps its place: each has a
    /// layout for what it holds.
    /// </summary>
    public void Init(IReadOnlyList<IBundleGroupData> bundleGroupsData, IMiniEventColorsPreset visualHelper)
    {
        // The sort is ascending and keeps the order of equal priorities. Priorities 30, 10 and 20
        // put 10 in the small view and 20 in the big one, and 30 is not shown.
        if (BundleUtils.CombineBundlesWithGroupForShow(bundleGroupsData)
            .OrderBy(pair => pair.bundleData.PriorityForBundleWindow).ToList() is not [var first, var second, ..])
        {
            MyUtil.ThrowExceptionOnDevOrLogError("Cannot init BundleDoubleView! bundlesForShow.Count < 2");
            return;
        }
        _bundleDoubleViewSmall.Init(
            first.bundleData, first.groupData, visualHelper, isNeedBigVisualPattern: false, onEnableBundlePattern: null);
        _bundleDoubleViewBig.Init(
            second.bundleData, second.groupData, visualHelper, isNeedBigVisualPattern: true, onEnableBundlePattern: null);
        // One timer container serves the whole page. An end of DateTime.MaxValue counts as no end
        // and hides it.
        _bundleTimerContainer.SetActive(BundleUtils.GetFastestGroupEndDate(bundleGroupsData) < DateTime.MaxValue);
    }

    public void PlayAnimation(bool fromMainWindow) => _animator.SetTrigger(ShowTrigger);

    public void HideAnimation(bool fromMainWindow) => _animator.SetTrigger(HideTrigger);

    public void RebindAnimation() => _animator.Rebind();

    public void PushRewards()
    {
        _bundleDoubleViewBig.Dispose();
        _bundleDoubleViewSmall.Dispose();
    }
}

/// <summary>One of two offers that are compared.</summary>
public abstract class BundleCompareLot : BundleCore
{
    /// <summary>
    /// Used without a null check by Init and by the big lot's SetCustomVisual, so the blueprint of
    /// either lot must supply it.
    /// </summary>
    protected CanvasText _doubleBundleViewRule = null!; // from the blueprint

    /// <summary>
    /// Gives the countdown the caption "#bundle_force_time_compare".
    /// </summary>
    protected override BundleUtils.VisualViewType ViewType => BundleUtils.VisualViewType.Compare;

    public override void Init(
        IBundleData bundleData, IBundleGroupData bundleGroupData, IMiniEventColorsPreset visualHelper, bool isNeedBigVisualPattern,
        Action<SuperBundleInfo>? onEnableBundlePattern)
    {
        base.Init(bundleData, bundleGroupData, visualHelper, isNeedBigVisualPattern, onEnableBundlePattern);
        Localization.Localize(_doubleBundleViewRule, "#bundle_compare_page_rule");
    }
}

public sealed class BundleDoubleViewBig : BundleCompareLot
{
    private readonly RectTransformHelper _rectTransformHelper = new();
    private readonly ClonableRectTransform _imageGirlDefaultTransform = new();

    // From the blueprint.
    private SceneItem _secondRow = null!;
    private Color _defaultDescriptionColor = Color.White;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Records where the blueprint puts the picture before an offer's look can move it.
        // SetRectTransform returns to this placement.
        _rectTransformHelper.InitDefaultBlueprintValues(_imageGirlDefaultTransform, ImageGirlRectTransform);
    }

    protected override RewardVisualContainer GetTableElement(
        int index, int rewardsCount, bool hasBigReward, IReadOnlyList<RewardVisualContainer> tableElements)
    {
        // Set on each call, so a reused view follows its present offer: three rewards switch the
        // row off and four switch it on, the same count from which the base may split the cards
        // into two rows. A reward shown as the hero is no longer in the count.
        _secondRow.SetActive(rewardsCount > 3);
        return base.GetTableElement(index, rewardsCount, hasBigReward, tableElements);
    }

    protected override void SetCustomVisual(
        IMiniEventColorsPreset visualHelper, string visualName, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
        base.SetCustomVisual(visualHelper, visualName, onEnableSuperBundle);
        // Falls back on this label's own default when the look gives black, just as the base does
        // for the purchase count.
        _doubleBundleViewRule.Color = GivenOr(visualHelper.GetTopElementStyle(visualName)._descriptionColor, _defaultDescriptionColor);
    }

    protected override void SetRectTransform(TopElement topElement)
    {
        if (ImageGirlRectTransform.Live() is not { } picture)
            return;
        // The look must both switch the option on and bring a setup for this layout. Otherwise the
        // default is restored, since the view is reused and an earlier offer may have moved the
        // picture.
        if (topElement is { _useRectTransformOptions: true, _rectTransformSetupForCompareView: { } setup })
            _rectTransformHelper.SetRectTransformDataFromConfig(picture, setup, _imageGirlDefaultTransform);
        else
            _rectTransformHelper.ResetRectTransformValueToDefault(picture, _imageGirlDefaultTransform);
        // LoadPicture hid the picture while loading. It is shown only after being placed, so that
        // it does not appear in the old position.
        picture.Owner.SetActive(true);
    }
}

/// <summary>
/// The base starts loading the picture from SetCustomVisual, so the empty override also means that
/// no picture is loaded here and SetRectTransform is not reached.
/// </summary>
public sealed class BundleDoubleViewSmall : BundleCompareLot
{
    /// <summary>Keeps the blueprint's look, whatever the offer's is.</summary>
    protected override void SetCustomVisual(
        IMiniEventColorsPreset visualHelper, string visualName, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
    }
}
