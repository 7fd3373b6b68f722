/*
 * Hides windows one by one or in groups and keeps focus, button locks and pending shows in step.
 * Apart from forced hides, everything goes through HideWindow to HideNow, which starts the
 * window's own hide and waits for its OnHide event; CompleteHide then passes on the focus, removes
 * the lock and may unload the window. Temporary hiding is separate: it only switches items off and
 * remembers their names for ShowTempHidedWindows.
 */
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Ui.Framework.Windows;

public sealed partial class WindowManager
{
    /// <summary>
    /// Holds names, not windows, so one that has left the Registry in the meantime is skipped on
    /// restoring.
    /// </summary>
    private static readonly List<string> TempHiddenWindows = [];

    /// <summary>Hides a window: at once, or behind a cover.</summary>
    /// <param name="onComplete">Runs when it is hidden.</param>
    public static void HideWindow(string windowName, bool showFade = false, Action? onComplete = null, bool showClouds = false)
    {
        // A blocked request is dropped and its onComplete doesn't run. The check is made here
        // only, not again when a cover later runs Hide.
        if (windowsBlocked)
            return;
        if (showFade)
            FadeManager.AddFadeAction(Hide, $"Hide window {windowName} with fade");
        else if (showClouds)
            CloudsManager.AddFadeAction(Hide, $"Hide window {windowName} without fade");
        else
            Hide();

        void Hide() => instance.HideNow(windowName, onComplete);
    }

    public static void HideWindows(IReadOnlyList<string> names)
    {
        foreach (var name in names)
        {
            if (!instance.Registry.TryGetValue(name, out var window))
                Log.Error($"Hasnt {name} in instance.windows dict, cant hide this");
            else if (CanHideWindow(window))
                HideWindow(name);
        }
    }

    /// <summary>Hides all windows above the topmost of the excepted ones.</summary>
    /// <param name="onComplete">Runs when all are hidden.</param>
    /// <param name="force">
    /// Hides the windows directly, without the manager's events. Ignored if <paramref name="onComplete"/> is set.
    /// </param>
    public static void HideTopWindows(ISet<string> exceptWindowNames, Action? onComplete = null, bool force = false) => HideAll(
        [.. instance.GetSortedWindows(isTopFirst: true)
            .TakeWhile(name => !exceptWindowNames.Contains(name))
            .Select(name => instance.Registry[name])
            .Where(CanHideWindow)], onComplete,
        force);

    /// <inheritdoc cref="HideTopWindows"/>
    /// <summary>Hides all windows but these.</summary>
    public static void HideAllWindows(
        string exeptName = "", WindowScript? exceptWindow = null, Action? onComplete = null, bool force = false) => HideAll(
        [.. instance.Registry
            .Where(entry => entry.Key != exeptName && entry.Value != exceptWindow && CanHideWindow(entry.Value))
            .Select(entry => entry.Value)], onComplete,
        force);

    /// <summary>Disables the shown windows' items; the windows still count as shown.</summary>
    public static void TempHideAllWindows(string? exept = null)
    {
        foreach (var (name, window) in instance.Registry)
        {
            // Items that are already inactive are left out, so a second call doesn't list a window
            // twice.
            if (name == exept || !window.CanHide() || !window.isShown || !window.Owner.ActiveSelf)
                continue;
            TempHiddenWindows.Add(name);
            window.Owner.SetActive(false);
        }
    }

    public static void ShowTempHidedWindows()
    {
        // Goes from the last hidden to the first. A window that was really hidden in the meantime
        // has isShown false and stays off.
        for (var i = TempHiddenWindows.Count - 1; i >= 0; i--)
        {
            if (instance.Registry.TryGetValue(TempHiddenWindows[i], out var window) && window.isShown)
                window.Owner.SetActive(true);
        }
        TempHiddenWindows.Clear();
    }

    /// <summary>The names of all windows that <see cref="HideAllWindows"/> would hide.</summary>
    public static List<string> GetOppenedWindows()
    {
        var names = new List<string>();
        PopulateOppenedWindows(names);
        return names;
    }

    public static void PopulateOppenedWindows(List<string> names)
    {
        foreach (var (name, window) in instance.Registry)
        {
            if (CanHideWindow(window))
                names.Add(name);
        }
    }

    /// <summary>Whether <see cref="HideAllWindows"/> would hide any.</summary>
    public static bool IsAnyWindowOpened()
    {
        foreach (var (_, window) in instance.Registry)
        {
            if (CanHideWindow(window))
                return true;
        }
        return false;
    }

    /// <summary>
    /// The active item counts too, so a window whose hide animation still runs is included, and so
    /// is a temporarily hidden one, through isShown.
    /// </summary>
    public static bool CanHideWindow(WindowScript window) => window.CanHide() && (window.isShown || window.Owner.ActiveSelf);

    /// <summary>
    /// Takes a finished list, so the Registry isn't being enumerated while windows are hidden.
    /// </summary>
    private static void HideAll(List<WindowScript> windows, Action? onComplete, bool force)
    {
        if (onComplete == null)
        {
            foreach (var window in windows)
            {
                // A forced hide skips HideNow, and with it the windowsBlocked check, the focus
                // change and the tutorial trigger.
                if (force)
                    window.Hide();
                else
                    HideWindow(window.Name);
            }
            return;
        }
        if (windows.Count == 0)
        {
            onComplete();
            return;
        }
        // Each finished hide lowers the shared count: with three windows, onComplete runs once the
        // third has ended, whatever their order.
        var left = windows.Count;
        foreach (var window in windows)
            HideWindow(window.Name, onComplete: () => left--);
        Initializer.WaitForCondition(() => left <= 0, onComplete);
    }

    private void HideNow(string name, Action? onComplete)
    {
        var window = Find(name);
        if (window.isFocused || TopOpenedWindow() == window)
            Unfocus(window, name);
        // A show that is still pending is rejected, so whoever waits for it learns that the window
        // won't come.
        if (Coming.Remove(window, out var shown))
            shown.Reject();
        if (window.lockButtonsOnHide)
            Initializer.WaitForOneFrame(() => LockWhileHiding(window));
        // Subscribed before Hide, or an OnHide raised within that call would be missed.
        window.OnHide += Complete;
        window.Hide();
        // Told when the hide begins, not when its animation ends.
        Tell(TutorialTriggers.WindowHidden, name);
        ShiftWindowsBack();

        void Complete()
        {
            window.OnHide -= Complete; // the window may be hidden again without a show between
            // Comes before onComplete, so the callback finds the focus passed on and the lock
            // gone.
            CompleteHide(window);
            onComplete?.Invoke();
        }
    }

    private void LockWhileHiding(WindowScript window)
    {
        // Checked again after the frame: if the hide has already ended, CompleteHide has run and
        // would not remove a lock added now.
        if (window != null && window.isAnimating && !window.isShown)
            AddLocker(window);
    }

    private void CompleteHide(WindowScript window)
    {
        PassFocus();
        RemoveLocker(window);
        if (!window.unloadAfterHide)
            return;
        // onComplete runs right after this method and may show the window again, so the decision
        // to unload waits a frame.
        Initializer.WaitForOneFrame(() =>
        {
            if (window != null && !window.Owner.ActiveSelf) // otherwise it is being shown again
                TryUnloadWindow(window.Name);
        });
    }
}
