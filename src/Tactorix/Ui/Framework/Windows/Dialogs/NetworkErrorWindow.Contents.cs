/*
 * Fills the error dialog: texts, icon, links and the action of its main button. ShowError calls
 * ShowPlayerId and Fill before the dialog appears and CountDown after it, if the store is still
 * processing a version. When the count ends, it calls ShowError again with a version error.
 * ShowReset bypasses Fill and uses ShowLook, Write and Offer itself.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Analytics.Service;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Screens;
using Tactorix.Config.Texts;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.Windows.Dialogs;

// Texts and buttons of the dialog, by the kind of error. Texts are keyed by its name.
public sealed partial class NetworkErrorWindow
{
    private const string SocialIdKey = "PLAYER_SOCIAL_ID";

    private static void Write(LabelWidget label, string text) => Localization.Localize(label, text);

    /// <summary>
    /// Lets a kind of error go without texts of its own: if #network_error_title_Maintenance is
    /// missing, #network_error_title is used.
    /// </summary>
    private static string KeyOr(string key, string otherwise) => Localization.instance.HasKey(key) ? key : otherwise;

    private void Fill(MvlError error)
    {
        var type = error.errorType;
        Write(title, type == ErrorType.StrictByVersion
            ? "#error_version_window_title"
            : KeyOr($"#network_error_title_{type}", "#network_error_title"));
        Write(description, KeyOr($"#network_error_descr_{type}", "#network_error_descr"));
        if (type == ErrorType.WwwRoutineDelayError)
            description.Text = "A request was sent before the game was ready for it."; // for developers
        // Overrides the texts written above, so it must come after them. For StrictByVersion only
        // the description changes and the version title stays.
        if (error.title == MvlError.OwnServerTitle && type == ErrorType.StrictByVersion)
        {
            Write(description, "#network_error_descr_own_server_StrictByVersion");
        }
        else if (error.title == MvlError.OwnServerTitle)
        {
            Write(title, "#network_error_title_own_server");
            // Set on the label directly, because the message is shown as it came and is not a key.
            description.Text = error.message;
        }
        ShowLook(type);
        canvas.Owner.SetActive(
            type is ErrorType.StrictByVersion or ErrorType.AppStoreVersionProcessing
                or ErrorType.AppStoreNewVersion or ErrorType.Maintenance);
        discordButton.Owner.SetActive(NopConstants.support_discord_url.Length > 0);
        fbButton.Owner.SetActive(NopConstants.support_facebook_url.Length > 0);
        supportButton.Owner.SetActive(NopConstants.support_site_url.Length > 0);
        // The order of the cases matters. The first two need a support address; without one, both
        // kinds fall through to the third, which offers to quit under the caption of
        // AppStoreVersionProcessing.
        switch (type)
        {
            // There is no store on a desktop: the support page has the new version.
            case ErrorType.StrictByVersion when NopConstants.support_site_url.Length > 0:
                Offer("#network_error_btn_update", ExternalLinksUtils.OpenSupportWrongVersionPage);
                break;
            case ErrorType.AppStoreNewVersion when NopConstants.support_site_url.Length > 0:
                Offer($"#network_error_btn_{type}", ExternalLinksUtils.OpenSupportWrongVersionPage);
                break;
            case ErrorType.StrictByVersion or ErrorType.AppStoreNewVersion or ErrorType.AppStoreVersionProcessing:
                Offer($"#network_error_btn_{ErrorType.AppStoreVersionProcessing}", Engine.Quit);
                break;
            case ErrorType.MarkedAsCheaterError:
                // The error is kept in the closure, as OnSupport shows it again after the support
                // window.
                Offer("#network_error_btn_support", () => OnSupport(error));
                break;
            default:
                Offer("#network_error_btn_restart", OnRestart);
                break;
        }
        if (type == ErrorType.Maintenance && Locator.HasService<IServerLink>()
            && LoginHelper.TryGetLastSavedInPrefsLoginId() is { Length: > 0 } login)
            LumettaStatitsticsRequestsHandler.Instance.SendLoginIdOnMaintenance(login);
    }

    /// <summary>
    /// The button named restartButton carries whatever action the error calls for, not only a
    /// restart.
    /// </summary>
    private void Offer(string caption, Action action)
    {
        Write(ButtonLabel, caption);
        ButtonEventListener.AddFunctionToButton(restartButton, action);
    }

    private void ShowLook(ErrorType type)
    {
        errorSprite.SpriteName = Icon(type, out var scale);
        errorSprite.MakePixelPerfect();
        errorSprite.Transform.LocalScale = new(scale);
    }

    private static string Icon(ErrorType type, out float scale)
    {
        scale = 1;
        // The icons come from the info window's table, looked up by the name of the error type.
        var states = InfoWindowDataHelper.States;
        if (states.Count == 0)
            return type == ErrorType.ServerIsBusy ? "i_dmg" : "i_a_ghost"; // the game has stopped before its tables were there
        if (!states.TryGetValue(type.ToString(), out var state))
        {
            Log.Warning($"unknown error, !contains in Dictionary: {type}");
            // A table with any entries must therefore have a "DefaultError" one, or this lookup
            // throws.
            state = states["DefaultError"];
        }
        scale = state.IconScale;
        return state.Icon ?? "";
    }

    /// <summary>The support team finds the player by this ID.</summary>
    private void ShowPlayerId()
    {
        // The redeem code takes precedence; the stored ID serves when there is none, for example
        // before a profile is loaded.
        var id = ProfileHandler.Redeem.Length > 0 ? ProfileHandler.Redeem : Preferences.GetString(SocialIdKey);
        IdContainer.SetActive(id.Length > 0 && !LoadingScreen.IsShown);
        const string key = "#error_window_player_id";
        // If the localization lacks the text, the bare ID is shown.
        Write(PlayerId, Localization.instance.HasKey(key) ? Localization.Localize(key).Replace("%val%", id) : id);
    }

    /// <summary>The store is still busy with a new version; when the time is over, the player can get it.</summary>
    private void CountDown(string message)
    {
        // The message holds the seconds. If it isn't a finite number, no count starts and the
        // description from Fill stays. Otherwise it is cut to whole seconds between zero and one
        // day: 90.7 becomes 90, and -5 becomes 0.
        if (float.TryParse(message, CultureInfo.InvariantCulture, out var seconds) && float.IsFinite(seconds))
            RunRoutine(Count(Math.Clamp(MathF.Truncate(seconds), 0, 24 * 60 * 60)));
    }

    private IEnumerator Count(float seconds)
    {
        var text = Localization.Localize($"#network_error_descr_{ErrorType.AppStoreVersionProcessing}_timer");
        // The body runs before the test: 3 shows 3, 2 and 1 for a second each, and 0 is still
        // shown for one second.
        do
        {
            Write(description, text.Replace("%time%", DateTimeModule.TimeSpanToString(seconds)));
            yield return Wait.Seconds(1);
        }
        while (--seconds >= 1);
        // Must stay the last step, since ShowError stops the running routines, this one included.
        // It also replaces the text and the button.
        ShowError(MvlError.StrictByVersion);
    }
}
