using System.Net;
using System.Net.NetworkInformation;
using System.Security.Cryptography;
using System.Text;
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
    private const string EmailPrefKey = "was_login_email"; // and the server's id
    private const string MergeDeclinePrefKey = "decline_account_merge";
    private const string DeviceIdPrefKey = "ANDROID_DEVICE_ID_KEY";
    private const string RescuedIdPrefKey = "RESCUED_GUEST_LOGIN_ID";
    private const string WebIdPrefKey = "WEBGL_ID";
    private const string NoLogin = "not_inited";

    private static LoginType _currentType = LoginType.None;
    private static PlayingArea _currentArea;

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
            _currentType = value;
            Keep(LastLoginPrefKey, GetCurrentLoginId());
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

    private static string LastLoginPrefKey => LOGIN_ID_PREF_KEY + HostName;

    private static string AccountPrefKey => $"{EmailPrefKey}_{ServerName}";

    /// <summary>Exists while the player prefers the guest to his account at this server.</summary>
    private static string GuestPrefKey => $"{CHOSEN_GUEST_LOGIN_PREF_KEY}_{ServerName}";

    /// <summary>With the host, because any server can claim another one's id. On this machine, only the id tells them apart.</summary>
    private static string ServerName => NopConstants.server_id + HostName;

    private static string HostName => OtherMachine is { } address ? $"@{address.Scheme}://{address.Host}" : "";

    /// <summary>The server's address; null for one on this machine, which may be given by its name or its address in the network.</summary>
    private static Uri? OtherMachine =>
        Uri.TryCreate(Locator.GetService<IServerState>()?.ServerState.Address, UriKind.Absolute, out var address) && !address.IsLoopback
            && IPGlobalProperties.GetIPGlobalProperties().GetUnicastAddresses().All(own => own.Address.ToString() != address.IdnHost)
            && !IsOwnName(address)
            ? address
            : null;

    public static string GetCurrentLoginId() => GetLoginId(currentType);

    public static string GetLoginId(LoginType type) => type switch
    {
        LoginType.Local => GetLocalId(),
        LoginType.GameCenter when DeviceServices.SignIn.IsSignedIn => "GC" + DeviceServices.SignIn.UserId,
        LoginType.Facebook when DeviceServices.SocialLogin.Token is { } token => "Fb" + MyUtil.GetMD5(token.UserId),
        LoginType.Email => GetEmailLogin,
        _ => NoLogin,
    };

    /// <summary>The login of this device's guest at this server.</summary>
    public static string GetLocalId() => OtherMachine == null && Preferences.Has(RescuedIdPrefKey)
        ? Preferences.GetString(RescuedIdPrefKey) // earlier versions kept the last login when the device's id was lost
        : GuestOf(GetDeviceId());

    /// <summary>
    /// The device's id for this server. Other machines get one for each host, so that no operator can use his guests' logins elsewhere.
    /// </summary>
    public static string GetDeviceId()
    {
        if (OtherMachine is not { } address)
            return Device.UniqueId;
        var host = address.IdnHost.TrimEnd('.');
        if (IPAddress.TryParse(host, out _))
            host = ""; // routers and providers change bare addresses, so they count as one host
        return Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(Device.UniqueId), Encoding.UTF8.GetBytes(host)));
    }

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

    /// <summary>The login that was used last at this server.</summary>
    public static string TryGetLastSavedInPrefsLoginId() => Preferences.GetString(LastLoginPrefKey, GetLocalId());

    /// <summary>Forgets the login type, so that the player chooses again.</summary>
    public static void ResetLogin() => currentType = LoginType.None;

    /// <summary>Forgets everything, for tests.</summary>
    internal static void Forget()
    {
        _currentType = LoginType.None;
        _currentArea = PlayingArea.NO;
    }

    /// <summary>
    /// Asks no name service, which may be slow. To earlier versions the name was another host's: who has begun a game under it keeps that.
    /// </summary>
    private static bool IsOwnName(Uri address) =>
        ((string[])[Dns.GetHostName(), Environment.MachineName, Environment.MachineName + ".local"])
            .Contains(address.IdnHost, StringComparer.OrdinalIgnoreCase)
        && !((string[])["http", "https"]).Any(scheme => Preferences.Has($"{LOGIN_ID_PREF_KEY}@{scheme}://{address.Host}"));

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
