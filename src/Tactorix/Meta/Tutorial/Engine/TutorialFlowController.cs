using Tactorix.Config.Tutorials;

namespace Tactorix.Meta.Tutorial.Engine;

/// <summary>Keeps the current step of the running tutorial.</summary>
public interface ITutorialFlowController
{
    /// <summary>Null after the last step.</summary>
    ITutorialStepData? CurrentStep { get; }

    bool IsCompleted { get; }

    void MoveNextStep();

    /// <summary>Begins with the first step.</summary>
    void Initialize(IReadOnlyList<ITutorialStepData> steps);

    /// <summary>Moves on when the trigger ends the step.</summary>
    TutorialTriggerResult ReceiveTrigger(string trigger);

    void SetCurrentStep(ITutorialStepData step);
}

/// <summary>What a trigger has done to the tutorial that runs.</summary>
public enum TutorialTriggerResult
{
    /// <summary>The step goes on.</summary>
    Skipped = 0,
    StepEnded = 1,
    TutorialCompleted = 2,
}

/// <inheritdoc cref="ITutorialFlowController"/>
public sealed class TutorialFlowController : ITutorialFlowController
{
    private readonly List<string> _receivedTriggers = []; // since the step began
    private IReadOnlyList<ITutorialStepData> _steps = [];
    private int _position;

    public ITutorialStepData? CurrentStep => _steps.ElementAtOrDefault(_position);

    public bool IsCompleted => _position >= _steps.Count;

    public void MoveNextStep()
    {
        _receivedTriggers.Clear();
        _position++;
    }

    public void Initialize(IReadOnlyList<ITutorialStepData> steps)
    {
        _receivedTriggers.Clear();
        _steps = steps;
        _position = 0;
    }

    public TutorialTriggerResult ReceiveTrigger(string trigger)
    {
        _receivedTriggers.Add(trigger);
        if (CurrentStep?.IsEndTriggerSatisfied(_receivedTriggers) != true)
            return TutorialTriggerResult.Skipped;
        MoveNextStep();
        return IsCompleted ? TutorialTriggerResult.TutorialCompleted : TutorialTriggerResult.StepEnded;
    }

    public void SetCurrentStep(ITutorialStepData step)
    {
        while (!IsCompleted && !ReferenceEquals(CurrentStep, step))
            MoveNextStep();
    }
}
