/*
 * Hides the environment's active tooltip instances first, then the equip hints, skipping whichever
 * of the two is absent.
 */
using Tactorix.Ui.Tooltips.Canvases;

namespace Tactorix.Ui.Tooltips;

public static class HintHider
{
    /// <summary>Closes whatever canvas tooltip is open.</summary>
    public static void HideAllActiveHints()
    {
        HintEnvironment.Existing.Live()?.HideActiveBlueprintInstances();
        Locator.GetService<IEquipHints>()?.Hide();
    }
}
