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
    public static void SignIn(string account, Action onSignIn)
    {
        const LoginType present = LoginType.Local, other = LoginType.Email; // only names for the two here
        // The game keeps the login of one account, which another one would replace. The guest always stays within reach.
        var mine = LoginHelper.GetEmailLogin is { Length: > 0 } kept && kept != account ? kept : LoginHelper.GetCurrentLoginId();
        var logins = new OrderedDictionary<LoginType, string> { [present] = mine, [other] = account };
        PlayerInfoHandler.Instance.GetProfilePreview(logins, LoadingTasks.Guard<IReadOnlyDictionary<LoginType, ProfilePreviewData>>(found =>
        {
            if (found.Count > 0)
                Choose(found[present], found[other], onSignIn);
        }));
    }

    private static void Choose(ProfilePreviewData mine, ProfilePreviewData another, Action onAnother)
    {
        if (!mine.HasProgress || mine.profile_id == another.profile_id)
        {
            onAnother();
            return;
        }
        var message = another.NewAccount ? "#two_buttons_new_account_descr" : "#two_buttons_other_account_descr";
        TwoButtonWindow.ShowWarningWindow(LinkAccountsHelper.Question(another, mine, message), onAnother, onRight: null, onClose: null);
    }
}
