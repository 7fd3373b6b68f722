using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Counts the cards that the player may turn over after matches.</summary>
public interface IMultichestCounter
{
    int GetCurrentCounter();

    /// <summary>Gives a whole set of new ones.</summary>
    void IncreaseCurrentMultiChestCounter(ProfileUpdateData action);
}
