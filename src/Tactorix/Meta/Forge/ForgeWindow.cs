using Tactorix.Meta.Forge.Altar;
using Tactorix.Meta.Forge.Inventory;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Forge;

/// <summary>The altar beside the inventory. <see cref="Equipment.IForgeModule.ShowWindow"/> opens it.</summary>
public sealed class ForgeWindow : CNVSBaseWindow<ForgeWindow>
{
    // From the blueprint.
    private ForgeAltarView _altarView = null!;
    private ForgeInventoryView _inventoryView = null!;
    private CNVSButtonListener _arrowButton = null!;

    private IForgeWindowEventReceiver? _forgeWindowEventReceiver;

    public ForgeAltarView AltarView => _altarView;

    public ForgeInventoryView InventoryView => _inventoryView;

    public void Init(IForgeWindowEventReceiver eventReceiver) => _forgeWindowEventReceiver = eventReceiver;

    public override void OnFocus()
    {
        base.OnFocus();
        _forgeWindowEventReceiver?.OnFocus();
    }

    public override void OnUnfocus()
    {
        base.OnUnfocus();
        _forgeWindowEventReceiver?.OnUnfocus();
    }

    /// <summary>Whether there is something to forge: the lesson waits for it.</summary>
    public override Dictionary<string, string> GetTutorFocusConditions() =>
        new() { [TutorialStartConditions.CanFillForge] = _forgeWindowEventReceiver?.CanFill == true ? "true" : "false" };

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_arrowButton, () => _forgeWindowEventReceiver?.Close());

    /// <summary>Its cells must stop handling touches, whatever has closed the window.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        _forgeWindowEventReceiver?.OnUnfocus();
    }
}
