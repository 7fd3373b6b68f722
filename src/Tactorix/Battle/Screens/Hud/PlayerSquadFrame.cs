using System.Numerics;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

// TODO: a beginning: what the battle window needs of it.

/// <summary>The slots on the board: how many there are, and what the next one costs.</summary>
public sealed class PlayerSquadFrame : SceneNode
{
    public void Init(
        PlayerShopFrame shopFrame, IParticipantController participant, IBattleController battleController, IBattleVisualController visualController,
        IModeDataProvider modeDataProvider, ITurnController turnController, IParticipantsContainer participants)
    {
    }

    /// <summary>Keeps the button from placing the best army.</summary>
    public void SetPlaceBestLocked(bool locked)
    {
    }

    public bool SafeCollidedForBehaviour(Vector3 globalPos) => false;
}
