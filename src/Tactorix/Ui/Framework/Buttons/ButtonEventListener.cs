using Kind = Tactorix.Ui.Framework.Buttons.ButtonListener.Kind;

namespace Tactorix.Ui.Framework.Buttons;

/// <summary>
/// Binds actions to the buttons of the widget toolkit, one each for click, press and release: a new one replaces the old one.
/// They are dropped with the button, so there is no need to unbind them at the end.
/// </summary>
public static class ButtonEventListener
{
    /// <param name="button">Any item that carries a <see cref="ButtonListener"/>.</param>
    public static void AddFunctionToButton(SceneItem? button, Action? callBack) => Bind(button, Kind.Click, callBack);

    public static void AddFunctionToButton(SceneNode? button, Action? callBack) => Bind(ItemOf(button), Kind.Click, callBack);

    public static void RemoveFunctionFromButton(SceneItem? button) => Unbind(button, Kind.Click);

    public static void RemoveFunctionFromButton(SceneNode? button) => Unbind(ItemOf(button), Kind.Click);

    public static void AddFunctionToButtonUp(SceneItem? button, Action? callBack) => Bind(button, Kind.Up, callBack);

    public static void AddFunctionToButtonUp(SceneNode? button, Action? callBack) => Bind(ItemOf(button), Kind.Up, callBack);

    public static void RemoveFunctionFromButtonUp(SceneItem? button) => Unbind(button, Kind.Up);

    public static void AddFunctionToButtonDown(SceneItem? button, Action? callBack) => Bind(button, Kind.Down, callBack);

    public static void AddFunctionToButtonDown(SceneNode? button, Action? callBack) => Bind(ItemOf(button), Kind.Down, callBack);

    public static void RemoveFunctionFromButtonDown(SceneItem? button) => Unbind(button, Kind.Down);

    private static void Bind(SceneItem? button, Kind kind, Action? callBack)
    {
        if (button == null)
            Log.Error(kind == Kind.Click ? $"AddFuncToButtonClick: BUTTON IS NULL, callback: {callBack?.Method}" : "BUTTON IS NULL");
        else if (button.Get<ButtonListener>() is { } listener)
            listener.Bind(kind, callBack);
        else
            Log.Error($"{button.Transform.GetHierarchyPath()} is no button: it has no {nameof(ButtonListener)}");
    }

    private static void Unbind(SceneItem? button, Kind kind)
    {
        if (button != null && button.Get<ButtonListener>() is { } listener)
            listener.Bind(kind, null);
    }

    private static SceneItem? ItemOf(SceneNode? button) => button == null ? null : button.Owner;
}
