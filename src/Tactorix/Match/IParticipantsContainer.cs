using Tactorix.Foundation;

namespace Tactorix.Match;

/// <summary>The players of a match.</summary>
public interface IParticipantsContainer : IUpdatableObject
{
    /// <summary>In the order in which the match side first reported them.</summary>
    IReadOnlyList<IParticipantController> GetParticipantControllers();

    /// <summary>Null until the match side has reported the local player.</summary>
    IPlayerParticipantController? GetLocalParticipantController();

    /// <summary>The place that the local player would take now.</summary>
    int GetLocalParticipantMatchPlace(bool isSurrender);
}
