namespace Tactorix.Battle.Screens.Hud;

/// <summary>How one step of a winning or losing streak looks in the list of players.</summary>
public sealed class PlayerElementStreakColorSettings
{
    public Sprite? StreakLableImage;
    public Color TextColor;
    public Color FrameColor;
    public Color FrameGlowColor;
    public string FrameEffect = "";
    public string TapeEffect = "";
}
