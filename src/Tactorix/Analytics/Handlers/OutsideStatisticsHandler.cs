/*
 * Cuts the events for AppsFlyer, Facebook and Firebase down to a few and gives them each service's
 * own names. The base class leaves steps and league changes empty and makes each subclass send
 * reached leagues. AppsFlyer is reached through ThirdStatisticHandler, the two others through
 * OutsideEvents. Of the three, only Firebase takes purchases, and that method checks the readiness
 * itself.
 */
namespace Tactorix.Analytics.Handlers;

/// <summary>
/// Base of the outside services. They only get the end of the tutorial and each league that is reached for the first time.
/// </summary>
public abstract class OutsideStatisticsHandler : BaseStatisticsHandler, ITutorialStatisticsHandler, ILeagueStatisticsHandler
{
    public void SendTutorialStep(int stepId) { }

    /// <summary>
    /// Optional for a service: Facebook doesn't override it and so gets no tutorial event.
    /// </summary>
    public virtual void SendTutorialComplete() { }

    public void ChangeLeague(bool is_league_up, int leagueId) { }

    public abstract void SendLeagueAchieved(int leagueId);
}

public sealed class AFStatisticsHandler : OutsideStatisticsHandler
{
    public override bool IsInitialized => ThirdStatisticHandler.AFIsInited;

    public override void SendTutorialComplete() => ThirdStatisticHandler.CheckSendAppsFlyerEvent("af_tutorial_completion");

    public override void SendLeagueAchieved(int leagueId) => ThirdStatisticHandler.CheckSendAppsFlyerEvent($"af_league_{leagueId}");
}

public sealed class FbStatisticsHandler : OutsideStatisticsHandler
{
    /// <summary>
    /// Needs a second condition, since Facebook may be unable to take events even when the shared
    /// start is done.
    /// </summary>
    public override bool IsInitialized => ThirdStatisticHandler.IsInited && OutsideEvents.CanSendToFacebook;

    public override void SendLeagueAchieved(int leagueId) => OutsideEvents.ToFacebook($"league_{leagueId}");
}

public sealed class FirebaseStatisticsHandler : OutsideStatisticsHandler, IPaymentStatisticHandler
{
    public override bool IsInitialized => ThirdStatisticHandler.IsInited;

    public override void SendTutorialComplete() => OutsideEvents.ToFirebase("tutorial_complete");

    public override void SendLeagueAchieved(int leagueId) => OutsideEvents.ToFirebase($"league_{leagueId}");

    /// <summary>A purchase that comes before the handler is ready waits for that.</summary>
    public void SendEventEcommercePurchaseEvent(string currency, float amount, string transactionId, string lotId)
    {
        var parameters = new Dictionary<string, object>
        {
            ["currency"] = currency,
            ["value"] = (double)amount,
            ["transaction_id"] = transactionId,
            ["lot_id"] = lotId,
        };
        // Read when the purchase is reported, not when it is sent: one that comes before the
        // profile is loaded goes out without the id, even if it has to wait.
        if (OutsideEvents.LoadedProfileId is { } profileId)
            parameters["profile_id"] = profileId;
        if (IsInitialized)
            TrackPurchase(parameters);
        else
            Initializer.WaitForCondition(() => IsInitialized, () => TrackPurchase(parameters));
    }

    private static void TrackPurchase(Dictionary<string, object> parameters)
    {
        // An error is logged and goes no further, so a failed report doesn't interrupt the
        // purchase that caused it.
        try
        {
            OutsideEvents.ToFirebase("ecommerce_purchase", parameters);
        }
        catch (Exception error)
        {
            Log.Error("FirebaseManager.TrackFirebasePurchaseEvent\n" + error);
        }
    }
}
