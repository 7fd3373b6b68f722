/*
 * Registers the install's advertising and attribution ids with the player's accounts once the
 * attribution service has answered or the patience has run out. SaveAccountData starts a timer and
 * the routine SaveAppsFlyerData, which share the static flag _appsFlyerIsReady. The routine passes
 * conversion data on through UpdateAttribution, and does so a second time if the answer comes
 * after the timer.
 */
using System.Collections;
using Tactorix.Analytics;
using Tactorix.Player;
using Tactorix.Player.SaveBits;
using Tactorix.Startup;

namespace Tactorix.Foundation.Async;

// Copies the attribution service's data on this install to the player's accounts.
public partial class Initializer
{
    private const float ATTRIBUTION_PATIENCE = 180;

    private static bool _appsFlyerIsReady;

    /// <summary>Whether the wait for the attribution service is over. Once set it stays.</summary>
    public static bool AppsFlyerIsReady => _appsFlyerIsReady;

    /// <summary>Starts sending the attribution data. Waits three minutes for the service, and also accepts a later response.</summary>
    public static void SaveAccountData()
    {
        var attribution = Locator.GetService<IInstallAttribution>();
        // A missing service also gives false, so the routine started below gets a non-null one.
        var sends = attribution is { SendToAppsFlyer: true };
        Log.Info($"[Initializer] [SaveAccountData] SendToAppsFlyer: {sends}");
        if (!sends)
            return;
        WaitForSeconds(ATTRIBUTION_PATIENCE, () => _appsFlyerIsReady = true);
        Log.Info("[Initializer] [SaveAccountData] WaitAppsFlyer() started");
        Run(SaveAppsFlyerData(attribution!));
        Log.Info("[Initializer] [SaveAccountData] SaveAppsFlyerData() started");
    }

    private static IEnumerator SaveAppsFlyerData(IInstallAttribution attribution)
    {
        // An answer after 20 seconds lets the routine continue then; with no answer, the timer
        // does so at 180.
        yield return Wait.Until(() => _appsFlyerIsReady || attribution.AppsFlyerSendResponse);
        if (Locator.GetService<IEnvironmentAccounts>() is not { } accounts)
            yield break;
        if (Device.Platform == PlatformKind.Android)
        {
            accounts.InitAndroidGaidAccount(LoginHelper.Advertising_Id);
            Log.Info("[Initializer] [SaveAppsFlyerData] InitAndroidGaidAccount");
        }
        else if (Device.Platform == PlatformKind.Ios)
        {
            // The game never requests permission to track.
            accounts.InitIosIdfaAccount(AppTrackingStatus.NOT_DETERMINED, LoginHelper.Advertising_Id);
            Log.Info("[Initializer] [SaveAppsFlyerData] InitIosIdfaAccount");
        }
        accounts.InitAppsflyerAccount(attribution.GetAppsFlyerId());
        Log.Info("[Initializer] [SaveAppsFlyerData] InitAppsflyerAccount");
        UpdateAttribution(accounts, attribution);
        Log.Info("[Initializer] [SaveAppsFlyerData] UpdateAppsflyerAccountData");
        // The update above already had the answer to work with, so a second one would add nothing.
        if (attribution.AppsFlyerSendResponse)
            yield break;
        // This wait has no time limit. The ids are registered by now, so a late answer adds just
        // the conversion data.
        yield return Wait.Until(() => attribution.AppsFlyerSendResponse);
        UpdateAttribution(accounts, attribution);
    }

    private static void UpdateAttribution(IEnvironmentAccounts accounts, IInstallAttribution attribution)
    {
        // Empty data is not stored, but accounts that are not yet synchronized are sent all the
        // same.
        if (attribution.AppsFlyerConversionData.Length > 0)
            accounts.UpdateAppsflyerAccountData(attribution.AppsFlyerConversionData);
        if (!accounts.StatisticIsSynchronized)
            accounts.SendDataToServ();
    }
}
