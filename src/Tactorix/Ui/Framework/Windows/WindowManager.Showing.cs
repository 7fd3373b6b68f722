using Tactorix.Config.GameConstants;
using Tactorix.Economy.Offers;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Ui.Framework.Windows;

public sealed partial class WindowManager
{
    // Promises of windows that are being shown. Hiding the window first rejects them.
    private static readonly Dictionary<WindowScript, Deferred> Coming = [];

    private static CachedService<ITutorialController> _tutorials;

    /// <summary>While on, no window can be shown or hidden.</summary>
    public static bool windowsBlocked { get; set; }

    public static void SetWidnowsBlocked(bool block = true) => windowsBlocked = block;

    /// <summary>
    /// Shows a window above all others: at once, or behind a cover. While the screen is covered already, it waits for that too.
    /// </summary>
    /// <param name="windowName">The name of its class, as in <c>MainWindow.NAME</c>.</param>
    /// <param name="onCompleteShow">Runs a frame after the window is shown.</param>
    /// <param name="hide_other_windows">Hides all others; without a cover, only once this one is shown.</param>
    /// <param name="showFade">Darkens the screen meanwhile.</param>
    /// <param name="onHide">Runs when the window is hidden again.</param>
    /// <param name="tempHideAllWindows">Hides the others until <see cref="ShowTempHidedWindows"/>.</param>
    /// <param name="underTop">Not used.</param>
    /// <param name="showClouds">Draws clouds over the screen meanwhile.</param>
    /// <returns>
    /// Resolves together with <paramref name="onCompleteShow"/>, and rejects when the window is not shown after all: windows are
    /// blocked, there is no such window, or another window was shown instead.
    /// </returns>
    public static IPromise ShowWindow(
        string windowName, Action? onCompleteShow = null, bool hide_other_windows = true, bool showFade = true,
        Action? onHide = null, bool tempHideAllWindows = false, bool underTop = false, bool showClouds = false)
    {
        var shown = new Deferred();
        if (onCompleteShow != null)
            shown.Done(onCompleteShow);
        if (windowsBlocked)
            return shown.Reject();
        instance.Find(windowName);
        var hidesOthersLater = hide_other_windows && !showFade && !showClouds;
        var others = hide_other_windows ? "and hide other windows" : "";
        if (showFade || FadeManager.FadeContinues)
        {
            if (hide_other_windows)
            {
                FadeManager.ClearQueue();
                FadeManager.AddFadeAction(() => HideAllWindows(windowName), "hide other windows");
            }
            else if (tempHideAllWindows)
            {
                FadeManager.AddFadeAction(() => TempHideAllWindows(windowName), "temp hide other windows");
            }
            FadeManager.AddFadeAction(Show, $"Show window {windowName} {With(showFade)} fade {others}", onDropped: Drop);
        }
        else if (!showClouds && !CloudsManager.CloudsContinues)
        {
            if (tempHideAllWindows)
                TempHideAllWindows(windowName);
            Show();
        }
        else
        {
            var opened = hide_other_windows ? GetOppenedWindows() : null; // windows opened meanwhile stay
            opened?.Remove(windowName);
            CloudsManager.AddFadeAction(() =>
            {
                if (opened != null)
                    HideWindows(opened);
                else if (tempHideAllWindows)
                    TempHideAllWindows(windowName);
                Show();
            }, $"Show window {windowName} {With(showClouds)} clouds {others}", onDropped: Drop);
        }
        return shown;

        void Show() => instance.ShowNow(windowName, shown, hidesOthersLater, onHide);
        void Drop() => shown.Reject();
    }

    /// <summary>Puts a shown window above those that were opened after it. Without effect for any other.</summary>
    public static void BringToFront(string windowName)
    {
        if (!instance.IsWindowShown(windowName))
            return;
        var window = instance.Registry[windowName];
        window.SetDepth(instance.GetMaxDepth() + WindowDepthDelta);
        instance.Focus(window);
    }

    /// <summary>Whether the window is still being shown. At the end it may hide the others.</summary>
    public static bool IsBeingShown(WindowScript window) => Coming.ContainsKey(window);

    /// <summary>Called while a cover is closed: when it opens, the windows that were shown and hidden behind it have faded.</summary>
    internal static void SkipFades()
    {
        foreach (var window in _instance.Live()?.Registry.Values.ToList() ?? [])
        {
            if (window.isAnimating)
                window.Arrive();
            window.SkipFade();
        }
    }

    private static string With(bool cover) => cover ? "with" : "without";

    /// <summary>The window, made if needed.</summary>
    private WindowScript Find(string name)
    {
        PreloadWindow(name);
        return _windows[name];
    }

    private void ShowNow(string name, Deferred shown, bool hidesOthers, Action? onHide)
    {
        var window = Find(name); // it may have been unloaded while the screen was being covered
        var depth = GetMaxDepth() + WindowDepthDelta;
        var top = TopOpenedWindow().Live();
        if (top != window)
            window.Arrive();
        if (top != null)
            Unfocus(top, top.Name);
        AddLocker(window);
        if (Coming.Remove(window, out var earlier))
            shown.Done(() => earlier.Resolve()).Fail(() => earlier.Reject());
        Coming[window] = shown;
        window.Show(() => CompleteShow(window, hidesOthers), onHide);
        if (!Coming.ContainsKey(window))
            return; // it has closed itself at once
        if (name == "MonsterInfoWindow" && HasWindowInStack("MiniEventsMainWindow"))
            depth += 999; // events open their other windows above it
        window.SetDepth(depth);
        if (Constants.Inited && Constants.WindowsForShowBundles.Contains(name))
        {
            BundleUtils.ShowForceWindow = true;
            BundleUtils.ShowForceWindowName = name;
        }
        Focus(window);
    }

    private void CompleteShow(WindowScript window, bool hidesOthers)
    {
        Tell(TutorialTriggers.WindowShown, window.Name);
        Initializer.WaitForOneFrame(() =>
        {
            if (hidesOthers && window != null && window.isShown)
                HideAllWindows("", window);
            ShiftWindowsBack();
            PassFocus();
            if (Coming.Remove(window!, out var shown))
                shown.Resolve();
        });
        RemoveLocker(window);
    }

    private static void Unfocus(WindowScript window, string name)
    {
        TextFocus.Drop();
        window.OnUnfocus();
        Tell(TutorialTriggers.WindowUnfocused, name);
    }

    /// <summary>
    /// Called after each window animation. When none is left, focuses the top window, so that its toolkit receives input.
    /// </summary>
    private void PassFocus()
    {
        if (Registry.Values.Any(window => window.isAnimating))
            return;
        if (TopOpenedWindow().Live() is not { } top)
            SetEventSystemState(WindowType.All);
        else if (!top.isFocused)
            Focus(top);
        else if (!EventSystemIsActive(top.UIType))
            Listen(top);
    }

    private void Focus(WindowScript window)
    {
        foreach (var other in Registry.Values.Where(other => other.isFocused && other != window).ToList())
            Unfocus(other, other.Name); // it was focused again while this one came
        Listen(window);
        window.OnFocus();
        Tell(TutorialTriggers.WindowFocused, window.Name, window.GetTutorFocusConditions());
    }

    /// <summary>Tutorials wait for any window or for a certain one.</summary>
    private static void Tell(string trigger, string window, Dictionary<string, string>? conditions = null)
    {
        _tutorials.Value?.ReceiveTrigger(trigger);
        _tutorials.Value?.ReceiveTrigger($"{trigger}_{window}", conditions);
    }
}
