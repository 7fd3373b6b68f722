namespace Tactorix.Analytics.Conversion;

/// <summary>Counts events of players who refuse tracking, as one conversion value of six bits.</summary>
public interface ISkadNetworkEventsAdapter
{
    void Initialize(string userId);

    /// <summary>False when the event was not accepted, as for the next.</summary>
    bool TrySendEvent(string eventName, int eventValue);

    bool TrySendPurchase(string transactionId, string lotId, float price, string currency, int boughtCount);

    int GetCurrentConversionValue();
}

/// <summary>Works out what an event makes of the conversion value.</summary>
public interface ICvProvider
{
    bool EventSatisfies(string eventName, float value);

    int GetNewCvWithEvent(int currentCv, string eventName, float newValue);
}

/// <summary>Keeps the conversion value between runs.</summary>
public interface ICvHolder
{
    int GetCurrent();

    void SetNew(int conversionValue);
}

public sealed class PrefsConversionValueHolder : ICvHolder
{
    private const string CV_PREFS_KEY = "current_skan_cv";

    public int GetCurrent() => Preferences.GetInt(CV_PREFS_KEY);

    public void SetNew(int conversionValue) => Preferences.SetInt(CV_PREFS_KEY, conversionValue);
}

public static class EventConstants
{
    public const string Purchase = "purchase";

    internal const string LogPrefix = "[SKAdNetwork Adapter]: ";
}
