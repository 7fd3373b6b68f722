namespace Tactorix.Meta.Hub.DailyBonus;

public interface IDailyBonusFabric
{
    /// <summary>One track for each of the server's records, in their order.</summary>
    IReadOnlyList<IDailyBonus> CreateDailyBonus(DailyBonusServerData serverData);
}

/// <summary>Joins the server's day of a track with the table's gifts.</summary>
public sealed class DailyBonusFabric(IDayStaticDataProvider staticData) : IDailyBonusFabric
{
    public IReadOnlyList<IDailyBonus> CreateDailyBonus(DailyBonusServerData serverData) =>
        [.. (serverData.result?.DailyBonuses ?? []).Select(CreateTrack)];

    /// <summary>Every day before the current one counts as taken.</summary>
    internal static RewardStatus StatusOf(int day, int currentDay, bool isApplied) =>
        day > currentDay ? RewardStatus.Upcoming : day < currentDay || isApplied ? RewardStatus.Applied : RewardStatus.NotApplied;

    private DailyBonusData CreateTrack(DailyBonusDayServerData track)
    {
        var rows = staticData.GetDays(track.Type);
        var days = new Dictionary<int, IDailyBonusDay>();
        foreach (var day in Enumerable.Range(1, rows.Keys.Append(0).Max()))
        {
            days[day] = new DailyBonusDay(rows.GetValueOrDefault(day) is { Rewards.Count: > 0 } row
                ? new(row.Rewards, row.Blueprint, StatusOf(day, track.Day, track.Applied))
                : DailyReward.GetEmpty());
        }
        return new(track.Type, track.NextUpdate, track.Day, days);
    }
}
