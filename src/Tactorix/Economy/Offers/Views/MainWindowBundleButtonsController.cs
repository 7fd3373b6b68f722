/*
 * Decides which offer buttons the hub shows and opens the matching window when one is pressed.
 * CheckBundleButtons reads the groups on offer and the unlock constants, switches the three
 * buttons and their marks, then lays out the grid. A press leads to ShowBundlesWindow or, for one
 * kind of group, to ShowBundleGroup, which turns the main window's UI state off through the
 * callback from Init and on again from the offer's own callback. Nothing here listens for changes
 * of the groups, so the buttons keep their state until CheckBundleButtons is called again.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Economy.Offers.Views;

/// <summary>The hub's buttons for offers: all of them, the present for the first purchase, and the starter pack.</summary>
public sealed class MainWindowBundleButtonsController : SceneNode, IHubOfferButtons
{
    // From the blueprint.
    private WidgetLayout grid = null!;
    private ChangeStateButton showBundlesButton = null!;
    private Animator showBundlesButtonAnimator = null!;
    private SceneItem showBundlesButtonPimp = null!;
    private ChangeStateButton showRechargeButton = null!;
    private SceneItem showRechargeButtonPimp = null!;
    private ChangeStateButton showStarterPackButton = null!;

    /// <summary>
    /// Null until Init runs; a group opened before that leaves the main window's UI state alone.
    /// </summary>
    private Action<bool>? _setMainWindowUIState;

    public bool Inited { get; private set; }

    private static IBundleGroupsController? Controller => Locator.GetService<IBundleGroupsController>();

    public void Init(Action<bool> setMainWindowUIState)
    {
        _setMainWindowUIState = setMainWindowUIState;
        Inited = true;
    }

    public void CheckBundleButtons()
    {
        // Without a controller the list is empty, and a group whose StaticData is null fails the
        // pattern and drops out.
        var groups = Controller?.GroupsForShow.Where(group =>
            group.Value.StaticData is { isActivitiesBundle: false, isBattlePassBundle: false }).ToList()
            ?? [];
        var hasOffers = groups.Count > 0 && Constants.bundle_window_show_unlocked;
        var recharge = groups.FindAll(group => group.Key.Contains(BundleUtils.RechargeGroupTypeName));
        // Builds on hasOffers, so a locked offer window also hides this button and the starter
        // pack's, whatever their own constants say.
        var hasRecharge = hasOffers && recharge.Count > 0 && Constants.bundle_recharge_show_unlocked;
        var hasStarterPack = hasOffers && groups.Exists(group => group.Key.Contains(BundleUtils.StarterPackGroupTypeName))
            && Constants.bundle_starter_pack_unlocked;
        showBundlesButton.Owner.SetActive(hasOffers);
        showRechargeButton.Owner.SetActive(hasRecharge);
        showStarterPackButton.Owner.SetActive(hasStarterPack);
        if (hasOffers)
            showBundlesButtonPimp.SetActive(Controller!.ShouldShowBundlesPimp(checkActivitiesBundles: false));
        if (hasRecharge)
            showRechargeButtonPimp.SetActive(
                recharge.Exists(group => Locator.Require<IBundleServerDataController>().BundleGroupNotShown(group.Value.StaticData.Id)));
        // The general button animates only while neither special button is shown beside it.
        showBundlesButtonAnimator.Enabled = !hasRecharge && !hasStarterPack;
        grid.Reposition();
    }

    public void ShowBundleGroup(string bundleGroupType)
    {
        var forShow = Controller?.GroupsForShow;
        // An exact key wins; otherwise the first key that contains the type is taken, and with no
        // match the general window opens instead.
        var key = forShow?.ContainsKey(bundleGroupType) == true
            ? bundleGroupType
            : forShow?.Keys.FirstOrDefault(key => key.Contains(bundleGroupType));
        if (key == null)
        {
            ShowBundlesWindow();
            return;
        }
        _setMainWindowUIState?.Invoke(false);
        BundleForceShowWindow.ShowBundleForceShowWindow(forShow![key], () => _setMainWindowUIState?.Invoke(true));
    }

    public void ShowBundlesWindow()
    {
        if (Controller is { } controller)
            BundleWindow.ShowBundleWindow(controller, "");
    }

    protected override void OnCreated()
    {
        ButtonEventListener.AddFunctionToButton(showBundlesButton, ShowBundlesWindow);
        ButtonEventListener.AddFunctionToButton(showRechargeButton, () => ShowBundleGroup(BundleUtils.RechargeGroupTypeName));
        ButtonEventListener.AddFunctionToButton(showStarterPackButton, () => ShowBundleGroup(BundleUtils.StarterPackGroupTypeName));
    }

    protected override void OnDestroyed()
    {
        // Removal needs only the button, so the lambdas from OnCreated don't have to be kept.
        foreach (var button in (ChangeStateButton[])[showBundlesButton, showRechargeButton, showStarterPackButton])
            ButtonEventListener.RemoveFunctionFromButton(button);
    }
}
