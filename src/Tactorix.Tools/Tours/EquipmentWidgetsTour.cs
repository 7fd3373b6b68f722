/*
 * Puts a sheet of sample equipment widgets into the window manager and drives them with real
 * equipment and a real monster. Walk grants the stacks before cloning the sheet, since the widgets
 * are filled from the player's collection. ShowCells fills the cells that stand alone, Dress
 * equips a set by tapping recommendations, and Filter narrows the list. They all reach their
 * widgets through Part, which looks them up by path in the shared _sheet.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Equipment.Views.Widgets;
using Tactorix.Player.Army;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>The widget pieces of equipment that no screen of the game uses, on the real modules.</summary>
internal sealed class EquipmentWidgetsTour : Tour
{
    private const string Sheet = "EquipmentWidgets";

    /// <summary>
    /// Set in Walk once the equipment is granted; Part cannot be used before that.
    /// </summary>
    private SceneItem _sheet = null!;

    private static MonsterData Pleat => UserArmyModule.instance.GetMonster(1)!;

    /// <summary>
    /// Read anew on each call, so that a list filled after a change of equipment shows what is left
    /// in the collection.
    /// </summary>
    private static List<EquipData> Stacks => [.. MonsterData.ForgeModule!.GetEquipCollectionWithoutMagicItems(true).Cast<EquipData>()];

    protected override void Walk()
    {
        Game.GrantEquipment("""
            paper_hat_1*3 paper_apron_1 paper_shoes_1 paper_ladle_1*2 paper_neckerchief_1 paper_ring_1 wicker_hat_4 wicker_ring_2*2 enamel_apron_5
            enamel_sling_1 enamel_hat_2 silver_ladle_4 china_shoes_2 heirloom_hat_2
            """);
        _sheet = Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Equipment/Widgets/Sample")!, WindowManager.instance.Transform);
        WindowManager.instance.SetEventSystemState(WindowType.WDGT);
        ShowCells();
        Dress();
        Filter();
        ItemHint.ShowHint(Item("china_shoes_2"), default, Pleat);
        Game.Rest();
        Look(window: nameof(ItemHint));
        Game.Click(ServedGame.PlaceOf(_sheet));
        Game.Check(!ItemHint.IsActive, "A click must close the tooltip");
        MetaGameAdapter.ApplyItemChanges(Pleat);
    }

    private static EquipStaticData Item(string uid) => EquipDataHelper.GetItem(uid, strict: true)!;

    /// <summary>
    /// Both the path and the component must exist on the sheet, as a missing one is not handled
    /// here.
    /// </summary>
    private T Part<T>(string path) where T : SceneNode => _sheet.Transform.Child(path)!.Get<T>()!;

    private void ShowCells()
    {
        List<EquipData> components = [new(Item("paper_hat_1"), false, 3), new(Item("paper_ladle_1"), false, 2)];
        // Three cells for two components: ElementAtOrDefault gives null for the third, which shows
        // the empty cell.
        for (var i = 0; i < 3; i++)
            Part<CraftComponentItem>($"Component{i + 1}").Init(components.ElementAtOrDefault(i));
        Part<CraftComponentItem>("Component3").SetHightlighted(true);
        Part<CraftResultElement>("SlotChance").Init(components);
        Part<CraftResultElement>("GradeChance").Init(components);
        Part<ConsumableItem>("Consumable").Init(ConsumableDataHelper.GetConsumable("enchanting_stone_epic")!);
        Part<ConsumableItem>("Consumable").InitCount(12, forceCount: false);
        Part<InventoryItem>("Unknown").InitRandomState(ItemRarity.Rare, 3);
        // Two pieces shown against Pleat, so that the cells can mark what this monster cannot wear
        // well.
        foreach (var (name, uid) in ((string, string)[])[("TooGood", "silver_ladle_4"), ("WrongWeapon", "enamel_sling_1")])
        {
            Part<InventoryItem>(name).Init(Item(uid));
            Part<InventoryItem>(name).InitMonsterState(Pleat, showPimp: false);
        }
    }

    private void Dress()
    {
        ShowOutfit();
        Game.Rest();
        // A tap runs the callback set in ShowOutfit, which equips the piece and draws the outfit
        // again, so the next tap meets fresh recommendations.
        foreach (var slot in (int[])[1, 2, 3])
            Game.Click(Part<SwapToRecommendedButton>($"Slot{slot}/Swap"));
        Game.Check(Pleat.appliedSets.Count == 1, "Three taps must complete the set");
        Part<CharacterSlot>("Slot6").SetHightlighted(true);
        Game.Rest(4);
        Look(window: Sheet);
    }

    /// <summary>
    /// Fills the slots with what Pleat wears and what would suit best, then the list with the
    /// remaining stacks. It is called again after each swap, since one piece changes both the
    /// recommendations and the list.
    /// </summary>
    private void ShowOutfit()
    {
        var best = CreateBestSetUtils.CreateBestSet(false, Pleat);
        for (var number = 1; number <= EquipStaticData.SlotMax; number++)
        {
            var slot = Part<CharacterSlot>($"Slot{number}");
            slot.Init(Pleat.GetItemForSlot(number) as EquipStaticData, monsterIdChanged: false, Pleat, setAnimationDelay: 0.3f);
            // Find gives null when the best set has nothing for this slot, and the slot then has
            // no recommendation.
            slot.SetRecommendedItemForSlot(best.Find(item => item.SlotId == number));
            slot.SetSetRecommendedCallback(item =>
            {
                Pleat.EquipItem(item.SlotId, item);
                ShowOutfit();
            });
        }
        Part<EquipSlider>("List").Init(Stacks);
    }

    private void Filter()
    {
        var filters = Part<InventoryFiltersHint>("Filters");
        var list = Part<EquipSlider>("List");
        // Runs when the filters change: the list is filled again from the current stacks that fit.
        filters.Show(() => list.Init(Stacks.FindAll(stack => filters.ItemFits(stack.StaticData))), null);
        Game.Rest();
        // Hat takes over from Apron, and the second tap on Rare undoes the first, so only the
        // choice of hats remains.
        foreach (var name in (string[])["Apron", "Hat", "Rare", "Rare"])
            Game.Click(Part<InventoryFilterElement>("Filters/" + name));
        Game.Rest();
        // Cells stand for stacks and not for copies: paper_hat_1*3 is one, and wicker_hat_4,
        // enamel_hat_2 and heirloom_hat_2 make four.
        Game.Check(list.Items.Count(cell => cell.Owner.ActiveSelf) == 4, "Only the four hats must be left");
        Look("filter", Sheet);
        Game.Click(ServedGame.PlaceOf(_sheet));
        Game.Rest();
        Game.Check(!filters.Owner.ActiveSelf, "A click beside the filters must close them");
    }
}
