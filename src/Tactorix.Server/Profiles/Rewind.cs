using System.Globalization;
using System.Text.RegularExpressions;
using Tactorix.Server.Http;
using Tactorix.Server.Leagues;
using Tactorix.Server.Logins;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Profiles;

/// <summary>After a date that was ahead, profiles hold dates that are still to come, and every wait would last until then.</summary>
internal static partial class Rewind
{
    /// <summary>Moves them back by <paramref name="length"/>, in the profiles of all who have played since.</summary>
    /// <param name="since">When the machine's date was right again.</param>
    public static void All(Db db, DateTime now, TimeSpan length, DateTime since)
    {
        foreach (var id in db.All("SELECT id FROM profile WHERE last_visit > $1", row => row.GetString(0), Answers.Date(now)))
        {
            var (created, lastVisit, bits) = db.One( // one at a time: all of them may be too much for the memory
                "SELECT created, last_visit, bits FROM profile WHERE id = $1", row => (row.GetString(0), row.GetString(1), row.GetString(2)), id);
            db.Run(
                "UPDATE profile SET created = $2, last_visit = $3, bits = $4 WHERE id = $1",
                id, Move(created!, now, length), Move(lastVisit!, now, length), Move(bits!, now, length));
            Sessions.SetBehind(db, id, true); // a game that still runs has the former dates
        }
        db.Run("UPDATE reward SET accepted = $1 WHERE accepted > $1", Answers.Date(now));
        db.Run("UPDATE meta SET value = min(value, $1) WHERE key = 'season'", Season.At(since).Number + 1); // only that day's has ended
    }

    /// <summary>
    /// Moves the dates of a JSON text back that lie after <paramref name="now"/>. A subscription owes a chest for each day from the last
    /// collection to its end, so the one moves only with the other.
    /// </summary>
    public static string Move(string text, DateTime now, TimeSpan length) => Dates().Replace(text, found =>
        found.Groups["date"].Captures.All(date => DateTime.TryParse(date.Value, CultureInfo.InvariantCulture, out var time) && time > now)
            ? Answers.Date(new(Math.Max(0, DateTime.Parse(found.Value, CultureInfo.InvariantCulture).Ticks - length.Ticks)))
            : found.Value);

    [GeneratedRegex("""(?<=^|"last_applied":"(?<date>[^"]+)","finish":"|")(?<date>\d{4}-\d\d-\d\dT\d\d:[\d:.]+)""")]
    private static partial Regex Dates();
}
