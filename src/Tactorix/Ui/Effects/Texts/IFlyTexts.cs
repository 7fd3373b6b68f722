namespace Tactorix.Ui.Effects.Texts;

/// <summary>Texts that rise and fade.</summary>
public interface IFlyTexts
{
    /// <summary>Shows a text in the middle of an object, in place of the one before it, as part of the object's panel.</summary>
    /// <param name="customDepthModifier">How far above that panel.</param>
    void MakeFlyingText(SceneNode parent, string text, int customDepthModifier, string iconName);

    /// <summary>Shows a text in the middle of the screen, above the windows.</summary>
    void MakeFlyingText(string text);
}
