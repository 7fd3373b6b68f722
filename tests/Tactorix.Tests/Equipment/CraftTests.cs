/*
 * Drives crafting and adding of equipment through a real forge module and checks what reaches the
 * inventory, the server and the quests. Begin has to run first in each test, since it logs the
 * player in and builds _data and the forge module on top of it. After that, Told yields the
 * updates sent since it was last read, while _signals collects the quest reports through Note.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Quests;
using Tactorix.Net;

namespace Tactorix.Tests.Equipment;

public class CraftTests : EquipmentTest
{
    private readonly List<string> _signals = [];
    private ForgeUserDataManager _data = null!;

    [Fact]
    public void A_craft_is_one_action_after_the_outfit_that_gave_a_component()
    {
        Begin("hat_1*3 shoes_1");
        Own(Mage).EquipItem(3, Stack("shoes_1"));
        MetaGameAdapter.ApplyItemChanges(Own(Mage));
        Told();
        _signals.Clear();

        // The components are worth 1 + 1 + 1 = 3, which is exactly the second common grade. The
        // shoes are still worn, so the craft has to undress the mage first, and that outfit goes
        // out as an update of its own.
        var made = _data.Craft([Stack("hat_1"), Stack("shoes_1", worn: true), Stack("hat_1")])!;

        Assert.Equal(2, made.InnerId);
        Assert.Equal(Text([Stack("hat_1"), made]), Text(Forge.GetEquipCollectionWithoutMagicItems(true)));
        Assert.Collection(Told(),
            outfit => Assert.StartsWith("""ChangeMonsterEquip {"1":{}}""", outfit),
            craft => Assert.Equal(
                $$$"""CraftItem {"craft_components":{"hat_1":2,"shoes_1":1},"new_equip_id":"{{{made.UID}}}","rewards":[{"type":"equip","quantity":1,"id":"{{{made.UID}}}"}]} sync{"equip":{"hat_1":1,"shoes_1":0,"{{{made.UID}}}":1}}""",
                craft));
        Assert.Equal(["HaveEquippedSets 1", "CraftEquip 1", "GetEquip 1"], _signals); // taking off is not equipping
    }

    [Fact]
    public void A_craft_that_lacks_a_component_changes_nothing()
    {
        Begin("hat_1*2 shoes_1");
        Own(Mage).EquipItem(3, Stack("shoes_1"));

        // Either hat stack could be met from the two hats owned, but together they ask for three.
        // The worn shoes come first, so a craft that took components one by one would already have
        // undressed the mage.
        Assert.Null(_data.Craft([Stack("shoes_1", worn: true), Stack("hat_1", 2), Stack("hat_1")]));

        ExpectLogged("Failed to remove item hat_1");
        Assert.Equal("hat_1*2", Text(Forge.GetEquipCollectionWithoutMagicItems(false)));
        Assert.Equal(["shoes_1"], Own(Mage).AppliedItems);
        Assert.Empty(_signals);
        Assert.Empty(Told());
    }

    [Fact]
    public void An_outfit_is_reported_before_the_count_of_a_new_piece()
    {
        Begin("hat_1");
        Own(Mage).EquipItem(1, Stack("hat_1"));
        var profile = Locator.Require<IProfileHandler>();
        var action = profile.InitAction(UpdateActionType.QAReward);

        // The action was opened before the outfit was reported, yet ChangeMonsterEquip must still
        // arrive ahead of it.
        Forge.AddEquipToCollection("hat_1", 2, action);
        profile.FinishAction(action);

        Assert.Equal(["ChangeMonsterEquip", "QAReward"], Told().Select(told => told.Split(' ')[0]));
        Assert.Equal(["HaveEquippedSets 1", "Equipped 1", "GetEquip 2"], _signals);
        Assert.Equal("hat_1*3", Text(Forge.GetEquipCollectionWithoutMagicItems(true)));
        Assert.Throws<ArgumentOutOfRangeException>(() => Forge.AddEquipToCollection("hat", 1, null));
    }

    private void Begin(string inventory)
    {
        LoginWith(inventory);
        _data = new(Locator.Require<IConstants>());
        // The module shares _data with the tests, so a craft made on _data shows up in Forge.
        Locator.Register<IForgeModule>(new ForgeModule(Stub.Of<IForgeWindowController>(), _data));
        Locator.Register(Stub.Of<IQuestSignals>((nameof(IQuestSignals.Report), Note)));
    }

    private object? Note(object?[] signal)
    {
        _signals.Add($"{signal[0]} {signal[2]}");
        return null;
    }
}
