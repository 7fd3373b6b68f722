namespace Tactorix.Economy.Shop.Payments;

/// <summary>A subscription in a store.</summary>
/// <param name="SKU">The store's name for it.</param>
/// <param name="NextConsume">When it is paid the next time.</param>
public sealed record SubscriptionData(string SKU, TransactionIdentifier TransactionId, DateTime ExpireDate, DateTime NextConsume);
