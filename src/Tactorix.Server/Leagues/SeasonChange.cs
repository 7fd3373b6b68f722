/*
 * ChangeIfDue compares the current season with the last one it handled, and on a difference runs
 * Change in one store.Write. Change reads the season kept in the meta table. If that one is over,
 * it goes through the players by fame, and End rewards and resets each. The new number is then
 * stored, so a restart or a second call doesn't end the season again.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Profiles;
using Tactorix.Server.Rewards;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Leagues;

/// <summary>Ends a season for all players at once, at the first request after its end.</summary>
internal sealed class SeasonChange(Store store, LiveContent content, TimeProvider time)
{
    /// <summary>
    /// Spares the database on most requests. It isn't persistent; the lasting number is in meta.
    /// </summary>
    private int _season;

    public async Task ChangeIfDue()
    {
        var now = Season.At(time.GetUtcNow().UtcDateTime).Number;
        if (now == _season)
            return;
        await store.Write(db => Change(db, now));
        // Set after the write, so that a failed change is tried again at the next request.
        _season = now;
    }

    private void Change(Db db, int season)
    {
        // After a date that was ahead, this season has ended already, but no later one.
        var last = db.One("SELECT min(value, $1) FROM meta WHERE key = 'season'", row => row.GetInt32(0), season + 1);
        // After a gap there is one change, not one per month: with 10 stored and 13 now, season 10
        // ends and 13 begins. A stored 30 with 20 now gives 21, so nothing ends before season 22.
        if (last > 0 && last < season)
        {
            var leagues = LeagueTable.Of(content.Now);
            // The whole list is read before End changes any fame, so places reflect the final
            // standing. Players with invalid JSON are skipped and take no place.
            var players = db.All("SELECT id, pvp FROM profile WHERE json_valid(pvp) ORDER BY fame DESC, created", Read);
            for (var i = 0; i < players.Count; i++)
                End(db, players[i].Id, players[i].Pvp, leagues, last, season, place: i + 1);
        }
        db.Run("INSERT OR REPLACE INTO meta VALUES ('season', $1)", Math.Max(last, season));
    }

    private void End(Db db, string id, PvpRecord pvp, LeagueTable leagues, int last, int season, int place)
    {
        var player = pvp.player;
        if (pvp.cur_season_participation)
        {
            // The reward and prev_last_stats need the old league and fame, so both must come
            // before the reset below.
            var (type, rewardId, count) = leagues.Get(player.league).SeasonEnd;
            ServerRewards.Add(db, id, "season_end", type, rewardId, count, Answers.Date(time.GetUtcNow().UtcDateTime), new JsonObject
            {
                ["season"] = last, ["league"] = player.league, ["place"] = place, ["fame"] = player.fame,
            });
        }
        pvp.prev_last_stats = new(player.league, player.fame, last);
        // The old league decides the starting fame, and that fame then decides the new league.
        player.fame = leagues.Get(player.league).NewSeasonFame;
        player.league = leagues.ByFame(player.fame).Id;
        player.season = season;
        pvp.max_league = player.league;
        pvp.cur_season_participation = false;
        // Fame is in the column and in the JSON. Both must change together, as rankings sort by
        // the column.
        db.Run("UPDATE profile SET fame = $2, pvp = $3 WHERE id = $1", id, player.fame, JsonSerializer.Serialize(pvp));
    }

    private static (string Id, PvpRecord Pvp) Read(SqliteDataReader row) =>
        (row.GetString(0), JsonSerializer.Deserialize<PvpRecord>(row.GetString(1))!);
}
