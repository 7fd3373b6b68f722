using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Journey;

public interface IJourneyWindow
{
    /// <returns>Resolved at once; <paramref name="onCompleteShow"/> runs when the window is shown.</returns>
    IPromise Show(Action? onCompleteShow);

    void Close();

    IPromise AnimatedClose();

    /// <summary>Stops or frees all canvas buttons, not only this window's.</summary>
    void LockButtons(bool isLock);
}

/// <summary>Base of the campaign's windows.</summary>
public abstract class JourneyWindow<T> : CNVSBaseWindow<T>, IJourneyWindow
    where T : JourneyWindow<T>
{
    public virtual IPromise Show(Action? onCompleteShow) =>
        Show(showFade: false, showClouds: false, hideOthersWindows: false, onCompleteShow);
}

/// <summary>
/// Gives a presenter its window, which is loaded on first use and again after it was unloaded. It subscribes to no event, so that
/// nothing of a presenter outlives a restart of the game.
/// </summary>
/// <param name="onLoaded">Runs once for each copy of the window, before it is handed out.</param>
public sealed class WindowLink<T>(Action<T> onLoaded)
    where T : WindowScriptCore<T>
{
    private T? _window;

    public T View
    {
        get
        {
            var window = WindowManager.instance.LoadWindow<T>()!;
            if (!ReferenceEquals(window, _window))
                onLoaded(_window = window);
            return window;
        }
    }
}
