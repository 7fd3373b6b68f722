/*
 * Keeps the ids of completed tutorials and the position of the step reached in each, as JSON under
 * two keys of a store. Both are read once, when the object is made, and later questions are
 * answered from memory. Each save changes the collection in memory first and then writes it out
 * whole.
 */
using Tactorix.Config.Tutorials;

namespace Tactorix.Meta.Tutorial.Engine;

/// <summary>Keeps the progress on this device alone, for a game without a server.</summary>
/// <remarks>Not used yet. The game's own progress lies in the profile.</remarks>
public sealed class TutorialLocalProgressSaver(IPrefStore store) : ITutorialProgressSaver
{
    private const string TutorialCompletedKey = "tutorial_completed", TutorialStepsKey = "tutorial_steps", Nothing = " ";

    private readonly List<string> _completed = Read<List<string>>(store, TutorialCompletedKey);
    private readonly Dictionary<string, int> _steps = Read<Dictionary<string, int>>(store, TutorialStepsKey);

    public TutorialLocalProgressSaver() : this(new PrefStoreWrapper())
    {
    }

    public void SaveCompleteTutorial(ITutorialData tutorial)
    {
        _completed.Add(tutorial.Id);
        Write(TutorialCompletedKey, _completed);
    }

    public void SaveTutorialStep(ITutorialData tutorial, ITutorialStepData step)
    {
        // Stores the step's position, not the step, so a table whose steps are reordered leads to
        // another step. A step that isn't in the list is stored as -1, which GetCurrentStep
        // answers with null.
        _steps[tutorial.Id] = tutorial.Steps.ToList().IndexOf(step);
        Write(TutorialStepsKey, _steps);
    }

    public bool IsTutorialStarted(ITutorialData tutorial) => throw new NotImplementedException();

    public bool IsTutorialCompleted(ITutorialData tutorial) => _completed.Contains(tutorial.Id);

    /// <summary>
    /// Null also when the table has become shorter than the stored position. Completing a tutorial
    /// leaves its entry here, so ask IsTutorialCompleted first.
    /// </summary>
    public ITutorialStepData? GetCurrentStep(ITutorialData tutorial) =>
        _steps.TryGetValue(tutorial.Id, out var position) ? tutorial.Steps.ElementAtOrDefault(position) : null;

    public bool AllTutorialsCompleted() => throw new NotImplementedException();

    public void ResetTutorial()
    {
        store.SetString(TutorialCompletedKey, Nothing);
        store.SetString(TutorialStepsKey, Nothing);
    }

    private static T Read<T>(IPrefStore store, string key)
        where T : new() => MyUtil.JsonStringToObject<T>(store.GetString(key, Nothing)) ?? new();

    private void Write(string key, object value)
    {
        store.SetString(key, MyUtil.ToJson(value));
        store.Save();
    }
}
