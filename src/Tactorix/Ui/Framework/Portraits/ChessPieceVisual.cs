using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Ui.Framework.Portraits;

/// <summary>Shows a league's badge on a canvas.</summary>
public sealed class ChessPieceVisual : SceneNode
{
    private CanvasImage _icon = null!; // from the blueprint

    public void ShowIconSprite(ILeague league) => _icon.Sprite = AtlasesCollectionLoader.GetSpriteByName(league.GetSmallIcon());
}
