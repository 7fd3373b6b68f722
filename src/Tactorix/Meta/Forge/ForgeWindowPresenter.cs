/*
 * Opens the forge window and hands its events to a ForgeComponentController. ShowWindow has to
 * come first: until it has made a controller, the focus calls do nothing and CanFill is false.
 */
using Tactorix.Meta.Forge.Altar;
using Tactorix.Meta.Forge.Inventory;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Forge;

public interface IForgeWindowController
{
    /// <inheritdoc cref="Equipment.IForgeModule.ShowWindow"/>
    void ShowWindow(Action? onHideAction);
}

public interface IForgeWindowEventReceiver
{
    /// <summary>The automatic fill has something for the altar.</summary>
    bool CanFill { get; }

    void Close();

    void OnFocus();

    void OnUnfocus();
}

/// <summary>Joins the forge window with its logic. It outlives the window, which may be unloaded between two shows.</summary>
public sealed class ForgeWindowPresenter(ForgeWindowModel model, Func<ForgeWindow> getWindow)
    : IForgeWindowController, IForgeWindowEventReceiver
{
    private ForgeWindow? _window;
    private ForgeComponentController? _controller;

    public bool CanFill => _controller?.CanSetAutoItemsToAltar() == true;

    public void ShowWindow(Action? onHideAction)
    {
        var window = getWindow();
        // A reloaded window is another instance with other views, so the controller and the
        // presenters bound to the old views are made anew. The same window keeps its controller,
        // which is just initialised again.
        if (_controller == null || window != _window)
            _controller = new(model, new ForgeAltarPresenter(window.AltarView), new ForgeInventoryPresenter(window.InventoryView));
        _window = window;
        _controller.Initialize();
        // Set before Show, so that a focus event raised by showing finds its receiver.
        window.Init(this);
        window.Show(onComplete: onHideAction);
    }

    public void Close()
    {
        _controller?.Clear();
        HintHider.HideAllActiveHints();
        _window.Live()?.Close();
    }

    public void OnFocus() => _controller?.OnFocus();

    public void OnUnfocus() => _controller?.OnUnfocus();
}
