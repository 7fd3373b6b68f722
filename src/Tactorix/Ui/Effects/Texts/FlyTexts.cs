/*
 * Forwards to the static FlyText, whose one replaceable text both methods share.
 */
namespace Tactorix.Ui.Effects.Texts;

/// <inheritdoc cref="IFlyTexts"/>
public sealed class FlyTexts : IFlyTexts
{
    public void MakeFlyingText(SceneNode parent, string text, int customDepthModifier, string iconName) =>
        FlyText.MakeFlyingText(parent, text, customDepthModifier, iconName);

    /// <summary>
    /// Takes the default depth delta of 90 and no icon.
    /// </summary>
    public void MakeFlyingText(string text) => FlyText.MakeFlyingText(Initializer.GetUIRoot(LayerName.GUI), text);
}
