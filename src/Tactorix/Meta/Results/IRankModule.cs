using Tactorix.Net;

namespace Tactorix.Meta.Results;

/// <summary>The account rank, which grows with rank experience.</summary>
public interface IRankModule
{
    int GetCurrentRank { get; }

    /// <summary>All experience collected so far.</summary>
    int GetCurrentExperience { get; }

    /// <summary>The total that reaches the next rank; <see cref="int.MaxValue"/> at the last one.</summary>
    int GetExperienceForNextRank { get; }

    /// <summary>The total that reached the current rank.</summary>
    int GetExperienceForLastRank { get; }

    /// <summary>The way from the current rank to the next, from 0 to 1.</summary>
    float GetProgress { get; }

    /// <summary>The progress just before the last rank reward; bars animate from it.</summary>
    float LastProgress { get; }

    /// <summary>Whether the last rank reward gained a rank that has not been announced yet.</summary>
    bool ShouldShowRankUpWindow { get; }

    /// <summary>Adds experience within the open action. Ranks gained are rewarded by an action of their own once it is finished.</summary>
    void ApplyReward(int qty, ProfileUpdateData updateData);

    /// <summary>Resolves when the window has been hidden.</summary>
    IPromise ShowRankUpWindow();

    /// <summary>The listener runs just before the rank-up window opens.</summary>
    void RegisterApplyRankRewardListener(Action listener);

    /// <summary>The listener runs when the rank-up window has closed and its rewards are in flight.</summary>
    void RegisterRankRewardDidStartAnimatingListener(Action listener);
}
