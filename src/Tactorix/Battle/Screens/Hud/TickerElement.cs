using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

// TODO: a beginning: what the battle window needs of it.

/// <summary>News of the other players.</summary>
public sealed class TickerElement : SceneNode
{
    public void ResetTicker()
    {
    }

    public void OnParticipantLose(IParticipant participant)
    {
    }

    /// <summary>Somebody has a monster of the highest grade.</summary>
    public void OnGeneralStar(IParticipant participant, int monsterId)
    {
    }

    public void OnStarThree(IParticipant participant, int monsterId)
    {
    }
}
