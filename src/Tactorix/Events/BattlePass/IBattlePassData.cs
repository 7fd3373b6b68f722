using Tactorix.Economy.Rewards;

namespace Tactorix.Events.BattlePass;

/// <summary>All seasons.</summary>
public interface IBattlePassConfig
{
    /// <summary>In the order of the table.</summary>
    IReadOnlyList<IBattlePassData> GetBattlePasses();

    IBattlePassData? GetBattlePassDataByID(int id);
}

/// <summary>One season.</summary>
public interface IBattlePassData
{
    int ID { get; }

    /// <summary>Seconds from the moment at which it starts for the player.</summary>
    int Duration { get; }

    bool IsUnlocked { get; }

    /// <summary>The fewest levels that one purchase may bring.</summary>
    int MinLevelsToBuy { get; }

    int BuyLevelGemCost { get; }

    /// <summary>The bank's lot that sells the premium track; -1 for none.</summary>
    int PremiumLotID { get; }

    /// <summary>The premium track isn't sold any more in the last so many seconds.</summary>
    int SecondsBeforeBuyingPremiumEnds { get; }

    /// <summary>The mode that Rush matches follow while this season runs; -1 for their own.</summary>
    int GameModeOverride { get; }

    /// <summary>For the highest level.</summary>
    IReward? FinalReward { get; }

    /// <summary>For each level beyond the highest.</summary>
    IReward? EndlessReward { get; }

    /// <summary>Such a season never starts.</summary>
    bool IsDisabled { get; }

    /// <summary>In battle points.</summary>
    int EndlessRewardCost { get; }

    bool FinalRewardEnabled { get; }
    bool EndlessRewardEnabled { get; }

    /// <summary>By step, with at most one for each.</summary>
    IReadOnlyList<IBattlePassLot> GetFreeLots();

    /// <inheritdoc cref="GetFreeLots"/>
    IReadOnlyList<IBattlePassLot> GetPremiumLots();
}

/// <summary>What one level gives on one of the two tracks.</summary>
public interface IBattlePassLot
{
    int ID { get; }

    /// <summary>The level from which on it can be claimed. The first is 1.</summary>
    int StepNumber { get; }

    /// <summary>The total of points at which that level begins.</summary>
    int RequiredBattlePoints { get; }

    LotType Type { get; }
    bool IsEyeCatching { get; }

    IReadOnlyList<IReward> GetRewards();
}

public enum LotType
{
    None = 0,
    Free = 1,
    Premium = 2,
}
