using Tactorix.Match;
using Tactorix.Match.Transport;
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

    /// <param name="requestsCompleteTimes">The seconds that each answer took, by what was asked.</param>
    void SendPlayerConnectionStats(string matchId, IReadOnlyDictionary<SocketsClientServerEvents, List<double>> requestsCompleteTimes);
}
