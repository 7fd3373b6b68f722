namespace Tactorix.Net;

/// <summary>The part of <see cref="IProfileHandler"/> that activities need to send changes.</summary>
public interface IActivitiesProfileHandler
{
    /// <summary>Opens an action. One that is neither finished nor removed within a minute is dropped.</summary>
    ProfileUpdateData InitAction(UpdateActionType type);

    /// <summary>Sends the action with the next batch, a moment later.</summary>
    void FinishAction(ProfileUpdateData action);

    /// <summary>
    /// Adds a value that the server needs to do the change: a number, a text, a date, a record, or a list or map of them.
    /// </summary>
    void AddData<T>(ProfileUpdateData action, string key, T value)
        where T : notnull;
}
