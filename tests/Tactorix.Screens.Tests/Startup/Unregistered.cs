namespace Tactorix.Screens.Tests.Startup;

/// <summary>The interfaces that the game looks up, and doesn't find after a start.</summary>
internal static class Unregistered
{
    /// <summary>Registered only during a match or a scene, or once their feature has opened.</summary>
    public static readonly string[] ComeAndGo =
    [
        "IBattleObjectEssentials", "IIdleRewardController", "ILocalParticipantsInfoProvider", "ITutorialRewardsProvider",
    ];

    /// <summary>Absent on purpose.</summary>
    public static readonly string[] Names =
    [
        // Doors that the game keeps shut
        "IGuildConstants",
        "IGuildRanksDataHelper",
        "IGuildServer",
        "IMissionServer",

        // Portals that the game may run in
        "IArmorShop",
        "IKongregateShop",
    ];
}
