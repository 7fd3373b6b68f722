/*
 * Puts a time limit in front of the Facebook conversion adapter. Both Try methods check the clock
 * first and only then pass the event on, while initialization and reading the value go straight
 * through.
 */
using Tactorix.Net;

namespace Tactorix.Analytics.Conversion;

/// <summary>Accepts events during the first day after the profile was created.</summary>
public sealed class SkadNetworkAdapterDefault(
    IDateTimeProvider? dateTimeModule, ISkanConversionDataStatisticHandler? conversionDataStatisticHandler)
    : ISkadNetworkEventsAdapter
{
    private const int EventSendPeriodInHours = 24;

    private readonly BaseConversionAdapter _conversionAdapter = new FacebookConversionAdapter(
        new PrefsConversionValueHolder(), conversionDataStatisticHandler);
    /// <summary>
    /// Worked out once, at construction, from the profile facts registered by then. A profile
    /// created at 10:00 gives 10:00 on the next day.
    /// </summary>
    private readonly DateTime? _expirationDateTime =
        Locator.GetService<IProfileFacts>()?.CreatedProfileDatetime.AddHours(EventSendPeriodInHours);

    public void Initialize(string userId) => _conversionAdapter.Initialize(userId);

    public bool TrySendEvent(string eventName, int eventValue) =>
        CheckTimeExpiration() && _conversionAdapter.TrySendEvent(eventName, eventValue);

    public bool TrySendPurchase(string transactionId, string lotId, float price, string currency, int boughtCount) =>
        CheckTimeExpiration() && _conversionAdapter.TrySendPurchase(transactionId, lotId, price, currency, boughtCount);

    public int GetCurrentConversionValue() => _conversionAdapter.CurrentCv;

    private bool CheckTimeExpiration()
    {
        // Without a clock everything counts as expired. The exact end still passes, and with a
        // clock a null end never compares as passed.
        var isExpired = dateTimeModule == null || dateTimeModule.Now > _expirationDateTime;
        if (isExpired)
            Log.Info(EventConstants.LogPrefix + "Time expired, event won't be sent.");
        return !isExpired;
    }
}
