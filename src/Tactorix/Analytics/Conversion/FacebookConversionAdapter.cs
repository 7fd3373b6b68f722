/*
 * Sends accepted events to Facebook through OutsideEvents, while the base class checks readiness,
 * reports the value and stores it. Both send hooks end in GetNewCvWithEvent, which isn't
 * overridden here and returns the value it was given, so the base reports and stores the same
 * number again.
 */
using Tactorix.Analytics.Handlers;
using static System.FormattableString;
using static Tactorix.Analytics.Conversion.EventConstants;

namespace Tactorix.Analytics.Conversion;

/// <summary>Forwards events to the social network with advertiser tracking off. The conversion value stays as it is.</summary>
public sealed class FacebookConversionAdapter(ICvHolder? holder, ISkanConversionDataStatisticHandler? statisticsHandler)
    : BaseConversionAdapter(holder, statisticsHandler)
{
    /// <summary>
    /// Name and value don't matter, only whether the service can take events now. The base asks
    /// this before either hook, so nothing is sent after a false.
    /// </summary>
    public override bool EventSatisfies(string eventName, float value)
    {
        if (OutsideEvents.CanSendToFacebook)
            return true;
        Log.Warning(LogPrefix + "Facebook SDK ain't initialized! No event sent. Goodbye.");
        return false;
    }

    protected override void InitializeInner(string userId)
    {
        OutsideEvents.ToFacebook("advertiser_tracking", new() { ["enabled"] = false });
        Log.Info(LogPrefix + "Facebook conversion adapter initialized successfully. Advertiser tracking is set to disabled.");
    }

    protected override int TrySendEventInner(string eventName, float value)
    {
        // The check only decides what is logged: any name is sent, and a purchase that comes this
        // way carries no currency, transaction or lot.
        if (eventName != Purchase)
        {
            Log.Warning(LogPrefix + "Event not found in Facebook conversion adapter. Event will be sent as custom app event.");
            Log.Info(Invariant($"{LogPrefix}Sending {eventName}  to Fb: value {value}"));
        }
        OutsideEvents.ToFacebook(eventName, new() { [OutsideEvents.ValueToSum] = value });
        return GetNewCvWithEvent(CurrentCv, eventName, value);
    }

    protected override int TrySendPurchaseInner(string transactionId, string lotId, float price, string currency, int boughtCount)
    {
        Log.Info(Invariant(
            $"{LogPrefix}Sending Purchase to Fb: transaction ID {transactionId}, lot ID {lotId}, price {price}, currency {currency}, bought count {boughtCount}"));
        OutsideEvents.ToFacebook(
            Purchase,
            new() { [OutsideEvents.ValueToSum] = price, ["currency"] = currency, ["transaction"] = transactionId, ["lot_id"] = lotId });
        return GetNewCvWithEvent(CurrentCv, Purchase, price);
    }
}
