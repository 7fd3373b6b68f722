namespace Tactorix.Desktop.Tests.Startup;

/// <summary>The interfaces that the game looks up, and doesn't find after a start.</summary>
internal static class Unregistered
{
    /// <summary>They stand only while a match or a scene does, or once their feature has opened.</summary>
    public static readonly string[] ComeAndGo = ["IBattleObjectEssentials", "IIdleRewardController", "ILocalParticipantsInfoProvider", "ITutorialRewardsProvider"];

    /// <summary>Nothing implements them yet. A feature that registers one strikes its line.</summary>
    public static readonly string[] Names =
    [
        // Settings

        // Hub

        // Tooltips

        // Rewards

        // Results

        // Forge
        
        

        // Bank

        // Campaign

        // Quests

        // Tutorial

        // Doors that the game keeps shut
        "IGuildConstants",
        "IGuildRanksDataHelper",
        "IGuildServer",
        "IMissionServer",

        // Web pages
        "IArmorShop",
        "IKongregateShop",
    ];
}
