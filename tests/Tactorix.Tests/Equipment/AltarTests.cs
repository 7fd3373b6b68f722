/*
 * Drives the forge's controller with stubs in place of its two presenters. The stubs record what
 * the forge shows in _altar and _inventory, and which buttons it locks in _locked; the tests read
 * these fields and not the controller. Open logs in with an inventory written as text, such as
 * "hat_1*5 shoes_2*3", and builds and initializes the forge, so it has to come before a press or a
 * drag. Text turns stacks back into the same notation for comparison.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Forge.Altar;
using Tactorix.Meta.Forge.Inventory;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Tests.Equipment;

/// <summary>The forge's logic before an altar of three slots.</summary>
public class AltarTests : EquipmentTest
{
    /// <summary>
    /// The limit counts stacks, not pieces: "hat_1*6 shoes_2" takes two of the three slots.
    /// </summary>
    private const int Slots = 3;

    /// <summary>
    /// The last state given to each button, under the name of the presenter method that set it.
    /// </summary>
    private readonly Dictionary<string, bool> _locked = [];
    private List<IEquipData> _altar = [], _inventory = [];
    private ForgeComponentController _forge = null!;

    /// <summary>
    /// A hat_1 counts 1 and a shoes_2 counts 3: six hats and the shoes make 9 and reach the next
    /// grade, while five hats and the shoes stop at 8.
    /// </summary>
    [Theory]
    [InlineData("hat_1*5 shoes_2*3", "+", "hat_1*3")] // the cheapest pieces that make a better one
    [InlineData("hat_1*6 shoes_2", "++", "hat_1*6 shoes_2")]
    [InlineData("hat_1*5 shoes_2", "++", "hat_1*3")] // 8 is not 9
    [InlineData("hat_1*2 shoes_2*3", "+", "shoes_2*3")] // two hats are worth no more than one
    [InlineData("hat_1*2 shoes_2", "+", "")]
    [InlineData("hat_1*6 shoes_2", "++-", "hat_1*3")]
    [InlineData("hat_1*6 shoes_2", "+-", "")]
    [InlineData("hat_1*7 shoes_2", "a", "hat_1*3")] // trimmed to the grade that it reaches
    [InlineData("hat_1 shoes_2*2 club_2", "a", "club_2 shoes_2*2")]
    [InlineData("hat_1*2 shoes_2", "a", "")] // nothing reaches a higher grade
    [InlineData("hat_1*7 shoes_2", "a+u", "")]
    public void The_forge_buttons_fill_the_altar(string inventory, string presses, string altar)
    {
        Open(inventory);

        foreach (var press in presses)
            Press(press);

        Assert.Equal(altar, Text(_altar));
    }

    [Fact]
    public void No_sequence_of_moves_makes_or_loses_a_piece_or_overfills_the_altar()
    {
        // The fixed seed repeats the same moves in each run, so a failure can be reproduced.
        var chance = new Random(7);
        var uids = EquipDataHelper.GetAllItems(false).ConvertAll(item => item.UID);
        for (var round = 0; round < 60; round++)
        {
            // Owns about a third of the items, one to five pieces of each. The way through Stacks
            // and Text gives the notation that the comparison below uses.
            var owned = Text(Stacks(string.Join(' ', uids.Where(_ => chance.Next(3) == 0).Select(uid => $"{uid}*{chance.Next(1, 6)}"))));
            Open(owned);
            for (var move = 0; move < 40; move++)
            {
                var before = EquipUtils.GetCraftValue(_altar);
                // Plus and minus appear more than once in the string, so they are drawn more often
                // than the other moves.
                var press = "+++--au><"[chance.Next(9)];
                // Read before the move, which may change the lock: plus must alter the altar's
                // value exactly when its button was free.
                var couldRise = !_locked["SetPlusButtonLocked"];
                // A drag with nothing to take falls through to Press, where > and < act as the
                // button that unequips all.
                if (press == '>' && _inventory.Count > 0)
                    _forge.DragFromInventoryToAltar(_inventory[chance.Next(_inventory.Count)]);
                else if (press == '<' && _altar.Count > 0)
                    _forge.DragFromAltarToInventory(_altar[chance.Next(_altar.Count)]);
                else
                    Press(press);

                // Altar and inventory packed together must equal what was owned, so a piece can
                // neither vanish nor appear twice.
                Assert.Equal(owned, Text(ForgeHelper.GetPackedItems([.. _altar, .. _inventory])));
                Assert.InRange(_altar.Count, 0, Slots);
                Assert.DoesNotContain(_altar.Concat(_inventory), stack => stack.Count < 1);
                if (press == '+')
                    Assert.Equal(couldRise, EquipUtils.GetCraftValue(_altar) != before);
                var (value, quality, _, _) = ForgeHelper.CalculateEquipQuality(_altar);
                // Only the automatic choice, plus and minus promise an altar that can be crafted,
                // and only if they changed it and left something in it. Drags may leave any
                // mixture.
                if (press is not ('a' or '+' or '-') || value == before || _altar.Count == 0)
                    continue;
                Assert.False(_locked["SetCraftButtonLocked"], $"The altar {Text(_altar)} of {owned} cannot be crafted after {press}");
                // Plus and minus must hit the grade's value exactly; the automatic choice may go
                // above it.
                if (press != 'a')
                    Assert.Equal(quality, value); // nothing is wasted
            }
        }
    }

    [Fact]
    public void The_forge_locks_its_buttons_to_match_the_altar()
    {
        Open("hat_1*3");
        Assert.Equal(["SetCraftButtonLocked", "SetMinusButtonLocked", "SetUnequipButtonLocked"], Locked());
        // Plus takes all three hats, so nothing is left for another plus or for the automatic
        // choice.
        Press('+');
        Assert.Equal(["SetAutoButtonLocked", "SetPlusButtonLocked"], Locked());
        Open("hat_1*2 shoes_2");
        _forge.DragFromInventoryToAltar(_inventory[0]);
        Assert.Contains("SetCraftButtonLocked", Locked()); // two pieces are worth no more than one
    }

    [Fact]
    public void A_refused_craft_leaves_the_buttons_free_and_shows_what_is_left()
    {
        Open("hat_1*3");
        Press('a');
        // The mage puts on one of the three hats that already lie on the altar, so the craft
        // cannot remove all three and is refused.
        Own(Mage).EquipItem(1, Stack("hat_1"));

        _forge.OnCraftButtonPressed();

        ExpectLogged("Failed to remove item hat_1");
        Assert.True(ButtonListener.AllButtonsInteractive);
        Assert.Equal("hat_1*2", Text(_inventory));
        Assert.Empty(_altar);
    }

    /// <summary>
    /// Sorted by name, so the expected lists have to be in alphabetical order.
    /// </summary>
    private IEnumerable<string> Locked() => _locked.Where(button => button.Value).Select(button => button.Key).Order();

    /// <summary>
    /// Any character besides +, - and a unequips all, which covers the u of the tests.
    /// </summary>
    private void Press(char button) => (button switch
    {
        '+' => _forge.OnPlusButtonPressed,
        '-' => _forge.OnMinusButtonPressed,
        'a' => _forge.OnEquipAutoPressed,
        _ => (Action)_forge.OnUnequipAllPressed,
    })();

    private void Open(string inventory)
    {
        LoginWith(inventory);
        var data = new ForgeUserDataManager(Locator.Require<IConstants>());
        // The stubs stand for the screen: each update replaces the recorded stacks, and
        // AddedElement removes the stack of the same UID before it appends the new one, so a
        // changed count does not appear twice.
        _forge = new(new(data, data), Stub.Of<IForgeAltarPresenter>(
            [
                ("GetMaximumAltarItems", _ => Slots), ("IsMaximumAltarItems", args => Shown(args[0]).Count >= Slots),
                ("UpdateCells", args => _altar = Shown(args[0])),
                ("UpdateCellsForButtons", args => _altar = Shown(args[0])), ("Clear", _ => _altar = []),
                ("AddedElement",
                    args => _altar = [.. _altar.Where(stack => stack.UID != ((IEquipData)args[0]!).UID), (IEquipData)args[0]!]),
                Lock("SetCraftButtonLocked"), Lock("SetPlusButtonLocked"), Lock("SetMinusButtonLocked"),
                ("Initialize", _ => null), ("SetProgress", _ => null), ("SetProgressToEmpty", _ => null),
            ]),
            Stub.Of<IForgeInventoryPresenter>(
                ("Initialize", args => _inventory = Shown(args[3])), ("UpdateCells", args => _inventory = Shown(args[0])),
                Lock("SetAutoButtonLocked"), Lock("SetUnequipButtonLocked")));
        // The forge hands its first inventory to the stub here; until then _inventory holds the
        // stacks of an earlier Open, or none.
        _forge.Initialize();

        // Copies the list, so that later changes to the forge's own list do not alter what was
        // recorded.
        static List<IEquipData> Shown(object? stacks) => [.. (IEnumerable<IEquipData>)stacks!];

        (string, Func<object?[], object?>) Lock(string name) => (name, args => _locked[name] = (bool)args[0]!);
    }
}
