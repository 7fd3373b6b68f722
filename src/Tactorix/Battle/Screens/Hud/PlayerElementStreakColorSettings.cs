namespace Tactorix.Battle.Screens.Hud;

/// <summary>Colours of a winning or losing streak in the player list.</summary>
public sealed class PlayerElementStreakColorSettings
{
    public Sprite? StreakLableImage;
    public Color TextColor;
    public Color FrameColor;
    public Color FrameGlowColor;
    public string FrameEffect = "";
    public string TapeEffect = "";
}
