using System.Globalization;
using Microsoft.Data.Sqlite;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Matches;
using Tactorix.Server.Storage;
using Tactorix.Server.Updates;

namespace Tactorix.Server.Profiles;

/// <summary>
/// Profiles are full of dates: when something has begun, or came last. After the machine's date has gone back they lie in the future, and
/// every wait would go on until then. Nobody can tell whether the date is wrong now or was before, so the profile follows it, but keeps
/// what it replaces, and gets that back when the machine's date returns.
/// </summary>
internal static class WrongDates
{
    private const string End = "finish"; // of what began at another date of the same record
    private const string Waits = "waits"; // beside the bits while their dates are changed

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <summary>Makes the dates of a profile fit the machine's when a visit begins.</summary>
    /// <returns>The player's time, and how long the player was away.</returns>
    public static (DateTime Now, TimeSpan Away) Settle(Db db, string profileId, ContentSet content, DateTime machine)
    {
        var (last, latest) = (LastVisit(db, profileId), machine);
        if (Leap.Find(db, profileId) is { } leap)
        {
            var hasReturned = machine + PlayerClocks.Drift >= last + leap.Length;
            if (hasReturned || (machine < leap.From && (machine - last > 2 * Day || last - machine >= Day)))
            {
                Change(db, profileId, dates => PutBack(dates, leap.Kept, leap));
                if (!hasReturned && machine > last)
                    latest -= Day; // from one wrong date to another: what takes longer than a day goes on
                last += leap.Length;
                Leap.Forget(db, profileId);
            }
            else if (machine >= leap.From)
            {
                Leap.Forget(db, profileId); // day by day: so it was wrong before
            }
        }
        if (last - machine < Day)
        {
            Absences.Note(db, Profile.Get(db, profileId), last, machine);
            return (last > machine ? last : machine, machine - last);
        }
        var back = new Leap(last, machine, latest, []);
        Change(db, profileId, dates => Replace(dates, back.Kept, back));
        if (!Absences.Undo(db, profileId, content, last, machine))
            back.Keep(db, profileId);
        return (machine, default);
    }

    /// <summary>By the player's time.</summary>
    public static DateTime LastVisit(Db db, string profileId) =>
        Read(db.One("SELECT last_visit FROM profile WHERE id = $1", row => row.GetString(0), profileId)) ?? default;

    /// <summary>By how much the profile's dates have gone back with the machine's.</summary>
    public static TimeSpan LeapOf(Db db, string profileId) => Leap.Find(db, profileId)?.Length ?? default;

    /// <summary>Changes all dates from which the player waits for something.</summary>
    private static void Change(Db db, string profileId, Action<JsonObject> change)
    {
        var profile = Profile.Get(db, profileId);
        var (gifts, chests) = (new JsonObject(), new JsonObject());
        foreach (var (type, next) in db.All(
            "SELECT type, next_update FROM daily_bonus WHERE profile_id = $1", row => (row.GetString(0), row.GetString(1)), profileId))
            gifts[type] = next;
        foreach (var (id, taken) in db.All(
            "SELECT id, accepted FROM reward WHERE profile_id = $1 AND source = $2 AND accepted IS NOT NULL",
            row => (row.GetString(0), row.GetString(1)), profileId, MatchResults.DailyChest))
            chests[id] = taken;
        profile.Bits[Waits] = new JsonObject { [nameof(gifts)] = gifts, [nameof(chests)] = chests };
        change(profile.Bits);
        profile.Bits.Remove(Waits);
        profile.Save(db);
        foreach (var (type, next) in gifts)
            db.Run("UPDATE daily_bonus SET next_update = $3 WHERE profile_id = $1 AND type = $2", profileId, type, Json.Text(next));
        foreach (var (id, taken) in chests)
            db.Run("UPDATE reward SET accepted = $2 WHERE id = $1", id, Json.Text(taken));
    }

    /// <summary>Replaces the dates that lie in the future now.</summary>
    /// <param name="kept">Gets the former ones, in records like theirs.</param>
    private static void Replace(JsonNode node, JsonObject kept, Leap leap)
    {
        foreach (var (key, value) in Entries(node))
            if (Read(value) is { } date)
            {
                if (date <= leap.Latest)
                    continue;
                kept[key] = Json.Text(value);
                if (key != End)
                    value!.ReplaceWith(Answers.Date(leap.Follow(date)));
            }
            else if (value != null)
            {
                var inner = new JsonObject();
                Replace(value, inner, leap);
                if (inner.Count > 0)
                    kept[key] = inner;
            }
        // What began before ends as planned: it may have been paid for.
        if (Read(kept[End]) is { } end && kept.Any(entry => entry.Key != End && Read(entry.Value) != null))
            node[End] = Answers.Date(leap.Follow(end));
    }

    /// <summary>Puts the kept dates back, unless newer ones have taken their place. Those are moved to when they really were.</summary>
    private static void PutBack(JsonNode node, JsonObject? kept, Leap leap)
    {
        foreach (var (key, value) in Entries(node))
            if (Read(value) is { } date)
            {
                if (Read(kept?[key]) is { } former && (date == former || date == leap.Follow(former)))
                    value!.ReplaceWith(Json.Text(kept![key]));
                else if (date > leap.To && date < DateTime.MaxValue - leap.Length)
                    value!.ReplaceWith(Answers.Date(date + leap.Length));
            }
            else if (value != null)
            {
                PutBack(value, kept?[key] as JsonObject, leap);
            }
    }

    private static List<(string Key, JsonNode? Value)> Entries(JsonNode node) => node switch
    {
        JsonObject map => [.. map.Select(entry => (entry.Key, entry.Value))],
        JsonArray list => [.. list.Select((item, i) => (i.ToString(CultureInfo.InvariantCulture), item))],
        _ => [],
    };

    private static DateTime? Read(JsonNode? value) => Read(Json.Text(value));

    /// <summary>Null for any other text.</summary>
    public static DateTime? Read(string? text) =>
        text is [_, _, _, _, '-', _, _, '-', _, _, 'T', _, _, ':', ..]
        && DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date)
            ? date.DateTime
            : null;

    /// <summary>The machine's date has gone back.</summary>
    /// <param name="From">When the player was last seen before.</param>
    /// <param name="Latest">What past dates were replaced by.</param>
    /// <param name="Kept">The dates that were replaced.</param>
    private sealed record Leap(DateTime From, DateTime To, DateTime Latest, JsonObject Kept)
    {
        public TimeSpan Length => From - To;

        public static Leap? Find(Db db, string profileId) => db.One(
            "SELECT came_from, came_to, latest, dates FROM leap WHERE profile_id = $1",
            row => new Leap(At(row, 0), At(row, 1), At(row, 2), JsonNode.Parse(row.GetString(3))!.AsObject()), profileId);

        public static void Forget(Db db, string profileId) => db.Run("DELETE FROM leap WHERE profile_id = $1", profileId);

        public void Keep(Db db, string profileId) => db.Run(
            "INSERT OR REPLACE INTO leap VALUES ($1, $2, $3, $4, $5)",
            profileId, Answers.Date(From), Answers.Date(To), Answers.Date(Latest), Kept.ToJsonString());

        /// <summary>What was past has just been; what was to come is as far away as it was.</summary>
        public DateTime Follow(DateTime date) => date <= Latest ? date : date <= From ? Latest : date - Length;

        private static DateTime At(SqliteDataReader row, int column) => Read(row.GetString(column))!.Value;
    }
}
