using Tactorix.Journey.Services;

namespace Tactorix.Journey.Claim;

/// <summary>
/// Shows rewards that a feature of the campaign has granted: first <see cref="PrepareForShow"/>, then <see cref="ShowWindow"/>.
/// </summary>
public interface IRewardClaimWindowController
{
    /// <summary>Without rewards nothing is shown, and only the closed action runs.</summary>
    /// <param name="onHide">Runs when the reward window has gone.</param>
    void ShowWindow(IRewardClaimActions? rewardClaimActions, bool showResourcesBar, bool showPlayerInfo, Action? onHide);

    /// <param name="animator">Null for the usual one.</param>
    void PrepareForShow(IReadOnlyList<IRewardInfo> rewards, IRewardClaimAnimator? animator, bool ignoreHolding);

    void Reset();
}

public sealed class RewardClaimFactory(JourneyServiceContainer services)
{
    public IRewardClaimWindowController ResolveWindowController() => new RewardClaimPresenter(services.LocalizationService);
}
