using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport;

public static class SocketsDataUtil
{
    /// <summary>
    /// A player's place, from 1: the living by their warlords' health, then the others, of whom the one does better who has held out
    /// longer. One who doesn't play comes after all.
    /// </summary>
    /// <param name="lastRounds">The round in which each player has lost his last health; the living are not in it.</param>
    public static int GetMatchPlace(IReadOnlyCollection<SocketsPlayerData> players, string profileId, IReadOnlyDictionary<string, int> lastRounds)
    {
        var own = players.FirstOrDefault(player => player.profile_id == profileId);
        return own == null ? players.Count + 1 : 1 + players.Count(player => Rank(player).CompareTo(Rank(own)) > 0);

        (int, int) Rank(SocketsPlayerData player) => (lastRounds.GetValueOrDefault(player.profile_id, int.MaxValue), player.profile.hp);
    }

    /// <summary>The place of a player who gives up: behind all others who live.</summary>
    public static int GetMatchPlaceForSurrender(IEnumerable<SocketsPlayerData> players) => players.Count(player => player.profile.hp > 0);
}
