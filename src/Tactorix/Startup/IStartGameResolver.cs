namespace Tactorix.Startup;

/// <summary>Decides what the player sees when everything is loaded.</summary>
public interface IStartGameResolver
{
    /// <summary>Puts a step of the tutorial in place of the hub. Steps run one after the other.</summary>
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
