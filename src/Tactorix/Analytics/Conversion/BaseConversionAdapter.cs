/*
 * Holds the path that every conversion adapter shares. An event has to pass the ready check and
 * EventSatisfies, then a subclass hook returns the new value, which is reported to the statistics
 * handler and at last stored in memory and in the holder. Initialize has to come first, since both
 * Try methods return false until then. By default the hooks send nothing and return the current
 * value.
 */
namespace Tactorix.Analytics.Conversion;

/// <summary>Reports and stores the conversion value after every event that it accepts, changed or not.</summary>
public abstract class BaseConversionAdapter(ICvHolder? holder, ISkanConversionDataStatisticHandler? statisticsHandler) : ICvProvider
{
    /// <summary>
    /// Set only after InitializeInner has returned, so a subclass whose setup throws goes on
    /// refusing events.
    /// </summary>
    private bool _ready;

    /// <summary>
    /// Starts from the holder's value, so it carries on where the last run stopped; 0 without a
    /// holder.
    /// </summary>
    public int CurrentCv { get; private set; } = holder?.GetCurrent() ?? 0;

    public void Initialize(string userId)
    {
        InitializeInner(userId);
        _ready = true;
    }

    public bool TrySendEvent(string eventName, float value)
    {
        if (!_ready || !EventSatisfies(eventName, value))
            return false;
        var newValue = TrySendEventInner(eventName, value);
        statisticsHandler?.SendSkanConversionData(newValue);
        Store(newValue);
        return true;
    }

    public bool TrySendPurchase(string transactionId, string lotId, float price, string currency, int boughtCount)
    {
        // A purchase is judged under the fixed purchase name with its price as the value; lot and
        // count play no part in that.
        if (!_ready || !EventSatisfies(EventConstants.Purchase, price))
            return false;
        var newValue = TrySendPurchaseInner(transactionId, lotId, price, currency, boughtCount);
        statisticsHandler?.SendSkanConversionData(newValue, currency, price);
        Store(newValue);
        return true;
    }

    public void ResetConversionValue()
    {
        // Nothing is written when the value is already 0. A reset is stored but not reported.
        if (CurrentCv != 0)
            Store(0);
    }

    public abstract bool EventSatisfies(string eventName, float value);

    public virtual int GetNewCvWithEvent(int currentCv, string eventName, float newValue) => currentCv;

    protected virtual void InitializeInner(string userId) { }

    /// <summary>Returns the new conversion value, as does the next.</summary>
    protected virtual int TrySendEventInner(string eventName, float value) => CurrentCv;

    protected virtual int TrySendPurchaseInner(string transactionId, string lotId, float price, string currency, int boughtCount) =>
        CurrentCv;

    private void Store(int value)
    {
        CurrentCv = value;
        holder?.SetNew(value);
    }
}

/// <summary>Judges events by a layout of the conversion value's bits.</summary>
/// <remarks>Not used yet. For an ad network that wants several events in one value.</remarks>
public sealed class AdNetworkConversionAdapter(
    ICvProvider? bitsConfiguration, ICvHolder? holder, ISkanConversionDataStatisticHandler? statisticsHandler)
    : BaseConversionAdapter(holder, statisticsHandler)
{
    public override bool EventSatisfies(string eventName, float value) => bitsConfiguration?.EventSatisfies(eventName, value) == true;

    public override int GetNewCvWithEvent(int currentCv, string eventName, float newValue) =>
        bitsConfiguration?.GetNewCvWithEvent(currentCv, eventName, newValue) ?? currentCv;
}
