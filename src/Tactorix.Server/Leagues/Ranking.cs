using Tactorix.Server.Storage;

namespace Tactorix.Server.Leagues;

/// <summary>Ranks players by fame. Of equals the older profile comes first.</summary>
internal static class Ranking
{
    /// <summary>Among all players, from 1.</summary>
    public static int PlaceOf(Db db, string profileId, int fame) => 1 + db.One(
        "SELECT count(*) FROM profile WHERE fame > $2 OR (fame = $2 AND created < (SELECT created FROM profile WHERE id = $1))",
        row => row.GetInt32(0), profileId, fame);

    /// <summary>Among those of the same league, from 1.</summary>
    public static int PlaceInLeague(Db db, string profileId, int fame, int league) => 1 + db.One(
        """
        SELECT count(*) FROM profile WHERE (fame > $2 OR (fame = $2 AND created < (SELECT created FROM profile WHERE id = $1)))
            AND json_extract(pvp, '$.player.league') = $3
        """,
        row => row.GetInt32(0), profileId, fame, league);
}
