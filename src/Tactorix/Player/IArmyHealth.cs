namespace Tactorix.Player;

/// <summary>Measures the overall strength of the player's monsters.</summary>
public interface IArmyHealth
{
    /// <summary>The median health in the player's collection; 0 for an empty one.</summary>
    int GetMedianHealth();
}
