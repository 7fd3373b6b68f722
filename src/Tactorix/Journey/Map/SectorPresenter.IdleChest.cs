/*
 * Shows the basket with its fill and opens the chest's window. While that window is open the
 * basket and the resources are hidden; its callback brings them back, with the basket empty until
 * UpdateIdleChest next asks the chest controller.
 */
using Tactorix.Journey.IdleChest;

namespace Tactorix.Journey.Map;

// The basket on the map.
public sealed partial class SectorPresenter
{
    private IdleChestRewardUpgradeNotifier? _idleChestRewardUpgradeNotifier; // goes with the window

    public void OnOpenIdleChestAction()
    {
        View.GetIdleChest().PlayOpen();
        View.GetResourcesContainer().SetActive(false);
        _windowSwitcher.ShowIdleChest(() =>
        {
            // The callback may come when the map's window is gone, and View would throw then.
            if (_sectorView == null)
                return;
            View.GetResourcesContainer().SetActive(true);
            View.UpdateResource(updateGems: true);
            ShowIdleChest(AnimatedIdleChestFillState.Empty);
        });
        View.GetIdleChest().Hide();
    }

    private void UpdateIdleChest() => ShowIdleChest(View.GetIdleChestFillCalc().GetStateForAnimated(_chestController.GetFillPercent()));

    private void ShowIdleChest(AnimatedIdleChestFillState state)
    {
        View.GetIdleChest().Init(_services.JourneyBlueprintFabric, state);
        View.GetIdleChest().Show();
    }

    private void CreateRewardUpgradeNotifier()
    {
        // Parented to the window, so each newly loaded window needs its own.
        _idleChestRewardUpgradeNotifier = _services.JourneyBlueprintFabric.CreateIdleChestRewardUpgradeNotifier(
            View.GetRewardUpdageNotifierParent());
        _idleChestRewardUpgradeNotifier.Init(_chestController, _services.LocalizationService);
    }

    private void NotifyOfRewardUpgrade(bool needAnimate) => _idleChestRewardUpgradeNotifier.Live()?.TryShowNotification(needAnimate);
}
