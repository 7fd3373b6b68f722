using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Ui.Framework.Windows;

/// <summary>Base of windows that are built with canvases alone.</summary>
/// <typeparam name="T">The class itself.</typeparam>
public abstract class CNVSBaseWindow<T> : WindowScriptCore<T>
    where T : CNVSBaseWindow<T>
{
    public override WindowType UIType => WindowType.CNVS;

    /// <summary>Shows the window through the manager.</summary>
    /// <param name="onComplete">Runs when it is shown.</param>
    /// <returns>Resolved at once: it does not wait for the window.</returns>
    public virtual IPromise Show(bool showFade = false, bool showClouds = false, bool hideOthersWindows = false, Action? onComplete = null)
    {
        WindowManager.ShowWindow(NAME, onComplete, hideOthersWindows, showFade, showClouds: showClouds);
        return new Deferred().Resolve();
    }

    public virtual void Close() => WindowManager.HideWindow(NAME);

    /// <summary>For windows that close with an animation of their own.</summary>
    public virtual IPromise AnimatedClose() => new Deferred().Resolve();

    /// <summary>
    /// Disables the actions bound to canvas buttons. Call it through <see cref="Waits.Locked"/>, so that they are enabled again.
    /// </summary>
    public virtual void LockButtons(bool isLock) => ButtonEventListener.AllButtonsInteractive = !isLock;

    protected virtual IPromise PlayAnimation(Animator animator, int animHash) => new Deferred().Resolve();
}
