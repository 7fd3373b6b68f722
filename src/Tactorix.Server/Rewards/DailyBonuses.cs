using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Rewards;

/// <summary>
/// The daily gifts, on up to three tracks: one for all players, one for newcomers and one for returning players. A track advances at
/// midnight, but only past a claimed gift. The player sees one track at a time: the general one waits while another runs.
/// </summary>
internal sealed class DailyBonuses(Store store, LiveContent content, TimeProvider time)
{
    private const string Main = "Main";
    private const string Novice = "Novice";
    private const string Reengagement = "Reengagement";

    private const string RunningTrack = $"FROM daily_bonus WHERE profile_id = $1 ORDER BY type = '{Main}', type LIMIT 1";

    private static readonly TimeSpan LongAway = TimeSpan.FromDays(7);

    public void AddTo(Router router) => router.Add("daily_bonus/get_daily_rewards_info", Tell);

    /// <summary>Starts the tracks of a new player.</summary>
    public static void Welcome(Db db, string profileId, DateTime now)
    {
        Start(db, profileId, Main, now);
        Start(db, profileId, Novice, now);
    }

    /// <summary>Records a visit, and starts the track for returning players after a long absence.</summary>
    public void Greet(Db db, string profileId)
    {
        var now = time.GetUtcNow().UtcDateTime;
        db.Run( // the last gift came while the date was ahead
            "UPDATE daily_bonus SET next_update = $2 WHERE profile_id = $1 AND next_update > $3",
            profileId, Answers.Date(now), Answers.Date(Midnight(now)));
        var wasLongAway = db.One(
            "SELECT last_visit <= $2 FROM profile WHERE id = $1", row => row.GetBoolean(0), profileId, Answers.Date(now - LongAway));
        db.Run("UPDATE profile SET last_visit = $2 WHERE id = $1", profileId, Answers.Date(now));
        if (wasLongAway)
            Start(db, profileId, Reengagement, now);
    }

    /// <summary>False when the player has no such track, or has taken its gift before.</summary>
    public static bool Claim(Db db, string profileId, string type) =>
        db.Run(
            "UPDATE daily_bonus SET applied = 1 WHERE profile_id = $1 AND type = $2 COLLATE NOCASE AND applied = 0", profileId, type) > 0;

    private static void Start(Db db, string profileId, string type, DateTime now) =>
        db.Run(
            "INSERT OR REPLACE INTO daily_bonus VALUES ($1, $2, 1, 0, $3, $4)", profileId, type, Answers.Date(Midnight(now)), RoundOf(now));

    /// <summary>The number of the day on which a track begins: by it the client draws other gifts each time.</summary>
    private static int RoundOf(DateTime now) => (now - DateTime.UnixEpoch).Days;

    private static DateTime Midnight(DateTime now) => now.Date.AddDays(1);

    private async Task<JsonNode?> Tell(Call call) => await store.Write(db =>
    {
        MoveOn(db, call.ProfileId, time.GetUtcNow().UtcDateTime);
        var tracks = db.All($"SELECT type, day, applied, next_update, round {RunningTrack}", row => (JsonNode)new JsonObject
        {
            ["type"] = row.GetString(0), ["day"] = row.GetInt32(1), ["applied"] = row.GetBoolean(2), ["next_update"] = row.GetString(3),
            ["round"] = row.GetInt32(4),
        }, call.ProfileId);
        return new JsonObject { ["daily_bonuses"] = new JsonArray([.. tracks]) };
    });

    private void MoveOn(Db db, string profileId, DateTime now)
    {
        var due = db.All("SELECT type, day, applied FROM daily_bonus WHERE profile_id = $1 AND next_update <= $2",
            row => (Type: row.GetString(0), Day: row.GetInt32(1), WasTaken: row.GetBoolean(2)), profileId, Answers.Date(now));
        foreach (var (type, day, wasTaken) in due)
        {
            var next = wasTaken ? day + 1 : day;
            if (next > LastDay(type))
            {
                if (type != Main)
                {
                    db.Run("DELETE FROM daily_bonus WHERE profile_id = $1 AND type = $2", profileId, type);
                    continue;
                }
                next = 1;
            }
            db.Run(
                """
                UPDATE daily_bonus SET day = $3, applied = 0, next_update = $4, round = iif(day > $3, $5, round)
                WHERE profile_id = $1 AND type = $2
                """,
                profileId, type, next, Answers.Date(Midnight(now)), RoundOf(now));
        }
    }

    private int LastDay(string type)
    {
        var table = content.Now.Columns<DailyBonusConfigData>("DailyBonus");
        return table.bonus_type.Zip(table.day).Where(row => row.First == type).Select(row => int.Parse(row.Second)).DefaultIfEmpty(1).Max();
    }
}
