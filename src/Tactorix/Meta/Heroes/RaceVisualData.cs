/*
 * Holds a sprite and a colour per race in a settings asset, which the helper loads by name and
 * searches for one race.
 */
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes;

/// <summary>The badge and the colour of each race.</summary>
public sealed class RaceVisualData : SettingsAsset
{
    public List<RaceInfo> monsterRaces { get; set; } = [];

    public sealed record RaceInfo
    {
        public required Race race { get; init; }
        public required Color color { get; init; }
        public string sprite { get; init; } = "";
    }
}

public static class RaceInfoHelper
{
    /// <summary>Null for a race that "RaceVisualInfo" lacks.</summary>
    public static RaceVisualData.RaceInfo? GetRaceInfo(Race race)
    {
        // An asset that isn't there counts as an empty list, so the result is null as well. If a
        // race is listed twice, the first entry wins.
        foreach (var info in Load().Live()?.monsterRaces ?? [])
            if (info.race == race)
                return info;
        return null;
    }

    private static RaceVisualData? Load() => Resources.Load<RaceVisualData>("RaceVisualInfo");
}
