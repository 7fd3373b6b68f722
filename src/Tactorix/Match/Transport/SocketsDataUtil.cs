using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport;

public static class SocketsDataUtil
{
    /// <summary>
    /// A player's place, from 1: the living by their warlords' health, then the others, of whom the one does better who has held out
    /// longer. No two share a place: of equals, the one who has joined first is ahead. One who doesn't play comes after all.
    /// </summary>
    /// <param name="lastRounds">The round in which each player lost the last health. Remaining players are missing.</param>
    public static int GetMatchPlace(
        IReadOnlyCollection<SocketsPlayerData> players, string profileId, IReadOnlyDictionary<string, int> lastRounds)
    {
        return 1 + players.OrderByDescending(Rank).TakeWhile(player => player.profile_id != profileId).Count();

        (int, int) Rank(SocketsPlayerData player) => (lastRounds.GetValueOrDefault(player.profile_id, int.MaxValue), player.profile.hp);
    }

    /// <summary>The place of a player who gives up: behind all others who live.</summary>
    public static int GetMatchPlaceForSurrender(IEnumerable<SocketsPlayerData> players, string profileId)
        => 1 + players.Count(player => player.profile_id != profileId && player.profile.hp > 0);
}
