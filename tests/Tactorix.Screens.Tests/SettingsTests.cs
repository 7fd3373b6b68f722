/*
 * Drives the settings and the windows reached from them: languages, reminders, support letters,
 * consent, logins, questions and the loading cover. The helpers at the end look things up in the
 * window that is on top, so a path means something else once another window opens or closes. Press
 * and Back add a rest to the bare click, so that animations are over before the next look. Results
 * are read where they end up: in the preferences, in the notification file of the client's folder,
 * and in the ticket table of the server's database.
 */
using Enginekit.Platform.Headless;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Notifications;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Settings.Support;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Server.Storage;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Assets.Sounds.SoundManager;

namespace Tactorix.Screens.Tests;

public sealed class SettingsTests : ScreenTest
{
    private const string Address = "tea.spoon+1@picnic.example";
    /// <summary>
    /// Exactly 15 characters long, the shortest letter these tests see accepted; the same text
    /// without its first character is refused.
    /// </summary>
    private const string Letter = "Fifteen letters";

    private HeadlessHost Host => (HeadlessHost)Game.Host;

    [Fact]
    public void Volumes_and_language_change_at_once_and_the_volumes_are_kept()
    {
        Open();
        Assert.Equal(ProfileHandler.Redeem, Find<CanvasText>("Frame/Code/Value").Text);
        // Dragging the knob onto the icon at the end of the slider brings the music to 0, while a
        // plain click on the other slider sets about 0.5.
        Game.Drag(Item("Frame/Music/Slider"), Item("Frame/Music/Icon"));
        Press("Frame/Sound/Slider");
        Assert.True(Item("Frame/Music/Off").ActiveSelf);
        Assert.False(Item("Frame/Sound/Off").ActiveSelf);

        Press("Frame/Menu/Language");
        // Single throws unless exactly one button carries this label.
        Game.Click(ChooseLanguageWindow.instance.Buttons.Single(button => button._label.Text == "Deutsch"));
        Game.Rest(2);
        Assert.Equal("Deutsch", Find<CanvasText>("Frame/Menu/Language/Face/Label").Text);
        Assert.Equal("Einstellungen", Find<CanvasText>("Frame/Title/Label").Text);
        Assert.Equal("German", Preferences.GetString(Localization.PREFERED_LANGUAGE_KEY));
        // The hub lies behind the settings.
        Assert.Equal(
            "Rangliste",
            MainWindow.instance.Transform.Child("Interface/TopRight/RightColumn/Ranking/Label")!.Owner.Get<LabelWidget>()!.Text);

        Press("Frame/Menu/Language");
        Back(); // closes the upper window alone
        Assert.Same(SettingsWindow.instance, ServedGame.TopWindow);
        Back();
        Assert.False(SettingsWindow.IsInstantiatedAndShown());

        // Starts the game anew, so the volumes below can't come from memory and must have been
        // stored.
        Game.Start();
        Assert.Equal(0, GetSoundVolume(SoundType.Music));
        Assert.All([SoundType.SfxMaster, SoundType.Ambient, SoundType.UiSound], type => Assert.Equal(0.5, GetSoundVolume(type), 0.02));
    }

    [Fact]
    public void Music_that_was_muted_before_a_restart_can_be_switched_on_again_on_the_map()
    {
        // The first use of Game starts it. Without this line the volume would be set before there
        // is a running game.
        Game.Step();
        SetSoundVolume(SoundType.Music, 0, saveToPrefs: true);
        Game.Start();
        Game.OpenMap();
        Game.Press("Settings");
        Game.Rest();
        Game.Click(BattleSettingsWindow.instance.muteMusicButton);
        // After the restart no earlier volume is known to go back to, so the button falls back to
        // the default. The second start shows that this was stored too.
        Assert.Equal(DEFAULT_VOLUME, GetSoundVolume(SoundType.Music), 0.01);
        Game.Start();
        Assert.Equal(DEFAULT_VOLUME, GetSoundVolume(SoundType.Music), 0.01);
    }

    [Fact]
    public void The_map_behind_the_settings_changes_its_language_with_them()
    {
        var map = Game.OpenMap();
        Game.Press("Settings");
        // The language is set directly and not through its window, so the map must follow the
        // change itself, wherever it comes from.
        Localization.instance.currentLanguage = Language.German;
        Game.Rest();
        Assert.Equal("Inseln", map.Transform.Child("Buttons/Islands/Label")!.Get<CanvasText>()!.Text);
    }

    [Fact]
    public void Reminders_are_scheduled_on_leaving_as_the_switches_say()
    {
        Open();
        // These two functions tell the scheduler how much time is left. With 60 hours the mark of
        // two days still lies ahead, so that reminder is due.
        NotificationManager.instance.SetIdleChestLastClickTime(() => TimeSpan.FromHours(5));
        NotificationManager.instance.SetTrophyTimer(() => TimeSpan.FromHours(60));
        var all = Leave();
        Assert.Contains("idle_chest_full", all.Select(Kind));
        Assert.Contains("recharge48", all.Select(Kind));
        // The table has no row for the last day.
        Assert.Equal(["trophy_two_days_remaining"], all.Select(Kind).Where(kind => kind.StartsWith("trophy")));
        // Badges count up from 1 in the order in which the reminders will appear, so the list must
        // also be sorted by its times.
        Assert.Equal(Enumerable.Range(1, all.Count), all.Select(reminder => (int)reminder["Badge"]!));
        Assert.Equal(all.OrderBy(reminder => (DateTime)reminder["LocalTime"]!), all);
        Assert.Equal("The basket is full", (string?)all[0]["Title"]);
        Assert.Empty(Scheduled()); // the player is back

        Press("Frame/Menu/Notifications");
        Game.Click(Item("Frame/Lines").Transform[3].Owner);
        // Except keeps the order and drops repeated kinds. So the other reminders must come in the
        // same order as before, and no kind twice.
        Assert.Equal(all.Select(Kind).Except(["idle_chest_full"]), Leave().Select(Kind));

        Press("Frame/All");
        // With the main switch off nothing is scheduled, not even recharge48, which has no switch
        // of its own and stays available.
        Assert.Empty(Leave());
        Assert.True(NotificationsDataHelper.Notifications[NotificationsName.recharge48].IsAvailable); // it has no line

        Game.Click(Item("Frame/Lines").Transform[3].Owner);
        // Switching one line on turns the main switch on with it, but leaves the other lines off.
        Assert.True(Find<CNVSButtonListener>("Frame/All").chosenState);
        Assert.False(NotificationsDataHelper.Notifications[NotificationsName.free_summon].IsAvailable);
        // Quitting must schedule just as pausing does; here nobody comes back to clear the list.
        FrameLoop.TellQuit();
        Assert.Contains("idle_chest_full", Scheduled().Select(Kind));
    }

    [Fact]
    public void After_a_restart_the_reminders_ask_the_new_modules()
    {
        _ = Game;
        NotificationsDataHelper.Notifications[NotificationsName.free_summon].IsAvailable = false; // it may take the place of others
        var before = Leave().Select(Kind).Order().ToList();
        // The restart replaces the modules. The counter is therefore fetched after it, and a
        // reminder that asked the old module would not notice the free rewards being used.
        Game.Restart();
        // Both lists are sorted, so the kinds are compared and not their order.
        Assert.Equal(before, Leave().Select(Kind).Order());
        Assert.DoesNotContain(before, kind => kind.StartsWith("multichest"));

        var cards = MultichestCounterModule.instance;
        Game.Change(UpdateActionType.UseItem, action => cards.ApplyFreeRewards(cards.GetCurrentCounter(), action));
        Assert.Contains(Leave().Select(Kind), kind => kind.StartsWith("multichest"));
    }

    [Fact]
    public void A_letter_reaches_the_server_with_its_subjects_and_stays_out_of_the_log()
    {
        Open();
        Press("Frame/Menu/Support");
        Press("Frame/Next");
        Assert.True(Item("Frame/Subjects").ActiveSelf);
        // This subject needs no further choice, so the letter can be written at once. "The game"
        // opens two more menus, and the button is not ready until they are answered.
        Choose("First", "Something else");
        Assert.True(Item("Frame/Next/Back/Ready").ActiveSelf);
        Choose("First", "The game");
        Assert.False(Item("Frame/Next/Back/Ready").ActiveSelf);
        Choose("Second", "Something is broken");
        Choose("Third", "Elsewhere");
        Press("Frame/Next");
        Assert.Equal("The game/Something is broken/Elsewhere", Find<CanvasText>("Frame/Letter/Subject").Text);

        // Each pair is wrong in one respect: no dot in the domain, a space, a line break at the
        // end, and a letter of 14 characters. If one of them passed, a ticket would be in the
        // table below.
        foreach (var (address, letter) in new[]
        {
            ("tea@picnic", Letter), ("t a@picnic.example", Letter), (Address + "\n", Letter), (Address, Letter[1..]),
        })
        {
            Write(address, letter);
            Press("Frame/Send");
        }
        Assert.Empty(Tickets());
        Write(Address, "");
        Game.Click("Frame/Letter/Email");
        // Tab must move from the address to the letter, where the typed text then lands. Return in
        // the address field sends the form.
        Game.Hand.Press(Key.Tab);
        Game.Type(Letter);
        Game.Click("Frame/Letter/Email");
        Game.Hand.Press(Key.Return);
        Game.Rest();

        // Single also proves that the letter was sent once. Its subjects travel as fixed keys, not
        // as the words shown in the menus.
        var ticket = Assert.Single(Tickets());
        Assert.Equal("""["game","fault","elsewhere"]""", ticket["subject"]!.ToJsonString());
        Assert.Equal(Address, (string?)ticket["contact_info"]);
        Assert.Equal(Letter, (string?)ticket["message_text"]);
        Assert.Equal(ProfileHandler.Redeem, (string?)ticket["redeem"]);
        Assert.Matches(@"^OS: .+, App version: [\d.]+\s+Device type: Desktop, RAM: \d+\s+$", (string?)ticket["device_info"]);
        Assert.Same(SettingsWindow.instance, ServedGame.TopWindow);
        // The log must hold neither the address nor the text of the letter.
        Assert.DoesNotMatch($"picnic.example|{Letter}", File.ReadAllText(Path.Combine(Game.ClientFolder, "log.txt")));
    }

    [Fact]
    public void A_locked_account_can_write_and_the_next_letter_is_a_normal_one()
    {
        Game.Allow("MarkedAsCheaterError");
        // The error is handed in as if a response had brought it. The restart button then leads to
        // the letter form instead of a new start.
        MvlClient.instance.HandleError(new(ErrorType.MarkedAsCheaterError, "", ""));
        Game.Rest();
        Game.Click(NetworkErrorWindow.Instance.Transform.Child("Frame/Restart")!.Owner);
        Game.UntilShown<SupportWindow>();
        Write(Address, Letter);
        Press("Frame/Send");
        // The form of a locked account asks for no subject, so it sends two fixed ones, and
        // "cheater" in place of the redeem code.
        var ticket = Assert.Single(Tickets());
        Assert.Equal("""["Account","Locked account"]""", ticket["subject"]!.ToJsonString());
        Assert.Equal("cheater", (string?)ticket["redeem"]);

        SupportWindow.ShowWindow();
        // The next opening begins with the subjects again, so the special form must not outlive
        // its letter.
        Assert.True(SupportWindow.instance.Transform.Child("Frame/Subjects")!.Owner.ActiveSelf);
        Game.Until(NetworkErrorWindow.IsInstantiatedAndShown, patience: 3); // the game is still stopped
    }

    [Fact]
    public void Without_a_server_nothing_is_called_a_success_and_nothing_stays_locked()
    {
        Open();
        // Lets the game come to rest before the server goes, and the four allowed texts excuse the
        // errors that its absence logs. Dispose would fail the test over them otherwise.
        Game.Settle();
        Game.KillServer();
        Game.Allow("Request: ");
        Game.Allow("Network error");
        Game.Allow("NOT successfully");
        Game.Allow("[Statistics]");
        Game.Click("Frame/Menu/Restore");
        Assert.Equal("Not restored", Game.UntilShown<InfoWindow>().Transform.Child("Frame/Title/Label")!.Get<LabelWidget>()!.Text);
        Back();
        // The button is locked while its request runs and must be free again after the failure.
        Assert.False(Find<CNVSButtonListener>("Frame/Menu/Restore").lockedState);

        Press("Frame/Menu/Support");
        Choose("First", "Something else");
        Press("Frame/Next");
        Write(Address, Letter);
        Game.Click("Frame/Send");
        Game.Until(() => !LoadingWindow.IsInstantiatedAndShown());
        Game.Rest();
        // The text must still be in the field, so that the player can try again without writing it
        // twice.
        Assert.Equal(Letter, Find<CanvasInput>("Frame/Letter/Message").Text);
        Back();
        Assert.Same(SettingsWindow.instance, ServedGame.TopWindow);
    }

    [Fact]
    public void Withdrawing_the_consent_reaches_the_server_and_starts_the_game_again()
    {
        Open();
        Assert.False(Item("Frame/Menu/Terms").ActiveSelf); // nobody was asked for consent
        Back();
        // The terms are shown on the listed platforms, and the window looks this up when it opens.
        // That is why it was closed before the change and is opened again after it.
        InfraConstants.platforms_for_gdpr.Add(Device.Platform);
        Open();
        EnvironmentModule.instance.SetLicenseConfirmed(1);
        Press("Frame/Menu/Terms");
        // The right button keeps the consent at 1. The left one withdraws it and starts the game
        // again, so the click is wrapped in a wait for that start.
        Press("Frame/Right");
        Assert.Equal(1, EnvironmentModule.instance.LicenseAgreementVerbs);
        Press("Frame/Menu/Terms");
        Game.UntilStarted(() => Game.Click("Frame/Left"));
        Assert.Equal(0, EnvironmentModule.instance.LicenseAgreementVerbs);
        Game.CheckAgreement();
    }

    [Fact]
    public void Links_and_logins_count_for_quests_while_the_profile_is_there()
    {
        Open();
        Assert.False(Item("Frame/Links/Chat").ActiveSelf);
        Assert.False(Item("Frame/Links/Group").ActiveSelf);
        // The links stay hidden until the operator's file names their addresses, and a new start
        // is needed to read it.
        Game.WriteOperatorFile(new { chat_url = "http://127.0.0.1/chat", group_url = "http://127.0.0.1/group" });
        Game.Start();
        Open();
        var signals = new Signals();
        // Takes the place of the game's own receiver, so the test can read which signals were
        // reported and in which order.
        Locator.Register<IQuestSignals>(signals);
        Game.Click("Frame/Links/Chat");
        Game.Click("Frame/Links/Group");
        Assert.Equal(["http://127.0.0.1/chat", "http://127.0.0.1/group"], Host.OpenedUrls);

        var starts = 0;
        var network = new SocialAccount("someone") { IsInitialized = false };
        network.LogOut();
        DeviceServices.SocialLogin = network;
        // The check sits inside the callback because the login must be reported before the
        // callback runs. The counter afterwards proves that it did run, and once.
        LoginWindow.ShowWindow(() =>
        {
            Assert.Equal([QuestType.SubscribeToDiscord, QuestType.SubscribeToFacebook, QuestType.AnyLogin], signals);
            starts++;
        });
        Game.Rest();
        Press("Frame/Buttons/Facebook"); // refused, because the network can't be reached
        Game.UntilShown<InfoWindow>();
        Back();
        (DeviceServices.SocialLogin = new SocialAccount("someone")).LogOut();
        Press("Frame/Buttons/Facebook");
        Assert.Equal(1, starts);

        LoginWindow.ShowWindow(() => starts++);
        Game.Rest();
        Press("Frame/Buttons/Facebook"); // it is the active login now
        Assert.Equal(1, starts);
        Assert.False(Item("Frame/Buttons/Guest").ActiveSelf);
    }

    [Fact]
    public void An_answer_runs_before_the_close_callback_and_may_ask_the_next_question()
    {
        var told = "";
        Open();
        // The left answer adds "left " and opens the second question, then the first one adds
        // "close ". The right answer adds "right close ". Back on the third question adds "close "
        // alone, as no answer was given.
        Ask(() => Ask(null));
        Game.Rest();
        Press("Frame/Left");
        Press("Frame/Right");
        Ask(null);
        Game.Rest();
        Back();
        Assert.Equal("left close right close close ", told);

        // Adding a null delegate changes nothing, so the question without a follow-up needs no
        // case of its own.
        void Ask(Action? then) => TwoButtonWindow.ShowWarningWindow(
            WarningState.ExitGame, (() => told += "left ") + then, () => told += "right ", () => told += "close ");
    }

    [Fact]
    public void A_wait_that_ends_before_its_window_has_come_leaves_none_behind()
    {
        Open();
        // The window is due after 1.5 seconds but called off after one. Another second passes the
        // due time, and nothing may appear.
        LoadingWindow.instance.ShowLoading(1.5f);
        Game.Rest(1);
        LoadingWindow.instance.HideLoading();
        Game.Rest(1);
        Assert.False(LoadingWindow.IsInstantiatedAndShown());

        WindowManager.ShowWindow(NotificationsWindow.NAME, hide_other_windows: false, showFade: true);
        // Show and hide fall into a fade that is still running. If the window were merely queued
        // behind it, it would come up later and cover the notifications for good.
        Assert.True(FadeManager.FadeContinues);
        LoadingWindow.instance.ShowLoading();
        LoadingWindow.instance.HideLoading();
        Game.Rest(3);
        Assert.Same(NotificationsWindow.instance, ServedGame.TopWindow);
    }

    [Fact]
    public void The_compact_panel_returns_to_the_volume_it_has_silenced()
    {
        Game.Rest();
        SetSoundVolume(SoundType.Music, 0.4f, saveToPrefs: false);
        var panel = Blueprint.Clone(
            Resources.Load<SettingsElement>("Blueprints/Settings/SettingsElement")!, WindowManager.instance.guiRoot);
        // The panel is cloned straight into the interface and not opened as a window, so the test
        // enables its input by hand.
        WindowManager.instance.SetEventSystemState(WindowType.All);
        panel.Show(null, null);
        Game.Rest();
        // The first click mutes, the second brings back 0.4, which was not saved and so must be
        // remembered by the panel.
        foreach (var volume in (double[])[0, 0.4])
        {
            Game.Click(panel.Transform.Child("Music")!.Owner);
            Assert.Equal(volume, GetSoundVolume(SoundType.Music), 0.01);
        }
        Game.Click(panel.Transform.Child("Previous")!.Owner);
        Game.Rest();
        // Previous goes round from the first language in the list to the last.
        Assert.Equal(Localization.instance.GetLanguagesToInclude().Last(), Localization.instance.currentLanguage);
    }

    private static string Kind(JsonNode reminder) => (string)reminder["UserData"]!["event_type"]!;

    /// <summary>
    /// The exclamation marks only silence the compiler: a path that is not in the top window fails
    /// here with a NullReferenceException.
    /// </summary>
    private static SceneItem Item(string path) => ServedGame.TopWindow!.Transform.Child(path)!.Owner;

    private static T Find<T>(string path)
        where T : SceneNode => Item(path).Get<T>()!;

    /// <summary>
    /// Sets the fields directly, without focus or keys, which also lets in a line break.
    /// </summary>
    private static void Write(string address, string letter)
    {
        Find<CanvasInput>("Frame/Letter/Email").Text = address;
        Find<CanvasInput>("Frame/Letter/Message").Text = letter;
    }

    private void Open()
    {
        Game.Rest();
        SettingsWindow.ShowWindow();
        Game.Rest();
    }

    private void Press(string path)
    {
        Game.Click(path);
        Game.Rest();
    }

    private void Back()
    {
        Game.Back();
        Game.Rest();
    }

    /// <summary>
    /// Opens one of the subject menus, then clicks the row whose text matches. The text itself is
    /// not the button, its parent is.
    /// </summary>
    private void Choose(string menu, string subject)
    {
        Press($"Frame/Subjects/{menu}/Menu");
        var rows = new List<CanvasText>();
        Item($"Frame/Subjects/{menu}/Menu/List").GetAllInChildren(rows, inactive: false);
        Game.Click(rows.Single(row => row.Text == subject).Transform.Parent!);
        Game.Rest();
    }

    /// <summary>What the device would show while the player is away.</summary>
    private List<JsonNode> Leave()
    {
        // The reminders must be read between the two calls, because coming back clears them.
        FrameLoop.TellPause(true);
        var scheduled = Scheduled();
        FrameLoop.TellPause(false);
        return scheduled;
    }

    /// <summary>
    /// Gives an empty list when no file has been written yet. OfType drops JSON nulls, so the
    /// callers can read each entry without a check.
    /// </summary>
    private List<JsonNode> Scheduled() =>
        [.. Directory.GetFiles(Game.ClientFolder, "notifications.json", SearchOption.AllDirectories)
            .SelectMany(file => JsonNode.Parse(File.ReadAllText(file))!.AsArray()).OfType<JsonNode>()];

    /// <summary>
    /// Reads the server's own database file, so a ticket counts when it has really been stored and
    /// not when the client believes so.
    /// </summary>
    private List<JsonNode> Tickets()
    {
        using var db = new Db(Path.Combine(Game.ServerFolder, "server.db"));
        return [.. db.All("SELECT body FROM ticket", row => JsonNode.Parse(row.GetString(0))!)];
    }

    /// <summary>
    /// Being a list, it compares directly with the expected signals, repeats and order included.
    /// </summary>
    private sealed class Signals : List<QuestType>, IQuestSignals
    {
        public void Report(QuestType signal, ProfileUpdateData? action, int progress, params object[] subjects) => Add(signal);
    }
}
