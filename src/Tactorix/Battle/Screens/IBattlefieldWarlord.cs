using System.Numerics;
using Tactorix.Match;

namespace Tactorix.Battle.Screens;

/// <summary>The figure of a side's warlord beside the board.</summary>
public interface IBattlefieldWarlord
{
    /// <summary>The middle of the figure in the world.</summary>
    Vector3 GetCenter();

    string GetWarlordId();

    /// <summary>Shows the participant's warlord; resolves when it stands.</summary>
    IPromise Init(IParticipantController participantController, float alpha);
}
