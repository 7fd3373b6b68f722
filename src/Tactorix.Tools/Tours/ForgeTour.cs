/*
 * Follows the forge from its first, empty state through crafting and a warning to the tooltips,
 * and ends in a local match. The large grant between the first look and Craft supplies the stacks
 * that later steps name. Craft leaves the forge open for Warn and Hints, and Hints dresses monster
 * 1 in the pieces whose tooltip InMatch opens, so the order in Walk matters.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Player.Army;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>From an empty drawer to a crafted piece, and the tooltips of pieces and keepsakes.</summary>
internal sealed class ForgeTour : Tour
{
    protected override void Walk()
    {
        EnterFromHub();
        Look("empty");
        // Nothing has been granted yet, so this click shows how the button answers when there is
        // nothing to craft.
        Game.Click("Content/Altar/Craft");
        Game.Rest(0.5f);
        Look("locked");
        Game.Click("Back");
        Game.Rest(3);
        // Granted while the forge is closed, so that Craft opens it with a full drawer.
        Game.GrantEquipment("""
            paper_hat_3*5 paper_apron_2*2 paper_neckerchief_2*3 paper_shoes_1*4 paper_ladle_1*6 paper_sling_1*2 wicker_hat_4 wicker_ring_2 wicker_ladle_2*3
            wicker_shoes_1*2 wicker_neckerchief_1 enamel_apron_5 enamel_neckerchief_2 enamel_ladle_1*3 enamel_sling_1*2 enamel_hat_4*2 enamel_shoes_3
            enamel_ring_3*2 silver_ladle_4 silver_hat_3 silver_apron_1*2 silver_sling_2 silver_shoes_1 china_shoes_2*3 china_ring_1 heirloom_hat_2 moonware_ladle_5
            """);
        Craft();
        Warn();
        Hints();
        InMatch();
    }

    private void EnterFromHub()
    {
        Game.UnlockForge();
        WindowSwitcher.GoToMainWindow();
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        Game.Click("World/Buildings/Forge");
        Game.UntilShown<ForgeWindow>();
        Game.Rest();
    }

    /// <summary>
    /// Expects the open forge that Hints leaves behind, and closes it before the fight starts.
    /// </summary>
    private void InMatch()
    {
        Game.Back();
        Game.Rest();
        var mode = Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.Classic, true)!.Id;
        new BattleLauncher().OnStartFight(new LocalServerMatchType(), mode, showLobby: false, matchStartedAction: null);
        Game.UntilShown<BattleShopWindow>();
        Game.Rest(2);
        var match = Locator.Require<IBattleController>().GetCurrentMatch()!;
        BattleMonsterInfo.TryShowBattleMonsterInfo(match.GetModeDataProvider(), fromShop: true, () => { });
        // Built with id 1, the monster that Hints has dressed, so that the slot clicked below
        // holds a worn piece.
        BattleMonsterInfo.instance.Init(
            MonsterDataUtils.CreateMonsterInBattle(1, 1, match.GetModeDataProvider()), null, match.GetTurnController(), unitInHand: true);
        Game.Rest();
        Game.Click(BattleMonsterInfo.instance._slotButtons[2]);
        Game.Rest();
        Game.Check(EquipHint.IsActive, "A worn piece must have a tooltip in a match");
        Look("match", nameof(EquipHint));
        Game.Back();
    }

    private void Craft()
    {
        Game.OpenForge();
        foreach (var uid in (string[])["enamel_hat_4", "enamel_shoes_3", "enamel_neckerchief_2", "wicker_hat_4"])
            Game.DragToAltar(uid);
        Game.Rest(2);
        Look();
        Game.Click("Drawer/FilterButton");
        Game.Rest();
        Game.Click("Drawer/Filter/Sheet/Rarities/Rare");
        Game.Rest();
        Look("filter");
        // The second click takes the filter off again, or Best could choose only among the rare
        // pieces. The click on the altar then closes the filter's sheet.
        Game.Click("Drawer/Filter/Sheet/Rarities/Rare");
        Game.Click(ServedGame.PlaceOf(ForgeWindow.instance.AltarView.Owner));
        Game.Click("Drawer/Best");
        Game.Rest();
        Look("filled");
        Game.Click("Content/Altar/Craft");
        // Small frames, because the look has to hit a moment of the animation: 0.45 s after the
        // click for the sparks, and 0.45 + 0.75 = 1.2 s for the boiling.
        Game.Rest(0.45f, ServedGame.Frame);
        Look("sparks");
        Game.Rest(0.75f, ServedGame.Frame);
        Look("boiling");
        Game.UntilShown<EnhanceCraftWindow>();
        Game.Rest();
        Look();
        // Also reads the texts of the window that are not on view in this state.
        ReadHidden("a crafted piece", EnhanceCraftWindow.instance);
        Game.Back();
        Game.Rest();
    }

    private void Warn()
    {
        Game.Click("Drawer/FilterButton");
        Game.Rest();
        // With this filter on, the drawer still shows china_shoes_2, which is dragged next.
        Game.Click("Drawer/Filter/Sheet/Rarities/Legendary");
        Game.Click(ServedGame.PlaceOf(ForgeWindow.instance.AltarView.Owner));
        Game.DragToAltar("china_shoes_2");
        Game.Click("Content/Altar/Craft");
        // Crafting with this piece is not started at once: a question comes first, and it is
        // answered below.
        Game.UntilShown<TwoButtonWindow>();
        Game.Rest();
        Look("forge");
        Game.Click("Frame/Right");
        Game.Rest();
        ReadHidden("the forge", ForgeWindow.instance);
    }

    private void Hints()
    {
        Game.Click(ServedGame.PlaceOf(ForgeShortcuts.DrawerCell("china_ring_1").Owner));
        LookAtHint("piece");
        var pleat = UserArmyModule.instance.GetMonster(1)!;
        // Pleat needs worn pieces for the comparison: paper_shoes_1 is what china_shoes_2 is
        // compared with. ApplyItemChanges follows once, after both pieces are on.
        foreach (var uid in (string[])["paper_shoes_1", "paper_ladle_1"])
            Wear(pleat, EquipDataHelper.GetItem(uid, strict: true)!);
        MetaGameAdapter.ApplyItemChanges(pleat);
        EquipHint.ShowHint(EquipDataHelper.GetItem("china_shoes_2", strict: true), default, pleat);
        LookAtHint("compared");
        EquipHint.ShowHint(MagicItemId.Find("pleat_button_legendary_3_m") as IEquipDataProvider, default);
        LookAtHint("keepsake");
        // One tooltip for each item is enough: ordinary ones in their last grade, and magic ones
        // once per id, at level 1.
        IEnumerable<IEquipDataProvider> all =
        [
            .. EquipDataHelper.Items.Values.Select(item => item.Grades.Last()),
            .. MagicEquipDataHelper.GetAllItems().DistinctBy(item => item.Id).Select(item => new MagicEquipData(item, 1)),
        ];
        foreach (var item in all)
        {
            // A magic item is shown without a monster. The comparison is off, so that only the
            // item's own text is read.
            EquipHint.ShowHint(item, default, item.IsMagical ? null : pleat, shouldCompare: false);
            Game.Rest(0.3f);
            Read("the tooltip of " + item.UID);
        }
        // The tooltips in the loop replace one another, so only the last has to be closed.
        EquipHint.OnClose();
    }

    /// <summary>
    /// The piece itself says which slot it goes to, so a second piece for that slot would take the
    /// place of the first.
    /// </summary>
    private static void Wear(MonsterData monster, EquipStaticData item) => monster.EquipItem(item.SlotId, item.ConvertToEquipData());

    /// <summary>
    /// Looks at the open tooltip and closes it with the back key. The last check needs both halves:
    /// a key that closed the forge as well would also leave no tooltip.
    /// </summary>
    private void LookAtHint(string state)
    {
        Game.Rest();
        Game.Check(EquipHint.IsActive, "No tooltip has opened");
        Look(state, nameof(EquipHint));
        Game.Back();
        Game.Rest();
        Game.Check(!EquipHint.IsActive && ForgeWindow.IsInstantiatedAndShown(), "The back key must close the tooltip alone");
    }
}
