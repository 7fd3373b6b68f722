using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Tutorial;

/// <summary>The fixed sequence of first matches and puzzles for new players. Callers check beforehand whether the game uses it.</summary>
public interface INewbieFlowModule
{
    /// <param name="step">From 0. After the last step the first follows again.</param>
    INewbieFlowData GetNewbieFlowDataByOrder(int step);

    /// <summary>Continues with another record of the player's progress.</summary>
    void Init(TutorialBit bit, ITutorialSkipProvider skipProvider);

    int GetNewbieFlowStepsCount();

    /// <summary>Also when the table has become shorter and no step is left.</summary>
    bool IsNewbieFlowCompleted();

    int GetCurrentNewbieFlowStep();
    void PreloadCurrentCreativeStep();
    void UnloadCreativeStepIfPreloaded();

    /// <param name="setAsCompleted">Marks the sequence as completed. False doesn't reopen a completed one.</param>
    void AdvanceStep(int stepsNum, bool setAsCompleted);

    void SetCompleted(bool completed);
    INewbieFlowData GetCurrentNewbieFlowData();

    /// <param name="matchStartedAction">Runs when a match exists, before it is seen.</param>
    /// <returns>Resolves when the arena is loaded or the puzzle's window has closed, and at once when nothing is left to play.</returns>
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
    int Id { get; }

    NewbieFlowStepType Type { get; }

    /// <summary>For a fight the id of its mode, for a puzzle its name.</summary>
    string Mode { get; }

    /// <summary>What the newbie bar shows for the step.</summary>
    string BarUnlock { get; }

    /// <summary>The level of a puzzle.</summary>
    string Level { get; }
}
