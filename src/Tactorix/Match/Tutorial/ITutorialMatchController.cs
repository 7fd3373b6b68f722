using Tactorix.Match.Transport.Local;

namespace Tactorix.Match.Tutorial;

/// <summary>Lets the tutorial control the running match, and chooses the mode of the next tutorial match.</summary>
public interface ITutorialMatchController
{
    /// <summary>Takes the controls of a match that is being built, in place of the last one's.</summary>
    void SetMatchControllers(
        IMatchPauseController matchPauseController, ITutorialAiController? aiController, ITutorialShopController tutorialShopController,
        ITutorialPhaseController phaseController);

    IMatchPauseController? GetMatchPauseController();

    IModeSelector GetModeSelector();

    /// <summary>Null in campaign fights.</summary>
    ITutorialAiController? GetAiController();

    ITutorialShopController? GetShopController();

    ITutorialPhaseController? GetPhaseController();
}

public interface IModeSelector
{
    void SetModeId(int modeId);

    int GetModeId();
}

public interface IMatchPauseController
{
    void Continue();

    void Pause();

    bool IsPaused { get; }
}

public interface ITutorialAiController
{
    /// <summary>The player's next moves are these, in their order.</summary>
    void InjectDecision(string playerId, AiDecision decision);

    void SetRefreshShopLocked(bool isLocked);
}

public interface ITutorialPhaseController
{
    void SkipPreparePhase();
}
