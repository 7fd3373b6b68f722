/*
 * Keeps the player's ids with outside services as a list of accounts in the profile, and reports
 * changes to the server as profile actions. A new id goes through InitAccount, which adds an
 * entry; only an iOS placeholder id is overwritten in place, by UpdateIdfa. Where a service has
 * several entries, Oldest picks the one that the getters and updates work with. A new entry or new
 * install data clears StatisticIsSynchronized, and SendDataToServ passes on the picked ids. The
 * accepted terms are kept beside the list as a version number.
 */
using Tactorix.Analytics;
using Tactorix.Analytics.Service;
using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Player.Identity;

/// <summary>The player's ids with outside services, and the accepted terms of use.</summary>
public sealed class EnvironmentModule : PlayerModule<EnvironmentModule>, IEnvironmentAccounts
{
    /// <summary>The advertising id that a device returns while tracking is not allowed.</summary>
    private const string ZeroIdfa = "00000000-0000-0000-0000-000000000000";

    private readonly EnvironmentBit _bit = new();

    /// <summary>The version of the terms that the player accepts; 0 for none.</summary>
    public int LicenseAgreementVerbs => _bit.licenseAgreementVers;

    /// <summary>
    /// Raising the constant makes the player's acceptance lapse: version 2 passes while the
    /// constant is 2 and fails once it is 3.
    /// </summary>
    public bool LicenseIsAccepted => LicenseAgreementVerbs >= Constants.curent_licence_version;

    public bool StatisticIsSynchronized
    {
        get => _bit.isSendToStatistic;
        set
        {
            // Without this check, each new account would send the flag again even when it is
            // already false.
            if (value == _bit.isSendToStatistic)
                return;
            _bit.isSendToStatistic = value;
            Send(UpdateActionType.SetSendToStatistic, "isSendToStatistic", value);
        }
    }

    public void SetLicenseConfirmed(int confVers)
    {
        ThirdStatisticHandler.SendLicenseConfirm(confVers);
        SetLicense(true, confVers);
    }

    /// <summary>The player will be asked again.</summary>
    public void SetLicenseRejected() => SetLicense(false, 0);

    /// <summary>A placeholder id is replaced when a real one is available.</summary>
    public void InitIosIdfaAccount(AppTrackingStatus authorizationStatus, string idfa)
    {
        // Only a placeholder that is the oldest entry is replaced. If a real id came first and the
        // placeholder follows, InitAccount adds the placeholder as a later entry, and the real id
        // goes on counting. An empty id also goes to InitAccount, which ignores it.
        if (idfa.Length > 0 && Oldest(envAccounts.AppleIdfa) is { id: ZeroIdfa } account)
            UpdateIdfa(account, authorizationStatus, idfa);
        else
            InitAccount(envAccounts.AppleIdfa, idfa, authorizationStatus);
    }

    public void InitAndroidGaidAccount(string gaid) => InitAccount(envAccounts.AndroidGaid, gaid);

    public void InitAppsflyerAccount(string appsflyerId) => InitAccount(envAccounts.Appsflyer, appsflyerId);

    public void UpdateAppsflyerAccountData(string extrData)
    {
        // The data goes to the oldest account, so InitAppsflyerAccount has to come first; without
        // an account the data is dropped. The comparison covers all accounts of the service, so
        // repeated data sends nothing.
        if (Oldest(envAccounts.Appsflyer) is not { } account
            || _bit.accounts.Exists(a => a.envName == envAccounts.Appsflyer && a.extrData == extrData))
        {
            HandleLog("nothing new is known of the install");
            return;
        }
        account.extrData = extrData;
        var action = Profile.InitAction(UpdateActionType.ChangeAccountData);
        Profile.AddData(action, "envName", account.envName);
        Profile.AddData(action, "id", account.id);
        Profile.AddData(action, "extrData", extrData);
        Profile.FinishAction(action);
        StatisticIsSynchronized = false;
    }

    // Empty where there is none.
    public string GetAppsflyerIdForStat() => Oldest(envAccounts.Appsflyer)?.id ?? "";

    /// <summary>
    /// MinBy keeps the first of equal dates and Oldest reverses the list before it, so of two
    /// accounts with the same setDate the one added later counts.
    /// </summary>
    public string GetAppsflyerDataForStat() => Oldest(envAccounts.Appsflyer)?.extrData ?? "";

    public string GetAndroidGaidForStat() => Oldest(envAccounts.AndroidGaid)?.id ?? "";

    public string GetIosIdfaForStat() => Oldest(envAccounts.AppleIdfa)?.id ?? "";

    /// <summary>
    /// Ids that the player doesn't have go out as empty strings. Any platform other than Android
    /// sends the iOS id.
    /// </summary>
    public void SendDataToServ() => LumettaStatitsticsRequestsHandler.Instance.SendPlayerForeginInfo(
        GetAppsflyerIdForStat(), Device.Platform == PlatformKind.Android ? GetAndroidGaidForStat() : GetIosIdfaForStat(), "",
        GetAppsflyerDataForStat(), "");

    protected override void Init() => _bit.Load();

    private static void HandleLog(string message) => Log.Info("EnvironmentModule Log:" + message);

    /// <summary>
    /// Leaves the bare version, so "iOS 17.1" becomes "17.1"; a text without that prefix stays as
    /// it is.
    /// </summary>
    private static string OsText() => Device.OsText.Replace("iOS ", "");

    /// <summary>The account that counts when a service has several.</summary>
    private EnviromentData? Oldest(envAccounts kind) =>
        _bit.accounts.Where(account => account.envName == kind).Reverse().MinBy(account => account.setDate);

    /// <summary>
    /// A rejection takes the same path with version 0, which overwrites a version accepted earlier.
    /// </summary>
    private void SetLicense(bool accepted, int version)
    {
        _bit.licenseAgreementVers = version;
        var action = Profile.InitAction(UpdateActionType.AcceptLicenseAgreement);
        Profile.AddData(action, "accepted", accepted);
        Profile.AddData(action, "version", version);
        Profile.FinishAction(action);
    }

    private void InitAccount(envAccounts env, string id, AppTrackingStatus? authorizationStatus = null)
    {
        // The same id under another service still counts as new, because both service and id must
        // match.
        if (id.Length == 0 || _bit.accounts.Exists(account => account.envName == env && account.id == id))
        {
            HandleLog($"no new id for {env}");
            return;
        }
        var account = new EnviromentData
        {
            envName = env,
            id = id,
            setDate = DateTimeModule.ServerNow,
            authorizationStatus = authorizationStatus,
        };
        _bit.accounts.Add(account);
        StatisticIsSynchronized = false;
        var action = Profile.InitAction(UpdateActionType.AddAccount);
        Profile.AddData(action, "id", id);
        Profile.AddData(action, "envName", env);
        Profile.AddData(action, "setDate", account.setDate);
        // Only the iOS path passes a status, so the other services' actions carry no "att".
        if (authorizationStatus is { } status)
            Profile.AddData(action, "att", status);
        // Stores the system version in the account and sends it in one step.
        if (env == envAccounts.AppleIdfa)
            Profile.AddData(action, "os", account.os = OsText());
        Profile.FinishAction(action);
    }

    private static void UpdateIdfa(EnviromentData account, AppTrackingStatus status, string idfa)
    {
        // Both comparisons must come before the assignments below, or they would find no
        // difference and nothing would be sent. A placeholder that comes again with another status
        // sends "att" without "id".
        var (newId, newStatus) = (idfa != account.id, status != account.authorizationStatus);
        if (!newId && !newStatus)
            return;
        // The entry keeps its setDate, so it remains the oldest and the getters return the new id.
        account.id = idfa;
        account.authorizationStatus = status;
        var action = Profile.InitAction(UpdateActionType.ChangeAccountData);
        Profile.AddData(action, "envName", account.envName);
        if (newId)
            Profile.AddData(action, "id", idfa);
        if (newStatus)
            Profile.AddData(action, "att", status);
        Profile.AddData(action, "os", OsText());
        Profile.FinishAction(action);
    }
}
