using System.Numerics;
using Tactorix.Match;

namespace Tactorix.Battle.Screens;

/// <summary>The warlord of one side, beside the board.</summary>
public interface IBattlefieldWarlord
{
    /// <summary>World position of the figure's centre.</summary>
    Vector3 GetCenter();

    string GetWarlordId();

    /// <summary>Shows the participant's warlord. Resolves when it is loaded.</summary>
    IPromise Init(IParticipantController participantController, float alpha);
}
