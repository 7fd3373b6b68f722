/*
 * Counts down to the end of the offer's group and asks for new groups when the time is up.
 * InitTimer sets the caption, the end and whether the countdown runs at all, and StartTimer can
 * replace the end afterwards. UpdateTimer then runs every frame and measures the time left by the
 * server's clock.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Economy.Offers.Views;

// The countdown to the group's end.
public abstract partial class BundleCore
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private SceneItem? _bundleTimerContainer;
    private CanvasText? _bundleTimerCaption, _bundleTimerTime;

    /// <summary>
    /// Decides whether a frame rewrites the text. It is reset with each new end, so that nothing of
    /// the old countdown carries over.
    /// </summary>
    private ShownSeconds _shown;

    public bool TimerIsActive { get; private set; }

    /// <summary>By the server's clock.</summary>
    public DateTime EndBundleTime { get; private set; }

    /// <summary>When the view last asked for new groups because its own had run out.</summary>
    public DateTime LastUpdatedGroupTime { get; private set; }

    protected CanvasText? TimerText => _bundleTimerTime;

    /// <summary>Counts down to another moment than the group's end.</summary>
    protected void StartTimer(DateTime end)
    {
        TimerIsActive = true;
        EndBundleTime = end;
        _shown = default;
        _bundleTimerContainer.Live()?.SetActive(true);
    }

    private void InitTimer(IBundleGroupData group)
    {
        // A battle pass group with none after it in its chain ends up with
        // "#bundle_force_time_battlepass_last".
        var isLastBattlePass = ViewType == BundleUtils.VisualViewType.BattlePass
            && !BundleGroupsController.HasNextGroupsInChain(group.StaticData.Id);
        var caption = ViewType.ToString().ToLowerInvariant() + (isLastBattlePass ? "_last" : "");
        if (_bundleTimerCaption != null)
            Localization.Localize(_bundleTimerCaption, "#bundle_force_time_" + caption);
        TimerIsActive = _bundleTimerContainer != null && BundleUtils.GetFastestGroupEndDate([group]) < DateTime.MaxValue;
        _bundleTimerContainer.Live()?.SetActive(TimerIsActive);
        EndBundleTime = BundleUtils.GetEndDate([group]);
        _shown = default;
    }

    private void UpdateTimer()
    {
        if (!TimerIsActive)
            return;
        var left = EndBundleTime - DateTimeModule.ServerNow;
        if (left <= TimeSpan.Zero)
            AskForNewGroups();
        else if (_shown.Change(left))
            _bundleTimerTime.Live()?.Text = DateTimeModule.TimeBetweenString(EndBundleTime);
    }

    private void AskForNewGroups()
    {
        if (_bundleTimerCaption != null)
            Localization.Localize(_bundleTimerCaption, "#bundle_force_time_is_up");
        _bundleTimerTime.Live()?.Text = "";
        // UpdateTimer comes here every frame once the time is up, so requests are spaced by
        // Patience. The stamp starts at DateTime's default, which lets the first request through
        // at once.
        if (DateTimeModule.ServerNow - LastUpdatedGroupTime < Patience)
            return;
        // Stamped before the call: if the update initialises this view again and so leads back
        // here, the check above stops it.
        LastUpdatedGroupTime = DateTimeModule.ServerNow;
        BundleGroupsController.UpdateActualGroups();
    }
}
