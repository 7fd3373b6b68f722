namespace Tactorix.Player;

/// <summary>The player's resources that grow back with time.</summary>
public interface IRestorableResources
{
    /// <summary>Whether the player's resources are loaded.</summary>
    bool Inited { get; }

    void CheckForRestoreResources();
}
