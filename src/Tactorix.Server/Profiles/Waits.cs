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
    // A date, or a map of them.
    private static readonly (string Bit, string Key)[] LastTimes =
    [
        ("QuestBit", "lastUpdate"), ("MultichestCounterBit", "LastRefreshTime"), ("SummonBit", "MonsterLastFreeLotClaimed"), ("SummonBit", "EquipLastFreeLotClaimed"),
        ("JourneyBit", "claimed_idle_chest_dt"), ("JourneyBit", "fast_rewards_refresh_dt"), ("IdleRewardsBit", "RefreshTime"), ("OffersBit", "LotInfo"),
        ("BundleBit", "generated_groups"), ("ActivitiesBit", "history"),
    ];

    /// <summary>Lets every wait from a future date begin now, and ends the activities that began in the future: they would keep others from their turn.</summary>
    public static void BeginAnew(Db db, string profileId, DateTime now)
    {
        var (profile, latest) = (Profile.Get(db, profileId), Answers.Date(now));
        foreach (var (bit, key) in LastTimes)
            if (profile.Peek(bit) is { } record)
                Limit(record, key, latest);
        foreach (var offers in Entries("BundleBit", "actual_bundle_groups"))
            Limit(offers, "started_at", latest);
        foreach (var activity in Entries("ActivitiesBit", "activities").Where(activity => IsLater(activity["start"], latest)))
            activity["finish"] = latest;
        profile.Save(db);

        IEnumerable<JsonObject> Entries(string bit, string key) => (profile.Peek(bit)?[key] as JsonObject ?? []).Select(entry => entry.Value).OfType<JsonObject>();
    }

    private static void Limit(JsonObject parent, string key, string latest)
    {
        if (parent[key] is JsonObject map)
            map.Select(entry => entry.Key).ToList().ForEach(inner => Limit(map, inner, latest));
        else if (IsLater(parent[key], latest))
            parent[key] = latest;
    }

    private static bool IsLater(JsonNode? date, string latest) => string.CompareOrdinal(Json.Text(date), latest) > 0;
}
