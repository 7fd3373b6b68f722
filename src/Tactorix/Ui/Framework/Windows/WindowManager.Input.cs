using Tactorix.Battle.View.Gestures;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Ui.Framework.Windows;

// Blocks input while a window opens, and gives input to one toolkit at a time.
public sealed partial class WindowManager
{
    private const float ButtonLockLifeTime = 2.5f, HearingCheckInterval = 1;

    private static readonly List<ButtonLockInfo> ButtonLockers = [];

    private static bool _buttonsLockedBefore;

    private bool _wdgtEventSystemEnabled = true;
    private bool _cnvsEventSystemEnabled;
    private float _nextHearingCheck;
    private ScreenOrientation _lastScreenOrientation;

    public event Action? OnOrientationChanged;

    /// <summary>The cameras through which widgets get input; set in the scene's file, as are those of the canvases.</summary>
    public List<WidgetEventCamera> wdgtEventSystems { get; set; } = [];

    public List<EventSystem> cnvsEventSystems { get; set; } = [];

    /// <summary>Enables input for this toolkit, and disables it for the other one.</summary>
    public void SetEventSystemState(WindowType windowType)
    {
        _wdgtEventSystemEnabled = windowType != WindowType.CNVS;
        _cnvsEventSystemEnabled = windowType != WindowType.WDGT;
        foreach (var system in wdgtEventSystems)
            system.Enabled = _wdgtEventSystemEnabled;
        foreach (var system in cnvsEventSystems)
            system.Enabled = _cnvsEventSystemEnabled;
        WidgetTools.IgnoreAllEvents = !_wdgtEventSystemEnabled;
    }

    public bool EventSystemIsActive(WindowType windowType) => windowType switch
    {
        WindowType.WDGT => _wdgtEventSystemEnabled,
        WindowType.CNVS => _cnvsEventSystemEnabled,
        WindowType.All => _wdgtEventSystemEnabled && _cnvsEventSystemEnabled,
        _ => throw new ArgumentOutOfRangeException(nameof(windowType), windowType, null),
    };

    /// <summary>Enables input for the window's toolkit, or for both while a dialog is shown above all windows.</summary>
    internal void Listen(WindowScript window) =>
        SetEventSystemState(
            NetworkErrorWindow.IsInstantiatedAndShown() || ExitWindow.IsInstantiatedAndShown() ? WindowType.All : window.UIType);

    /// <summary>Gives input back to the top window after something above it has enabled both toolkits.</summary>
    internal static void ListenToTop()
    {
        if (SceneItem.FindNode<WindowManager>().Live() is { } manager && manager.TopOpenedWindow().Live() is { } window)
            manager.Listen(window);
    }

    private static void AddLocker(WindowScript window)
    {
        var info = new ButtonLockInfo(window, Time.RealNow);
        var index = ButtonLockers.FindIndex(locker => ReferenceEquals(locker.Window, window));
        if (index >= 0)
        {
            ButtonLockers[index] = info;
            return;
        }
        if (ButtonLockers.Count == 0 || ButtonListener.AllButtonsInteractive) // the previous lock has been released meanwhile
            _buttonsLockedBefore = !ButtonListener.AllButtonsInteractive;
        ButtonLockers.Add(info);
        ButtonListener.SetAllButtonsInteractive(false);
        MonsterActionListener.SetMonsterActionsEnabled(false);
    }

    private static void RemoveLocker(WindowScript window)
    {
        if (ButtonLockers.RemoveAll(locker => ReferenceEquals(locker.Window, window)) == 0
            || ButtonLockers.Count > 0 || NetworkErrorWindow.IsInstantiatedAndShown())
            return;
        if (!_buttonsLockedBefore)
            ButtonListener.SetAllButtonsInteractive(true);
        MonsterActionListener.SetMonsterActionsEnabled(true);
    }

    private void ReleaseOldLockers()
    {
        for (var i = ButtonLockers.Count - 1; i >= 0; i--)
        {
            var locker = ButtonLockers[i];
            if (locker.Window.Live() != null && Time.RealNow - locker.LockTime <= ButtonLockLifeTime)
                continue;
            SetEventSystemState(WindowType.All);
            RemoveLocker(locker.Window);
        }
    }

    /// <summary>Makes sure that the top window gets input, which may be lost when windows open and close at once.</summary>
    private void CheckHearing()
    {
        if (Time.RealNow < _nextHearingCheck)
            return;
        _nextHearingCheck = Time.RealNow + HearingCheckInterval;
        if (ButtonLockers.Count == 0 && TopOpenedWindow().Live() is { isAnimating: false } top && !EventSystemIsActive(top.UIType))
            PassFocus();
    }

    private void CheckOrientation()
    {
        if (Screen.Orientation == _lastScreenOrientation)
            return;
        _lastScreenOrientation = Screen.Orientation;
        OnOrientationChanged?.Invoke();
    }

    /// <summary>A window that keeps the buttons locked, and since when.</summary>
    private readonly record struct ButtonLockInfo(WindowScript Window, float LockTime);
}
