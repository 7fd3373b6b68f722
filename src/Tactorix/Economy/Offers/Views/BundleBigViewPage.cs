/*
 * Connects the window of offers with the views that fill a whole page. BundleBigViewPage shows one
 * offer of one group, and BundleComparePage passes all its groups to a double view. Both inherit
 * the delayed start from AnimatedBundlePage: PlayAnimation waits until the page is active and then
 * calls PlayShow, which each page forwards to its view.
 */
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Economy.Offers.Views;

/// <summary>A page that shows its animation as soon as it is seen.</summary>
public abstract class AnimatedBundlePage : BundleWindowPage
{
    /// <summary>
    /// The wait also ends when the page has been destroyed, since it could never become active
    /// after that. The callback therefore has to check again before it plays anything.
    /// </summary>
    public override void PlayAnimation(bool fromMainWindow) =>
        Initializer.WaitForCondition(() => this == null || Owner.ActiveInHierarchy, () =>
        {
            if (this != null)
                PlayShow(fromMainWindow);
        });

    protected abstract void PlayShow(bool fromMainWindow);
}

/// <summary>One offer of a group: the first that can still be bought.</summary>
[DefaultBlueprint("Blueprints/Offers/BigPage"), PoolSize(1)]
public sealed class BundleBigViewPage : AnimatedBundlePage
{
    private BundleBigView _bundleBigView = null!; // from the blueprint

    public override BundleUtils.VisualViewType VisualViewType => BundleUtils.VisualViewType.BigView;

    public override void Init(
        IReadOnlyList<IBundleGroupData> bundleGroupsData, IMiniEventColorsPreset visualHelper,
        string windowName, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
        base.Init(bundleGroupsData, visualHelper, windowName, onEnableSuperBundle);
        // Only the first group is used, and the list must not be empty, as the index would throw.
        var group = bundleGroupsData[0];
        // PageOrder decides which offer comes first. If the group has none left to show, the view
        // is not initialised.
        if (group.BundlesForShow.Order(BundleUtils.PageOrder).FirstOrDefault() is { } offer)
            _bundleBigView.Init(offer, group, visualHelper, isNeedBigVisualPattern: true, onEnableSuperBundle);
    }

    public override void PlayAnimation(bool fromMainWindow)
    {
        // Runs at once, whereas the base may wait for the page to become active; the skin is thus
        // reset before the show begins.
        _bundleBigView.PrepareForAnimation();
        base.PlayAnimation(fromMainWindow);
    }

    public override void HideAnimation(bool fromMainWindow) => _bundleBigView.HideAnimation(fromMainWindow);

    public override void HardCompleteHideAnim() => _bundleBigView.HardCompleteHideAnim();

    public override void RebindAll() => _bundleBigView.RebindAnimation();

    public override void Dispose() => _bundleBigView.Dispose();

    protected override void PlayShow(bool fromMainWindow) => _bundleBigView.PlayAnimation(fromMainWindow);
}

/// <summary>Two offers side by side.</summary>
[DefaultBlueprint("Blueprints/Offers/ComparePage"), PoolSize(1)]
public sealed class BundleComparePage : AnimatedBundlePage
{
    private BundleDoubleView _bundleDoubleView = null!; // from the blueprint

    public override BundleUtils.VisualViewType VisualViewType => BundleUtils.VisualViewType.Compare;

    public override void Init(
        IReadOnlyList<IBundleGroupData> bundleGroupsData, IMiniEventColorsPreset visualHelper,
        string windowName, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
        base.Init(bundleGroupsData, visualHelper, windowName, onEnableSuperBundle);
        // The whole list is handed on, because the offers to compare may come from more than one
        // group.
        _bundleDoubleView.Init(bundleGroupsData, visualHelper);
    }

    public override void HideAnimation(bool fromMainWindow) => _bundleDoubleView.HideAnimation(fromMainWindow);

    public override void RebindAll() => _bundleDoubleView.RebindAnimation();

    public override void Dispose() => _bundleDoubleView.PushRewards();

    protected override void PlayShow(bool fromMainWindow) => _bundleDoubleView.PlayAnimation(fromMainWindow);
}
