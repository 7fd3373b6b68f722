using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

// TODO: a beginning: what the battle window needs of it.

/// <summary>All players of the match, the strongest on top.</summary>
public sealed class PlayerList : SceneNode, ILockableVisual
{
    /// <param name="reset">Builds the list anew.</param>
    public void Init(ITurnController turnController, IParticipantsContainer participants, bool reset)
    {
    }

    public void SetLockedByAnimation(bool locked)
    {
    }
}
