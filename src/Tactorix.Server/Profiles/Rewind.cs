using System.Globalization;
using System.Text.RegularExpressions;
using Tactorix.Server.Http;
using Tactorix.Server.Logins;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Profiles;

/// <summary>After a date that was ahead, profiles hold dates that are still to come, and every wait would last until then.</summary>
internal static partial class Rewind
{
    /// <summary>Moves them back by <paramref name="length"/>, in the profiles of all who have played since.</summary>
    public static void All(Db db, DateTime now, TimeSpan length)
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
    }

    /// <summary>Moves the dates of a JSON text back that lie after <paramref name="now"/>.</summary>
    public static string Move(string text, DateTime now, TimeSpan length) => Dates().Replace(text, found =>
        DateTime.TryParse(found.Value, CultureInfo.InvariantCulture, out var date) && date > now
            ? Answers.Date(new(Math.Max(0, date.Ticks - length.Ticks)))
            : found.Value);

    [GeneratedRegex("""(?<=^|")\d{4}-\d\d-\d\dT\d\d:[\d:.]+""")]
    private static partial Regex Dates();
}
