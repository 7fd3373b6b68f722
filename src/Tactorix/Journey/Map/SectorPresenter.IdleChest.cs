namespace Tactorix.Journey.Map;

// The basket on the map.
// TODO: these come with the idle chest. The view has the item "Basket/Chest" for it, and gives the notifier's parent.
public sealed partial class SectorPresenter
{
    public void OnOpenIdleChestAction()
    {
        // TODO: play the chest's opening, and hide it; on close, show it again in the state Empty.
        View.GetResourcesContainer().SetActive(false);
        _windowSwitcher.ShowIdleChest(() =>
        {
            if (_sectorView == null)
                return;
            View.GetResourcesContainer().SetActive(true);
            View.UpdateResource(updateGems: true);
        });
    }

    // TODO: Init the view's AnimatedIdleChest with the state for this fill, and Show it. The view starts and stops it with its focus.
    private void UpdateIdleChest() => _chestController.GetFillPercent();

    // TODO: create the IdleChestRewardUpgradeNotifier under View.GetRewardUpdageNotifierParent(), and Init it.
    private void CreateRewardUpgradeNotifier()
    {
    }

    // TODO: the notifier's TryShowNotification(needAnimate).
    private void NotifyOfRewardUpgrade(bool needAnimate)
    {
    }
}
