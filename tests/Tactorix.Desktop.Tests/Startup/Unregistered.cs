namespace Tactorix.Desktop.Tests.Startup;

/// <summary>The interfaces that the game looks up, and doesn't find after a start.</summary>
internal static class Unregistered
{
    /// <summary>They stand only while a match or a scene does, or once their feature has opened.</summary>
    public static readonly string[] ComeAndGo = ["IBattleObjectEssentials", "IIdleRewardController", "ILocalParticipantsInfoProvider", "ITutorialRewardsProvider"];

    /// <summary>They are absent on purpose.</summary>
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
