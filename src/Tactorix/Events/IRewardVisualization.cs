namespace Tactorix.Events;

/// <summary>Shows the player the rewards of a live event, which have been granted already.</summary>
public interface IRewardVisualization
{
    /// <param name="customTitle">A text key; without one the usual title.</param>
    void ShowBankRewardWindow(IReadOnlyList<IMiniEventReward> rewardsList, Action? onHideAction = null, string? customTitle = null);
}
