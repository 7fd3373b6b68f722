using Tactorix.Meta.Hub;
using Tactorix.Net.Players;

namespace Tactorix.Startup.Accounts;

/// <summary>
/// Whether the player goes on with an e-mail account or with the present profile. The other one stays as it is: signing in leads to the
/// account again, and "Play as a guest" to the guest.
/// </summary>
public static class AccountChoice
{
    /// <param name="account">The login id of the account, whose password the player knows.</param>
    /// <param name="onSignIn">Goes on with the account. Does not run when the player keeps the present profile.</param>
    public static void SignIn(string account, Action onSignIn) =>
        Choose(account, isOfThisServer: true, onSignIn, () => { });

    /// <summary>
    /// Earlier versions used the last account at every server. At each server's first start since then, this finds out whether the player
    /// has a profile there under that account.
    /// </summary>
    /// <param name="onStay">Runs unless the game starts again with the account.</param>
    public static void TryEarlierAccount(Action onStay)
    {
        if (LoginHelper.EarlierAccount is { Length: > 0 } account && LoginHelper.currentType == LoginType.Local)
            Choose(account, isOfThisServer: false, GoOn, Stay);
        else
            onStay();

        void GoOn()
        {
            LoginHelper.UseAccount(account);
            Locator.Require<IGameStart>().RestartGame(reload: true);
        }

        void Stay()
        {
            LoginHelper.GetEmailLogin = "";
            onStay();
        }
    }

    /// <summary>Asks the player if both profiles have progress.</summary>
    /// <param name="isOfThisServer">Otherwise it may be another server's, and lead to nothing here.</param>
    private static void Choose(string account, bool isOfThisServer, Action onAccount, Action onPresent)
    {
        const LoginType present = LoginType.Local, other = LoginType.Email; // only names for the two here
        var logins = new OrderedDictionary<LoginType, string> { [present] = LoginHelper.GetCurrentLoginId(), [other] = account };
        PlayerInfoHandler.Instance.GetProfilePreview(logins, LoadingTasks.Guard<IReadOnlyDictionary<LoginType, ProfilePreviewData>>(previews =>
        {
            if (previews.Count == 0)
            {
                onPresent();
                return;
            }
            var isSame = previews[present].profile_id == previews[other].profile_id;
            if (!isOfThisServer && (isSame || !previews[other].HasProgress))
                onPresent();
            else if (isSame || !previews[present].HasProgress)
                onAccount();
            else if (isOfThisServer)
                Ask(previews[other], previews[present], onAccount, onPresent);
            else
                Ask(previews[present], previews[other], onPresent, onAccount); // the account was in use up to now
        }));
    }

    /// <param name="onMine">Runs also when the window is closed without an answer.</param>
    private static void Ask(ProfilePreviewData another, ProfilePreviewData mine, Action onAnother, Action onMine)
    {
        var answer = onMine;
        TwoButtonWindow.ShowWarningWindow(
            LinkAccountsHelper.Question(another, mine, "#two_buttons_other_account_descr"),
            onLeft: () => answer = onAnother, onRight: null, onClose: () => answer());
    }
}
