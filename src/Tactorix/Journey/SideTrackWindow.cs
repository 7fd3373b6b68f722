using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Journey;

public interface ISideTrackEventReceiver
{
    /// <summary>The player wants to leave.</summary>
    void OnCloseAction();

    /// <summary>Runs whenever the server's clock has reached another second.</summary>
    void OnWindowUpdated();

    /// <summary>The window goes without having been closed by its presenter.</summary>
    void OnWindowHide();
}

/// <summary>Base of the windows of idle chest, fast rewards, trophies and gem fund. It reports to its presenter for one showing.</summary>
public abstract class SideTrackWindow<T> : JourneyWindow<T>
    where T : SideTrackWindow<T>
{
    private CNVSButtonListener _closeButton = null!; // from the blueprint

    private ISideTrackEventReceiver? _eventListener;
    private ShownSeconds _shown;

    /// <summary>Raised before the window is destroyed: the time to give pooled things back.</summary>
    public event Action? Unloading;

    /// <summary>From its <c>Init</c> until it is closed or hidden.</summary>
    public bool IsOpen => _eventListener != null;

    internal ISideTrackEventReceiver? EventListener => _eventListener;

    public override void Close()
    {
        _eventListener = null;
        base.Close();
    }

    public override void Hide()
    {
        base.Hide();
        ReportHidden();
    }

    public override void Dispose()
    {
        ReportHidden();
        Unloading?.Invoke();
        base.Dispose();
    }

    protected void Init(ISideTrackEventReceiver eventListener)
    {
        _eventListener = eventListener;
        Bind(_closeButton, eventListener.OnCloseAction);
    }

    /// <summary>The button does nothing while the window fades away.</summary>
    protected void Bind(CNVSButtonListener button, Action action) => ButtonEventListener.SetFunctionToButton(button, () =>
    {
        if (IsOpen)
            action();
    });

    // Once a second: making the texts allocates, and they show no less than seconds.
    protected override void OnFrame()
    {
        if (_shown.Change(DateTimeModule.ServerNow.TimeOfDay))
            _eventListener?.OnWindowUpdated();
    }

    // A frame later, because the manager is in the middle of hiding, and the presenter's callers may open other windows.
    private void ReportHidden()
    {
        if (_eventListener is not { } listener)
            return;
        _eventListener = null;
        Initializer.WaitForOneFrame(listener.OnWindowHide);
    }
}
