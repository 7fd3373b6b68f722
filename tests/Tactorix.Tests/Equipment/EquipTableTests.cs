/*
 * Checks the equipment tables and the rules read from them: item lookup, who may wear what, grade
 * arithmetic, craft values, unlock conditions, presets, might and sets. The base constructor has
 * already loaded a complete wardrobe, which many cases use as it is. Others replace one table with
 * Store and then build its helper again, since the static lookups only see the new rows once a
 * helper has read them.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Meta.Equipment;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;
using static Tactorix.Meta.Equipment.ItemRarity;

namespace Tactorix.Tests.Equipment;

public class EquipTableTests : EquipmentTest
{
    /// <summary>
    /// The grade follows the last underscore, so "big_hood_2" is grade 2 of "big_hood". A bare id
    /// falls back to grade 1 only when the lookup is not strict, and a grade outside 1 to 5 finds
    /// nothing either way.
    /// </summary>
    [Theory]
    [InlineData("hat_3", true, "hat_3")]
    [InlineData("hat", false, "hat_1")]
    [InlineData("hat", true, null)]
    [InlineData("hat_x", false, null)]
    [InlineData("hat_6", false, null)]
    [InlineData("big_hood_2", true, "big_hood_2")]
    [InlineData("big_hood", false, "big_hood_1")]
    [InlineData("3", false, null)]
    public void A_uid_names_an_item_and_its_grade(string uid, bool strict, string? found) =>
        Assert.Equal(found, EquipDataHelper.GetItem(uid, strict)?.UID);

    /// <summary>
    /// The club is for melee monsters only. The fourth grade needs promotion 5, but for the slayer
    /// its required level is -1, so no promotion helps. Not fitting yet and never fitting are
    /// separate answers: a mage at promotion 4 gets false for both.
    /// </summary>
    [Theory]
    [InlineData("club_1", Guardian, 1, true, false)]
    [InlineData("club_1", Mage, 1, false, false)]
    [InlineData("hat_4", Mage, 4, false, false)]
    [InlineData("hat_4", Mage, 5, true, false)]
    [InlineData("hat_4", Slayer, 9, false, true)]
    public void Attack_type_and_promotion_decide_who_wears_what(string uid, int monsterId, int promote, bool fits, bool never)
    {
        var monster = Monster(monsterId, 1, promote);

        Assert.Equal(fits, Stack(uid).MonsterFits(monster));
        Assert.Equal(never, Stack(uid).MonsterUnattainableItem(monster));
    }

    /// <summary>
    /// Each rarity holds five grades, so one step up from Rare 5 is Epic 1 and one step down from
    /// Rare 1 is Uncommon 5. Results stop at Common 1 and at the given maximum, and a huge step
    /// count must not overflow on the way.
    /// </summary>
    [Theory]
    [InlineData(Rare, 5, 1, Epic, 1)]
    [InlineData(Epic, 5, 1, Epic, 5)]
    [InlineData(ItemRarity.Common, 1, -1, ItemRarity.Common, 1)]
    [InlineData(Rare, 1, -1, Uncommon, 5)]
    [InlineData(ItemRarity.Common, 2, int.MaxValue, Epic, 5)]
    public void Grades_are_steps_between_the_first_and_the_maximum(
        ItemRarity rarity, int inner, int steps, ItemRarity toRarity, int toInner) =>
        Assert.Equal(new(toRarity, toInner), new ActualEquipGrade(rarity, inner, steps, new(Epic, 5)));

    /// <summary>
    /// The rows follow the best fitting grade minus 2 plus the offset, never above the best: 3 - 2
    /// + 1 = 2, an offset of 9 stops at 3, and at promotion 5 it is 5 - 2 + 1 = 4.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 2)] // the third grade is the best that fits, and the range begins one below it
    [InlineData(1, 0, 1)]
    [InlineData(1, 9, 3)]
    [InlineData(5, 1, 4)]
    public void Current_grades_follow_the_recommended_promotion(int promote, int offset, int inner) => Assert.Equal(
        new(ItemRarity.Common, inner),
        ActualEquipGrade.GetCurrentActualGrade(offset, promote, 1, 2, Rarity.COMMON, ItemRarity.Common, CraftValuesDataHelper.craftValues));

    /// <summary>
    /// The answer is the fourth highest promotion: 30, 14, 13, 12 gives 12. With fewer than four
    /// friends the recommended 8 is used.
    /// </summary>
    [Theory]
    [InlineData("12,30,1,14,13,2", 12)] // four can wear it
    [InlineData("5,5,5,5", 5)]
    [InlineData("30,30,30", 8)] // too few friends
    public void Current_grades_follow_the_friends_who_are_promoted_most(string promotions, int expected) =>
        Assert.Equal(expected, ActualEquipGrade.GetPromotion(promotions.Split(',').Select(int.Parse), recommended: 8));

    /// <summary>
    /// A sum of 8 covers 3 but not 9, so it stays at grade 2. The third row is larger than an int
    /// can hold, and a sum below the first value gives the rarity No with long.MinValue.
    /// </summary>
    [Theory]
    [InlineData(9, 3, 9)]
    [InlineData(8, 2, 3)]
    [InlineData(6_000_000_000, 5, 81)]
    [InlineData(0, 0, long.MinValue)]
    public void A_sum_reaches_the_best_grade_that_it_covers(long sum, int inner, long value) =>
        Assert.Equal((new CraftValueKey(inner == 0 ? No : ItemRarity.Common, inner), value), CraftValuesDataHelper.GetCraftKey(sum));

    [Fact]
    public void A_grade_without_a_craft_value_fits_nobody()
    {
        Store("CraftValues", Rows.Of<CraftValueConfigData>(new { rarity = "common", inner_id = 1, craft_value = 1 }));
        _ = new CraftValuesDataHelper(read_xml: true);

        Assert.False(Stack("hat_2").MonsterFits(Monster(Mage, 1, 9)));
        ExpectLogged("CraftValueData for key Common_2 not found!");
    }

    [Fact]
    public void A_required_promotion_that_is_no_number_does_not_move_the_others_to_other_rarities()
    {
        // Entries belong to monster rarities by position. Skipping the "x" would hand the 9 to the
        // second rarity, so the whole table is rejected instead.
        Store(
            "CraftValues",
            Rows.Of<CraftValueConfigData>(new { rarity = "common", inner_id = 1, craft_value = 1, required_level = "1,x,9" }));
        Assert.Throws<InvalidDataException>(() => new CraftValuesDataHelper(read_xml: true));
    }

    [Theory]
    [InlineData("min_gems,min_league", ",99", false)] // gems without a number are no condition
    [InlineData("min_gems", "", true)]
    [InlineData("", "", true)]
    public void A_condition_without_a_value_is_none(string types, string values, bool unlocked)
    {
        // Types and values are paired by position, so in ",99" the 99 still belongs to min_league
        // and keeps the item locked.
        Store("Items", Rows.Of<ConsumableConfigData>(new { id = "glue", unlock_type = types, unlock_value = values }));
        _ = new ConsumableDataHelper(read_xml: true);
        Assert.Equal(unlocked, ConsumableDataHelper.GetConsumable("glue")!.Unlocked);
    }

    [Fact]
    public void A_preset_has_nothing_in_a_slot_without_a_column()
    {
        var presets = Rows.Of<EquipPresetConfigData>(new { uid = "page", helmet = "hat_2", boots = "shoes" });
        // A null column stands for one that the table does not have at all, unlike a column with
        // empty cells.
        presets.ring = null!;
        Store("EquipPresets", presets);
        Assert.Equal(
            ["hat_2", "shoes_1"],
            new EquipPresetsDataHelper(readXmlImmediately: true).GetEquipPresetDataViaId("page").EquipCollection.Select(item => item.UID));
    }

    [Fact]
    public void Gains_in_staying_power_and_damage_multiply_and_a_monster_without_stats_gains_nothing()
    {
        var guardian = Monster(Guardian);
        var outfit = new MonsterEquipDummy(Stacks("club_1 big_hood_3"), guardian);

        Assert.Equal(10, Stack("club_1").MightGain(guardian));
        Assert.Equal(55, outfit.GetTotalMightGain()); // 1.1 * (1 + 75 / 180)
        // With raw stats of 0 the gain must be 0, even though the raw might is 100.
        Assert.Equal(0, new MagicEquipMightCalculator()
            .CalculateEquipMight(outfit, Stub.Of<IEquipMightOwner>(("GetRawStatValue", 0m), ("GetRawMight", 100))));
    }

    [Fact]
    public void Sets_are_bound_once_however_often_they_are_read_and_a_missing_item_is_named()
    {
        // The base constructor has read the sets once already, so this second read would bind
        // "sunday" to the hat twice if bindings piled up.
        _ = new ItemSetDataHelper(read_xml: true);
        Store("EquipSets", Rows.Of<ItemSetConfigData>(new { set_id = "odd", set_items = "hat,glove" }));

        Assert.Contains("Cant find item glove", Assert.Throws<ArgumentNullException>(() => new ItemSetDataHelper(read_xml: true)).Message);
        // The failed set "odd" also lists the hat, which must not stay bound to it.
        Assert.Equal("sunday", Assert.Single(EquipDataHelper.Items["hat"].boundSets).ID);
    }
}
