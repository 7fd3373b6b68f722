using Tactorix.Journey.GemFund;

namespace Tactorix.Journey.Services;

/// <summary>What the campaign gets from the rest of the game.</summary>
public sealed record JourneyServiceContainer(
    ILocalizationService LocalizationService,
    IPlayerUserData PlayerUserData,
    IStatisticPlayerUserData StatisticPlayerUserData,
    IJourneyResourceUserData JourneyResourceUserData,
    IJourneyBlueprintFabric JourneyBlueprintFabric,
    IJourneyAssetManager JourneyAssetManager,
    IDelayedActionService DelayedActionService,
    ITutorialService TutorialService,
    IIdleChestConstants IdleChestConstants,
    IFastRewardsConstants FastRewardsConstants,
    ITrophyConstants TrophyConstants,
    IGemFundConstants GemFundConstants,
    IStartFightConstants StartFightConstants,
    IJourneyPushWindowsConstants PushWindowsConstants,
    IJourneyDateTimeModule DateTimeModule,
    IPurchaseService PurchaseService,
    IJourneyQuestService JourneyQuestService,
    IExternalWindowService ExternalWindowService,
    IGemFundStaticDataCollection GemFundCollection);
