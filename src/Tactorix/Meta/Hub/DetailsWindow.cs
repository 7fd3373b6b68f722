/*
 * Shows two localized texts in the window's shared instance, so a further call to Show replaces
 * the texts of the one before. The close buttons get their function in OnStarted.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub;

/// <summary>A title and a longer text.</summary>
public sealed class DetailsWindow : CNVSBaseWindow<DetailsWindow>
{
    // From the blueprint.
    private CanvasText _title = null!;
    private CanvasText _description = null!;
    private List<CNVSButtonListener> _closeButtons = [];

    public static void Show(string titleKey, string descriptionKey)
    {
        // Both texts are set before the window is shown, so it does not open with those of the
        // previous call.
        instance._title.Text = Localization.Localize(titleKey);
        instance._description.Text = Localization.Localize(descriptionKey);
        instance.Show();
    }

    protected override void OnStarted() => _closeButtons.ForEach(button => ButtonEventListener.SetFunctionToButton(button, Close));
}
