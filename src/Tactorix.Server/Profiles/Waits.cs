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
    ];

    /// <summary>Lets every wait from a future date begin now.</summary>
    public static void BeginAnew(Db db, string profileId, DateTime now)
    {
        var profile = Profile.Get(db, profileId);
        foreach (var (bit, key) in LastTimes)
            if (profile.Peek(bit) is { } record)
                Limit(record, key, Answers.Date(now));
        profile.Save(db);
    }

    private static void Limit(JsonObject parent, string key, string latest)
    {
        if (parent[key] is JsonObject map)
            map.Select(entry => entry.Key).ToList().ForEach(inner => Limit(map, inner, latest));
        else if (string.CompareOrdinal(Json.Text(parent[key]), latest) > 0)
            parent[key] = latest;
    }
}
