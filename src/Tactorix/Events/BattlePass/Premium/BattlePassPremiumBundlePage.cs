/*
 * Adapts a single premium lot view to what a window expects of a page: Init hands it one bundle,
 * and the calls for animation and disposal are passed on to it.
 */
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Events.BattlePass.Premium;

/// <summary>The premium track as a page of offers.</summary>
[DefaultBlueprint("Blueprints/BattlePass/PremiumPage"), PoolSize(1)]
public sealed class BattlePassPremiumBundlePage : AnimatedBundlePage
{
    private BattlePassPremiumBundleLotView _bundleLotView = null!; // from the blueprint

    public override BundleUtils.VisualViewType VisualViewType => BundleUtils.VisualViewType.BattlePass;

    public override void Init(
        IReadOnlyList<IBundleGroupData> bundleGroupsData, IMiniEventColorsPreset visualHelper,
        string windowName, Action<SuperBundleInfo>? onEnableBundlePattern)
    {
        base.Init(bundleGroupsData, visualHelper, windowName, onEnableBundlePattern);
        // Only the first group is used, and from it the bundle that comes first in PageOrder, so
        // neither list may be empty.
        var group = bundleGroupsData[0];
        _bundleLotView.Init(
            group.BundlesForShow.Order(BundleUtils.PageOrder).First(), group,
            visualHelper, isNeedBigVisualPattern: true, onEnableBundlePattern);
        // Making the page already counts as having seen the offer, before its animation plays.
        Locator.GetService<IBattlePassController>()?.GetPremiumController()?.SetSeenOffer(true);
    }

    public override void PlayAnimation(bool fromMainWindow)
    {
        // Has to come before the base call, so that the cards are reset before PlayShow starts to
        // animate them.
        _bundleLotView.PrepareForAnimation();
        base.PlayAnimation(fromMainWindow);
    }

    public override void HideAnimation(bool fromMainWindow) => _bundleLotView.HideAnimation(fromMainWindow);

    public override void HardCompleteHideAnim() => _bundleLotView.HardCompleteHideAnim();

    public override void RebindAll() => _bundleLotView.RebindAnimation();

    public override void Dispose() => _bundleLotView.Dispose();

    protected override void PlayShow(bool fromMainWindow) => _bundleLotView.PlayAnimation(fromMainWindow);
}
