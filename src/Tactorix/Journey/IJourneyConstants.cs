using Tactorix.Config.Unlocks;

namespace Tactorix.Journey;

/// <summary>The tunable values of the campaign and its side tracks.</summary>
public interface IJourneyConstants
    : IService, IIslandsMapConstants, IGemFundConstants, ITrophyConstants, IIdleChestConstants, IFastRewardsConstants,
        IStartFightConstants, IJourneyPushWindowsConstants
{
    float IdleChestEmptyPercent { get; }
    float IdleChestClosedPercent { get; }
    float IdleChestHalfOpenPercent { get; }
    float IdleChestOpenPercent { get; }
    IReadOnlyDictionary<AbstractResource, int> ResourceImportanceMap { get; }
    IReadOnlyDictionary<AbstractRarity, int> RarityImportanceMap { get; }
}

public interface IIslandsMapConstants
{
    IReadOnlyList<IUnlockData> IslandsMapScrollUnlock { get; }
}

public interface IGemFundConstants
{
    BinaryUnlock GemFundUnlock { get; }
    IReadOnlyList<IUnlockData> GemFundPushUnlock { get; }

    /// <summary>The number of the cell, in any sector, after which the fund is offered.</summary>
    int LevelToPushGemFund { get; }
}

public interface ITrophyConstants
{
    int BuyPremiumPopUpTimeSeconds { get; }

    /// <summary>The number of the cell, in any sector, after which the premium track is offered.</summary>
    int LevelToPushPremiumTrophy { get; }
    IReadOnlyList<IUnlockData> TrophyPremiumPushUnlock { get; }
}

public interface IIdleChestConstants
{
    /// <summary>Seconds.</summary>
    int IdleChestMinRewardTime { get; }
    int DoubleIdleChestResourceCount { get; }
    AbstractResource DoubleIdleChestResourceType { get; }
}

public interface IFastRewardsConstants
{
    BinaryUnlock FastRewardsUnlock { get; }
    int FastRewardsHours { get; }
    int FastRewardsCount { get; }
    IReadOnlyList<int> FastRewardsGemPrices { get; }

    /// <summary>The time of day.</summary>
    TimeSpan FastRewardsRefreshTime { get; }
}

/// <summary>The distances are bounds of own / recommended - 1.</summary>
public interface IStartFightConstants
{
    float DungeonMightVeryHardDist { get; }
    float DungeonMightHardDist { get; }
    float DungeonMightVeryEasyDist { get; }
    float DungeonMightEasyDist { get; }
    int MightRound { get; }
    Color JourneyColorVeryHard { get; }
    Color JourneyColorHard { get; }
    Color JourneyColorVeryEasy { get; }
    Color JourneyColorEasy { get; }
    Color JourneyColorNormal { get; }
}

public interface IJourneyPushWindowsConstants
{
    int MaxJourneyWindowPushPerSession { get; }
    int JourneyWindowPushInARow { get; }

    /// <summary>Seconds.</summary>
    int JourneyWindowPushCooldown { get; }

    /// <summary>Names of windows.</summary>
    IReadOnlyList<string> JourneyWindowPushOrder { get; }
}
