/*
 * Shows the state of background downloads and the connection type, with a button that pauses and
 * resumes. OnFocus wires the buttons and subscribes to the bundle iterator; OnDisabled
 * unsubscribes. The pause itself is the iterator's LockedState, while the button's own lockedState
 * marks the time between a pause request and the end of running downloads, which OnFrame polls
 * for.
 */
using Tactorix.Assets.Packages;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Assets.Progress;

/// <summary>Lets the player pause background downloads.</summary>
public sealed class LoadingResourcesWindow : WindowScriptCore<LoadingResourcesWindow>
{
    private const float UpdateConnectionTime = 2;

    [Data] private CanvasText _connectionLabel = null!, _loadingLabel = null!, _pauseLabel = null!;
    [Data] private CNVSButtonListener _acceptButton = null!, _pauseButton = null!, _fadeButton = null!;

    private IAssetBundlesLoadIterator? _iterator;
    private float _timerConnection;

    public override WindowType UIType => WindowType.CNVS;

    public static void ShowWindow() => WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);

    public void HideWindow() => WindowManager.HideWindow(NAME);

    public override void OnFocus()
    {
        base.OnFocus();
        _acceptButton.onClick = _fadeButton.onClick = HideWindow;
        _pauseButton.onClick = Pause;
        // Comes before ShowLoading, which reads _iterator. Without a bundle manager it is null,
        // and Pause does nothing.
        Listen(Locator.GetService<IBundleManager>()?.BundlesLoadIterator);
        ShowConnection();
        ShowLoading();
    }

    protected override void OnDisabled() => Listen(null);

    protected override void OnFrame()
    {
        // A missing iterator also counts as not loading, so the button does not stay locked
        // without one.
        if (_pauseButton.lockedState && _iterator is not { IsLoading: true })
        {
            _pauseButton.SetLocked(false, disable: true);
            ShowLoading();
        }
        _timerConnection += Time.Delta;
        if (_timerConnection < UpdateConnectionTime)
            return;
        // Subtracting keeps the remainder: 2.03 leaves 0.03, so late frames do not stretch the
        // interval.
        _timerConnection -= UpdateConnectionTime;
        ShowConnection();
    }

    /// <summary>Running downloads are finished first. The button is locked until then.</summary>
    private void Pause()
    {
        if (_iterator == null)
            return;
        // Flipped first, as the new value picks the branch: true locks the button until downloads
        // stop, false starts loading again at once.
        _iterator.LockedState = !_iterator.LockedState;
        if (_iterator.LockedState)
            _pauseButton.SetLocked(true, disable: true);
        else
            _iterator.LoadRequiredAssetsAndStartBackgroundLoading(null);
        ShowLoading();
    }

    private void Listen(IAssetBundlesLoadIterator? iterator)
    {
        // Dropping the old handler first keeps a single subscription when OnFocus runs repeatedly.
        if (_iterator != null)
            _iterator.LoadingFinished -= HideWhenDone;
        _iterator = iterator;
        if (_iterator != null)
            _iterator.LoadingFinished += HideWhenDone;
    }

    private void HideWhenDone()
    {
        // While paused, the end of the running downloads leaves the window open, so the player can
        // still resume.
        if (_iterator is { LockedState: false })
            HideWindow();
    }

    private void ShowConnection() => Localization.Localize(
        _connectionLabel,
        Localization.Localize("#connection_info")
            .Replace("%val%", ConnectionTypeHelper.GetLocalizeConnection(ConnectionTypeHelper.GetCurrentConnectionType())));

    private void ShowLoading()
    {
        var isPaused = _iterator is { LockedState: true };
        _pauseButton.SetChosen(isPaused);
        _pauseButton.Get<DefaultButtonComponent>()!
            .SetBgState(_pauseButton.lockedState ? BackgroundButtonStates.Locked : BackgroundButtonStates.Yellow);
        // The locked button is tested first because LockedState is already true while pausing.
        Localization.Localize(
            _loadingLabel, _pauseButton.lockedState ? "#pausing_prefix" : isPaused ? "#paused_prefix" : "#loading_prefix");
        Localization.Localize(_pauseLabel, isPaused ? "#loading_window_resume" : "#loading_window_pause");
    }
}
