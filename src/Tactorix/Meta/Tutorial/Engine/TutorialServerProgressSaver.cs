using Tactorix.Config.Tutorials;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Tutorial.Engine;

/// <summary>Keeps how far the player is in each tutorial.</summary>
public interface ITutorialProgressSaver
{
    void SaveCompleteTutorial(ITutorialData tutorial);

    /// <summary>The player goes on from this step after a restart.</summary>
    void SaveTutorialStep(ITutorialData tutorial, ITutorialStepData step);

    bool IsTutorialStarted(ITutorialData tutorial);

    bool IsTutorialCompleted(ITutorialData tutorial);

    /// <summary>The last checkpoint; null when there is none.</summary>
    ITutorialStepData? GetCurrentStep(ITutorialData tutorial);

    bool AllTutorialsCompleted();
}

/// <summary>
/// Keeps the progress in the player's profile. A tutorial's gift is granted with the first change that is saved after it was rolled.
/// </summary>
public sealed class TutorialServerProgressSaver(ITutorialBit tutorialBit) : ITutorialProgressSaver
{
    private const string IdInfoKey = "id", CurrentStepInfoKey = "current_step",
        IsCompletedInfoKey = "is_complete", IsLastInfoKey = "is_last", IsAppliedInfoKey = "is_applied";
    private const int NotStarted = -1;

    public void SaveCompleteTutorial(ITutorialData tutorial)
    {
        var record = GetOrAdd(tutorial);
        if (record.IsCompleted)
            return;
        record.IsCompleted = true;
        tutorialBit.TutorialCompleted |= tutorial.IsFinal;
        Send(tutorial, record, isLast: tutorial.IsFinal);
    }

    public void SaveTutorialStep(ITutorialData tutorial, ITutorialStepData step)
    {
        var record = GetOrAdd(tutorial);
        var position = tutorial.Steps.ToList().IndexOf(step);
        if (record.CurrentStep == position)
            return;
        record.CurrentStep = position;
        Send(tutorial, record, isLast: false);
    }

    public bool IsTutorialStarted(ITutorialData tutorial) => Find(tutorial) is { CurrentStep: not NotStarted };

    public bool IsTutorialCompleted(ITutorialData tutorial) => Find(tutorial) is { IsCompleted: true };

    /// <summary>Null when the table no longer has the saved step: the tutorial then starts over.</summary>
    public ITutorialStepData? GetCurrentStep(ITutorialData tutorial) =>
        Find(tutorial) is { } record ? tutorial.Steps.ElementAtOrDefault(record.CurrentStep) : null;

    public bool AllTutorialsCompleted() => tutorialBit.TutorialCompleted;

    private TutorialSaveData? Find(ITutorialData tutorial) => tutorialBit.Tutorials.GetValueOrDefault(tutorial.Id);

    private TutorialSaveData GetOrAdd(ITutorialData tutorial)
    {
        if (Find(tutorial) is { } record)
            return record;
        return tutorialBit.Tutorials[tutorial.Id] = new();
    }

    private static void Send(ITutorialData tutorial, TutorialSaveData record, bool isLast)
    {
        if (ProfileHandler.IsStopped)
            return; // the lesson ends once more after the next start
        var profile = Locator.Require<IProfileHandler>();
        var action = profile.InitAction(UpdateActionType.UpdateTutorial);
        profile.AddData(action, CurrentStepInfoKey, record.CurrentStep);
        profile.AddData(action, IsCompletedInfoKey, record.IsCompleted);
        profile.AddData(action, IdInfoKey, tutorial.Id);
        if (isLast)
            profile.AddData(action, IsLastInfoKey, true);
        if (!record.IsApplied)
            record.IsApplied = TryApplyReward(tutorial, profile, action);
        profile.FinishAction(action);
    }

    private static bool TryApplyReward(ITutorialData tutorial, IProfileHandler profile, ProfileUpdateData action)
    {
        if (tutorial.RewardId.Length == 0 || Locator.GetService<ITutorialRewardsProvider>()?.PullAndRemoveReward() is not { } reward)
            return false;
        reward.ApplyReward(action);
        profile.AddData(action, IsAppliedInfoKey, true);
        return true;
    }
}
