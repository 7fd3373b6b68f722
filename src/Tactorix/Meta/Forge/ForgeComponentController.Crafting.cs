/*
 * Consumes the altar's stacks to craft an item, asking first when the best component's rarity
 * reaches the warning grade. A successful craft plays its effect while the buttons are locked,
 * then reloads both lists and presents the item if the altar is still shown. A null result skips
 * straight to the reload.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Forge;

public sealed partial class ForgeComponentController
{
    public void OnCraftButtonPressed()
    {
        if (!CanCraft())
            return;
        var best = _altar.Max(stack => stack.Rarity);
        if (best >= model.GetUserData.Constants.ForgeDissolveWarningGrade)
            TwoButtonWindow.ShowWarningWindow(altarPresenter.GetDataForInfoWindow(best), Craft, null, null);
        else
            Craft();
    }

    /// <summary>
    /// The count test comes first, so a press on an empty altar ends before Max, which would throw.
    /// </summary>
    private bool CanCraft() => _altar.Count > 0 && !IsLockedByQuality(_altar);

    private void Craft()
    {
        if (model.SetUserData.Craft(_altar) is { } item)
            CraftPipeline(item);
        else
            ReinitAfterCraft();
    }

    private void CraftPipeline(EquipData item)
    {
        AudioLibrary.GameUiSounds.ForgeCraft();
        Waits.Locked(on => ButtonListener.SetAllButtonsInteractive(!on), () => altarPresenter.ShowCraftEffect(item), altarPresenter.View)
            .Done(() =>
            {
                ReinitAfterCraft();
                if (altarPresenter.IsShown)
                    EnhanceCraftWindow.ShowEnhanceCraftWindow(item);
            });
        altarPresenter.DisableAllEquipItems();
    }

    private void ReinitAfterCraft()
    {
        // This replaces both lists, so it has to run before ShowChange, which displays them.
        ReadInventory();
        altarPresenter.Clear();
        ShowChange();
    }
}
