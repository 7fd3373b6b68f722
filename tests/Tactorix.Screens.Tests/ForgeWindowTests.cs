/*
 * Works the forge by drags, clicks and early exits, and checks which pieces lie on the altar and
 * whether the buttons are locked. The tests grant paper pieces, open the forge and compare
 * OnAltar, the drawer and the ForgeModule with what should be left.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Hub.Home;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests;

public class ForgeWindowTests : ScreenTest
{
    /// <summary>
    /// Queries the altar at each use and keeps the order of its cells, so the comparisons also
    /// check the order.
    /// </summary>
    private static IEnumerable<string> OnAltar => ForgeWindow.instance.AltarView.GetEquipItems().Select(cell => cell.GetData()!.UID);

    [Fact]
    public void Stacks_are_dragged_to_and_fro_and_a_craft_lets_nothing_else_happen()
    {
        Game.GrantEquipment("paper_hat_1*3 paper_ring_1");
        var forge = Game.OpenForge();
        Game.DragToAltar("paper_ring_1");
        Game.DragToAltar("paper_hat_1");

        Game.Drag(forge.AltarView.GetEquipItems()[0].Owner, forge.Transform.Child("Title")!.Owner);
        Assert.Equal(["paper_ring_1", "paper_hat_1"], OnAltar); // dropped over an empty place
        Game.Drag(forge.AltarView.GetEquipItems()[0].Owner, forge.InventoryView.Owner);
        Assert.Equal(["paper_hat_1"], OnAltar);

        Game.Click("Content/Altar/Craft");
        // The drag and the step back both come while the craft is running. Neither may have an
        // effect: the altar stays empty and the forge is still shown behind the result.
        Game.DragToAltar("paper_ring_1");
        Game.Back();
        Assert.Empty(OnAltar);
        Game.UntilShown<EnhanceCraftWindow>();
        Assert.True(forge.isShown);
        Assert.True(ButtonListener.AllButtonsInteractive);
        // Clicks the place and not the cell, so the click lands on whatever lies on top there,
        // which is the result window.
        Game.Click(ServedGame.PlaceOf(ForgeShortcuts.DrawerCell("paper_ring_1").Owner));
        Game.Rest();

        Assert.False(EquipHint.IsActive); // that click only closed the result
        Assert.Equal([1, 2], ForgeShortcuts.DrawerCells().Select(cell => cell.GetData()!.InnerId));
        Game.CheckAgreement();
    }

    [Fact]
    public void A_craft_that_is_cut_short_leaves_nothing_locked()
    {
        Game.GrantEquipment("paper_hat_1*3");
        Game.OpenForge();
        Game.Click("Drawer/Best");
        Game.Click("Content/Altar/Craft");
        // Shows that the lock was really set; without this the check at the end could pass with no
        // craft begun.
        Assert.False(ButtonListener.AllButtonsInteractive);

        WindowSwitcher.GoToMainWindow(showFade: false);
        Game.Rest(2);

        Assert.True(ButtonListener.AllButtonsInteractive);
        Assert.IsType<MainWindow>(ServedGame.TopWindow);
    }

    [Fact]
    public void A_tap_toggles_the_tooltip_and_the_altar_is_empty_at_every_opening()
    {
        Game.GrantEquipment("paper_hat_1*3");
        Game.OpenForge();
        // The place is kept for both clicks, so the second falls on the same spot with the tooltip
        // open.
        var cell = ServedGame.PlaceOf(ForgeShortcuts.DrawerCell("paper_hat_1").Owner);
        Game.Click(cell);
        Game.Rest();
        Assert.True(EquipHint.IsActive);
        Game.Click(cell);
        Game.Rest();
        Assert.False(EquipHint.IsActive);
        // Fills the altar, so that finding it empty after the reopening means something.
        Game.Click("Drawer/Best");

        WindowManager.HideWindow(ForgeWindow.NAME);
        Game.Rest();
        Game.OpenForge();
        Assert.Empty(OnAltar);
        Game.Back();
        Game.Rest();
        // Unloading goes further than hiding: the next opening has to build the window again, and
        // dragging must work in it.
        WindowManager.TryUnloadWindow(ForgeWindow.NAME);
        Game.Rest();
        Game.OpenForge();
        Game.DragToAltar("paper_hat_1");

        Assert.Equal(["paper_hat_1"], OnAltar);
        // Laying pieces on the altar spends none of them as long as nothing is crafted.
        Assert.Equal(3, MonsterData.ForgeModule!.GetEquipCount("paper_hat_1"));
    }
}
