namespace Tactorix.Ui.Framework.Buttons;

/// <summary>Lets the widget button on the same item open a fixed address.</summary>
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
