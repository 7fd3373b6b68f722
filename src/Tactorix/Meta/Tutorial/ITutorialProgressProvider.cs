using Tactorix.Foundation.Async;

namespace Tactorix.Meta.Tutorial;

/// <summary>How far the player is with the tutorials.</summary>
public interface ITutorialProgressProvider
{
    bool IsTutorialStarted(string tutorialId);
    bool IsTutorialCompleted(string tutorialId);
    bool AllTutorialsCompleted();
}

/// <summary>The fixed row of first matches that a new player goes through.</summary>
public interface INewbieFlowModule
{
    bool IsNewbieFlowCompleted();
    int GetCurrentNewbieFlowStep();
    int GetNewbieFlowStepsCount();
    INewbieFlowData GetCurrentNewbieFlowData();

    /// <param name="step">From 0.</param>
    INewbieFlowData GetNewbieFlowDataByOrder(int step);

    void AdvanceStep(int stepsNum, bool setAsCompleted);
    void PreloadCurrentCreativeStep();
    void UnloadCreativeStepIfPreloaded();
    IPromise LaunchCurrentStep(bool showLobby, Action? matchStartedAction);
}

public enum NewbieFlowStepType
{
    Fight = 0,

    /// <summary>A puzzle.</summary>
    Creative = 1,
}

/// <summary>One step of the newbie flow.</summary>
public interface INewbieFlowData
{
    NewbieFlowStepType Type { get; }

    /// <summary>For a fight the id of its mode.</summary>
    string Mode { get; }

    /// <summary>What the newbie bar shows for the step.</summary>
    string BarUnlock { get; }
}
