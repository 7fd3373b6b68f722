/*
 * Requests a password reset for the typed address and shows the answer in the base class's panel.
 * The button stays locked until IsRightEmail accepts the field.
 */
using Tactorix.Net.Logins;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Startup.Emails;

/// <summary>Requests an e-mail with a new password.</summary>
public sealed class ForgetPasswordWindow : EmailWindow<ForgetPasswordWindow>
{
    // From the blueprint.
    private ChangeStateButton _loginButton = null!;
    private WidgetInput Email = null!;

    protected override IReadOnlyList<WidgetInput> Inputs => [Email];

    protected override void OnStarted()
    {
        base.OnStarted();
        ButtonEventListener.AddFunctionToButton(_loginButton, Send);
    }

    protected override void CheckButtons() => SetReady(_loginButton, IsRightEmail(Email.Value));

    /// <summary>
    /// Closes after a failure too; the next Show empties the field.
    /// </summary>
    protected override void OnTold(SupportStates outcome) => Close();

    private void Send()
    {
        Tell(SupportStates.WAITING, "#login_user_window_waiting");
        // The WAITING panel has hidden the close button and ignores taps, so only this callback's
        // answer lets the player go on.
        LoginEmailHandler.Instance.ResetPassword(Email.Value.ToLowerInvariant(), isSent =>
            Tell(
                isSent ? SupportStates.OK : SupportStates.ERROR,
                isSent ? "#forget_window_on_send_email" : "#forget_window_on_send_email_error"));
    }
}
