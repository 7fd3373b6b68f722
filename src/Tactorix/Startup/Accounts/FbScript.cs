namespace Tactorix.Startup.Accounts;

/// <summary>
/// The game's one connection to the social network. Logs the player in, and remembers refused permissions for ten days. The
/// access token is only kept in memory.
/// </summary>
public sealed class FbScript : SceneNode
{
    private const string DeniedPermissionsKey = "fbPermissionsDenied";

    private static readonly TimeSpan PermissionsResetTime = TimeSpan.FromDays(10);
    private static readonly string[] RequiredPermissions = ["public_profile"];

    private static FbScript? _instance;
    private static string _user_fb_id = "", hexEncodeToken = "";
    private static bool _canLoad;

    /// <summary>When the player has refused each permission, by this device's clock.</summary>
    private Dictionary<string, DateTime>? _denied;

    public static FbScript instance => _instance != null
        ? _instance
        : _instance = SceneItem.FindNode<FbScript>() ?? new SceneItem(nameof(FbScript)).Add<FbScript>();

    /// <summary>Whether the network counts events.</summary>
    public static bool canSendStat
    {
        get
        {
            var isInitialized = Network.IsInitialized;
            Log.Info("[Statistics] FB.IsInitialized " + isInitialized);
            return isInitialized;
        }
    }

    /// <summary>Of the last login.</summary>
    public static string user_fb_id => _user_fb_id;

    /// <summary>Whether a player has logged in since the last start.</summary>
    public static bool canLoad => _canLoad;

    private static ISocialLogin Network => DeviceServices.SocialLogin;

    private Dictionary<string, DateTime> deniedPermissionsDict => _denied ??= ReadDenied();

    /// <param name="onlyInit">Initialises the network without showing its login.</param>
    /// <param name="callback">Runs when the network is ready and the player has logged in or declined.</param>
    public void TryToInitFb(bool onlyInit, Action? callback = null)
    {
        if (Network.IsInitialized)
            GoOn();
        else
            Network.Initialize(GoOn);

        void GoOn()
        {
            if (!onlyInit && Network.IsInitialized)
            {
                SetAplicationReadyToStart(callback);
                return;
            }
            if (!onlyInit)
            {
                Log.Info("Failed to Initialize the Facebook SDK");
                LoadingScreen.ShowButtons();
            }
            Log.Info($"[FB] TryToInitFb. IsLoggedIn: {Network.IsLoggedIn}");
            callback?.Invoke();
        }
    }

    /// <summary>Called when the game reloads for a player who is logged in.</summary>
    public void OnReload()
    {
        _canLoad = false;
        TryToInitFb(onlyInit: false);
    }

    public void Logout()
    {
        LoginHelper.IsAccountMergeDecline = false;
        Network.LogOut();
    }

    /// <summary>Completes a login.</summary>
    /// <param name="hash">Only passed on: the server identifies the player by the session.</param>
    public void CheckBd(string hash)
    {
        _canLoad = true;
        LoginHelper.currentType = LoginType.Facebook;
    }

    public void ResetDeniedPermissions()
    {
        deniedPermissionsDict.Clear();
        Preferences.Delete(DeniedPermissionsKey);
    }

    /// <summary>Forgets the last login, for tests.</summary>
    internal static void Forget()
    {
        _user_fb_id = "";
        hexEncodeToken = "";
        _canLoad = false;
    }

    protected override void OnCreated()
    {
        if (_instance != null && _instance != this)
            Destroy(Owner);
        else
            Owner.Persist();
    }

    private static Dictionary<string, DateTime> ReadDenied()
    {
        try
        {
            return Preferences.Has(DeniedPermissionsKey)
                ? MyUtil.JsonStringToObject<Dictionary<string, DateTime>>(Preferences.GetString(DeniedPermissionsKey)) ?? []
                : [];
        }
        catch (Exception error)
        {
            Log.Error($"The refused permissions can't be read: {error.Message}");
            return [];
        }
    }

    private static bool IsOver(DateTime refusal) => refusal + PermissionsResetTime < DateTimeModule.now;

    private void SetAplicationReadyToStart(Action? callback)
    {
        if (Network is { IsLoggedIn: true, Token: { } token } && !deniedPermissionsDict.Values.Any(IsOver))
        {
            OnFBLoginSuccess(token.Text, token.UserId);
            callback?.Invoke();
            return;
        }
        DeviceServices.Events.Send("Facebook", "fb_mobile_activate_app", new Dictionary<string, object>());
        Network.LogIn(GetPermissionsForLogin(), answer =>
        {
            callback?.Invoke();
            OnFBLoginCallback(answer);
        });
    }

    private List<string> GetPermissionsForLogin()
    {
        var permissions = RequiredPermissions.Where(name =>
            !deniedPermissionsDict.TryGetValue(name, out var refusal) || IsOver(refusal)).ToList();
        Log.Warning("Permissions for login: " + MyUtil.ToJson(permissions));
        return permissions;
    }

    private void OnFBLoginCallback(SocialToken? answer)
    {
        Log.Info("**AuthCallback return");
        if (!Network.IsLoggedIn || answer == null)
        {
            Log.Info("***User cancelled login" + (Network.IsLoggedIn ? " with result == null" : ""));
            if (!Network.IsLoggedIn)
                Network.LogOut();
            LoadingScreen.Relogin();
            return;
        }
        Log.Info("Granted permissions: " + MyUtil.ToJson(answer.Permissions));
        UpdateDeniedPermissions(RequiredPermissions.Except(answer.Permissions));
        OnFBLoginSuccess(answer.Text, answer.UserId);
    }

    private void UpdateDeniedPermissions(IEnumerable<string> denied)
    {
        foreach (var (name, refusal) in deniedPermissionsDict.ToList())
        {
            if (IsOver(refusal))
                deniedPermissionsDict.Remove(name);
        }
        foreach (var name in denied)
            deniedPermissionsDict.TryAdd(name, DateTimeModule.now);
        var json = MyUtil.ToJson(deniedPermissionsDict);
        Log.Warning("Denied permissions: " + json);
        Preferences.SetString(DeniedPermissionsKey, json);
        Preferences.Save();
    }

    private void OnFBLoginSuccess(string tokenString, string userFbId)
    {
        if (LoadingScreen.WaitingForCheckVersion) // the version check clears the login
            Initializer.WaitForCondition(() => !LoadingScreen.WaitingForCheckVersion, () => OnFBLoginSuccess(tokenString, userFbId));
        _user_fb_id = userFbId;
        _canLoad = false;
        hexEncodeToken = tokenString;
        CheckBd(hexEncodeToken);
    }
}
