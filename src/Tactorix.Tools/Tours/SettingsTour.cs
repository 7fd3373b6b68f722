/*
 * Opens the settings and visits what they lead to, then shows some windows directly by their own
 * calls. Visit opens, looks, and hides whichever window is then on top, so the next click finds
 * the settings again. The support letter and the compact panel take several steps and clean up for
 * themselves. The part with pages and terms comes last because it starts the game anew.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Settings.Support;
using Tactorix.Net;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Tools.Tours;

/// <summary>The settings, and all windows that they lead to.</summary>
internal sealed class SettingsTour : Tour
{
    protected override void Walk()
    {
        SettingsWindow.ShowWindow();
        Game.UntilShown<SettingsWindow>();
        ServedGame.TopWindow!.Transform.Child("Frame/Sound/Slider")!.Get<CanvasSlider>()!.Value = 0;
        Game.Rest();
        Look();
        Visit(() => Game.Click("Frame/Menu/Notifications"));
        Visit(() => Game.Click("Frame/Menu/Language"), "settings");
        Visit(() => Game.Click("Frame/Menu/Account"), "settings");
        Visit(() => Game.Click("Frame/Menu/Restore"), "restored");
        Visit(() => LoadingWindow.instance.ShowLoading());
        Letter();
        Game.Back();
        Game.Rest();
        Visit(() => SupportWindow.ShowCheaterWindow(), "locked account");
        Visit(() => DetailsWindow.Show("#subscription_info_window_title", "#subscription_info_window_dscr"));
        CompactPanel();
        Preferences.Delete("CHOSEN_GUEST_LOGIN");
        Visit(() => LoginWindow.ShowWindow(null));
        WithPagesAndTerms();
    }

    private void WithPagesAndTerms()
    {
        const string page = "http://127.0.0.1/";
        // Written before the start, so that the game comes up with the three pages set.
        Game.WriteOperatorFile(new { chat_url = page, group_url = page, support_url = page });
        Game.Start();
        InfraConstants.platforms_for_gdpr.Add(Device.Platform);
        SettingsWindow.ShowWindow();
        Game.UntilShown<SettingsWindow>();
        Game.Rest();
        Look("pages and terms");
        Visit(() => Game.Click("Frame/Menu/Terms"), "terms");
        // Both names are allowed before the error is raised on purpose, as logged errors otherwise
        // count against the tour.
        Game.Allow("ShowError");
        Game.Allow("OnErrorRecieved");
        NetworkErrorWindow.Instance.ShowError(MvlError.StrictByVersion);
        Game.Rest();
        Look("old version", nameof(NetworkErrorWindow));
        Game.Start();
    }

    private void Letter()
    {
        // Goes through the form in order: subjects, address, message, sending. It leaves closing
        // the window to the caller.
        Press("Frame/Menu/Support");
        Look();
        Choose("First", 2);
        Choose("Second", 0);
        Press("Frame/Subjects/Third/Menu");
        Look("subjects");
        // The second press closes the list again, leaving the third subject unchosen.
        Press("Frame/Subjects/Third/Menu");
        Press("Frame/Next");
        Press("Frame/Letter/Email");
        // Typed in two halves, to stop once at an incomplete address and once at a complete one.
        Game.Type("teaspoon@picnic");
        Game.Rest();
        Look("address");
        Game.Type(".example");
        Game.Rest();
        Look("message");
        Press("Frame/Letter/Message");
        Game.Type(string.Concat(Enumerable.Repeat("The hedgehog sits on my cake and will not go away. ", 3)));
        Game.Rest();
        Look("letter");
        Press("Frame/Send");
    }

    private void CompactPanel()
    {
        // The panel is cloned straight below the GUI root and not opened as a window, so its stop
        // needs an explicit name and it is hidden by hand.
        var panel = Blueprint.Clone(
            Resources.Load<SettingsElement>("Blueprints/Settings/SettingsElement")!, WindowManager.instance.guiRoot);
        panel.Show(null, null);
        Game.Rest();
        Look(window: nameof(SettingsElement));
        panel.Hide();
    }

    /// <summary>
    /// Subjects count from 0, so subject 2 clicks the child at index 3.
    /// </summary>
    private void Choose(string menu, int subject)
    {
        Press($"Frame/Subjects/{menu}/Menu");
        // The first row is the pattern of the others.
        Game.Click(ServedGame.TopWindow!.Transform.Child($"Frame/Subjects/{menu}/Menu/List")![subject + 1].Owner);
        Game.Rest();
    }

    private void Press(string path)
    {
        Game.Click(path);
        Game.Rest();
    }
}
