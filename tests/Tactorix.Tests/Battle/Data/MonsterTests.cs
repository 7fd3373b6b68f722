/*
 * Follows monsters from their table rows through promotion, foils and evolution to selling prices
 * and reward weights. The first cases read or replace the stored tables and look at the static
 * lists of MonsterDataHelper. The later ones work on single monsters, whose might and stats must
 * move together. Rules that depend on the player ask an IMonsterOwner, so those cases register a
 * Player with the Locator before they call them.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Tables;
using Tactorix.Net;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Battle.Data;

public class MonsterTests : MonsterTest
{
    [Fact]
    public void A_row_becomes_a_monster()
    {
        var mage = MonsterDataHelper.GetMonsterStaticData(Mage, 2);

        Assert.Equal(Race.Elf, mage.race);
        Assert.Equal(Class.Mage, mage.battleClass);
        Assert.Equal(Rarity.COMMON, mage.rarity);
        Assert.Equal(10f, mage.armorVal);
        Assert.Equal(10f, mage.critChance);
        Assert.Equal(100, mage.mightBase);
        Assert.Equal("spark", mage.skills.Single().NameId);
        Assert.Equal("150%", mage.skillValues.Single());
        Assert.Equal([1, 2, 3], MonsterDataHelper.GetMonstersForModeWithoutGrade(2).Select(monster => monster.monsterId));
        Assert.Equal([Mage], MonsterDataHelper.GetCollectableMonstersOfRace(Race.Elf).Select(monster => monster.monsterId));
        // The grades end at 3, and asking for a missing one must throw rather than return an empty
        // monster.
        Assert.Throws<IOException>(() => MonsterDataHelper.GetMonsterStaticData(Mage, 4));
    }

    [Fact]
    public void A_new_table_replaces_all_that_was_made_of_the_old_one()
    {
        // Reads both lists once before the table changes, so that anything kept from the old table
        // would show up in the checks below.
        _ = (MonsterDataHelper.MonstersCanCollect, MonsterDataHelper.GetCollectableMonstersOfRace(Race.Gnome));
        Store("Monsters_1", Rows.Of<MonsterConfigData>(new
        {
            id = 9, stars = 1, rarity = "common", race = "gnome", battle_class = "mage", attack = 1, hp = 1, armor = 1, magic_attack = 1,
            magic_defence = 1, attack_speed = 1, attack_range = 1, mana = 1, skill_ids = "lost", skill_values = "(1)",
        }));

        MonsterDataHelper.instance!.ReadObjectsListFromConfig();

        // An unknown skill is logged but does not drop the row, so monster 9 is still there.
        ExpectLogged("monster_id: 9 No skilllost");
        Assert.Equal(9, MonsterDataHelper.GetMonsterStaticData(9, 1).monsterId);
        Assert.Equal([9], MonsterDataHelper.MonstersCanCollect.Select(monster => monster.monsterId));
        Assert.Equal([9], MonsterDataHelper.GetCollectableMonstersOfRace(Race.Gnome).Select(monster => monster.monsterId));
    }

    /// <summary>
    /// Stored out of order on purpose. Sorted as text, Monsters_10 would come before Monsters_2;
    /// the expected order compares the numbers.
    /// </summary>
    [Fact]
    public void Parts_of_the_table_come_in_the_order_of_their_numbers()
    {
        foreach (var part in (int[])[10, 3, 2])
            Store($"Monsters_{part}", Rows.Of<MonsterConfigData>());

        Assert.Equal(["Monsters_1", "Monsters_2", "Monsters_3", "Monsters_10"], ConfigsStorageManager.GetAllMonsterConfigFiles());
    }

    /// <summary>
    /// A comma is no decimal point here. The error has to carry both the monster's id and the text
    /// of the cell, so that the entry can be found in the table.
    /// </summary>
    [Fact]
    public void A_bad_cell_stops_the_table_and_names_the_monster()
    {
        Store("Monsters_1", Rows.Of<MonsterConfigData>(new { id = 7, stars = 1, rarity = "common", battle_class = "mage", hp = "1,5" }));

        var error = Assert.Throws<InvalidDataException>(() => MonsterDataHelper.instance!.ReadObjectsListFromConfig());

        Assert.StartsWith("MonsterDataHelper. error in monster 7\n", error.Message);
        Assert.Contains("'1,5'", error.Message);
    }

    /// <summary>
    /// Attack of 125 is 1.25 times the base, and 1.25 squared is 1.5625, which makes a might of
    /// 156. Five times the attack gives 25 times the might.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 100)]
    [InlineData(2, 125, 156)] // might grows with the square of the stats
    [InlineData(10, 500, 2500)]
    public void Promotion_lets_a_monster_grow(int promote, float attack, int might)
    {
        var monster = Monster(Mage, promote: promote);

        Assert.Equal(attack, monster.GetFullStatValue(StatType.Attack), 3);
        Assert.Equal(might, monster.GetMight());
        Assert.Equal(100, monster.GetFullStatValue(StatType.Mana)); // most stats stay
    }

    [Fact]
    public void Promotions_cost_souls()
    {
        Locator.Register<IMonsterOwner>(new Player { MaxPromote = 3 });
        var monster = Monster(Mage);
        monster.souls = 25;

        Assert.Equal(10, monster.GetSoulsToPromote());
        Assert.Equal(100, monster.PromoteGold);
        monster.Promote(realMonster: true, new("", UpdateActionType.PromoteMonster));
        Assert.Equal(2, monster.promote_num);
        Assert.Equal(15, monster.souls);
        // The difference made by the last step, 125 - 100, and not the new value.
        Assert.Equal(25f, monster.statsItemDelta[StatType.Attack]);
        // A real promotion needs its update action. The call must throw before it changes
        // anything, so the level checked next is still 2.
        Assert.Throws<ArgumentNullException>(() => monster.Promote(realMonster: true, null));
        Assert.Equal(2, monster.promote_num);
        // An unreal promotion raises the level without taking souls, so 15 remain. It obeys the
        // owner's limit of 3 all the same, and the second call is refused.
        monster.Promote(realMonster: false, null);
        monster.Promote(realMonster: false, null); // the league allows no more
        ExpectLogged("Cannot Promote!");
        Assert.Equal(3, monster.promote_num);
        Assert.Equal(15, monster.souls);
    }

    /// <summary>
    /// Compares the announced gain with the difference of the displayed values at every level,
    /// since a gain taken from other values could disagree with what the player sees. The level of
    /// 10 at the end proves that the loop really ran.
    /// </summary>
    [Fact]
    public void A_promotion_announces_the_difference_of_the_values_on_the_screen()
    {
        Locator.Register<IMonsterOwner>(new Player { MaxPromote = 10 });
        var monster = Monster(Guardian);
        while (monster.CanPromote())
        {
            var before = monster.GetForVisualFullStatValue(StatType.Health);
            monster.Promote(realMonster: false, null);
            Assert.Equal(monster.GetForVisualFullStatValue(StatType.Health) - before, monster.statsItemDelta[StatType.Health]);
        }
        Assert.Equal(10, monster.promote_num);
    }

    /// <summary>
    /// With a recommended level of 3, level 4 is not yet a foil but level 5 is. The foil adds a
    /// tenth of the monster's own attack plus 5, and has to be worked out again when a further
    /// promotion raises that attack.
    /// </summary>
    [Fact]
    public void A_well_promoted_monster_becomes_a_foil_and_all_its_bonuses_count()
    {
        Locator.Register<IMonsterOwner>(new Player { RecommendedPromote = 3, RankedModeIsUnlocked = true });

        Assert.False(Monster(Mage, promote: 4).IsFoiled);
        var foil = Monster(Mage, promote: 5);
        var own = foil.GetSelfStatValue(StatType.Attack);
        Assert.True(foil.IsFoiled);
        Assert.Equal(own / 10 + 5, foil.GetFoilStatValue(StatType.Attack), 3);
        foil.ApplyPromote(6);
        Assert.Equal(foil.GetSelfStatValue(StatType.Attack) / 10 + 5, foil.GetFoilStatValue(StatType.Attack), 3);
        foil.ApplyPromote(4);
        // The call is needed and not just a check: the monster drops its foil when its might is
        // asked for, so the checks below depend on it.
        Assert.True(foil.GetMight() > 0); // notices the lost foil
        Assert.False(foil.IsFoiled);
        Assert.Equal(0f, foil.GetFoilStatValue(StatType.Attack));
    }

    /// <summary>
    /// The gain of 200 is the step in battle might from 100 to 300. It is checked before the next
    /// calls, which would add to it. The third call finds grade 3 already reached, logs this and
    /// changes nothing.
    /// </summary>
    [Fact]
    public void Evolving_moves_a_monster_to_the_next_grade()
    {
        var monster = Monster(Mage);
        Assert.Equal("11", monster.MonsterIdGrade);
        var gain = 0d;
        monster.OnMightChange += change => gain += change;

        monster.Evolve(inFight: false);

        Assert.Equal("12", monster.MonsterIdGrade);
        Assert.Equal(300, monster.GetBattleMight());
        Assert.Equal(200f, monster.GetFullStatValue(StatType.Attack));
        Assert.Equal(200, gain);
        monster.Evolve(inFight: false);
        monster.Evolve(inFight: false);
        ExpectLogged("> Constants.star_monsters_count(3)");
        Assert.Equal(3, monster.starGrade);
    }

    /// <summary>
    /// Each grade takes three monsters of the one below, and merged ones sell at three quarters.
    /// Grade 2 gives 11.25 and grade 3 gives 9 x 5 x 0.75 = 33.75; both lose their fraction.
    /// </summary>
    [Theory]
    [InlineData(1, 5)]
    [InlineData(2, 11)] // 3 x 5 x 0.75
    [InlineData(3, 33)]
    public void Monsters_sell_for_their_parts(int grade, int price) => Assert.Equal(price, MonsterDataUtils.GetSellingPrice(Slayer, grade));

    /// <summary>
    /// The recommended level is 9, so the cases own the monster at level 1, 9 and 17. Eight levels
    /// behind triples the weight, and eight ahead cuts it to a third.
    /// </summary>
    [Theory]
    [InlineData(-8, 3)] // far behind
    [InlineData(0, 1)]
    [InlineData(8, 0.333)]
    public void Random_rewards_prefer_monsters_that_lag_behind(int lead, float weight)
    {
        var owned = Monster(Mage, promote: 9 + lead);
        Locator.Register<IMonsterOwner>(new Player { RecommendedPromote = 9, Owned = owned });

        // The monster passed in is a fresh one, so the differing weights can come only from the
        // one the player owns.
        Assert.Equal(weight, MonsterDataUtils.GetMonsterWeightForRandomRewards(Monster(Mage)), 3);
    }
}
