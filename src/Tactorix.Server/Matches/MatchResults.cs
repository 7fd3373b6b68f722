using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Player;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Leagues;
using Tactorix.Server.Profiles;
using Tactorix.Server.Rewards;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Matches;

/// <summary>The result of a match for one person.</summary>
/// <param name="IsTold">Whether the player was connected and got the result.</param>
internal sealed record MatchEnd(string MatchId, string ProfileId, int ModeId, ModeType Mode, int Place, bool IsTold);

/// <summary>Stores how matches change their players' profiles.</summary>
internal sealed class MatchResults(Store store, LiveContent content, TimeProvider time)
{
    public const string DailyChest = "daily_pvp";
    private const int LastRewardedPlace = 3;

    /// <summary>Returns the league record after the match.</summary>
    public Task<OnlinePlayerLeagueData> Write(MatchEnd end) => store.Write(db =>
    {
        var now = time.GetUtcNow().UtcDateTime;
        var profile = Profile.Get(db, end.ProfileId);
        var (pvp, player) = (profile.Pvp, profile.Pvp.player);
        if (!player.match_counter.TryGetValue((int)end.Mode, out var count))
            player.match_counter[(int)end.Mode] = count = new(); // the client unlocks a mode, together with its gift
        count.total_matches++;
        if (end.Place == 1)
            count.wins_matches++;
        var fame = player.fame;
        if (end.Mode == ModeType.Ranked)
        {
            var leagues = LeagueTable.Of(content.Now);
            player.fame = Math.Max(0, fame + leagues.Get(player.league).FameFor(end.Place));
            player.league = leagues.ByFame(player.fame).Id;
            pvp.max_league = Math.Max(pvp.max_league, player.league);
            pvp.max_league_ever = Math.Max(pvp.max_league_ever, player.league);
            pvp.cur_season_participation = true;
            if (end.Place <= LastRewardedPlace)
                RenewDailyChest(db, profile.Id, leagues.Get(player.league).DailyChest, now);
        }
        profile.Save(db);
        db.Run("INSERT OR IGNORE INTO match_result VALUES ($1, $2, $3, $4, $5, $6, NULL, $7)",
            end.MatchId, end.ProfileId, end.ModeId, end.Place, player.fame - fame, Answers.Date(now), end.IsTold);
        return player;
    });

    /// <summary>Returns the last match that ended while the player was away, and the fame of all of them. Each counts only once.</summary>
    public Task<(string Id, int Fame)?> TakeUntold(string profileId) => store.Write(db =>
    {
        var ends = db.All(
            "SELECT match_id, delta_fame FROM match_result WHERE profile_id = $1 AND told = 0 ORDER BY finished DESC",
            row => (row.GetString(0), row.GetInt32(1)), profileId);
        if (ends.Count == 0)
            return ((string, int)?)null;
        db.Run("UPDATE match_result SET told = 1 WHERE profile_id = $1", profileId);
        return (ends[0].Item1, ends.Sum(end => end.Item2));
    });

    /// <summary>One chest a day: the next is available when the last is claimed and its hour has passed since.</summary>
    private void RenewDailyChest(Db db, string profileId, string chest, DateTime now)
    {
        if (db.One(
            "SELECT id, accepted FROM reward WHERE profile_id = $1 AND source = $2",
            row => (Id: row.GetString(0), Taken: row.IsDBNull(1) ? null : row.GetString(1)),
            profileId, DailyChest) is { Id: not null } last)
        {
            var hour = TimeSpan.Parse(
                GameConstants.Of(content.Now).Text("pvp_daily_rewards_time") ?? "00:00", CultureInfo.InvariantCulture);
            var renewed = now.Date + hour <= now ? now.Date + hour : now.Date.AddDays(-1) + hour;
            if (last.Taken == null || DateTime.Parse(last.Taken, CultureInfo.InvariantCulture) >= renewed)
                return;
            db.Run("DELETE FROM reward WHERE id = $1", last.Id);
        }
        ServerRewards.Add(db, profileId, DailyChest, "chest", chest, 1, Answers.Date(now));
    }
}
