using Tactorix.Events;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Waiting;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub;

/// <summary>Covers the screen and takes all presses while the game waits for something.</summary>
public sealed class LoadingWindow : WindowScriptCore<LoadingWindow>
{
    // From the blueprint.
    private Spinner _spinner = null!;

    private Routine? _delayedShow;
    private bool _isWanted;

    /// <param name="delayBeforeShow">Seconds; a wait that ends sooner shows nothing.</param>
    public void ShowLoading(float delayBeforeShow = 0)
    {
        _delayedShow?.Stop();
        _isWanted = true;
        if (delayBeforeShow > 0)
            _delayedShow = Initializer.WaitForSeconds(delayBeforeShow, ShowNow);
        else
            ShowNow();
    }

    public void HideLoading()
    {
        _delayedShow?.Stop();
        _isWanted = false;
        if (Owner.ActiveSelf)
            WindowManager.HideWindow(NAME);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        _spinner.StartAnim();
    }

    private void ShowNow() => WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false).Done(() =>
    {
        if (!_isWanted)
            HideLoading(); // the show had waited for a cover, and the wait has ended meanwhile
    });

    /// <inheritdoc cref="ILoadingWindow"/>
    public sealed class Service : ILoadingWindow, ILoadingVisualization
    {
        public void ShowLoading(float delayBeforeShow) => instance.ShowLoading(delayBeforeShow);

        public void HideLoading() => Hide();

        public void Show()
        {
            if (!LoadingScreen.IsShown)
                instance.ShowLoading();
        }

        public void Hide()
        {
            if (IsInstantiated())
                instance.HideLoading();
        }
    }
}
