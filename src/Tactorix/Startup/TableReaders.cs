/*
 * Builds the full set of table readers and makes them reachable as services. Make creates them
 * unread, registers those that other code finds by interface, through As and MakeConstants, and
 * returns them keyed by table name. TablesOf adds to those keys the further tables that the quest
 * and monster pattern helpers name. The game's start takes both results and loads the tables
 * asynchronously, while ReadCompiled chooses a folder, calls Make and reads everything in one go.
 */
using Tactorix.Analytics.Logs;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Activities;
using Tactorix.Config.Chests;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Monsters;
using Tactorix.Config.Nicknames;
using Tactorix.Config.Notifications;
using Tactorix.Config.Presets;
using Tactorix.Config.Pve;
using Tactorix.Config.Screens;
using Tactorix.Config.Tables;
using Tactorix.Config.Tutorials;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Events.Activities;
using Tactorix.Events.BattlePass.Catalogue;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Events.News;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.IdleRewards;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Story;
using Tactorix.Journey.Trophies;
using Tactorix.Journey;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Meta.Quests.Chests;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Meta.Results.Ranks;
using Tactorix.Meta.Tutorial.Film;
using Tactorix.Meta.Tutorial.NewbieFlow;
using Tactorix.Player.Arenas;
using Tactorix.Player.Leagues;

namespace Tactorix.Startup;

/// <summary>All table readers, in the order in which they read.</summary>
public static class TableReaders
{
    /// <summary>Makes fresh readers that have read nothing yet, and registers them as services.</summary>
    public static Dictionary<string, XMLHandler> Make()
    {
        // Registered anew with each set and ahead of the readers, so that the reward source is in
        // the Locator before the first table is read.
        Locator.Register<IRewardSource>(new RewardFactory()); // many tables list rewards
        // The position in this list matters: a table that refers to another has to stand after it,
        // as the rewards stand after MagicEquipDataHelper. The flags passed as false keep the
        // constructors from reading, because the tables may not be loaded yet. A reader that other
        // code looks up by interface also needs As around it; without that it still reads its
        // table, but is not registered here.
        var readers = new List<XMLHandler>
        {
            As<IPresetDataHelper>(new PresetDataHelper(read_xml: false)),
            new MultichestConstantsDataHelper(read_xml: false),
            new PvpConstantsDataHelper(read_xml: false),
            new UniqueUnlocks(read_xml: false),
            new SynergyDataHelper(read_xml: false),
            new WarlordsDataHelper(read_xml: false),
            new BehaviourPatternsDataHelper(read_xml: false),
            As<IMonsterPatternsDataHelper>(new MonsterPatternsDataHelper(read_xml: false)),
            As<IEquipTable>(new EquipDataHelper(read_xml: false)),
            new ItemSetDataHelper(read_xml: false),
            new ClientLogsFiltersDataHelper(read_xml: false),
            As<IConsumables>(new ConsumableDataHelper(read_xml: false)),
            MakeConstants(),
            new InfraConstants(read_xml: false),
            new SkillDataHelper(read_xml: false),
            new MagicEquipDataHelper(read_xml: false), // before the rewards, some of which are keepsakes
            As<IRewardDataHelper>(As<IMiniEventRewardDataHelper>(new RewardDataHelper(readXml: false))),
            new SummonGroupsDataHelper(read_xml: false),
            new SummonMonstersDataHelper(read_xml: false),
            new SummonEquipDataHelper(read_xml: false),
            new MagicEquipCraftValuesDataHelper(read_xml: false),
            new MonsterDataHelper(read_xml: false),
            new ArenaDataHelper(read_xml: false),
            new FeatureDataHelper(read_xml: false),
            new LeagueDataHelper(read_xml: false),
            As<IQuestDataHelper>(new QuestDataHelper(read_xml: false)),
            new BankItemsDataHelper(read_xml: false),
            new NotificationsDataHelper(read_xml: false),
            As<IDayStaticDataProvider>(new DailyBonusDataHelper(read_xml: false)),
            new InfoWindowDataHelper(read_xml: false),
            new CraftValuesDataHelper(read_xml: false),
            new QuestChestsDataHelper(read_xml: false),
            new QuestEventRewardsDataHelper(read_xml: false),
            As<IModeDataHelper>(new ModeDataHelper(read_xml: false)),
            As<IRoundsDataHelper>(new RoundsDataHelper(read_xml: false)),
            As<ITutorialDataProvider>(new TutorialDataHelper(read_xml: false)),
            new BannedNicknamesDataHelper(read_xml: false),
            As<IBundlesDataHelper>(new BundlesDataHelper(read_xml: false)),
            As<IBundleGroupsDataHelper>(new BundleGroupsDataHelper(read_xml: false)),
            new BattlePassLotDataHelper(read_xml: false),
            new BattlePassDataHelper(read_xml: false),
            new VisualHelpersDataProvider(read_xml: false),
            As<IRanksDataHelper>(new RanksDataHelper(readXmlImmediately: false)),
            As<IEventShopLotsDataHelper>(new EventShopLotsDataHelper(read_xml: false)),
            As<IEventChainLotsDataHelper>(new EventChainLotsDataHelper(read_xml: false)),
            As<IEventRouletteDataHelper>(new EventRouletteDataHelper(read_xml: false)),
            As<ILoginBonusDataHelper>(new EventLoginBonusDataHelper(read_xml: false)),
            As<IEventRouletteChestsDataHelper>(new EventRouletteChestsDataHelper(read_xml: false)),
            As<IEventRouletteLotsDataHelper>(new EventRouletteLotsDataHelper(read_xml: false)),
            As<IMiniEventLoginBonusDataHelper>(As<IMiniEventDataHelper>(new MiniEventDataHelper(read_xml: false))),
            new WarlordSynergyDataHelper(read_xml: false),
            new IdleRewardsDataHelper(read_xml: false),
            As<ISubtitlesStaticDataProvider>(new SubtitlesStaticDataProvider()),
            As<IActivitiesDataHelper>(new ActivitiesDataHelper(new DateTimeModule(), read_xml: false)),
            As<INewsArticleDataHelper>(new NewsArticleDataHelper(read_xml: false)),
            As<IFightInfoDataProvider>(new FightInfoDataProvider()),
            As<ITrophyRewardsCollectionService>(new TrophyRewardsStaticDataProvider()),
            As<ITrophyStaticDataCollectionService>(new TrophiesDataHelper()),
            As<IGemFundStepDataProvider>(new GemFundStepDataProvider()),
            As<IGemFundStaticDataProvider>(new GemFundStaticDataProvider()),
            As<IIdleChestDataCollection>(new IdleChestDataHelper()),
            As<ILevelDataHelperService>(new JourneyLevelsDataHelper(readXmlImmediately: false)),
            As<IJourneyConstants>(new JourneyConstants()),
            As<IJourneyDialogsStaticDataProvider>(new JourneyDialogsStaticDataProvider()),
            new BossesDataHelper(read_xml: false),
            new EquipPresetsDataHelper(readXmlImmediately: false),
            new PoolPresetsDataHelper(readXmlImmediately: false),
            new PveConstants(read_xml: false),
            As<IActivityModificationDataHelper>(new ActivityModificationDataHelper(readXmlImmediately: false)),
            As<ISubscriptionsDataHelper>(new SubscriptionsDataHelper(read_xml: false)),
            As<ISupportTreeDataHelper>(new SupportTreeDataHelper(readXmlImmediately: false)),
            new NewbieFlowDataHelper(),
        };
        // This helper is not in the list above, yet it keeps static values of its own, which
        // TableEdition saves along with those of the readers. New readers would not replace them,
        // so they are reset with each new set.
        BattleWarlordsDataHelper.Reset();
        // Config_Name is the name by which a table is requested, so it has to be unique:
        // ToDictionary throws an ArgumentException when two readers share one, and no set is
        // returned at all.
        return readers.ToDictionary(reader => reader.Config_Name);
    }

    /// <summary>The tables that these readers need.</summary>
    public static HashSet<string> TablesOf(IReadOnlyDictionary<string, XMLHandler> readers) =>
    [
        .. readers.Keys, .. QuestDataHelper.QuestConfigFiles.Values,
        MonsterPatternsDataHelper.RarityPatternsName, MonsterPatternsDataHelper.ClassPatternsName,
    ];

    /// <summary>
    /// Reads the content compiler's tables at once: for servers, tools and tests. Throws for a table that cannot be read.
    /// </summary>
    /// <param name="folder">Where they lie.</param>
    /// <param name="tables">The folder's tables by name, if its files may change meanwhile.</param>
    public static void ReadCompiled(string folder, IReadOnlyDictionary<string, byte[]>? tables = null)
    {
        // Has to come before the reading, since it decides where the tables are taken from.
        // Without the tables argument, null is passed on and only the folder is given.
        ConfigsStorageManager.UseCompiledTables(folder, tables);
        // Make runs once, before the first table is read, so all services are registered by then.
        // If a reader throws, the loop ends there: the tables after it stay unread, while the
        // services of the new set remain registered.
        foreach (var reader in Make().Values)
            reader.ReadObjectsListFromConfig();
    }

    /// <summary>
    /// Registers one object under seven interfaces, so that users of a single group of constants
    /// depend on that group only. The interface is written out in each call because Register would
    /// otherwise infer Constants as the service type. A further group of constants needs its own
    /// line here.
    /// </summary>
    private static Constants MakeConstants()
    {
        var constants = new Constants(read_xml: false);
        Locator.Register<IConstants>(constants);
        Locator.Register<IRateUsConstants>(constants);
        Locator.Register<IForgeConstants>(constants);
        Locator.Register<IExchangeRewardsConstants>(constants);
        Locator.Register<IMiniEventConstants>(constants);
        Locator.Register<IActivitiesConstants>(constants);
        Locator.Register<IBattlePassPremiumConstants>(constants);
        return constants;
    }

    /// <summary>
    /// Registers the reader and hands it back, so that it can be wrapped in place within the list.
    /// Calls can be nested: the RewardDataHelper is registered as IMiniEventRewardDataHelper first,
    /// then as IRewardDataHelper, and is listed once.
    /// </summary>
    private static XMLHandler As<TService>(XMLHandler reader) where TService : class
    {
        // The way through object is needed because C# allows no direct cast from XMLHandler to
        // TService. The compiler therefore does not check the pair: a reader that lacks the
        // interface throws an InvalidCastException when Make runs.
        Locator.Register((TService)(object)reader);
        return reader;
    }
}
