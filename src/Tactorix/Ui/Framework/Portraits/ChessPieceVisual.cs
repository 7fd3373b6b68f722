using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Ui.Framework.Portraits;

/// <summary>Shows a league's badge on a canvas.</summary>
public sealed class ChessPieceVisual : SceneNode
{
    private CanvasImage? _icon; // the one on this item, unless the blueprint names another

    public void ShowIconSprite(ILeague league) =>
        (_icon.Live() ?? Get<CanvasImage>()!).Sprite = AtlasesCollectionLoader.GetSpriteByName(league.GetSmallIcon());
}
