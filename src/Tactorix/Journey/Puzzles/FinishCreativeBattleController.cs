using Tactorix.Economy.Rewards;
using Tactorix.Journey.Claim;
using Tactorix.Journey.Map;

namespace Tactorix.Journey.Puzzles;

/// <summary>Leads from a puzzle back to the campaign.</summary>
public interface IFinishCreativeBattleController
{
    /// <summary>Shows granted rewards; resolves when their window begins to close.</summary>
    IPromise ClaimRewards(IEnumerable<IRewardInfo> rewards);

    /// <summary>Shows the map at the player's new position.</summary>
    void UpdateWindow();

    void Init(IRewardClaimWindowController rewardClaim, ISectorWindowController sectorWindowController);
}

/// <inheritdoc/>
public sealed class FinishCreativeBattleController : IFinishCreativeBattleController
{
    private IRewardClaimWindowController _rewardClaim = null!;
    private ISectorWindowController _sectorWindowController = null!;

    public void Init(IRewardClaimWindowController rewardClaim, ISectorWindowController sectorWindowController)
    {
        _rewardClaim = rewardClaim;
        _sectorWindowController = sectorWindowController;
    }

    public IPromise ClaimRewards(IEnumerable<IRewardInfo> rewards) => Steps.When(done =>
    {
        var shown = rewards.ToList();
        _rewardClaim.PrepareForShow(shown, null, ignoreHolding: true);

        // An empty list is only ever reported as closed.
        _rewardClaim.ShowWindow(
            new RewardClaimActions(closedAction: done, null, null, closingAction: done),
            showResourcesBar: true, RewardUtils.RewardsContainRank(shown), null);
    });

    public void UpdateWindow() => _sectorWindowController.ShowWindow(fromMainWindow: false);
}
