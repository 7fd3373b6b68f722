namespace Tactorix.Analytics.Conversion;

public enum StatisticsPrivacyMode
{
    AppsFlyer = 0,
    SKAdNetwork = 1,
}

public interface IStatisticsEventsAdapter
{
    void Initialize(string userId);

    StatisticsPrivacyMode GetPrivacyMode();
}

/// <summary>A static front for the adapter that it was last constructed with. Without one nothing is accepted.</summary>
/// <remarks>Not used yet. For code without access to the adapter that the attribution handler has made.</remarks>
public sealed class SkadNetworkAdapter : IStatisticsEventsAdapter
{
    private static ISkadNetworkEventsAdapter? _instance;

    public SkadNetworkAdapter(ISkadNetworkEventsAdapter? instance) => _instance = instance;

    public static bool TrySendEvent(string eventName, int eventValue) => _instance?.TrySendEvent(eventName, eventValue) == true;

    public static bool TrySendPurchase(string transactionId, string lotId, float price, string currency, int boughtCount) =>
        _instance?.TrySendPurchase(transactionId, lotId, price, currency, boughtCount) == true;

    public static int GetCurrentConversionValue() => _instance?.GetCurrentConversionValue() ?? 0;

    public void Initialize(string userId) => _instance?.Initialize(userId);

    public StatisticsPrivacyMode GetPrivacyMode() => StatisticsPrivacyMode.SKAdNetwork;
}
