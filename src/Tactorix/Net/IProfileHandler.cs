namespace Tactorix.Net;

// TODO: a beginning: the profile sync adds the rest.

/// <summary>Records what the player does, for the game server.</summary>
public interface IProfileHandler
{
    /// <summary>Adds a named value to an open action.</summary>
    void AddInfo<T>(ProfileUpdateData action, string key, T value)
        where T : struct;
}

/// <summary>One change of the player's state, while it is being recorded.</summary>
public sealed partial class ProfileUpdateData;
