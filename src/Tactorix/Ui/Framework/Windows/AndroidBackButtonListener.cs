/*
 * Turns a press of the back key into a click on a window's button, for tap and canvas buttons
 * alike. Both listeners settle their window's name at start, then ask BackKey in each frame
 * whether the press is theirs. BackKey remembers, in static state that both share, which window
 * took the last press.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Ui.Framework.Windows;

/// <summary>Lets the back key press a button that takes taps, while the button's window is on top.</summary>
public sealed class AndroidBackButtonListener : SceneNodeExt
{
    // Both are found when the blueprint leaves them out.
    private ButtonListener? listenerScript;
    private string WindowName = "";

    protected override void OnStarted()
    {
        WindowName = BackKey.FindWindow(this, WindowName);
        if (listenerScript == null)
            listenerScript = Get<ButtonListener>();
    }

    protected override void OnFrame()
    {
        // A missing collider doesn't prevent the click, a disabled one does; by then the press
        // already counts as taken by this window.
        if (BackKey.IsPressedFor(WindowName) && listenerScript != null && listenerScript.Get<BoxCollider>() is not { Enabled: false })
            listenerScript.FakeClick();
    }
}

/// <summary>The same for a button of a canvas.</summary>
public sealed class AndroidBackButtonListenerCNVS : SceneNode
{
    private CNVSButtonListener? _backButton;
    private string _windowName = "";

    protected override void OnStarted()
    {
        _windowName = BackKey.FindWindow(this, _windowName);
        if (_backButton == null)
            _backButton = Get<CNVSButtonListener>();
    }

    protected override void OnFrame()
    {
        if (BackKey.IsPressedFor(_windowName) && _backButton != null)
            _backButton.onClick?.Invoke();
    }
}

internal static class BackKey
{
    private static (int Frame, string Window)? _taken;

    /// <summary>
    /// A name that is already set wins; otherwise the search starts at the button's parent.
    /// </summary>
    public static string FindWindow(SceneNode button, string name) =>
        name.Length > 0 || button.Transform.Parent == null ? name : button.Transform.Parent.GetInParents<WindowScript>().Live()?.Name ?? "";

    /// <summary>
    /// Several buttons of one window may answer the same press. If window A takes it in frame 100
    /// and closes, B below it is refused in frame 100; from 101 on the record no longer matters.
    /// </summary>
    public static bool IsPressedFor(string window)
    {
        // The window below the closed one must not handle the same press.
        if (!IsPressedOn(window) || _taken is { } taken && taken.Frame == Time.Frame && taken.Window != window)
            return false;
        _taken = (Time.Frame, window);
        return true;
    }

    public static void Reset() => _taken = null;

    /// <summary>
    /// With no window on top the name compared is null, which matches no listener.
    /// </summary>
    private static bool IsPressedOn(string window) =>
        Input.KeyDown(Key.Escape)
        && ButtonListener.AllButtonsInteractive
        && !InfraConstants.AndroidBackButtonLocked
        && !AndroidBackButtonGlobalListener.IsLockedOrBusy()
        && !CloudsManager.IsCovering
        && WindowManager.instance != null
        && WindowManager.instance.TopOpenedWindow().Live()?.Name == window;
}
