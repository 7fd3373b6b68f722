using Tactorix.Config.Screens;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.Windows.Dialogs;

/// <summary>The message box with one button. The table "InfoWindow" defines its content by situation.</summary>
public sealed partial class InfoWindow : WindowScriptCore<InfoWindow>
{
    private const float FadeTime = 0.3f;

    private static Deferred? _hidePromise;

    private LabelWidget _title = null!;
    private LabelWidget _message = null!;
    private LabelWidget _buttonText = null!;
    private SpriteWidget _icon = null!;
    private SceneItem _bgButton = null!;
    private SceneItem _okButton = null!;

    private Situation _showMode;
    private StateData _customStateData = new();
    private Action? _onClose;
    private Action? _onButton;

    /// <param name="onOk">Runs when the button is pressed.</param>
    /// <param name="onClose">Runs when the window is hidden, however it was closed.</param>
    public static void ShowWindow(Situation mode, Action? onOk = null, Action? onClose = null)
    {
        instance._showMode = mode;
        instance._onButton = onOk;
        instance._onClose = onClose;
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false).Fail(Forget);
    }

    /// <inheritdoc cref="ShowWindow(Situation, Action?, Action?)"/>
    public static void ShowWindow(StateData state, Action? onOk = null, Action? onClose = null)
    {
        instance._customStateData = state;
        ShowWindow(Situation.Custom, onOk, onClose);
    }

    /// <summary>Shows the message unless another one is on the screen; then the new one is dropped.</summary>
    /// <returns>Resolves when the player closes the message, at once if it was dropped; rejects when it is hidden in another way.</returns>
    public static IPromise TryShowInfoWindow(Situation mode, Action? onOk = null, Action? onClose = null)
    {
        if (instance.Owner.ActiveInHierarchy)
            return new Deferred().Resolve();
        var hidden = _hidePromise ??= new();
        ShowWindow(mode, onOk, onClose);
        return hidden;
    }

    /// <summary>Hides the message without calling its callbacks.</summary>
    public static void HideActiveInfoWindow()
    {
        if (WindowManager.instance.IsWindowShown(NAME))
            WindowManager.HideWindow(NAME);
    }

    /// <summary>The table's message for a situation.</summary>
    public static StateData GetData(Situation situation)
    {
        if (InfoWindowDataHelper.States.TryGetValue(situation.ToString(), out var state))
            return state.Clone();
        Log.Error($"Info Window error: not found state {situation}");
        return InfoWindowDataHelper.States.Values.FirstOrDefault() ?? new();
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        var panel = MainPanel!;
        panel.Alpha = 0;
        panel.FadeTo(1, FadeTime);
        base.Show(onAnimation);
        Fill(_showMode == Situation.Custom ? _customStateData : GetData(_showMode));
    }

    /// <summary>The hide's animation calls it at its end. By then the window may have been shown again.</summary>
    public void TryOnHidden()
    {
        if (!isShown)
            OnHidden();
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(_bgButton, Close);
        ButtonEventListener.AddFunctionToButton(_okButton, Ok);
    }

    protected override void OnDisabled()
    {
        if (!isShown && !isAnimating)
            Forget();
    }

    /// <summary>Rejects the promise of a message that the player can no longer close.</summary>
    private static void Forget()
    {
        var hidden = _hidePromise;
        _hidePromise = null;
        hidden?.Reject();
    }

    private void Fill(StateData state)
    {
        Localization.Localize(_title, state.Title);
        Localization.Localize(_message, state.Message);
        Localization.Localize(_buttonText, state.ButtonText);
        _icon.SpriteName = state.Icon ?? "";
        _icon.MakePixelPerfect();
        _icon.Transform.LocalScale = new(state.IconScale);
    }

    private void Ok()
    {
        _onButton?.Invoke();
        Close();
    }

    private void Close()
    {
        var closed = _hidePromise;
        _hidePromise = null;
        closed?.Resolve();
        WindowManager.HideWindow(NAME, onComplete: _onClose);
    }
}
