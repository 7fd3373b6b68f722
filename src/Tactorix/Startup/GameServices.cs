using Tactorix.Analytics;
using Tactorix.Assets;
using Tactorix.Battle.Screens;
using Tactorix.Battle.View;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Events.BattlePass;
using Tactorix.Journey;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Guilds;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Results;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Items;
using Tactorix.Startup.Portals;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Startup;

/// <summary>
/// The composition root: creates the game's services in their order. Each line calls into a feature's own folder, where the feature
/// creates its objects and registers them in the <see cref="Locator"/>. All of it runs again after a restart.
/// </summary>
public static class GameServices
{
    /// <summary>The first step of a start. There are no tables and no profile yet.</summary>
    public static void Register()
    {
        AssetServices.Register();
        AnalyticsServices.Register();
        SettingsServices.Register();
        PortalServices.Register();
        if (UiServices.HasScreens)
            RegisterScreens();
    }

    /// <summary>Tables and profile are loaded. The player's own modules are created at their first use.</summary>
    public static void RegisterPlayer()
    {
        PlayerServices.Register();
        NetServices.Register();
    }

    /// <summary>Makes the features' modules, once the season is known, too. Later ones look earlier ones up.</summary>
    public static void PreloadUserData()
    {
        TutorialServices.CreateNewbieFlowModule();
        ForgeServices.InitializeForgeModule();
        UserArmyModule.Preload();
        HeroServices.CreateCustomizationModule();
        BattlePassServices.CreateUserData();
        ItemModule.Preload();
        BankServices.LoadBank();
        JourneyServices.InitializeJourneyDialogSystem();
        ResultServices.InitializeRankModule();
        JourneyServices.InitializeJourneyModule();
        BankServices.InitializeSubscriptionModule();
        BattlePassServices.CreateController();
        JourneyServices.CreateIdleRewardController();
        PveActivityServerDataController.Preload();
        Locator.Register<IDateTimeProvider>(new DateTimeModuleAdapter());
        QuestServices.RegisterQuests();
        OfferServices.CreateBundleGroupsController();
        EventServices.CreateMiniEventsController();
        EventServices.CreateActivitiesController();
        QuestServices.RegisterQuestRefreshHandler();
        HubServices.InitializeRateUsService();
        NetServices.CreateMaintenanceController();
        RewardServices.CreateMultichestCounter();
        HeroServices.ClaimUnlockedCustomizations();
        HeroServices.InitializeMonsterInfoWindowController();
        HeroServices.CreateMagicEquipUnlockController();
    }

    /// <summary>
    /// Prepares a restart, while the <see cref="Locator"/> is still full: each feature stops its work and clears its statics.
    /// </summary>
    public static void Reset()
    {
        MultichestCounterModule.Reset();
        TutorialServices.Reset();
        QuestServices.Reset();
        BattlePassServices.Reset();
        BankServices.Reset();
        JourneyServices.Reset();
        NetServices.Reset();
        HubServices.Reset();
        SettingsServices.Reset();
        ForgeServices.Reset();
        TooltipServices.Reset();
    }

    /// <summary>The interfaces by which features open each other's windows. Register makers: nothing may be loaded for them yet.</summary>
    private static void RegisterScreens()
    {
        UiServices.Register();
        BattleViewServices.Register();
        BattleScreenServices.Register();
        HubServices.RegisterScreens();
        SettingsServices.RegisterScreens();
        ResultServices.RegisterScreens();
        RewardServices.RegisterScreens();
        BankServices.RegisterScreens();
        HeroServices.RegisterScreens();
        ForgeServices.RegisterScreens();
        QuestServices.RegisterScreens();
        TutorialServices.RegisterScreens();
        EventServices.RegisterScreens();
        OfferServices.RegisterScreens();
        GuildServices.RegisterScreens();
    }
}
