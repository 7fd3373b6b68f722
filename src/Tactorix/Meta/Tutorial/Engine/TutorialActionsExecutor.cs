namespace Tactorix.Meta.Tutorial.Engine;

/// <summary>Runs the actions of steps, and remembers which are to be undone.</summary>
public interface ITutorialActionsExecutor
{
    void ExecuteAction(ITutorialAction action);

    /// <param name="hasSameActionInNextStep">Prolonged actions then go on.</param>
    void DisposeAction(ITutorialAction action, bool hasSameActionInNextStep);

    /// <summary>Undoes everything, the latest first.</summary>
    void Reset();
}

/// <inheritdoc cref="ITutorialActionsExecutor"/>
/// <remarks>An action that fails is logged; the step goes on without it.</remarks>
public sealed class TutorialActionsExecutor : ITutorialActionsExecutor
{
    private readonly List<ITutorialAction> _activeActions = [];

    public void ExecuteAction(ITutorialAction action)
    {
        _activeActions.Add(action);
        Contain(action.Execute, action);
    }

    public void DisposeAction(ITutorialAction action, bool hasSameActionInNextStep)
    {
        _activeActions.Remove(action);
        if (!hasSameActionInNextStep || !action.IsProlongedAction)
            Contain(action.Dispose, action);
    }

    public void Reset()
    {
        while (_activeActions is [.., var last])
            DisposeAction(last, hasSameActionInNextStep: false);
    }

    private static void Contain(Action deed, ITutorialAction action)
    {
        try
        {
            deed();
        }
        catch (Exception error)
        {
            TutorialUtils.LogTutorErrorMessage($"{action.GetType().Name} failed: {error}");
        }
    }
}
