/*
 * Routes named events to install attribution, or only purchases to the conversion-value adapter
 * when tracking is refused. The component's own Init puts it into _instance, which the static
 * properties read; the static Init then stores the fan-out and starts a service according to
 * SendToAppsFlyer. Named events pass through TrackAppsFlyerRichEvent, which drops them unless
 * attribution runs, and CheckSendAppsFlyerEvent adds a stored marker for those sent once. Guarded
 * turns exceptions into log entries, so a failing service does not stop the calling feature.
 */
using System.Globalization;
using Tactorix.Analytics.Conversion;
using Tactorix.Analytics.Handlers;
using Tactorix.Config.GameConstants;
using Tactorix.Player.Identity;

namespace Tactorix.Analytics;

/// <summary>
/// Connects the game to the install-attribution service or, when the player refuses tracking, to the conversion values. It sends no
/// events itself, but has the <see cref="MainStatisticsHandler"/> that does, from <see cref="Init"/> on. The state lives in the one
/// component, so that it lasts exactly as long as the engine.
/// </summary>
public sealed class ThirdStatisticHandler : SingletonSceneNode<ThirdStatisticHandler>, IInstallAttribution, IAttributionListener
{
    /// <summary>
    /// The event name follows without a separator, so first_open is stored as
    /// UNIQUE_AF_EVENTfirst_open. With another prefix, existing installations would send their
    /// unique events again.
    /// </summary>
    private const string UNIQUE_AF_EVENT_PREF = "UNIQUE_AF_EVENT";

    /// <summary>Sent once for each installation.</summary>
    private static readonly string[] uniqueAppsFlyerEvents = ["press_play", "first_open", "tutor_map", "tutor_complete", "show_offer_1"];

    private static ThirdStatisticHandler? _instance;

    private MainStatisticsHandler? _statisticsHandler;
    private ISkadNetworkEventsAdapter? _skadNetworkEventsAdapter;
    /// <summary>
    /// Set only after Start has returned, so if Configure or Start throws, it stays false and a
    /// later Init tries again.
    /// </summary>
    private bool _isAttributing;

    /// <summary>Where features report their events. Null until the profile has been loaded, and on servers.</summary>
    public static MainStatisticsHandler? statisticsHandler => _instance.Live()?._statisticsHandler;

    public static bool IsInited => AFIsInited || SKANIsInited;

    public static bool AFIsInited => _instance != null && _instance._isAttributing;

    public static bool SKANIsInited => _instance.Live()?._skadNetworkEventsAdapter != null;

    /// <summary>A setting of the build, as is the next. Empty where no outside service is connected.</summary>
    public string DeveloperKey { get; set; } = "";

    public string ApplicationId { get; set; } = "tactorix";

    /// <summary>
    /// A status other than these two counts as permission. It is read anew each time, so the result
    /// may differ between two calls of Init.
    /// </summary>
    public bool SendToAppsFlyer => DeviceServices.Tracking.Status is not (TrackingStatus.Restricted or TrackingStatus.Denied);

    /// <summary>
    /// True after a failure too: it means that an answer came, not that AppsFlyerConversionData
    /// holds one.
    /// </summary>
    public bool AppsFlyerSendResponse { get; private set; }

    public string AppsFlyerConversionData { get; private set; } = "";

    public string AppsFlyerAttributionData { get; private set; } = "";

    /// <summary>Takes the fan-out of this start, and starts one of the two services if none runs yet.</summary>
    /// <param name="userId">The public profile id.</param>
    public static void Init(string userId, MainStatisticsHandler statisticsHandler) => Guarded(nameof(Init), () =>
    {
        var self = Instance;
        self._statisticsHandler = statisticsHandler;
        // With permission this runs on every Init, so that Configure receives the current userId
        // even when a service already runs; StartAttribution itself avoids a second start.
        if (self.SendToAppsFlyer)
            self.StartAttribution(userId);
        else if (!IsInited)
            self.StartConversionValues(userId, statisticsHandler);
    });

    public static void CheckSendAppsFlyerEvent(string eventName, Dictionary<string, string>? eventParams = null) =>
        Guarded(nameof(CheckSendAppsFlyerEvent), () =>
        {
            // For first_open, the first successful send stores 1 under the marker, and the next
            // call stops at the check below. A name outside the list, such as rank, has a null
            // marker and can be sent repeatedly.
            var marker = uniqueAppsFlyerEvents.Contains(eventName) ? UNIQUE_AF_EVENT_PREF + eventName : null;
            if (marker != null && Preferences.Has(marker))
            {
                HandleLog("CheckSendAppsFlyerEvent. shouldSend = false for " + eventName);
                return;
            }
            HandleLog("CheckSendAppsFlyerEvent " + eventName);
            // The marker is written only after a successful send. If attribution is not running or
            // Send throws, the result is false and a later call can still send the event.
            if (TrackAppsFlyerRichEvent(eventName, eventParams ?? []) && marker != null)
                Preferences.SetInt(marker, 1);
        });

    public static void SendFirstOpen()
    {
        if (AFIsInited)
            CheckSendAppsFlyerEvent("first_open");
    }

    public static void SendRank(int rank) => TrackAppsFlyerRichEvent("rank", new() { ["rank"] = $"{rank}" });

    public static void SendLicenseConfirm(int vers) =>
        TrackAppsFlyerRichEvent("license_agreement_confirmed_version", new() { ["license_version"] = $"{vers}" });

    /// <summary>Reports a purchase that the server has verified.</summary>
    public static void SendPayment(string trans_id, float amount, string currency, string lotId) => Guarded(nameof(SendPayment), () =>
    {
        if (AFIsInited)
        {
            HandleLog("SendPayment AF " + trans_id);
            // Sending here as well would report the purchase twice. The switch does not affect the
            // conversion values below.
            if (InfraConstants.server_af_purchases_enable)
                return; // the server reports it
            // The invariant culture keeps the decimal point, so 4.99 does not become 4,99 under
            // other regional settings.
            TrackAppsFlyerRichEvent("af_purchase", new()
            {
                ["af_currency"] = currency,
                ["af_revenue"] = amount.ToString(CultureInfo.InvariantCulture),
                ["af_quantity"] = "1",
                ["transaction_id"] = trans_id,
                ["profile_id"] = NameModule.MyProfileId,
            });
        }
        else if (SKANIsInited)
        {
            HandleLog("SendPayment SKAN " + trans_id);
            Instance._skadNetworkEventsAdapter?.TrySendPurchase(trans_id, lotId, amount, currency, 1);
        }
    });

    /// <summary>
    /// Empty while attribution is not running, and also when reading the id throws, since the
    /// assignment then does not happen.
    /// </summary>
    public string GetAppsFlyerId()
    {
        var id = "";
        if (_isAttributing)
            Guarded(nameof(GetAppsFlyerId), () => id = DeviceServices.Attribution.Id);
        HandleLog("GetAppsFlyerId " + id);
        return id;
    }

    public override void Init() => _instance = this;

    void IAttributionListener.OnConversionData(string json)
    {
        AppsFlyerConversionData = json;
        HandleLog("onConversionDataSuccess got conversion data = " + json);
        AppsFlyerSendResponse = true;
    }

    void IAttributionListener.OnConversionDataFailed(string error)
    {
        HandleLog("onConversionDataFail got conversion data error = " + error);
        AppsFlyerSendResponse = true;
    }

    void IAttributionListener.OnAppOpenAttribution(string json)
    {
        AppsFlyerAttributionData = json;
        HandleLog("onAppOpenAttribution got attribution data = " + json);
    }

    void IAttributionListener.OnAppOpenAttributionFailed(string error) =>
        HandleLog("onAppOpenAttributionFailure got attribution data error = " + error);

    /// <summary>Whether the event was sent.</summary>
    private static bool TrackAppsFlyerRichEvent(string eventName, Dictionary<string, string> eventParams) =>
        AFIsInited && Guarded(nameof(TrackAppsFlyerRichEvent), () =>
        {
            // Written into the caller's own dictionary, replacing any profile_id already there.
            if (OutsideEvents.LoadedProfileId is { } profileId)
                eventParams["profile_id"] = profileId;
            HandleLog("TrackAppsFlyerRichEvent " + eventName);
            DeviceServices.Attribution.Send(eventName, eventParams);
        });

    private static void StartLoad()
    {
        if (OutsideEvents.CanSendToFacebook)
            OutsideEvents.ToFacebook("fb_mobile_activate_app");
    }

    private static void SendProfileIdToAppsFlyer(string profileId) =>
        TrackAppsFlyerRichEvent("send_profile_id", new() { ["profile_id"] = profileId });

    /// <summary>
    /// Run by a timer after attribution starts; the marker limits it to one successful send for
    /// each installation.
    /// </summary>
    private static void PressPlayButton() => CheckSendAppsFlyerEvent("press_play");

    private static void HandleLog(string info) => Log.Info("ThirdStatisticHandler Log:" + info);

    /// <summary>Logs a failure under the operation's name, and returns whether there was none.</summary>
    private static bool Guarded(string name, Action operation)
    {
        // Covers only what runs inside the call; work that the operation schedules for later needs
        // a guard of its own.
        try
        {
            operation();
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"ThirdStatisticHandler.{name}\n{error}");
            return false;
        }
    }

    private void StartAttribution(string userId)
    {
        HandleLog("Appsflyer appID is: " + ApplicationId);
        DeviceServices.Attribution.Configure(DeveloperKey, ApplicationId, userId, this);
        // A repeated Init ends here, with the new userId configured but without a second start,
        // activation event or timers.
        if (IsInited)
            return;
        DeviceServices.Attribution.Start();
        HandleLog("AppsFlyer.startSDK");
        // Must be set before the two delayed events below run, since TrackAppsFlyerRichEvent drops
        // them while this is false.
        _isAttributing = true;
        StartLoad();
        Initializer.WaitForFramesCount(3, () => SendProfileIdToAppsFlyer(userId));
        Initializer.WaitForProcedure(0.3f, PressPlayButton);
    }

    private void StartConversionValues(string userId, ISkanConversionDataStatisticHandler statistics)
    {
        _skadNetworkEventsAdapter = new SkadNetworkAdapterDefault(new DateTimeModuleAdapter(), statistics);
        _skadNetworkEventsAdapter.Initialize(userId);
    }
}
