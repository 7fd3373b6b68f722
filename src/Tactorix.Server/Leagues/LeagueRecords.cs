/*
 * Serializes a player's league data with the serializer's default options, not those in Answers.
 */
using System.Text.Json;
using Tactorix.Player;

namespace Tactorix.Server.Leagues;

internal static class LeagueRecords
{
    /// <summary>As clients read it.</summary>
    public static JsonNode Write(OnlinePlayerLeagueData league) => JsonSerializer.SerializeToNode(league)!;
}
