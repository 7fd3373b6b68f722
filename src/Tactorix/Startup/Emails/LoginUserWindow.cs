/*
 * Signs the player in with an e-mail account or registers a new one, in one window with two
 * containers that ShowPanel switches. LogIn and Register first check the connection, then show the
 * waiting panel and hand the fields to LoginEmailHandler, whose callback gets a login id, or an
 * empty one on failure. A login, or a registration from outside the game, ends in
 * OnSuccessLoginResponse, which starts loading or restarts the game. A registration in the running
 * game only stores the id and reports success.
 */
using Tactorix.Meta.Settings;
using Tactorix.Net.Logins;
using Tactorix.Startup.Accounts;
using Tactorix.Startup.Portals;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Startup.Emails;

/// <summary>Why the window was opened.</summary>
public enum OpenLoginWindowState
{
    LOGIN = 0,

    /// <summary>The running profile gets an account.</summary>
    REGISTERINGAME = 1,
}

/// <summary>Logs the player in with an e-mail account, or makes one.</summary>
public sealed class LoginUserWindow : EmailWindow<LoginUserWindow>
{
    private const int ShortestPassword = 5;

    /// <summary>
    /// Static, so it outlives a closed window. Register reads it to decide whether the running
    /// profile goes into the new account.
    /// </summary>
    private static OpenLoginWindowState curLoginWindowState;

    // From the blueprint.
    private ChangeStateButton _loginButton = null!, _registrButton = null!;
    private SceneItem _createButton = null!, _fbButton = null!, _forgetButton = null!;
    private SceneItem loginContainer = null!, registrContainer = null!;
    private WidgetInput Password = null!, Email = null!, RegistrPassword = null!, RegistrEmail = null!;

    /// <summary>An e-mail login has succeeded.</summary>
    public static bool IsEmailDataEntered { get; private set; }

    protected override IReadOnlyList<WidgetInput> Inputs => [Email, Password, RegistrEmail, RegistrPassword];

    public static void openLoginWindow(OpenLoginWindowState stateToSet)
    {
        curLoginWindowState = stateToSet;
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
        instance.ShowPanel(isRegistration: stateToSet == OpenLoginWindowState.REGISTERINGAME);
    }

    /// <param name="profId">The login id of the account.</param>
    public void OnSuccessLoginResponse(string profId)
    {
        // The account must be set before loading or restarting below, since both go on with the
        // chosen login.
        LoginHelper.UseAccount(profId);
        WebManager.WebPlatformIsInitialised = true;
        IsEmailDataEntered = true;
        // Takes the waiting panel away directly, without a tap, so OnTold doesn't run on this
        // path.
        UpdateProgressState(false, "", SupportStates.OK);
        Close();
        if (LoadingScreen.IsShown)
        {
            WindowManager.HideWindow(LoginWindow.NAME); // it has opened this one
            LoadingScreen.StartLoad();
        }
        else
        {
            // With reload true, RestartGame skips LoginHelper.ResetLogin, which would otherwise
            // run after UseAccount above.
            Locator.Require<IGameStart>().RestartGame(reload: true);
        }
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        // Shown if there is a social login to offer or a remembered e-mail login to return to.
        // Checked at each Show, because Register and other code can change the remembered one.
        _fbButton.SetActive(DeviceServices.SocialLogin.IsAvailable || LoginHelper.GetEmailLogin.Length > 0);
        _fbButton.GetInParents<WidgetGrid>()!.RepositionNext = true;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        ButtonEventListener.AddFunctionToButton(_createButton, OnCreate);
        ButtonEventListener.AddFunctionToButton(_fbButton, OnOther);
        ButtonEventListener.AddFunctionToButton(_forgetButton, () =>
            WindowManager.ShowWindow(ForgetPasswordWindow.NAME, hide_other_windows: false, showFade: false));
        ButtonEventListener.AddFunctionToButton(_loginButton, LogIn);
        ButtonEventListener.AddFunctionToButton(_registrButton, Register);
    }

    protected override void CheckButtons()
    {
        SetReady(_loginButton, IsComplete(Email.Value, Password.Value));
        SetReady(_registrButton, IsComplete(RegistrEmail.Value, RegistrPassword.Value));
    }

    protected override void OnTold(SupportStates outcome)
    {
        // WAITING never arrives here, because the panel ignores taps in that state. OK comes from
        // a registration in the running game.
        if (outcome == SupportStates.ERROR)
            return; // keep the input, so that the player can correct it
        Clear();
        Close();
    }

    /// <summary>In the running game the new account gets the player's profile, not an empty one.</summary>
    private void OnCreate()
    {
        // While the loading screen is up, the state stays as openLoginWindow set it, so a
        // registration then leads into the new account.
        if (!LoadingScreen.IsShown)
            curLoginWindowState = OpenLoginWindowState.REGISTERINGAME;
        ShowPanel(isRegistration: true);
    }

    /// <summary>Leads from the account to the guest, and back again.</summary>
    private void OnOther()
    {
        Close();
        if (LoginHelper.currentType == LoginType.Email)
            LoginWindow.ShowWindow(LoadingScreen.Relogin);
        else if (LoginHelper.GetEmailLogin is { Length: > 0 } account)
            AccountChoice.SignIn(account, () => OnSuccessLoginResponse(account));
    }

    /// <summary>
    /// For example, "a@b" with "abcde" passes, but "abcd" is too short and "ab cd" fails on its
    /// space.
    /// </summary>
    private static bool IsComplete(string email, string password) =>
        password.Length >= ShortestPassword && IsRightMessageInput(password) && IsRightEmail(email);

    private void ShowPanel(bool isRegistration)
    {
        loginContainer.SetActive(!isRegistration);
        registrContainer.SetActive(isRegistration);
        // Switching containers keeps the typed text, so the locks are worked out again from the
        // fields as they stand.
        CheckButtons();
    }

    /// <summary>Whether nobody can read the password on its way. Otherwise the player is told that it isn't sent.</summary>
    private bool CheckLine()
    {
        // The address must be absolute, or the Uri constructor throws. Plain http passes only to
        // this same machine, such as localhost; to another host it brings up the error panel.
        var server = new Uri(Locator.Require<IServerState>().ServerState.Address);
        var isSafe = server.Scheme == Uri.UriSchemeHttps || server.IsLoopback;
        if (!isSafe)
            Tell(SupportStates.ERROR, "#login_user_window_error_unsafe");
        return isSafe;
    }

    private void LogIn()
    {
        // Must come before the waiting panel, which would replace the error that CheckLine shows.
        if (!CheckLine())
            return;
        Tell(SupportStates.WAITING, "#login_user_window_waiting");
        LoginEmailHandler.Instance.LoginUser(Email.Value, Password.Value, profId =>
        {
            if (profId.Length == 0)
            {
                Tell(SupportStates.ERROR, "#login_user_window_error_login");
            }
            else if (LoadingScreen.IsShown)
            {
                OnSuccessLoginResponse(profId);
            }
            else
            {
                Close(); // above the question it would hide it
                // The account is taken over only if AccountChoice runs this callback; until then
                // the current login stays. The panel's WAITING state is left behind and reset by
                // the next Show.
                AccountChoice.SignIn(profId, () => OnSuccessLoginResponse(profId));
            }
        });
    }

    private void Register()
    {
        if (!CheckLine())
            return;
        // Read once before the request, so the server and the callback work with the same answer
        // even if the window is opened anew meanwhile.
        var isFromGame = curLoginWindowState == OpenLoginWindowState.REGISTERINGAME;
        Tell(SupportStates.WAITING, "#login_user_window_waiting");
        LoginEmailHandler.Instance.RegisterUser(RegistrEmail.Value, RegistrPassword.Value, isFromGame, profId =>
        {
            if (profId.Length == 0)
            {
                Tell(SupportStates.ERROR, "#login_user_window_error_registration");
            }
            else if (!isFromGame)
            {
                OnSuccessLoginResponse(profId);
            }
            else
            {
                // The running profile goes on without a restart. An e-mail player switches to the
                // new id; anyone else keeps the current login, and the id is only remembered if no
                // other was.
                if (LoginHelper.currentType == LoginType.Email)
                    LoginHelper.UseAccount(profId);
                else if (LoginHelper.GetEmailLogin.Length == 0) // it is the way back to another account; the guest needs none here
                    LoginHelper.GetEmailLogin = profId;
                Tell(SupportStates.OK, "#login_user_window_ok_registration");
            }
        });
    }
}
