namespace Tactorix.Ui.Effects.Texts;

/// <summary>Shows short texts that rise and fade.</summary>
public interface IFlyTexts
{
    /// <summary>Shows a text in the middle of an object, on the object's panel. Replaces the previous text.</summary>
    /// <param name="customDepthModifier">Depth relative to that panel.</param>
    void MakeFlyingText(SceneNode parent, string text, int customDepthModifier, string iconName);

    /// <summary>Shows a text in the middle of the screen, above the windows.</summary>
    void MakeFlyingText(string text);
}
