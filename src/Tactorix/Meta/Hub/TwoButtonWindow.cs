using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Meta.Hub;

/// <summary>A question with two answers. A second question replaces the one that is shown.</summary>
public sealed class TwoButtonWindow : CNVSBaseWindow<TwoButtonWindow>
{
    // From the blueprint.
    private CanvasText title = null!;
    private CanvasText description = null!;
    private CanvasText leftButtonLabel = null!;
    private CanvasText rightButtonLabel = null!;
    private CNVSButtonListener leftButton = null!;
    private CNVSButtonListener rightButton = null!;
    private DefaultButtonComponent leftButtonComponent = null!;
    private DefaultButtonComponent rightButtonComponent = null!;
    private CNVSButtonListener closeButton = null!;
    private CNVSButtonListener background = null!;

    private Action? _onLeft;
    private Action? _onRight;
    private Action? _onClose;

    /// <param name="onClose">Runs on every way out, after the answer's own callback.</param>
    public static void ShowWarningWindow(InfoWindow.StateData stateData, Action? onLeft, Action? onRight, Action? onClose)
    {
        var window = instance;
        window._onLeft = onLeft;
        window._onRight = onRight;
        window._onClose = onClose;
        window.Fill(stateData);
        window.Arrive(); // also in place of another question
        window.Show();
    }

    /// <inheritdoc cref="ShowWarningWindow(InfoWindow.StateData, Action?, Action?, Action?)"/>
    public static void ShowWarningWindow(WarningState state, Action? onLeft, Action? onRight, Action? onClose) =>
        ShowWarningWindow(TwoButtonSettingsWindowFabric.CreateSettings(state), onLeft, onRight, onClose);

    /// <summary>Whether the question is open to which this is the left answer.</summary>
    public static bool IsAsking(Action onLeft) => IsInstantiated() && instance.Owner.ActiveSelf && instance._onLeft == onLeft;

    /// <summary>Closes the question without an answer.</summary>
    public static void Dismiss() => instance.Answer(null);

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.SetFunctionToButton(leftButton, () => Answer(_onLeft));
        ButtonEventListener.SetFunctionToButton(rightButton, () => Answer(_onRight));
        ButtonEventListener.SetFunctionToButton(closeButton, () => Answer(null));
        ButtonEventListener.SetFunctionToButton(background, () => Answer(null));
    }

    /// <summary>A match on this device stands still while the player can answer.</summary>
    protected override void OnFrame() =>
        Time.Scale = isShown && isFocused && !FadeManager.FadeContinues && !CloudsManager.IsCovering
            && Locator.GetService<IBattleController>()?.GetCurrentMatch() is ServerMatch { IsOnline: false } ? 0 : 1;

    protected override void OnDisabled() => Time.Scale = 1; // a restart of the game leaves it no further frame

    private void Fill(InfoWindow.StateData state)
    {
        Localization.Localize(title, state.Title);
        Localization.Localize(description, state.Message);
        Localization.Localize(leftButtonLabel, state.ButtonKeyLeft ?? "");
        Localization.Localize(rightButtonLabel, state.ButtonKeyRight ?? "");
        leftButtonComponent.SetBgState(state.BgLeftButton);
        rightButtonComponent.SetBgState(state.BgRightButton);
    }

    private void Answer(Action? onAnswer)
    {
        if (!isShown)
            return; // it was answered already, and is fading out
        var onClose = _onClose;
        _onLeft = null; // nothing is asked while it fades out
        Close(); // first: the callback may open the next question
        onAnswer?.Invoke();
        onClose?.Invoke();
    }
}

/// <summary>The texts of the fixed questions.</summary>
public static class TwoButtonSettingsWindowFabric
{
    public static InfoWindow.StateData CreateSettings(WarningState state) => state switch
    {
        WarningState.LeavePveMatch => Question("#battlesettingwarning_pve_title", "#battlesettingwarning_pve_text"),
        WarningState.ExitGame => Question("#exit_app_title", "#exit_app_description", "#exit_app_on_ok", "#exit_app_on_cancel"),
        _ => Question("#battlesettingwarning_title", "#battlesettingwarning_text"),
    };

    internal static InfoWindow.StateData Question(
        string title, string message, string left = "#warning_ok", string right = "#warning_cancel") =>
        new() { Title = title, Message = message, ButtonKeyLeft = left, ButtonKeyRight = right };
}

/// <inheritdoc cref="IWarnings"/>
public sealed class Warnings : IWarnings
{
    /// <summary>Also true while the window fades in and out: it covers the board then, too.</summary>
    public bool IsShown => TwoButtonWindow.IsInstantiated() && TwoButtonWindow.instance.Owner.ActiveSelf;

    public void ShowWarningWindow(WarningState state, Action onAgree) => TwoButtonWindow.ShowWarningWindow(state, onAgree, null, null);
}
