/*
 * Gives tours short ways to the forge: granting equipment, unlocking and opening the window, and
 * finding and dragging the stacks in its drawer. The drawer methods read the live ForgeWindow, so
 * OpenForge or a click in the hub has to come first. They see only active cells, so a filter that
 * hides a stack also hides it from DrawerCell and DragToAltar.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Heroes;
using Tactorix.Net;

namespace Tactorix.Tools.Tours;

internal static class ForgeShortcuts
{
    /// <summary>Gives the player stacks, written as "paper_hat_1*3 paper_ring_2".</summary>
    public static void GrantEquipment(this ServedGame game, string stacks) => game.Change(UpdateActionType.UseItem, action =>
    {
        // "paper_hat_1*3" splits into the uid and "3", while "paper_ring_2" has no star and counts
        // as 1. Splitting at line breaks too allows a list over several lines.
        foreach (var stack in stacks.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split('*')))
            MonsterData.ForgeModule!.AddEquipToCollection(
                stack[0], stack is [_, var count] ? int.Parse(count, CultureInfo.InvariantCulture) : 1, action);
    });

    public static void UnlockForge(this ServedGame game) => game.WinCampaign(5);

    public static ForgeWindow OpenForge(this ServedGame game)
    {
        MonsterData.ForgeModule!.ShowWindow();
        var forge = game.UntilShown<ForgeWindow>();
        game.Rest();
        return forge;
    }

    /// <summary>The drawer's cell of a stack.</summary>
    public static EquipItem DrawerCell(string uid) => DrawerCells().Single(cell => cell.GetData()!.UID == uid);

    public static List<EquipItem> DrawerCells()
    {
        var cells = new List<EquipItem>();
        ForgeWindow.instance.InventoryView.GetAllInChildren(cells, inactive: false);
        return cells;
    }

    public static void DragToAltar(this ServedGame game, string uid)
    {
        game.Drag(DrawerCell(uid).Owner, ForgeWindow.instance.AltarView.Owner);
        game.Rest(0.2f);
    }
}
