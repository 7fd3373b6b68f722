/*
 * Knows the ways into the game's windows. Each Open call pairs a window's type with the action
 * that brings it up, and some add a label or a way to lead the game to the right place first.
 * OnHub works from the main window and goes on to Rewards, Results and Dialogs; OnMap opens the
 * journey's map and closes it at the end; InMatch has to start a local fight first. Many windows
 * that would follow an event in play are called directly with chosen arguments, so no match has to
 * be won or league lost for them.
 */
using System.Numerics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Config.Currencies;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Offers.Views;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Economy.Shop.Screens.Summons;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Events.BattlePass.Widgets;
using Tactorix.Events.Views;
using Tactorix.Journey;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.Fights;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.IdleRewards;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map;
using Tactorix.Journey.Trophies;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Meta.Heroes.Keepsakes;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.DailyBonus.Windows;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.Modes;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Meta.Hub.RateUs;
using Tactorix.Meta.Hub.PlayerPanel;
using Tactorix.Meta.Quests.Views;
using Tactorix.Meta.Results.Leagues;
using Tactorix.Meta.Results.Matches;
using Tactorix.Meta.Results.Ranks;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Settings.Support;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Tools.Light;

internal sealed partial class WindowsWalk
{
    /// <summary>
    /// Must be a league that GetLeague finds. The windows for going up and down use 11 as its
    /// neighbour: up is from 11 to 12, down from 12 to 11.
    /// </summary>
    private const int League = 12;

    /// <summary>
    /// True while the journey's current cell is among the cells that have a fight. If none matches,
    /// OnMap leaves out StartFightView.
    /// </summary>
    private static bool HasFightsLeft =>
        Locator.Require<IFightInfoDataProvider>().Cells.Any(cell => cell.ToCell() == Locator.Require<IJourneyModule>().CurrentCell);

    /// <summary>
    /// Asks for a monster at each access, so the windows that get it don't depend on what the
    /// player's army holds.
    /// </summary>
    private static MonsterData Friend => MonsterDataUtils.CreateMonster(1, 1, 1, useFoil: false);

    private void OnHub()
    {
        Open<GameModeWindow>(() => WindowSwitcher.GoToGameModeWindow());
        Open<MetaWindow>(() => MetaWindow.ShowMetaWindow());
        // Unlike the windows that get Friend, this one takes monster 1 from the player's own army,
        // which must therefore have it.
        Open<MonsterInfoWindow>(() =>
            Locator.Require<IMonsterInfoWindowController>()
                .ShowWindow(UserArmyModule.instance.GetMonster(1)!, MonsterInfoState.Promote));
        Open<ForgeWindow>(() => MonsterData.ForgeModule!.ShowWindow());
        Open<QuestWindow>(() => WindowSwitcher.GoToQuests());
        // The battle pass appears in the same window type as the quests, so this visit gets a
        // label of its own.
        Open<QuestWindow>(() => WindowSwitcher.GoToBattlePass(), "menu");
        // This window and the next are reached by clicking buttons in columns of the main window,
        // so that window has to be in front.
        Open<MiniEventsMainWindow>(() => _game.Click("RightColumn/Events"));
        Open<BundleWindow>(() => _game.Click("LeftColumn/Offers"));
        Open<LeagueWindow>(() => Show(LeagueWindow.NAME));
        // The button is found by the types of the element and its listener, not by a path, so it
        // must lie inside the main window's PlayerInfoElement.
        Open<CustomizationWindow>(() =>
            _game.Click(MainWindow.instance.GetInChildren<PlayerInfoElement>()!.GetInChildren<Ui.Framework.Buttons.ButtonListener>()!));
        Open<SettingsWindow>(SettingsWindow.ShowWindow);
        // One window type with four pages; the page's name, such as Gold, tells the visits apart.
        foreach (var page in (Page[])[Page.Gold, Page.SummonMonsters, Page.SummonEquip, Page.MajorSummon])
            Open<BankWindow>(() => WindowSwitcher.GoToBank(page), $"{page}");
        Rewards();
        Results();
        Dialogs();
    }

    private void Rewards()
    {
        // Requests one each of up to 20 items; a UID of paper_hat_1 would give "equip paper_hat_1
        // 1". The windows below take all of the rewards, the first two or the first five, so fewer
        // than five would make the range fail.
        var rewards = _game.Receive([.. EquipDataHelper.GetAvailableItems(skipLock: true).Take(20).Select(item => $"equip {item.UID} 1")]);
        Open<BankRewardWindow>(() => BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(rewards));
        Open<ClaimRewardWindow>(() => ClaimRewardWindow.AnimateClaim(rewards[..2], Vector3.Zero, "ClaimQuestPreset"));
        Open<UnlockMonsterWindow>(() => UnlockMonsterWindow.instance.ShowUnlockMonsterWindow(Friend, null, null, null));
        Open<SummonRewardWindow>(() =>
            SummonRewardWindow.ShowSummonRewardWindow(Page.SummonEquip, SummonEquipDataHelper.SummonData[0], rewards[..5], null, null));
        Open<SummonRarityWindow>(() => SummonRarityWindow.ShowSummonRarityWindow(SummonEquipDataHelper.SummonData[0]));
        // The item is named outright, so the item data must contain paper_hat_1, and its
        // conversion must yield an EquipData for the cast.
        Open<EnhanceCraftWindow>(() =>
            EnhanceCraftWindow.ShowEnhanceCraftWindow(
                (EquipData)EquipDataHelper.GetItem("paper_hat_1", strict: true)!.ConvertToEquipData()));
        // Serves the three windows below. First throws if there is no epic item. The result window
        // gets the same object twice, so no upgrade has to take place before it.
        var keepsake = new MagicEquipData(MagicEquipDataHelper.GetAllItems().First(item => item.Rarity == ItemRarity.Epic), 1);
        Open<MagicItemUnlockWindow>(() => Locator.Require<IMagicEquipUnlockController>().ShowWindow(keepsake, null));
        Open<MagicItemUpgradeWindow>(() => MagicItemUpgradeWindow.ShowMagicEquipUpgradeWindow(keepsake, Friend));
        Open<MagicItemUpgradeResultWindow>(() =>
            MagicItemUpgradeResultWindow.ShowMagicEquipUpgradeResultWindow(keepsake, keepsake, Friend));
        // Has no call of its own to show it: dealing cards in the game brings it up.
        Open<MultichestWindow>(() => _game.DealCards(place: 1));
    }

    private void Results()
    {
        Open<MatchCompletedWindow>(() => MatchCompletedWindow.ShowMatchResult(1, ModeType.Ranked));
        // The fame handed over is nine above the player's present one, 309 for a player with 300.
        // The player's league data must be loaded, as it is read without a check for null.
        Open<LevelCompletedWindow>(() =>
            LevelCompletedWindow.ShowLevelCompletedWindow(
                3, true, new FameChangeData(LeagueModule.instance.OnlinePlayerLeagueData!.fame + 9)));
        Open<LeagueUpWindow>(() => LeagueUpWindow.ShowLeagueUpWindow(LeagueDataHelper.GetLeague(League)!, League, League - 1));
        Open<LeagueDownWindow>(() => LeagueDownWindow.ShowLeagueDownWindow(League, League - 1, null));
        Open<LeagueInfoWindow>(() => LeagueInfoWindow.ShowLeagueInfo(League));
        Open<SeasonEndsSoonWindow>(SeasonEndsSoonWindow.ShowSeasonEndSoonInfoWindow);
        Open<RankUpWindow>(() => Show(RankUpWindow.NAME));
    }

    private void Dialogs()
    {
        // The loss is passed as a negative number.
        Open<InfoWindow>(() => InfoWindow.ShowFameLost(-120));
        Open<TwoButtonWindow>(() => TwoButtonWindow.ShowWarningWindow(WarningState.ExitGame, null, null, null));
        Open<BankErrorWindow>(() => BankErrorWindow.ShowBankErrorWindow(null));
        Open<NotEnoughWindow>(() => NotEnoughWindow.ShowNotEnoughWindow(ResourceType.gold, 1500));
        Open<InstantBuyWindow>(() => WindowSwitcher.TryToOpenInstantBuy(ResourceType.gold, 9_000_000, "MainWindow"));
        Open<BattlePassInfoWindow>(() => BattlePassInfoWindow.ShowBattlePassInfo(BattlePassInfoWindow.State.Started, null));
        Open<ChangeNameWindow>(ChangeNameWindow.ShowChangeNameWindow);
        // This window and the next get dummy bonuses, so they can be shown whatever the player's
        // own daily bonus is at the moment.
        Open<DailyBonusWindow>(() => DailyBonusWindow.ShowDailyBonus(new DailyBonusDummyMain(12), null));
        Open<ShortDailyBonusWindow>(() => ShortDailyBonusWindow.ShowDailyBonus(new DailyBonusDummy(3), null));
        Open<IdleRewardsWindow>(() => IdleRewardsWindow.ShowIdleRewards(GiftShortcuts.Playtime));
        Open<RateUsWindow>(() => Locator.Require<IRateUsService>().Show(null));
        Open<NotificationsWindow>(NotificationsWindow.ShowWindow);
        Open<ChooseLanguageWindow>(() => ChooseLanguageWindow.ShowWindow(null, hideBackArrow: false));
        Open<SupportWindow>(() => WindowSwitcher.GoToSupport());
        Open<DetailsWindow>(() => DetailsWindow.Show("#subscription_info_window_title", "#subscription_info_window_dscr"));
        Open<LoadingWindow>(() => LoadingWindow.instance.ShowLoading());
        Open<UnlockBuildingsWindow>(() =>
        {
            // Init names the feature first, since Show passes on only the window's name and
            // nothing about its content.
            UnlockBuildingsWindow.instance.Init(FeatureUnlockData.FeatureType.forge);
            Show(UnlockBuildingsWindow.NAME);
        });
    }

    private void OnMap()
    {
        // Going to the journey is asynchronous, so the game is run until that has finished.
        Open<SectorView>(() => _game.Await(WindowSwitcher.GoToJourney(fromMainWindow: true)));
        FromMap<IslandsMapView>("Buttons/Islands");
        FromMap<IdleChestView>("Basket");
        FromMap<FastRewardsView>("FastRewards");
        FromMap<TrophyView>("Trophies");
        // At a cell without a fight there is nothing to start, and a press on the button couldn't
        // lead to this window.
        if (HasFightsLeft)
            FromMap<StartFightView>("Buttons/Fight");
        Open<PuzzleWindow>(() => PuzzleWindow.ShowPuzzleWindow("seating", "1", null, null, null, [], fromNewbieFlow: false));
        // Leaves the map, so that what comes next doesn't start with it on top, and gives the
        // closing two seconds to finish.
        SectorView.instance.Close();
        _game.Rest(2);
    }

    /// <summary>
    /// Opens a window by a button of the map. Press looks only in the top window and wants exactly
    /// one visible item whose path ends with the given name. The map is therefore opened first and
    /// rank-ups are dismissed, since one lying over it would be searched in its place. CloseRankUps
    /// rests two seconds before it looks, which gives a late rank-up time to appear.
    /// </summary>
    private void FromMap<T>(string button)
        where T : WindowScriptCore<T> => Open<T>(() => _game.Press(button), leadThere: () =>
        {
            _game.OpenMap();
            _game.CloseRankUps(); // the player's life may have ended just before one
        });

    private void InMatch()
    {
        var mode = Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.Classic, true)!.Id;
        new BattleLauncher().OnStartFight(new LocalServerMatchType(), mode, showLobby: false, matchStartedAction: null);
        // The shop's appearance shows that the fight is under way; the code below reads the
        // current match without a check for null.
        _game.UntilShown<BattleShopWindow>();
        _game.Rest(2);
        var battles = Locator.Require<IBattleController>();
        var match = battles.GetCurrentMatch()!;
        Open<BattleSettingsWindow>(() => BattleSettingsWindow.ShowSettingsWindow(battles, BattlefieldWindow.instance.backButton, null));
        // Takes two steps: the first call opens the window and is given no monster, then Init
        // fills it with one made for battle from the same match's mode data. Init is reached
        // through the window's instance, so it comes second.
        Open<BattleMonsterInfo>(() =>
        {
            BattleMonsterInfo.TryShowBattleMonsterInfo(match.GetModeDataProvider(), fromShop: true, () => { });
            BattleMonsterInfo.instance.Init(
                MonsterDataUtils.CreateMonsterInBattle(1, 1, match.GetModeDataProvider()),
                null, match.GetTurnController(), unitInHand: true);
        });
        Open<ConcedeWindow>(() => ConcedeWindow.instance.RequestConcede(null, null, 120, 3400));
    }

    /// <summary>
    /// Brings up a window by its name alone, over those already open and without a fade. Whatever
    /// content it needs must have been set before.
    /// </summary>
    private static void Show(string window) => WindowManager.ShowWindow(window, hide_other_windows: false, showFade: false);
}
