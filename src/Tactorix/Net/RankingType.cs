/*
 * Kinds of ranking, each with an explicitly fixed number.
 */
namespace Tactorix.Net;

public enum RankingType
{
    PvpWorld = 0,
    GuildAssortment = 1,
    PvpCountry = 2,
    PvpFriends = 3,
    GuildRanking = 4,
    GuildSearch = 5,
}
