/*
 * Sets up what the equipment tests share. The constructor stores the tables and reads them into
 * their helpers, so items can be looked up even before a player exists. LoginWith then starts a
 * player with a chosen inventory, after which Own and Forge reach the army and the forge. Stacks
 * and Text translate between item lists and short strings like "hat_1*2 shoes_1", so that tests
 * can state inventories and results in one line.
 */
using System.Text.Json;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Player.Army;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;
using Tactorix.Tests.Player;

namespace Tactorix.Tests.Equipment;

/// <summary>
/// A player and a small wardrobe. The common grades 1 to 5 are worth 1, 3, 9, 27 and 81; from the fourth on they need promotion 5.
/// </summary>
public abstract class EquipmentTest : PlayerTest
{
    protected EquipmentTest()
    {
        // Hats add a flat amount and hoods a percentage, so their order of strength depends on the
        // monster's attack. Shoes have the same value in all grades.
        Store("Equip", Rows.Of<EquipStaticConfigData>(
        [
            .. Grades("hat", 1, "ATTACK", grade => $"{10 * grade}"), .. Grades("big_hood", 1, "ATTACK", grade => $"{25 * grade}%"),
            .. Grades("shoes", 3, "DEFENCE", _ => "1"), .. Grades("club", 5, "HP", _ => "10%", "melee"),
        ]));
        Store("EquipSets", Rows.Of<ItemSetConfigData>(
            new
            {
                set_id = "sunday", set_rarity = "common", set_items = "hat,shoes",
                set_bonuses = "HP", set_values = "10%", set_might = "1.5",
            }));
        Store("CraftValues", Rows.Of<CraftValueConfigData>([.. Enumerable.Range(1, 5).Select(inner_id => new
        {
            rarity = "common", inner_id, craft_value = (int)Math.Pow(3, inner_id - 1), required_level = inner_id < 4 ? "" : "5,5,5,5,-1",
        })]));
        // Each further grade of the bell adds values_step, so the second one gives 60%.
        Store("MagicEquip", Rows.Of<MagicEquipStaticConfigData>(
            new { id = "bell", rarity = "rare", slot_id = 1, monster_id = Mage, stats = "HP", values = "50%", values_step = "10%" }));
        // The items must be read before the sets, which look up their pieces by id and fail on an
        // unknown one.
        Locator.Register<IEquipTable>(new EquipDataHelper(read_xml: true));
        _ = new ItemSetDataHelper(read_xml: true);
        _ = new CraftValuesDataHelper(read_xml: true);
        _ = new MagicEquipDataHelper(read_xml: true);
    }

    protected static IForgeModule Forge => MonsterData.ForgeModule!;

    protected override Dictionary<string, string> ConstantValues => new(base.ConstantValues)
    {
        ["equip_actual_grade_min_offset"] = "2", ["equip_grade_available_range"] = "5", ["equip_actual_grade_monster_rarity"] = "common",
        ["max_actual_grade_rarity"] = "common", ["forge_actual_grade_auto_equip"] = "1", ["forge_dissolve_warning_grade"] = "legendary",
    };

    protected static MonsterData Own(int id) => UserArmyModule.instance.GetMonster(id)!;

    /// <summary>
    /// The uid has to name an existing item with its grade, because a strict lookup returns null
    /// for anything else.
    /// </summary>
    protected static EquipData Stack(string uid, int count = 1, bool worn = false) =>
        new(EquipDataHelper.GetItem(uid, strict: true)!, worn, count);

    /// <summary>Reads "hat_1 hat_2*3".</summary>
    protected static List<IEquipData> Stacks(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select(stack => stack.Split('*')).Select(parts => Stack(parts[0], parts is [_, var count] ? int.Parse(count) : 1))];

    /// <summary>
    /// Sorting makes comparisons independent of the inventory's order, and a count of 1 is left
    /// out.
    /// </summary>
    protected static string Text(IEnumerable<IEquipData> stacks) =>
        string.Join(' ', stacks.Select(stack => stack.UID + (stack.Count == 1 ? "" : $"*{stack.Count}")).Order());

    /// <summary>Starts the game with an inventory, and discards the updates that the start has sent.</summary>
    protected void LoginWith(string inventory, params string[] magicItems)
    {
        // Each uid may appear only once in the inventory, since ToDictionary throws on a repeated
        // key: write "hat_1*2", not "hat_1 hat_1".
        var bit = new
        {
            equipCollection = Stacks(inventory).ToDictionary(stack => stack.UID, stack => stack.Count), magicEquipCollection = magicItems,
        };
        Login(JsonSerializer.Serialize(new { ItemBit = bit }));
        ForgeModuleFactory.InitializeForgeModule();
        // The army is touched before Told, so that anything its creation sends is discarded too.
        _ = UserArmyModule.instance;
        Told();
    }

    private static IEnumerable<object> Grades(string id, int slot_id, string stats, Func<int, string> value, string attack_type = "no") =>
        Enumerable.Range(1, 5)
            .Select(inner_id => new { id, inner_id, rarity = "common", slot_id, stats, values = value(inner_id), attack_type });
}
