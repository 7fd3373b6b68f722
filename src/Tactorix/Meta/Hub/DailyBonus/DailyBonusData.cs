using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Hub.DailyBonus;

public enum DailyBonusType
{
    Empty = 0,
    Novice = 1,
    Main = 2,
    Reengagement = 3,
}

public enum RewardStatus
{
    Unknown = 0,
    NoReward = 1,

    /// <summary>Today's, and not taken yet.</summary>
    NotApplied = 2,

    /// <summary>Taken, or past.</summary>
    Applied = 3,
    Upcoming = 4,
}

/// <summary>A series of daily rewards, as last received from the server.</summary>
public interface IDailyBonus
{
    DailyBonusType Type { get; }

    /// <summary>By the server's clock.</summary>
    DateTime NextRewardTime { get; }

    int CurrentDay { get; }
    IReadOnlyDictionary<int, IDailyBonusDay> Days { get; }
    bool CanCollect { get; }

    /// <summary>Its last gift has been taken.</summary>
    bool IsFinished => CurrentDay == Days.Count && !CanCollect;
}

public interface IDailyBonusDay
{
    DailyReward Reward { get; }
}

public sealed record DailyBonusDay(DailyReward Reward) : IDailyBonusDay;

public sealed record DailyBonusData(
    DailyBonusType Type, DateTime NextRewardTime, int CurrentDay, IReadOnlyDictionary<int, IDailyBonusDay> Days) : IDailyBonus
{
    public bool CanCollect =>
        Type != DailyBonusType.Empty && Days.GetValueOrDefault(CurrentDay)?.Reward.RewardStatus == RewardStatus.NotApplied;
}

/// <summary>The gift of one day of a loaded track.</summary>
public sealed class DailyReward(IReadOnlyList<IReward> rewards, string background, RewardStatus status) : IBlueprintNameProvider
{
    private int? _rolledForLeague;

    /// <summary>The name of its picture.</summary>
    public string Background { get; } = background;

    public RewardStatus RewardStatus { get; private set; } = status;

    /// <summary>Rolled once for each league, so that a claim grants the rewards shown on the card.</summary>
    public IReadOnlyList<IReward> Rewards
    {
        get
        {
            var league = LeagueModule.instance.CurLeagueNum;
            if (_rolledForLeague == league)
                return rewards;
            _rolledForLeague = league;
            foreach (var reward in rewards)
                reward.Randomize();
            return rewards;
        }
    }

    public static DailyReward GetEmpty() => new([], "", RewardStatus.NoReward);

    public string GetName(IReward reward) => Background;

    public void SetApplied() => RewardStatus = RewardStatus.Applied;
}
