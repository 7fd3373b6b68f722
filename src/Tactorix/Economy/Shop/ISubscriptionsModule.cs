using Tactorix.Net;

namespace Tactorix.Economy.Shop;

// TODO: incomplete; the remaining members come with the subscriptions.

/// <summary>The player's subscriptions.</summary>
public interface ISubscriptionsModule
{
    /// <summary>Starts or prolongs the subscription of a lot.</summary>
    /// <param name="qty">By how many seconds.</param>
    void ApplyReward(int id, int qty, ProfileUpdateData updateData);
}
