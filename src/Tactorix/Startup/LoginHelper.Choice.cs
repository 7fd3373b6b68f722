using Tactorix.Net;
using Tactorix.Startup.Accounts;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Startup;

// Logging in and out.
public static partial class LoginHelper
{
    private const string HAS_SOCIAL_PREF_KEY = "HAS_SOCIAL_ID";
    private const string CHOSEN_GUEST_LOGIN_PREF_KEY = "CHOSEN_GUEST_LOGIN";

    /// <summary>Whether the player continues with an earlier login, without a choice. A guest chooses once at each host.</summary>
    public static bool HasAnyChosenLogin() =>
        DeviceServices.SocialLogin.IsLoggedIn || GetEmailLogin.Length > 0
            || (Preferences.Has(CHOSEN_GUEST_LOGIN_PREF_KEY) && Preferences.Has(LastLoginPrefKey));

    /// <summary>Whether the platform's own account was used before.</summary>
    public static bool HasPlatformLogin() => Preferences.Has(HAS_SOCIAL_PREF_KEY) || DeviceServices.SignIn.IsSignedIn;

    /// <summary>
    /// Uses the earlier login: the social network when it is active, this server's e-mail account unless the player has gone back to the
    /// guest, otherwise the guest.
    /// </summary>
    public static void AutoChoseLogin(Action callback)
    {
        if (!LoginIsActiveNow(LoginType.Facebook))
        {
            currentType = GetEmailLogin.Length > 0 && !Preferences.Has(GuestPrefKey) ? LoginType.Email : LoginType.Local;
            callback();
            return;
        }
        currentType = LoginType.Facebook;
        FbScript.instance.TryToInitFb(onlyInit: false, callback);
    }

    /// <summary>Logs in with an e-mail account from now on.</summary>
    public static void UseAccount(string loginId)
    {
        GetEmailLogin = loginId;
        Drop(GuestPrefKey);
        currentType = LoginType.Email;
    }

    /// <summary>Goes on as the guest when the game has come to another server than the account's, or to one that was set up anew.</summary>
    public static void LeaveForeignAccount()
    {
        if (currentType == LoginType.Email && GetEmailLogin.Length == 0)
            currentType = LoginType.Local;
    }

    /// <summary>Calls back when this kind of login is ready to be used.</summary>
    public static void TryInit(Action onInited, LoginType type)
    {
        if (type == LoginType.Facebook)
            FbScript.instance.TryToInitFb(onlyInit: true, onInited);
        else
            onInited();
    }

    /// <summary>Logs in with an account of this type. E-mail accounts log in through their own window.</summary>
    /// <param name="onComplete">Gets whether it worked; if not, the login stays as it was.</param>
    public static void TryLogin(LoginType type, Action<bool> onComplete)
    {
        switch (type)
        {
            case LoginType.Local:
                Keep(CHOSEN_GUEST_LOGIN_PREF_KEY, "true");
                if (GetEmailLogin.Length > 0)
                    Keep(GuestPrefKey, "true");
                Finish(true);
                break;
            case LoginType.GameCenter:
                DeviceServices.SignIn.Authenticate(done =>
                {
                    if (done)
                        Keep(HAS_SOCIAL_PREF_KEY, GetLoginId(LoginType.GameCenter));
                    else
                        Drop(HAS_SOCIAL_PREF_KEY);
                    Finish(done);
                });
                break;
            case LoginType.Facebook:
                FbScript.instance.TryToInitFb(onlyInit: false, () => Finish(DeviceServices.SocialLogin.IsLoggedIn));
                break;
            case LoginType.Apple:
                Finish(false);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(type), type, "There is no login of this type");
        }

        void Finish(bool done)
        {
            Log.Info($"[LoginHelper] TryLogin result: {done}");
            if (done)
                currentType = type;
            if (currentType != LoginType.Local)
                Drop(CHOSEN_GUEST_LOGIN_PREF_KEY);
            onComplete(done);
        }
    }

    /// <summary>Unlinks this device's login from the social network's profile, logs out there and restarts the game.</summary>
    public static void TryLogout(LoginType type)
    {
        if (type != LoginType.Facebook)
            return;
        Locator.GetService<ILoadingWindow>()?.Show();
        ProfileHandler.Instance.UnsetParentProfile([GetLoginId(LoginType.Facebook), GetLoginId(LoginType.Local)], ProfileDiscardHandler);
    }

    private static void ProfileDiscardHandler(MvlError error)
    {
        Locator.GetService<ILoadingWindow>()?.Hide();
        if (!error.noError)
        {
            InfoWindow.ShowWindow(InfoWindow.Situation.facebook_profile_unset_error);
            return;
        }
        Drop(CHOSEN_GUEST_LOGIN_PREF_KEY);
        FbScript.instance.Logout();
        LoadingScreen.Relogin();
    }
}
