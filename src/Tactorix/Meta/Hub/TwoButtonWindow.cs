using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub;

/// <summary>A question with two answers.</summary>
public sealed class TwoButtonWindow : WindowScriptCore<TwoButtonWindow>, IFocusHandler
{
    // From the blueprint.
    private LabelWidget title = null!;
    private LabelWidget message = null!;
    private SceneItem leftButton = null!;
    private SceneItem rightButton = null!;
    private SceneItem background = null!;

    private Action? _onLeft, _onRight, _onClose;

    public static void ShowWarningWindow(WarningState state, Action? onLeft, Action? onRight, Action? onClose)
    {
        var window = instance;
        (window._onLeft, window._onRight, window._onClose) = (onLeft, onRight, onClose);
        var (title, text) = state switch
        {
            WarningState.LeaveMatch => ("#battlesettingwarning_title", "#battlesettingwarning_text"),
            WarningState.LeavePveMatch => ("#battlesettingwarning_pve_title", "#battlesettingwarning_pve_text"),
            _ => ("#exit_app_title", "#exit_app_description"),
        };
        Localization.Localize(window.title, title);
        Localization.Localize(window.message, text);
        Localization.Localize(window.leftButton.GetInChildren<LabelWidget>(inactive: true)!, "#warning_ok");
        Localization.Localize(window.rightButton.GetInChildren<LabelWidget>(inactive: true)!, "#warning_cancel");
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(leftButton, () => Close(_onLeft));
        ButtonEventListener.AddFunctionToButton(rightButton, () => Close(_onRight));
        ButtonEventListener.AddFunctionToButton(background, () => Close(_onClose));
    }

    private static void Close(Action? then)
    {
        if (!instance.isShown)
            return; // it has been answered, and is fading away
        WindowManager.HideWindow(NAME);
        then?.Invoke();
    }
}

/// <inheritdoc cref="IWarnings"/>
public sealed class Warnings : IWarnings
{
    /// <summary>Also while the question comes and goes: it covers the board then, too.</summary>
    public bool IsShown => TwoButtonWindow.IsInstantiated() && TwoButtonWindow.instance.Owner.ActiveSelf;

    public void ShowWarningWindow(WarningState state, Action onAgree) => TwoButtonWindow.ShowWarningWindow(state, onAgree, null, null);
}
