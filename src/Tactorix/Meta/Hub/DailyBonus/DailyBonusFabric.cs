using Tactorix.Economy.Rewards;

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

    /// <summary>The first round of players who began before there were any has no number.</summary>
    private static List<IReward> Promise(IDayStaticData row, int round) =>
        [.. row.Rewards.Select((reward, i) => reward.PromisedFor($"daily bonus {row.Type} {row.Day} {i}{(round > 0 ? $" {round}" : "")}"))];

    private DailyBonusData CreateTrack(DailyBonusDayServerData track)
    {
        var rows = staticData.GetDays(track.Type);
        var days = new Dictionary<int, IDailyBonusDay>();
        foreach (var day in Enumerable.Range(1, rows.Keys.Append(0).Max()))
        {
            days[day] = new DailyBonusDay(rows.GetValueOrDefault(day) is { Rewards.Count: > 0 } row
                ? new(Promise(row, track.Round), row.Blueprint, StatusOf(day, track.Day, track.Applied))
                : DailyReward.GetEmpty());
        }
        return new(track.Type, track.NextUpdate, track.Day, days);
    }
}
