using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.Windows.Dialogs;

/// <summary>Asks whether to quit. It is on the error layer, above all windows, and is not managed by the window manager.</summary>
public sealed class ExitWindow : SceneNodeExt
{
    private static ExitWindow? _instance;

    // From the blueprint.
    private SceneItem quiteButton = null!;
    private SceneItem closeButton = null!;

    /// <summary>Made, hidden, when the layer has none.</summary>
    public static ExitWindow Instance
    {
        get
        {
            if (_instance != null)
                return _instance;
            if (ErrorLayer.Root.Transform.Child(nameof(ExitWindow)) is { } placed)
                return _instance = placed.Get<ExitWindow>()!;
            _instance = Blueprint.Clone(Resources.Load<ExitWindow>("Blueprints/Windows/ExitWindow")!, ErrorLayer.Root.Transform);
            _instance.Hide();
            return _instance;
        }
    }

    public bool isShown { get; private set; }

    /// <summary>Never makes it.</summary>
    public static bool IsInstantiatedAndShown() => _instance != null && _instance.isShown;

    public void Show() => SetShown(true);

    public void Hide() => SetShown(false);

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(quiteButton, Engine.Quit);
        ButtonEventListener.AddFunctionToButton(closeButton, Hide);
        if (_instance != null)
            return;
        _instance = this;
        Hide();
    }

    private void SetShown(bool shown)
    {
        isShown = shown;
        Owner.SetActive(shown);
        ErrorLayer.SetShown(this, shown);
        if (WindowManager.instance.TopOpenedWindow().Live() is { } below) // while a canvas window is on top, widgets get no input
            WindowManager.instance.Listen(below);
    }
}
