/*
 * Offers fixed gifts through the same interfaces as a loaded track. Days calls MakeDay for each
 * number from 1 to Length, and MakeDay takes the day's status from the rule that real tracks use.
 * The longer variant overrides only the length and the number in the picture names.
 */
using Tactorix.Economy.Rewards;

namespace Tactorix.Meta.Hub.DailyBonus.Windows;

/// <summary>A week of made-up gifts, to show a window without a server.</summary>
public class DailyBonusDummy(int day) : IDailyBonus
{
    private const string Monster = "RewardMonster";

    public DailyBonusType Type => DailyBonusType.Novice;
    public DateTime NextRewardTime => DateTime.MaxValue;
    public int CurrentDay { get; } = day;
    public bool CanCollect => true;
    /// <summary>
    /// Built anew at each read, so two reads give different day objects.
    /// </summary>
    public IReadOnlyDictionary<int, IDailyBonusDay> Days => Enumerable.Range(1, Length).ToDictionary(index => index, MakeDay);

    protected virtual int Length => 7;
    protected virtual int HeapSize => 1;

    /// <summary>
    /// With day 3 as the current one, 1 and 2 are Applied, 3 is NotApplied and 4 onwards are
    /// Upcoming, which agrees with CanCollect being true.
    /// </summary>
    public RewardStatus GetStatus(int index) => DailyBonusFabric.StatusOf(index, CurrentDay, isApplied: false);

    private IDailyBonusDay MakeDay(int index)
    {
        // Days from 8 on, which only the longer track has, share the last arm. HeapSize 2 turns
        // day 4's picture into "Gem_2".
        var (type, id, count, picture) = index switch
        {
            1 => ("monster", "1", 1, Monster),
            2 => ("monster", "2", 1, Monster),
            3 => ("item", "summon_key_common", 1, ""),
            4 => ("resource", "gems", 128, $"Gem_{HeapSize}"),
            5 => ("resource", "gold", 123, $"Gold_{HeapSize}"),
            6 => ("monster", "3", 7, Monster),
            7 => ("monster", "4", 88, Monster),
            _ => ("monster", "5", 128, Monster),
        };
        return new DailyBonusDayDummy(new([RewardFactory.CreateReward(type, id, count)], picture, GetStatus(index)));
    }
}

/// <summary>A month of them.</summary>
public sealed class DailyBonusDummyMain(int day) : DailyBonusDummy(day)
{
    protected override int Length => 30;
    protected override int HeapSize => 2;
}

public sealed record DailyBonusDayDummy(DailyReward Reward) : IDailyBonusDay;

/// <remarks>Not used yet. For trying the gifts' windows out.</remarks>
public sealed class DailyBonusClaimControllerDummy : IDailyBonusClaimController
{
    public void ApplyReward(IDailyBonus dailyBonus)
    {
    }
}
