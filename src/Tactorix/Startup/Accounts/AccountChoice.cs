using System.Security.Cryptography;
using System.Text;
using Tactorix.Meta.Hub;
using Tactorix.Net.Players;

namespace Tactorix.Startup.Accounts;

/// <summary>
/// Whether the player goes on with an e-mail account or with the present profile. The other one stays as it is, and the window of accounts
/// leads there.
/// </summary>
public static class AccountChoice
{
    /// <param name="account">The login id of one of the player's accounts at this server.</param>
    /// <param name="onSignIn">Goes on with the account. Does not run when the player keeps the present profile.</param>
    public static void SignIn(string account, Action onSignIn) => Compare(account, onFailed: () => { }, (mine, other) =>
    {
        if (!mine.HasProgress || mine.profile_id == other.profile_id)
            onSignIn();
        else
            Ask(other, mine, onSignIn, () => { });
    });

    /// <summary>
    /// Earlier versions used the last account at every server. At each server's first start since then, this finds out whether the player
    /// has a profile there under that account. Only a server that knows the login can complete its hash, so no other one gets it.
    /// </summary>
    /// <param name="onStay">Runs unless the game starts again with the account.</param>
    public static void TryEarlierAccount(Action onStay)
    {
        if (LoginHelper.EarlierAccount is not { Length: > 0 } account || LoginHelper.currentType != LoginType.Local)
        {
            onStay();
            return;
        }
        var hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(account)));
        Compare("#" + hash[..32], onFailed: onStay, (guest, other) =>
        {
            if (other.login_hash != hash || !other.HasProgress || other.profile_id == guest.profile_id)
            {
                LoginHelper.GetEmailLogin = "";
                onStay();
            }
            else if (!guest.HasProgress)
            {
                GoOn();
            }
            else
            {
                Ask(guest, other, Return, GoOn); // up to now he has played with the account
            }
        });

        void GoOn()
        {
            LoginHelper.UseAccount(account);
            Locator.Require<IGameStart>().RestartGame(reload: true);
        }

        void Return()
        {
            LoginHelper.GetEmailLogin = account;
            LoginHelper.TryLogin(LoginType.Local, _ => onStay());
        }
    }

    /// <param name="account">Its login id, or what a preview takes in its place.</param>
    /// <param name="onCompared">Gets the present profile and the account's.</param>
    private static void Compare(string account, Action onFailed, Action<ProfilePreviewData, ProfilePreviewData> onCompared)
    {
        const LoginType present = LoginType.Local, other = LoginType.Email; // only names for the two here
        var logins = new OrderedDictionary<LoginType, string> { [present] = LoginHelper.GetCurrentLoginId(), [other] = account };
        PlayerInfoHandler.Instance.GetProfilePreview(logins, LoadingTasks.Guard<IReadOnlyDictionary<LoginType, ProfilePreviewData>>(previews =>
        {
            if (previews.Count > 0)
                onCompared(previews[present], previews[other]);
            else
                onFailed();
        }));
    }

    /// <param name="onMine">Runs also when the window is closed without an answer.</param>
    private static void Ask(ProfilePreviewData another, ProfilePreviewData mine, Action onAnother, Action onMine)
    {
        var answer = onMine;
        var message = another.NewAccount ? "#two_buttons_new_account_descr" : "#two_buttons_other_account_descr";
        TwoButtonWindow.ShowWarningWindow(
            LinkAccountsHelper.Question(another, mine, message),
            onLeft: () => answer = onAnother, onRight: null, onClose: () => answer());
    }
}
