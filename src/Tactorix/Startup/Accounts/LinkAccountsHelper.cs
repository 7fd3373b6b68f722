/*
 * Finds out whether the logins on this device lead to different profiles and joins them to the
 * best one. CheckProgress collects the logins, requests a preview of each and passes them to
 * LinkToBest, where Choose picks the profile to keep and the one to link. LinkAccount asks the
 * player through a window when progress is at stake, and Link then tells the server. The steps
 * hand onComplete along, and Try calls it after an exception so that the caller can go on. A
 * refusal is remembered in LoginHelper.IsAccountMergeDecline, which CheckProgress reads.
 */
using Tactorix.Analytics;
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Net.Players;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Startup.Accounts;

/// <summary>
/// A player who has used several logins on this device owns several profiles. This class offers to continue with the best one.
/// Login ids are secrets, so only types and profiles are logged.
/// </summary>
public static class LinkAccountsHelper
{
    /// <param name="onComplete">Runs once, however it ends, unless a failed request stops the game.</param>
    public static void CheckProgress(Action onComplete) => Try(onComplete, "CheckProgress | Check progress exception:", () =>
    {
        Log.Warning("Start CheckProgress");
        var logins = CollectLogins();
        // The local login is always collected, so fewer than two means that no other login is
        // available.
        if (logins.Count < 2 || LoginHelper.IsAccountMergeDecline)
        {
            Log.Info("CheckProgress end: only one account found");
            onComplete();
            return;
        }
        Log.Info($"Request preview for profiles: {string.Join(", ", logins.Keys)}");
        // The answer needs its own Try, because the outer one no longer covers a callback that
        // runs after CheckProgress has returned. A login without a preview makes the lookup throw,
        // which ends in the log and onComplete.
        PlayerInfoHandler.Instance.GetProfilePreview(logins, previews =>
            Try(onComplete, "GetProfilePreview | Check progress exception:", () =>
                LinkToBest([.. logins.Keys.Select(type => previews[type])], onComplete)));
    });

    /// <summary>Links the child's login to the parent's profile. Asks the player first if the child has progress to lose.</summary>
    public static void LinkAccount(Action onComplete, ProfilePreviewData parent, ProfilePreviewData child)
    {
        Log.Info($"Start link account:\n{child}");
        if (!child.HasProgress)
        {
            Log.Info("Skip user confirmation");
            Link(parent, child, onComplete);
            return;
        }
        // The left button only sets this flag, and the linking waits for onClose. The right button
        // and a plain close leave it false and so count as a refusal.
        var isAccepted = false;
        TwoButtonWindow.ShowWarningWindow(Question(parent, child), onLeft: () => isAccepted = true, onRight: null, onClose: () =>
        {
            Log.Info(isAccepted ? "Account link confirmed" : "Account link declined");
            if (isAccepted)
            {
                Link(parent, child, onComplete);
                return;
            }
            // Keeps CheckProgress from asking again until the flag is cleared, as FbScript.Logout
            // does.
            LoginHelper.IsAccountMergeDecline = true;
            onComplete();
        });
    }

    /// <param name="str">A text's key, perhaps with "_" and a number.</param>
    public static string GetLeagueStringByName(string? str)
    {
        Log.Info("[LinkAccountsHelper] GetLeagueStringByName | " + str);
        if (string.IsNullOrEmpty(str))
            return "";
        // Only the first two pieces count: "gold_3" looks up "#gold" and puts "3" in place of
        // %num%, while "gold" puts nothing there.
        var pieces = str.Split('_');
        return Localization.Localize("#" + pieces[0]).Replace("%num%", pieces.ElementAtOrDefault(1) ?? "");
    }

    /// <param name="previews">In the order in which the logins were collected.</param>
    internal static (ProfilePreviewData Best, ProfilePreviewData? ToLink) Choose(
        IEnumerable<ProfilePreviewData> previews, LoginType current)
    {
        // The first preview of each profile stays. If Facebook and Local share their only profile,
        // just the Facebook preview is left and there is nothing to link.
        var profiles = previews.DistinctBy(preview => preview.profile_id).ToList();
        // The comparison is strict, so between equals the login collected earlier wins. Aggregate
        // throws on an empty list; CheckProgress sends at least two previews.
        var best = profiles.Aggregate((top, next) => next > top ? next : top);
        // If the player is already on the best profile, the first worse one is linked to it;
        // otherwise the current login's profile is. With Facebook current and best, and Game
        // Center and Local both worse, only Game Center is linked in this pass.
        return (best, profiles.Find(preview => best.LoginType == current ? preview < best : preview.LoginType == current));
    }

    /// <summary>Asks whether to go on with the parent's profile instead of the child's.</summary>
    internal static InfoWindow.StateData Question(
        ProfilePreviewData parent, ProfilePreviewData child, string messageKey = "#two_buttons_link_account_descr")
    {
        var text = Localization.Localize(messageKey);
        foreach (var (role, preview) in new[] { ("parent", parent), ("child", child) })
            text =
                text.Replace($"%{role}_league%", GetLeagueStringByName(preview.league_name)).Replace($"%{role}_rank%", $"{preview.rank}");
        // Without a NameBit the name is null, and Replace then simply removes the placeholder.
        return new()
        {
            TitleKey = "#two_buttons_link_account_title",
            Message = text.Replace("%parent_name%", parent.NameBit?.playerName).Replace("%child_name%", child.NameBit?.playerName),
            ButtonKeyLeft = "#two_buttons_link_account_left",
            ButtonKeyRight = "#two_buttons_link_account_right",
            BgLeftButton = BackgroundButtonStates.Green,
            BgRightButton = BackgroundButtonStates.Yellow,
        };
    }

    /// <summary>
    /// The order of insertion carries meaning: Choose uses it to settle ties and to decide which
    /// login stands for a shared profile. Local comes last.
    /// </summary>
    private static OrderedDictionary<LoginType, string> CollectLogins()
    {
        var logins = new OrderedDictionary<LoginType, string>();
        if (LoginHelper.LoginIsActiveNow(LoginType.Facebook))
            Add(LoginType.Facebook, "FB");
        if (Device.Platform == PlatformKind.Ios && DeviceServices.SignIn.IsSignedIn)
            Add(LoginType.GameCenter, "GC");
        logins[LoginType.Local] = LoginHelper.GetLocalId();
        return logins;

        void Add(LoginType type, string name)
        {
            Log.Info("CheckProgress add " + name);
            logins[type] = LoginHelper.GetLoginId(type);
        }
    }

    private static void LinkToBest(List<ProfilePreviewData> previews, Action onComplete)
    {
        Log.Info("Profiles preview recieved");
        var (best, toLink) = Choose(previews, LoginHelper.currentType);
        Log.Info($"Best progress:\n{best}");
        if (toLink is null)
        {
            Log.Info("Not found accounts to link");
            onComplete();
            return;
        }
        Log.Info($"Account to link:\n{toLink}");
        LinkAccount(onComplete, best, toLink);
    }

    private static void Link(ProfilePreviewData parent, ProfilePreviewData child, Action onComplete) =>
        Try(onComplete, "LinkAccount | exception:", () =>
        {
            // When the player is already on the parent, the child's login is attached and the
            // session stays. Otherwise the player moves to the parent, and the session from the
            // answer has to be set before onComplete, so that what follows runs under it.
            if (parent.LoginId == LoginHelper.GetCurrentLoginId())
            {
                ProfileHandler.Instance.SetChildProfile(child.LoginId);
                onComplete();
                return;
            }
            ProfileHandler.Instance.SetParentProfile(parent.LoginId, link =>
            {
                MvlClient.instance.SetSession(link.ParentId, link.SessionId);
                onComplete();
            });
        });

    private static void Try(Action onComplete, string what, Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Error(what + error);
            // Comes before the report, so that a failing report can't hold up the caller. The
            // report is skipped if no such service is registered.
            onComplete();
            Locator.GetService<IErrorReports>()?.OnErrorRecieved(new(ErrorType.ExceptionCatched, error.ToString(), ""));
        }
    }
}
