using Tactorix.Config.GameConstants;
using Tactorix.Foundation;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Counts the cards that the player may turn over after matches.</summary>
public interface IMultichestCounter : IUpdatableObject
{
    int GetCurrentCounter();

    /// <summary>Spends cards. Throws when there are fewer.</summary>
    void ApplyFreeRewards(int count, ProfileUpdateData action);

    /// <summary>When the next card comes in.</summary>
    DateTime GetNextIncrementTime();

    /// <summary>When there will be a whole set again.</summary>
    DateTime GetNextRefreshTime();

    /// <summary>Stops waiting for the next refill.</summary>
    void Reset();

    IMultichestCounterConstants GetConstants();

    /// <summary>Gives a whole set of new ones.</summary>
    void IncreaseCurrentMultiChestCounter(ProfileUpdateData action);
}
