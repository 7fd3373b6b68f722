namespace Tactorix.Startup;

/// <summary>Decides which screen the player sees after loading.</summary>
public interface IStartGameResolver
{
    /// <summary>Shows a step of the tutorial instead of the hub. Steps run one after the other.</summary>
    void AddStartStep(ResolverSteps step);

    void ResetSteps();

    /// <summary>Names the puzzle of <see cref="ResolverSteps.StartCreative"/>, and has it loaded.</summary>
    /// <param name="rewardId">The chest that it gives.</param>
    void SetCreativeLevel(string assetName, string level, string rewardId);

    /// <returns>Resolves when the hub or the restored match is shown, or the first step has begun.</returns>
    IPromise StartGame();
}

public enum ResolverSteps
{
    ShowIntroVideo = 0,
    StartBattle = 1,
    StartNewbieFlowStep = 2,
    StartCreative = 3,
}
