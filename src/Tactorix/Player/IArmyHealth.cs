namespace Tactorix.Player;

/// <summary>Tells how strong the player's friends are on the whole.</summary>
public interface IArmyHealth
{
    /// <summary>The health in the middle of the player's collection; 0 for an empty one.</summary>
    int GetMedianHealth();
}
