namespace Tactorix.Battle.View.Board;

/// <summary>The tiles that highlight cells of the board, by colour. The lists grow on demand.</summary>
public sealed class GlowBoxesContainer : SceneNode
{
    // From the blueprint.
    public List<SceneItem> glowYellowBoxes = [];
    public List<SceneItem> glowGreenBoxes = [];
    public List<SceneItem> glowGreenBoxesLight = [];
    public List<SceneItem> glowSinergyBoxes = [];
    public List<SceneItem> glowRedBoxesLight = [];
    public List<SceneItem> glowGreenBoxesHandLight = [];

    public List<SceneItem> this[TilesHighlight highlight] => highlight switch
    {
        TilesHighlight.Green => glowGreenBoxes,
        TilesHighlight.GreenLight => glowGreenBoxesLight,
        TilesHighlight.Yellow => glowYellowBoxes,
        TilesHighlight.Synergy => glowSinergyBoxes,
        TilesHighlight.RedLight => glowRedBoxesLight,
        _ => throw new ArgumentOutOfRangeException("tilesHighlight"),
    };
}
