namespace Tactorix.Battle.View.VisualActions;

/// <summary>One step of what is shown one after another.</summary>
public interface IVisualAction
{
    /// <summary>Starts the step; the promise settles when it is over.</summary>
    IPromise PerformAction();

    /// <summary>The step is dropped before it has started.</summary>
    void Dispose();
}

/// <summary>Shows steps strictly one after another. One that fails does not hold up the others.</summary>
public interface IVisualQueue
{
    /// <summary>True when no step waits for its start; one may be running.</summary>
    bool IsEmpty();

    /// <summary>Answers the queue itself.</summary>
    IVisualQueue Append(IVisualAction action);

    /// <summary>Drops all that wait. A running step goes on.</summary>
    void Clear();

    /// <summary>Resolves the next time that nothing is left, or that waiting steps are dropped.</summary>
    IPromise GetPromise();
}
