namespace Tactorix.Battle.View.VisualActions;

/// <summary>One step of a visual queue.</summary>
public interface IVisualAction
{
    /// <summary>Starts the step. The promise settles when it has ended.</summary>
    IPromise PerformAction();

    /// <summary>Called if the step is removed before it has started.</summary>
    void Dispose() { }
}

/// <summary>Runs steps strictly one after another. A failed step does not block the others.</summary>
public interface IVisualQueue
{
    /// <summary>Returns true if no step is waiting. One may still be running.</summary>
    bool IsEmpty();

    /// <summary>Appends a step and returns the queue.</summary>
    IVisualQueue Append(IVisualAction action);

    /// <summary>Removes all waiting steps. A running step continues.</summary>
    void Clear();

    /// <summary>Resolves when the queue is empty the next time, or when waiting steps are removed.</summary>
    IPromise GetPromise();
}
