/*
 * Checks what equipment does to a monster: stat bonuses, exchanges, refusals, sets and items from
 * a save. Wardrobe stands in for the forge, whose Bag holds the items not worn, and for the table
 * in which items and sets are looked up. It is registered with the Locator before any monster is
 * dressed. Putting an item on takes it out of the Bag and lets Item add its bonus to the monster;
 * taking it off reverses both steps.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Equipment;

namespace Tactorix.Tests.Battle.Data;

public class EquipmentTests : MonsterTest
{
    /// <summary>
    /// One object serves both interfaces, so the bag and the item table cannot disagree.
    /// </summary>
    private readonly Wardrobe _wardrobe = new();

    public EquipmentTests()
    {
        Place<Initializer>();
        Locator.Register<IForgeModule>(_wardrobe);
        Locator.Register<IEquipTable>(_wardrobe);
    }

    /// <summary>
    /// Attack starts at 100, so the hood's 25 percent is worth 25. The change announced must be the
    /// net 15, not a loss of 10 followed by a gain of 25, and the hat has to return to the bag.
    /// </summary>
    [Fact]
    public void A_new_item_takes_the_place_of_the_old_one()
    {
        var monster = Monster(Mage);
        var changes = new List<float>();
        monster.OnStatChange += (_, change) => changes.Add(change);
        _wardrobe.Bag.AddRange(["hat_1", "hood_1"]);

        monster.EquipItem(1, _wardrobe["hat_1"]);
        monster.EquipItem(1, _wardrobe["hood_1"]);

        Assert.Equal([10f, 15f], changes); // +10, then 25 in place of 10
        Assert.Equal(125, monster.GetFullStatValue(StatType.Attack));
        Assert.Equal(["hat_1"], _wardrobe.Bag);
        // CountDressedItems counts how often something was put on, not what is worn: two items
        // went into one slot, and it says 2.
        Assert.Equal((2, true), (monster.CountDressedItems, monster.ItemsChanged));
        monster.RemoveItem(1);
        Assert.Equal((100f, 100), (monster.GetFullStatValue(StatType.Attack), monster.GetMight()));
    }

    /// <summary>
    /// Covers two refusals: the bag holds no hood, and the hood belongs to slot 1, not 2. Neither
    /// may take off the hat first, so the bag stays empty and attack stays at 100 + 10.
    /// </summary>
    [Fact]
    public void A_refused_item_leaves_everything_as_it_was()
    {
        var monster = Monster(Mage);
        _wardrobe.Bag.Add("hat_1");
        monster.EquipItem(1, _wardrobe["hat_1"]);

        monster.EquipItem(1, _wardrobe["hood_1"]); // the player has none
        ExpectLogged("Failed to equip item hood_1");
        monster.EquipItem(2, _wardrobe["hood_1"]);
        ExpectLogged("Item hood_1 not fit in slot type2");

        Assert.Equal(["hat_1"], monster.AppliedItems);
        Assert.Equal(110, monster.GetFullStatValue(StatType.Attack));
        Assert.Empty(_wardrobe.Bag);
    }

    /// <summary>
    /// Hat and shoes complete the set, which adds 10 percent health. Neither item touches health by
    /// itself, so the step from 500 to 550 comes from the set alone.
    /// </summary>
    [Fact]
    public void A_whole_set_gives_more()
    {
        var monster = Monster(Mage);
        _wardrobe.Bag.AddRange(["hat_1", "shoes_1"]);

        monster.EquipItem(1, _wardrobe["hat_1"]);
        var half = monster.GetFullStatValue(StatType.Health);
        monster.EquipItem(3, _wardrobe["shoes_1"]);

        Assert.Equal((500f, 550f), (half, monster.GetFullStatValue(StatType.Health)));
        var might = monster.GetMight();
        // The percentage must follow the new grade: its base health is 1000, so the set now adds
        // 100 instead of 50.
        monster.Evolve(inFight: false); // bonuses go with it
        Assert.Equal(1100, monster.GetFullStatValue(StatType.Health));
        // The set multiplies might by 1.5, and the items' own bonuses come on top of the base of
        // 100, so the value must exceed 150 both before and after evolving.
        Assert.True(might > 150 && monster.GetMight() > 150, $"{might}, {monster.GetMight()}"); // the set makes half as much again
        monster.RemoveItem([1, 3]);
        Assert.Equal((1000f, 100), (monster.GetFullStatValue(StatType.Health), monster.GetMight()));
    }

    /// <summary>
    /// No item lost_1 exists in the wardrobe, so its lookup gives null. The slot is removed from
    /// the save's own dictionary, while the hat is still applied: 100 + 10 = 110.
    /// </summary>
    [Fact]
    public void Saved_items_that_are_gone_leave_their_slots()
    {
        var save = MonsterSaveData.CreateMonster(Mage, 1, 1);
        save.applied_items = new() { [1] = "hat_1", [2] = "lost_1" };

        var monster = MonsterDataUtils.ApplySaveData(save, 1, new BaseMonsterFoilEnabler(false));

        Assert.Equal([1], save.applied_items.Keys);
        Assert.Equal(110, monster.GetFullStatValue(StatType.Attack));
    }

    private sealed class Wardrobe : IForgeModule, IEquipTable
    {
        /// <summary>
        /// The requirements name items by id without the level suffix, so GetSets has to be asked
        /// for "hat" and not "hat_1".
        /// </summary>
        private static readonly ItemSetData Sunday = new()
        {
            ID = "sunday", setRequirements = ["hat", "shoes"], Boosts = [new PromoteEntity(StatType.Health, "10%")], Might = new(1.5),
        };

        private readonly Item[] _items =
        [
            new("hat", 1, new PromoteEntity(StatType.Attack, 10)), new("hood", 1, new PromoteEntity(StatType.Attack, "25%")),
            new("shoes", 3, new PromoteEntity(StatType.Defence, 1)),
        ];

        public List<string> Bag { get; } = [];

        /// <summary>
        /// Throws for an unknown uid, which exposes a typing mistake in a test, whereas
        /// GetEquipDataProvider answers null so that missing items can be tested.
        /// </summary>
        public IEquipData this[string uid] => _items.Single(item => item.UID == uid);

        public int GetEquipCount(string uid) => Bag.Count(uid.Equals);

        public void UnequipItem(string id) => Bag.Add(id);

        /// <summary>
        /// Returns false when the bag does not hold the item, which is how a refusal is brought
        /// about.
        /// </summary>
        public bool EquipItem(string valueUid) => Bag.Remove(valueUid);

        public IEquipDataProvider? GetEquipDataProvider(string uid, bool strict) => Array.Find(_items, item => item.UID == uid);

        public IEquipDataProvider? GetItem(string uid, bool strict) => GetEquipDataProvider(uid, strict);

        public IReadOnlyList<ItemSetData> GetSets(string itemId) => Sunday.setRequirements.Contains(itemId) ? [Sunday] : [];
    }

    /// <summary>
    /// Plays the item, its provider and its boost at once, so the conversions just return the same
    /// object. The uid adds "_1" to the id: "hat" becomes "hat_1".
    /// </summary>
    private sealed class Item(string id, int slot, IPromoteEntity<float> bonus) : IEquipData, IEquipDataProvider, IStatBoostProvider
    {
        public string Id => id;

        public string UID => id + "_1";

        public int SlotId => slot;

        public bool IsMagical => false;

        public bool IsEquipped { get; set; }

        public IReadOnlyList<IPromoteEntity<float>> ItemStatUpgrades { get; } = [bonus];

        public IStatBoostProvider BoostProvider => this;

        public IReadOnlyList<IStatBoost> GetBoosts() => [new EquipStatBoost(bonus)];

        public bool MonsterFits(MonsterData monster) => true;

        /// <summary>
        /// The stat changes first and the monster is told afterwards, so whatever reacts to the
        /// notice finds the new value. RemoveBoosts keeps the same order.
        /// </summary>
        public void ApplyBoosts(MonsterData monster)
        {
            monster.ApplyPromoteStat(bonus);
            monster.OnEquipApplied();
        }

        public void RemoveBoosts(MonsterData monster)
        {
            monster.RemovePromoteStat(bonus);
            monster.OnEquipRemoved();
        }

        public IEquipData ConvertToEquipData() => this;
    }
}
