using Tactorix.Serialization;

namespace Tactorix.Net.Logins;

/// <summary>Accounts by e-mail address. Passwords are neither kept nor logged.</summary>
public sealed class LoginEmailHandler : MvlHandler<LoginEmailHandler>
{
    private const string LoginPath = "profile/email_login";
    private const string RegisterPath = "profile/email_register";
    private const string ResetPath = "profile/email_password_reset";

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } = new Dictionary<string, CallRules>
    {
        [LoginPath] = CallRules.Retry | CallRules.Awaited,
        [RegisterPath] = CallRules.Retry | CallRules.Awaited,
        [ResetPath] = CallRules.Retry | CallRules.Awaited,
    };

    /// <param name="onAnswer">Gets the account's login id; an empty one when the address or the password is wrong.</param>
    public void LoginUser(string n_email, string n_pass, Action<string> onAnswer) =>
        Ask(LoginPath, n_email, n_pass, linkCurrent: false, onAnswer);

    /// <param name="isFromGame">Whether the new account plays the present profile.</param>
    /// <param name="onAnswer">Gets the account's login id; an empty one when the address is taken.</param>
    public void RegisterUser(string n_email, string n_pass, bool isFromGame, Action<string> onAnswer) =>
        Ask(RegisterPath, n_email, n_pass, isFromGame, onAnswer);

    /// <summary>Requests an e-mail with a new password.</summary>
    public void ResetPassword(string n_email, Action<bool> onAnswer) =>
        Post<ForgetUserInfo, UserAnswerInfo>(ResetPath, new(n_email), (error, _) => onAnswer(error.noError));

    private void Ask(string path, string email, string password, bool linkCurrent, Action<string> onAnswer) =>
        Post<UserInfo, UserAnswerInfo>(
            path, new(email.ToLowerInvariant(), password, linkCurrent ? 1 : 0), (_, answer) => onAnswer(answer?.result?.profile_id ?? ""));

    private sealed record UserInfo(string email, string password, int link_current);

    private sealed record ForgetUserInfo(string email);

    private sealed class UserAnswerInfo : MvlResponseError
    {
        public EmailAccount? result { get; set; }
    }

    private sealed class EmailAccount
    {
        public string profile_id { get; set; } = "";
    }
}
