/*
 * Opens the window for a failed purchase above the windows already there and wires its buttons
 * once, on creation. The caller's action goes to WindowManager as onHide, so it belongs to the
 * hiding itself and not to a particular button. Service offers the same call to code that knows
 * only IBankErrorVisualization.
 */
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>Says that a purchase has failed, whatever the reason, and leads to the support.</summary>
public sealed class BankErrorWindow : WindowScriptCore<BankErrorWindow>
{
    // From the blueprint.
    private SceneItem _buttonSupport = null!;
    private SceneItem _buttonExit = null!;
    private SceneItem _buttonBack = null!;

    public static void ShowBankErrorWindow(Action? onHideAction) =>
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: onHideAction);

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(_buttonExit, Close);
        ButtonEventListener.AddFunctionToButton(_buttonBack, Close);
        ButtonEventListener.AddFunctionToButton(_buttonSupport, () =>
        {
            // Support is requested before the hiding, so the caller's onHide comes after the
            // switch has been asked for.
            WindowSwitcher.GoToSupport();
            Close();
        });
    }

    private static void Close() => WindowManager.HideWindow(NAME);

    /// <inheritdoc cref="IBankErrorVisualization"/>
    public sealed class Service : IBankErrorVisualization
    {
        public void ShowBankErrorWindow(Action? onHideAction) => BankErrorWindow.ShowBankErrorWindow(onHideAction);
    }
}
