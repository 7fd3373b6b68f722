/*
 * Checks what wearing items does to a monster's stats, might and inventory, and how the best set
 * is chosen. Most tests log in with a small wardrobe, dress a monster by slot number and compare
 * the totals with the plain monster: 100 attack, 500 health and 100 might for the mage. The
 * inventory counterpart is read through Forge, where a worn item is missing unless worn ones are
 * asked for. The later tests let CreateBestSetUtils pick the items, and its cached answer has to
 * be reset before it is asked again.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;

namespace Tactorix.Tests.Equipment;

public class DressingTests : EquipmentTest
{
    [Fact]
    public void A_new_item_takes_the_place_of_the_old_one()
    {
        var monster = Monster(Mage);
        var changes = new List<float>();
        monster.OnStatChange += (_, change) => changes.Add(change);
        LoginWith("hat_1 big_hood_1");

        monster.EquipItem(1, Stack("hat_1"));
        monster.EquipItem(1, Stack("big_hood_1"));

        Assert.Equal([10f, 15f], changes); // +10, then 25 in place of 10
        Assert.Equal(125, monster.GetFullStatValue(StatType.Attack));
        Assert.Equal("hat_1", Text(Forge.GetEquipCollectionWithoutMagicItems(false)));
        // The count goes up with each dressing and not with the items worn, since slot 1 holds
        // just one of the two.
        Assert.Equal(2, monster.CountDressedItems);
        Assert.True(monster.ItemsChanged);
        monster.RemoveItem(1);
        Assert.Equal(100f, monster.GetFullStatValue(StatType.Attack));
        Assert.Equal(100, monster.GetMight());
    }

    [Fact]
    public void A_promotion_lets_the_items_might_grow_too()
    {
        var monster = Monster(Mage);
        LoginWith("big_hood_1");
        monster.EquipItem(1, Stack("big_hood_1"));

        monster.ApplyPromote(2);

        // The preview is made after the promotion, so an item might still worked out from the old
        // stats would show up as a difference.
        Assert.Equal(MonsterDataUtils.CreatePreview(monster, 1).GetMight(), monster.GetMight());
    }

    [Fact]
    public void A_refused_item_leaves_everything_as_it_was()
    {
        var monster = Monster(Mage);
        LoginWith("hat_1");
        monster.EquipItem(1, Stack("hat_1"));

        monster.EquipItem(1, Stack("big_hood_1")); // the player has none
        ExpectLogged("Failed to equip item big_hood_1");
        // The hood belongs in slot 1, so slot 2 refuses it for its type, whether or not the player
        // owns one.
        monster.EquipItem(2, Stack("big_hood_1"));
        ExpectLogged("Item big_hood_1 not fit in slot type2");

        Assert.Equal(["hat_1"], monster.AppliedItems);
        Assert.Equal(110, monster.GetFullStatValue(StatType.Attack));
        Assert.Empty(Forge.GetEquipCollectionWithoutMagicItems(false));
    }

    [Fact]
    public void A_whole_set_gives_more()
    {
        var monster = Monster(Mage);
        LoginWith("hat_1 shoes_1");

        monster.EquipItem(1, Stack("hat_1"));
        var half = monster.GetFullStatValue(StatType.Health);
        monster.EquipItem(3, Stack("shoes_1"));

        // One piece gives no set bonus. With both on, the set adds 10% of 500, which makes 550,
        // and evolving doubles the base, so 1000 * 1.1 = 1100.
        Assert.Equal(500f, half);
        Assert.Equal(550f, monster.GetFullStatValue(StatType.Health));
        var might = monster.GetMight();
        monster.Evolve(inFight: false); // bonuses go with it
        Assert.Equal(1100, monster.GetFullStatValue(StatType.Health));
        Assert.True(might > 150 && monster.GetMight() > 150, $"{might}, {monster.GetMight()}"); // the set makes half as much again
        monster.RemoveItem([1, 3]);
        Assert.Equal(1000f, monster.GetFullStatValue(StatType.Health));
        Assert.Equal(100, monster.GetMight());
    }

    [Fact]
    public void A_set_that_is_taken_off_at_once_is_announced_as_a_gain_and_then_as_a_loss()
    {
        var monster = Monster(Mage);
        LoginWith("hat_1 shoes_1");
        var changes = new List<float>();
        // Only health is recorded, because the set bonus is the one thing here that moves it: 10%
        // of 500 is 50 up, then 50 down.
        monster.OnStatChange += (stat, change) => changes.AddRange(stat == StatType.Health ? [change] : []);

        monster.EquipItem(1, Stack("hat_1"));
        monster.EquipItem(3, Stack("shoes_1"));
        monster.RemoveItem([1, 3]);
        // The frames give announcements that are not made at once the time to arrive before the
        // list is read.
        Frames(2, dt: 1);

        Assert.Equal([50f, -50f], changes.Where(change => change != 0));
    }

    [Fact]
    public void Saved_items_count_without_a_player_and_unknown_ones_leave_their_slots()
    {
        var save = MonsterSaveData.CreateMonster(Mage, 1, 1);
        // Slot 2 names an item that no table knows, so its entry is dropped from the save itself.
        // The second rare grade of the bell gives 50% + 10%, hence 500 * 1.6 = 800 health.
        save.applied_items = new() { [1] = "hat_1", [2] = "lost_1", [4] = "bell_rare_2_m" };

        var monster = MonsterDataUtils.ApplySaveData(save, 1, new BaseMonsterFoilEnabler(false));

        Assert.Equal([1, 4], save.applied_items.Keys);
        Assert.Equal(110, monster.GetFullStatValue(StatType.Attack));
        Assert.Equal(800, monster.GetFullStatValue(StatType.Health));
    }

    [Fact]
    public void A_magic_item_is_worn_when_its_own_monster_wears_it_and_not_an_opponents()
    {
        Login("""
            {"ItemBit":{"magicEquipCollection":["bell_rare_1_m"]},
             "ArmyBit":{"collection":{"1":{"monster_id":1,"promote_num":1,"applied_items":{"1":"bell_rare_1_m"}}}}}
            """);
        ForgeModuleFactory.InitializeForgeModule();
        var mage = Own(Mage);
        Assert.Empty(Forge.GetEquipCollectionWithMagicItems(false, Mage));

        mage.RemoveItem(1);
        var opponent = MonsterSaveData.CreateMonster(Mage, 1, 1);
        opponent.applied_items[1] = "bell_rare_1_m";
        // The opponent wears the same id as the player's bell. If that marked the player's own
        // bell as worn, it would be missing from the free items below.
        MonsterDataUtils.ApplySaveData(opponent, 1, new BaseMonsterFoilEnabler(false));

        Assert.Equal("bell_rare_1_m", Text(Forge.GetEquipCollectionWithMagicItems(false, Mage)));
        // The bell is bound to the mage, so the guardian is not shown it even when worn items are
        // included.
        Assert.Empty(Forge.GetEquipCollectionWithMagicItems(true, Guardian));
    }

    [Theory]
    [InlineData("hat_1 big_hood_1 club_1", "big_hood_1")] // the club is no use to a mage
    [InlineData("hat_1 big_hood_1 shoes_1", "hat_1 shoes_1")] // the set makes up for the weaker hat
    [InlineData("hat_1 big_hood_3 shoes_1 big_hood_4", "hat_1 shoes_1")] // the fourth grade is locked
    [InlineData("shoes_1 shoes_3 shoes_2", "shoes_3")] // equal might
    [InlineData("", "")]
    public void The_best_set_is_put_on_and_then_nothing_is_better(string inventory, string best)
    {
        LoginWith(inventory);
        var mage = Own(Mage);
        var before = mage.GetMight();
        // Both the might and the offer must be read before CreateBestSet, which dresses the mage
        // and so changes the two answers.
        var wasOffered = CreateBestSetUtils.HasBestSet_WithCache(mage);

        Assert.Equal(best, Text(CreateBestSetUtils.CreateBestSet(equipAfterCreating: true, mage)));

        Assert.Equal(best, Text(mage.EquippedItems));
        Assert.Equal(mage.GetMight() > before, wasOffered);
        // Without the reset, the answer remembered from before the dressing could be given again.
        CreateBestSetUtils.ResetCachedEquipCollection();
        Assert.False(CreateBestSetUtils.HasBestSet_WithCache(mage));
    }

    [Fact]
    public void A_set_is_offered_although_other_slots_are_filled_and_a_stronger_magic_item_beats_a_piece()
    {
        LoginWith("club_1 big_hood_1 hat_1*2 shoes_1", "bell_rare_1_m");
        var guardian = Own(Guardian);
        guardian.EquipItem(5, Stack("club_1"));
        guardian.EquipItem(1, Stack("big_hood_1"));

        Assert.True(CreateBestSetUtils.HasBestSet_WithCache(guardian));
        // Asked not to equip, the call only returns its choice. The hats appear as hat_1*2 because
        // the stack keeps its inventory count, although the slot takes one.
        Assert.Equal("club_1 hat_1*2 shoes_1", Text(CreateBestSetUtils.CreateBestSet(false, guardian)));
        // The last argument names the pieces to choose from. A lone hat loses slot 1 to the bell,
        // but a hat with shoes completes the set and wins it back.
        Assert.Equal("bell_rare_1_m", Text(CreateBestSetUtils.CreateBestSet(false, Own(Mage), Stacks("hat_1"))));
        Assert.Equal("hat_1 shoes_1", Text(CreateBestSetUtils.CreateBestSet(false, Own(Mage), Stacks("hat_1 shoes_1"))));
    }
}
