using Tactorix.Analytics;
using Tactorix.Config.GameConstants;
using Tactorix.Net;

namespace Tactorix.Startup;

/// <summary>
/// The player's login at the game server: a guest of this device, or an outside account. The choice is kept between
/// runs. Login ids are secrets: anyone who has one can play the profile.
/// </summary>
public static partial class LoginHelper
{
    private const string LOGIN_ID_PREF_KEY = "PLAYER_LOGIN_ID";
    private const string ANDROID_LOGIN_ID_PREFIX = "AND";
    private const string IOS_LOGIN_ID_PREFIX = "IOS";
    private const string EmailPrefKey = "was_login_email"; // and the server's id
    private const string MergeDeclinePrefKey = "decline_account_merge";
    private const string DeviceIdPrefKey = "ANDROID_DEVICE_ID_KEY";
    private const string RescuedIdPrefKey = "RESCUED_GUEST_LOGIN_ID";
    private const string WebIdPrefKey = "WEBGL_ID";
    private const string NoLogin = "not_inited";

    private static LoginType _currentType = LoginType.None;
    private static PlayingArea _currentArea;
    private static string? _localAccId;

    /// <summary>The outside accounts that a player may log in with.</summary>
    public static IReadOnlyList<LoginType> AllLoginTypes { get; } =
    [
        LoginType.GameCenter, LoginType.Facebook, LoginType.Email, LoginType.Apple,
    ];

    /// <summary>None until the player has chosen, or a choice of an earlier game was taken up.</summary>
    public static LoginType currentType
    {
        get => _currentType;
        set
        {
            if (_currentType != value)
                Log.Info($"login type set to:{value}");
            GetLocalId(); // before the last login is replaced: it may be the only trace of the guest
            _currentType = value;
            Keep(LOGIN_ID_PREF_KEY, GetCurrentLoginId());
        }
    }

    public static PlayingArea currentArea
    {
        get => _currentArea;
        set
        {
            _currentArea = value;
            MvlHeaders.instance.SetHeader(MvlHeaders.Area, value.ToString());
        }
    }

    /// <summary>
    /// The id of the player's e-mail account at this server; empty for none. It is kept while he plays as a guest, so that a forgotten
    /// password loses him nothing. No other server gets to know it.
    /// </summary>
    public static string GetEmailLogin
    {
        get => Preferences.GetString(AccountPrefKey);
        set => Keep(AccountPrefKey, value);
    }

    /// <summary>Whether the player has declined to merge two accounts.</summary>
    public static bool IsAccountMergeDecline
    {
        get => Preferences.GetString(MergeDeclinePrefKey).Equals("true", StringComparison.OrdinalIgnoreCase);
        set => Keep(MergeDeclinePrefKey, value.ToString());
    }

    private static string AccountPrefKey => $"{EmailPrefKey}_{ServerName}";

    /// <summary>Exists while the player prefers the guest to his account at this server.</summary>
    private static string GuestPrefKey => $"{CHOSEN_GUEST_LOGIN_PREF_KEY}_{ServerName}";

    /// <summary>With the host, because any server can claim another one's id. On this machine, only the id tells them apart.</summary>
    private static string ServerName =>
        Uri.TryCreate(Locator.GetService<IServerState>()?.ServerState.Address, UriKind.Absolute, out var address) && !address.IsLoopback
            ? $"{NopConstants.server_id}@{address.Scheme}://{address.Host}"
            : NopConstants.server_id;

    public static string GetCurrentLoginId() => GetLoginId(currentType);

    public static string GetLoginId(LoginType type) => type switch
    {
        LoginType.Local => GetLocalId(),
        LoginType.GameCenter when DeviceServices.SignIn.IsSignedIn => "GC" + DeviceServices.SignIn.UserId,
        LoginType.Facebook when DeviceServices.SocialLogin.Token is { } token => "Fb" + MyUtil.GetMD5(token.UserId),
        LoginType.Email => GetEmailLogin,
        _ => NoLogin,
    };

    /// <summary>The guest's login on this device.</summary>
    public static string GetLocalId() => _localAccId ??= FindLocalId();

    public static string GetDeviceId() => Device.UniqueId;

    /// <summary>The login of a device's guest. The server finds him by it, too.</summary>
    public static string GuestOf(string deviceId) => ANDROID_LOGIN_ID_PREFIX + MyUtil.GetMD5(deviceId);

    /// <summary>An id of this installation, for devices that have none. It is made at the first question.</summary>
    public static string GetIdFromPrefs()
    {
        if (Preferences.GetString(DeviceIdPrefKey).Length <= 2)
            Keep(DeviceIdPrefKey, Guid.NewGuid().ToString());
        return Preferences.GetString(DeviceIdPrefKey);
    }

    /// <summary>The same for a guest in a browser.</summary>
    public static string GetWebGLDeviceIdPrefStore()
    {
        if (!Preferences.Has(WebIdPrefKey))
            Keep(WebIdPrefKey, "WEBGLGUEST" + MyUtil.GetMD5(MyUtil.GetRandomStr(15)));
        return Preferences.GetString(WebIdPrefKey);
    }

    public static bool LoginIsActiveNow(LoginType type)
    {
        if (type is LoginType.Local or LoginType.None)
            ExceptionDirectiveSolver.GenerateException(
                new NotSupportedException($"LoginIsActiveNow: Login with type {type} Not Implemented!"));
        return type == LoginType.Facebook && DeviceServices.SocialLogin.IsLoggedIn;
    }

    /// <summary>The guest's login as it was used last; empty when another kind was.</summary>
    public static string TryGetLocalIdFromPrefs() =>
        Preferences.GetString(LOGIN_ID_PREF_KEY) is var id
            && (id.StartsWith(ANDROID_LOGIN_ID_PREFIX, StringComparison.Ordinal)
                || id.StartsWith(IOS_LOGIN_ID_PREFIX, StringComparison.Ordinal))
            ? id
            : "";

    public static string TryGetLastSavedInPrefsLoginId() => Preferences.GetString(LOGIN_ID_PREF_KEY, GetLoginId(LoginType.Local));

    /// <summary>Forgets the login type, so that the player chooses again.</summary>
    public static void ResetLogin()
    {
        currentType = LoginType.None;
        _localAccId = null;
    }

    /// <summary>Forgets everything, for tests.</summary>
    internal static void Forget()
    {
        _currentType = LoginType.None;
        _currentArea = PlayingArea.NO;
        _localAccId = null;
    }

    /// <summary>
    /// The guest's id is derived from the device's id. When the device's id was lost, the guest keeps the last known login.
    /// </summary>
    private static string FindLocalId()
    {
        var ofDevice = GuestOf(GetDeviceId());
        if (Device.IsIdNew && TryGetLocalIdFromPrefs() is { Length: > 0 } known && known != ofDevice)
            Keep(RescuedIdPrefKey, known);
        return Preferences.GetString(RescuedIdPrefKey, ofDevice);
    }

    private static void Keep(string key, string value)
    {
        if (Preferences.Has(key) && Preferences.GetString(key) == value)
            return;
        Preferences.SetString(key, value);
        Preferences.Save();
    }

    private static void Drop(string key)
    {
        if (!Preferences.Has(key))
            return;
        Preferences.Delete(key);
        Preferences.Save();
    }
}
