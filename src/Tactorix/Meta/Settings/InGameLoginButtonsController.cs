/*
 * Init decides which buttons are seen and keeps the callback for a successful login. A click leads
 * through TryLogin to LoginHelper, which answers in LoginTryCompleted. IsLoggingIn lets only one
 * attempt run at a time, and a callback of null means that there is nothing left to log in for,
 * until Init is called again.
 */
using Tactorix.Config.Texts;
using Tactorix.Meta.Quests;
using Tactorix.Startup;
using Tactorix.Startup.Emails;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Meta.Settings;

/// <summary>A button for each login that this build offers. That of the active login is locked.</summary>
public sealed class InGameLoginButtonsController : SceneNode
{
    // From the blueprint.
    private CNVSButtonListener appleLoginButton = null!;
    private CNVSButtonListener facebookLoginButton = null!;
    private CNVSButtonListener gcLoginButton = null!;
    private CNVSButtonListener localLoginButton = null!;
    private CNVSButtonListener emailLoginButton = null!;

    private Action? _loginCompletedSuccessfully;

    /// <summary>An attempt has not been answered yet.</summary>
    public bool IsLoggingIn { get; private set; }

    /// <param name="loginCompletedSuccessfully">Runs at most once.</param>
    public void Init(Action loginCompletedSuccessfully)
    {
        _loginCompletedSuccessfully = loginCompletedSuccessfully;
        InitButton(appleLoginButton, LoginType.Apple);
        InitButton(facebookLoginButton, LoginType.Facebook);
        InitButton(gcLoginButton, LoginType.GameCenter);
        InitButton(localLoginButton, LoginType.Local);
        emailLoginButton.Owner.SetActive(!LoginHelper.HasAnyChosenLogin());
        ButtonEventListener.SetFunctionToButton(emailLoginButton, () => LoginUserWindow.openLoginWindow(OpenLoginWindowState.LOGIN));
    }

    /// <summary>
    /// The local login is offered while no login has been chosen, or when the current one is by
    /// email. Email itself isn't handled here and would throw; Init sets up that button separately.
    /// </summary>
    private static bool CanShowButton(LoginType loginType) => loginType switch
    {
        LoginType.Local => !LoginHelper.HasAnyChosenLogin() || LoginHelper.currentType == LoginType.Email,
        LoginType.GameCenter or LoginType.Apple => false,
        LoginType.Facebook => DeviceServices.SocialLogin.IsAvailable,
        _ => throw new ArgumentOutOfRangeException(nameof(loginType)),
    };

    private void InitButton(CNVSButtonListener button, LoginType type)
    {
        button.Owner.SetActive(CanShowButton(type));
        // A hidden button gets neither a lock nor a listener.
        if (!button.Owner.ActiveSelf)
            return;
        button.SetLocked(type != LoginType.Local && LoginHelper.LoginIsActiveNow(type));
        ButtonEventListener.SetFunctionToButton(button, () =>
        {
            // A locked button still receives clicks, and answers with a text instead of a login.
            if (button.lockedState)
                Locator.GetService<IFlyTexts>()?.MakeFlyingText(Localization.Localize("#fly_text_cannot_logout"));
            else
                TryLogin(type);
        });
    }

    private void TryLogin(LoginType type)
    {
        if (IsLoggingIn || _loginCompletedSuccessfully == null)
            return;
        // Set before the call, because an answer that came at once would otherwise be overwritten
        // and block further attempts.
        IsLoggingIn = true;
        LoginHelper.TryLogin(type, LoginTryCompleted);
    }

    private void LoginTryCompleted(bool success)
    {
        IsLoggingIn = false;
        if (!success)
        {
            // The callback is kept after a failure, so the player can try again.
            InfoWindow.ShowInGameAuthFailed();
            return;
        }
        QuestUtils.RecordStep(QuestType.AnyLogin); // first: the callback may start the game again, without a profile
        var completed = _loginCompletedSuccessfully;
        // Cleared before the call, so that a callback which runs Init again keeps its new
        // listener.
        _loginCompletedSuccessfully = null;
        completed?.Invoke();
    }
}
