using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Ui.Tooltips.Openers;

/// <summary>Opens a tooltip when a canvas button is clicked, unless buttons are locked.</summary>
/// <remarks>Not used yet. For canvas buttons whose tooltip has a title and a text that never change.</remarks>
public sealed class CustomHintCnvs : SceneNode
{
    private CNVSButtonListener? buttonListener; // the one on this item, unless the blueprint names another

    public string titleLocalizationKey { get; set; } = "";
    public string descriptionLocalizationKey { get; set; } = "";
    public CustomHint.Style style { get; set; } = CustomHint.Style.RewardItem;

    public void ShowHint() => CustomHint.Show(Owner, style, titleLocalizationKey, descriptionLocalizationKey);

    protected override void OnStarted() =>
        ButtonEventListener.SetFunctionToButton(buttonListener.Live() ?? Get<CNVSButtonListener>(), ShowHint);
}
