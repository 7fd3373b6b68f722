using Tactorix.Match;
using Tactorix.Player;

namespace Tactorix.Analytics;

/// <summary>Notes how matches go.</summary>
public interface IMatchStatistics
{
    void SendPlayerMatch(
        bool isFinish, int playerPlace, string matchId, IModeDataProvider mode, IParticipantsContainer participants, FameChangeData fameChange);

    /// <param name="winnerId">Empty for a draw.</param>
    void SendPlayerBattle(
        string battleId, string matchId, int roundId, IModeDataProvider mode, IParticipant player, IParticipant opponent, string winnerId,
        DateTime startTime, bool isReconnected);
}
