using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Net;

// Which profile a login plays: logins may be linked to the profile of another one.
public sealed partial class ProfileHandler
{
    private const string LoadPath = "profile/load";
    private const string GetParentPath = "profile/get_parent_profile_id";
    private const string SetChildPath = "profile/set_child_profile_id";
    private const string SetParentPath = "profile/set_parent_profile_id";
    private const string UnsetParentPath = "profile/unset_parent_profile_id";
    private const string CstPath = "profile/cst";
    private const string FbAuthPath = "profile/fbauth";

    /// <summary>Signs this login in.</summary>
    /// <param name="callback">
    /// Gets the profile that it plays, and the secret of the session. Does not run when it fails: the error is shown then.
    /// </param>
    public void GetParentProfile(Action<string, string>? callback) =>
        Post<EmptyRequest, ParentProfileResponse>(GetParentPath, new(), (error, answer) =>
        {
            if (error.noError)
                callback?.Invoke(answer!.result.profile_id, answer.result.session_id);
            else
                Link?.HandleError(error);
        });

    /// <summary>Lets another login play the current profile.</summary>
    public void SetChildProfile(string loginId, Action<ProfileLink>? callback = null) => Connect(SetChildPath, loginId, callback);

    /// <summary>Lets this login play the profile of another one from now on.</summary>
    /// <param name="callback">Does not run when it fails: the error is shown then.</param>
    public void SetParentProfile(string loginId, Action<ProfileLink>? callback = null) => Connect(SetParentPath, loginId, callback);

    /// <summary>Gives the logins their own profiles back. The callback runs in any case.</summary>
    public void UnsetParentProfile(IReadOnlyList<string> loginIds, Action<MvlError>? callback) =>
        Post<UnlinkLoginsRequest, UnsetParentProfileResponse>(
            UnsetParentPath, new() { login_ids = loginIds }, (error, _) => callback?.Invoke(error));

    /// <summary>Lets the server check the ticket of a desktop store's account.</summary>
    public void CheckCst(string curTicket) => Post<CstElement, CstElementResponse>(CstPath, new(curTicket), (_, answer) =>
    {
        if (answer?.result is { } ticket)
            Log.Info("OnCheckCst " + ticket.hash);
    });

    /// <summary>Lets the server check the social network's token. With a good one that network's login becomes the current one.</summary>
    public void CheckFbAuth(string curTicket) => Post<FbAuthElement, CstElementResponse>(FbAuthPath, new(curTicket), (error, _) =>
    {
        if (error.noError && LoginHelper.LoginIsActiveNow(LoginType.Facebook))
            LoginHelper.currentType = LoginType.Facebook;
    });

    private void Connect(string path, string loginId, Action<ProfileLink>? callback) =>
        Post<LinkProfileRequest, LinkProfileResponse>(path, new() { login_id = loginId }, (error, answer) =>
        {
            if (error.noError)
                callback?.Invoke(new(answer!.result.session_id, answer.result.parent_id, answer.result.child_id));
            else if (callback != null)
                Link?.HandleError(error);
        });

    private sealed record CstElement(string ticket);

    private sealed record FbAuthElement(string access_token);

    private sealed record CheckedTicket(string hash);

    private sealed class CstElementResponse : MvlResponseError
    {
        public CheckedTicket? result { get; set; }
    }

    private sealed class LinkProfileRequest
    {
        public required string login_id { get; set; }
    }

    private sealed class UnlinkLoginsRequest
    {
        public required IReadOnlyList<string> login_ids { get; set; }
    }

    private sealed class ParentProfileResponse : MvlResponseError
    {
        public ParentProfile result { get; set; } = new();
    }

    private sealed class ParentProfile
    {
        public string profile_id { get; set; } = "";
        public string session_id { get; set; } = "";
    }

    private sealed class LinkProfileResponse : MvlResponseError
    {
        public LinkedProfiles result { get; set; } = new();
    }

    private sealed class LinkedProfiles
    {
        public string parent_id { get; set; } = "";
        public string child_id { get; set; } = "";
        public string session_id { get; set; } = "";
    }

    private sealed class UnsetParentProfileResponse : MvlResponseError;
}

/// <summary>The profile that two logins share now.</summary>
/// <param name="SessionId">The secret of the new session.</param>
public sealed record ProfileLink(string SessionId, string ParentId, string ChildId);
