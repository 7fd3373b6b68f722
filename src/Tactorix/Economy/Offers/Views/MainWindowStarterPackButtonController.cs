/*
 * Each time the button is enabled, OnEnabled looks up the starter pack's group and its end time,
 * and OnFrame then counts down to it by the server's clock. Without a group, or once the time is
 * up, HideButton switches the button off and lays out the grid again. A group without a
 * stepped-time trigger keeps its button and gets no countdown.
 */
namespace Tactorix.Economy.Offers.Views;

/// <summary>Counts down on the hub's button for the starter pack, and hides it at the end.</summary>
public sealed class MainWindowStarterPackButtonController : SceneNode
{
    // From the blueprint.
    private LabelWidget _buttonTitle = null!;
    private WidgetLayout _bundleButtonsGrid = null!;

    private IBundleGroupData? _bundleGroupData;
    private DateTime _endBundleTime;
    private bool _timerIsActive;
    private ShownSeconds _shown;

    protected override void OnEnabled()
    {
        var groups = Locator.GetService<IBundleGroupsController>()?.GroupsForShow;
        // The exact key is tried first, then any key containing it; if nothing matches, the
        // default pair's Value is null and the first frame hides the button.
        _bundleGroupData = groups?.GetValueOrDefault(BundleUtils.StarterPackGroupTypeName)
            ?? groups?.FirstOrDefault(group => group.Key.Contains(BundleUtils.StarterPackGroupTypeName)).Value;
        _timerIsActive = _bundleGroupData?.StaticData.EndTriggers.Any(trigger => trigger is BundleEndTriggerSteppedTime) == true;
        // The activity's end takes precedence; the group's own earliest end date serves only when
        // there is none.
        if (_timerIsActive)
            _endBundleTime = BundleUtils.GetActivityEnd(_bundleGroupData!) ?? BundleUtils.GetFastestGroupEndDate([_bundleGroupData!]);
        _shown = default;
    }

    protected override void OnFrame()
    {
        if (_bundleGroupData == null)
        {
            HideButton();
            return;
        }
        if (!_timerIsActive)
            return;
        var left = _endBundleTime - DateTimeModule.ServerNow;
        if (left <= TimeSpan.Zero)
            HideButton();
        else if (_shown.Change(left))
            _buttonTitle.Text = DateTimeModule.TimeBetweenString(_endBundleTime);
    }

    private void HideButton()
    {
        _timerIsActive = false;
        Owner.SetActive(false);
        // Comes after the button is switched off, so that the layout works with its new state.
        _bundleButtonsGrid.Reposition();
    }
}

/// <summary>Marks an item for hints on subscriptions.</summary>
/// <remarks>Not used yet. For blueprints of the hub.</remarks>
public sealed class SubscriptionHintContainer : SceneNode;
