using Tactorix.Config.GameConstants;
using Tactorix.Meta.Equipment;

namespace Tactorix.Player.Items;

// Shows the player new items.
public sealed partial class MagicItemModule
{
    public bool NeedToShowUnlockAnimation(string fullId) =>
        fullId == _duplicateMagicItem || _magicEquipsToShowUnlockWindowFor.Contains(fullId);

    /// <summary>Shows a new item in its window. The card of a dissolved duplicate turns into what the player got for it.</summary>
    /// <param name="showRewardsAction">Shows the rewards: runs when the window has closed, or at once.</param>
    public void ShowUnlockAnimation(string fullId, Action showRewardsAction)
    {
        _magicEquipsToShowUnlockWindowFor.Remove(fullId);
        if (fullId != _duplicateMagicItem)
        {
            ShowUnlockWindow(fullId, showRewardsAction);
            return;
        }
        _duplicateMagicItem = null;
        showRewardsAction();
        Locator.GetService<IMagicItemCard>()?.ShowDissolved(fullId, Constants.MagicItemDisassembleReward);
    }

    public void ShowUnlockWindow(string fullId, Action onHide)
    {
        if (Locator.GetService<IMagicEquipUnlockController>() is { } window)
            window.ShowWindow(GetMagicEquip(fullId), onHide);
        else
            onHide();
    }
}
