namespace Tactorix.Ui.Framework.Buttons;

/// <summary>Lets the widget button on the same item open a fixed address.</summary>
/// <remarks>Not used yet. For links in a blueprint. Those of the game come from its settings.</remarks>
public sealed class OpenUrlButton : SceneNode
{
    public string URL { get; set; } = "";

    public void OpenUrl()
    {
        if (string.IsNullOrEmpty(URL))
            Log.Error($"Wrong URL: {URL}");
        else
            Device.OpenUrl(URL);
    }

    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(Owner, OpenUrl);

    protected override void OnDestroyed()
    {
        if (Owner != null)
            ButtonEventListener.RemoveFunctionFromButton(Owner);
    }
}
