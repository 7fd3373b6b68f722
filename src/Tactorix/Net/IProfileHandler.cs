namespace Tactorix.Net;

// TODO: a beginning: the profile sync adds the rest.

/// <summary>Records what the player does, for the game server.</summary>
public interface IProfileHandler
{
    /// <summary>Opens an action.</summary>
    ProfileUpdateData InitAction(UpdateActionType type);

    /// <summary>Adds a named value to an open action.</summary>
    void AddInfo<T>(ProfileUpdateData action, string key, T value)
        where T : notnull;

    /// <summary>Sends the action with the next batch.</summary>
    void FinishAction(ProfileUpdateData action);

    /// <summary>Sends a quest update if quests have changed in it.</summary>
    bool TryToFinishQuestUpdateAction(ProfileUpdateData action);
}

/// <summary>One change of the player's state, while it is being recorded.</summary>
public sealed partial class ProfileUpdateData;
