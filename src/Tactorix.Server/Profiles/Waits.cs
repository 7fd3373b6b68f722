using Tactorix.Server.Http;
using Tactorix.Server.Storage;
using Tactorix.Server.Updates;

namespace Tactorix.Server.Profiles;

/// <summary>
/// Players wait from the last time of something to the next. When the machine's date has been set back since, that last time lies in the
/// future, and the wait would go on until then.
/// </summary>
internal static class Waits
{
    private const string End = "finish"; // the only dates of a profile that may lie in the future

    /// <summary>
    /// Lets every wait from a future date begin now, and ends the activities that began in the future: they would
    /// keep others from their turn.
    /// </summary>
    public static void BeginAnew(Db db, string profileId, DateTime now)
    {
        var (profile, latest) = (Profile.Get(db, profileId), Answers.Date(now));
        foreach (var activity in (profile.Peek("ActivitiesBit")?["activities"] as JsonObject ?? []).Select(
            entry => entry.Value).OfType<JsonObject>())
            if (IsLater(activity["start"], latest))
                activity[End] = latest;
        if (Limit(profile.Bits, latest))
            profile.Save(db);
    }

    /// <summary>Returns whether there was a later date.</summary>
    private static bool Limit(JsonNode? node, string latest)
    {
        var hasChanged = false;
        if (node is JsonArray list)
            foreach (var entry in list)
                hasChanged |= Limit(entry, latest);
        if (node is not JsonObject map)
            return hasChanged;
        foreach (var (key, value) in map.ToList())
            if (key != End && IsLater(value, latest))
            {
                map[key] = latest;
                hasChanged = true;
            }
            else
            {
                hasChanged |= Limit(value, latest);
            }
        return hasChanged;
    }

    private static bool IsLater(JsonNode? value, string latest) =>
        Json.Text(value) is [_, _, _, _, '-', _, _, '-', _, _, 'T', _, _, ':', ..] date && string.CompareOrdinal(date, latest) > 0;
}
