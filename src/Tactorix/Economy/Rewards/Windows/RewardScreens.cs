/*
 * Passes rewards on to BankRewardWindow, and turns the card of a dissolved magic item into the
 * reward given for it. That change runs as two delayed steps on a cell already on display; without
 * a live cell nothing happens, and a step is dropped if its cell has moved on.
 */
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Meta.Equipment;

namespace Tactorix.Economy.Rewards.Windows;

/// <summary>The reward window, for the player's modules, which know no screens.</summary>
internal sealed class RewardScreens : IRewardWindow, IMagicItemCard, IRewardVisualization
{
    public void ShowRewards(IReadOnlyList<IReward> rewards) => BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(rewards);

    public void ShowBankRewardWindow(
        IReadOnlyList<IMiniEventReward> rewardsList, Action? onHideAction = null, string? customTitle = null) =>
        BankRewardWindow.instance.ShowBankRewardWindow(rewardsList, onHideAction, customTitle);

    public void ShowDissolved(string fullId, IReward reward)
    {
        if (BankRewardWindow.GetMagicItemRewardVisual(fullId).Live() is not { } cell)
            return;
        // Kept so that each step can tell whether the cell still shows the same reward.
        var item = cell.CurrentReward;
        // Both delays count from this call, so the second isn't added to the first.
        After(cell.MagicItemAnimationFirstDelay, () => cell.AddEffect("fx_window_magic_item_change", "/MagicItem/"));
        After(cell.MagicItemAnimationSecondDelay, () =>
        {
            cell.Init(reward, RewardUtils.VisualOptions.None);
            cell.SetHintEnabled(false);
            cell.PlayAnimation("MagicItemResourceAnimation");
        });

        // By then the card may have been claimed, or show something else.
        void After(float seconds, Action step) => Initializer.WaitForProcedure(seconds, () =>
        {
            if (cell != null && cell.CurrentReward == item && !BankRewardWindow.instance.IsClosing)
                step();
        });
    }
}
