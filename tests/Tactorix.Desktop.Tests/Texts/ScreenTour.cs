/*
 * Leads the running game through its screens and calls the given action at each stop, so that a
 * caller can examine the texts there. Walk sets the order: lobby, match, everything that needs the
 * match, then the windows that do without. Most stops don't play the game into a state but fill
 * the real windows with stubs or with each text in turn. Texts are found by the beginning of their
 * keys and by enum values, so new ones of these kinds are visited without a change here.
 */
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Foundation.Services;
using Tactorix.Match;
using Tactorix.Match.Shop;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Tests;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Desktop.Tests.Texts;

/// <summary>Opens the game's screens one after the other, with everything that they can say. A new screen gets a stop here.</summary>
/// <param name="look">Called with the name of each stop, when everything stands still.</param>
internal sealed class ScreenTour(Action<string> look)
{
    private static IBattleController Battles => Locator.GetService<IBattleController>()!;

    /// <summary>
    /// Looked up afresh at each use. Match and Me hold only between the lobby and LeaveMatch.
    /// </summary>
    private static IMatch Match => Battles.GetCurrentMatch()!;

    private static IParticipantController Me => Match.GetParticipants().GetLocalParticipantController()!;

    private static BattlefieldWindow Hud => BattlefieldWindow.instance;

    /// <summary>The main scene is open.</summary>
    public void Walk(string language)
    {
        ScreenMatch.Begin(ModeType.Classic, language);
        Localization.instance.RecieveConfigsLoaded(["English", "Russian", "German"]);
        // Comes before the wait for the shop, because the lobby is there only until the match
        // begins.
        Lobby();
        Until(() => BattleShopWindow.IsInstantiatedAndShown() && !FadeManager.FadeContinues);
        Rest();
        LookWithHints("the match", Hud);
        LookAtHidden("the match", Hud);
        // The shop has to be open already; the wait above sees to that.
        LookAtHidden("the shop", BattleShopWindow.instance);
        Header();
        Synergies();
        Friends();
        Summaries();
        Refusals();
        Window("the settings", () => BattleSettingsWindow.ShowSettingsWindow(Battles, Hud.backButton, null), BattleSettingsWindow.NAME);
        // The stops from Header to the settings use the battle's HUD, field or match, so they have
        // to come before this.
        Battles.LeaveMatch(isSurrender: true, releaseQuests: true);
        Until(() => ScreenMatch.IsOver && !FadeManager.FadeContinues);
        Rest();
        look("after the match");
        Questions();
        Messages();
        // Comes last, because its window is never hidden again.
        Errors();
    }

    private static IEnumerable<string> Keys(string beginning) =>
        Localization.instance.GetAllLocalizationKeys().Where(key => key.StartsWith(beginning, StringComparison.Ordinal));

    /// <summary>
    /// Packages arrive on another thread; without the wait a stop could be looked at before its
    /// pictures are there.
    /// </summary>
    private static void Step(float seconds)
    {
        Engine.Step(seconds);
        LocalPackages.Await();
    }

    private static void Until(Func<bool> condition)
    {
        for (var frames = 0; !condition(); frames++)
        {
            // 2000 frames of 0.1 seconds are 200 seconds of game time, however fast they pass.
            Assert.True(frames < 2000, "The tour doesn't get on.");
            Step(0.1f);
        }
    }

    /// <summary>Until a window has come or gone.</summary>
    private static void Rest()
    {
        // Four steps make 0.8 seconds.
        for (var i = 0; i < 4; i++)
            Step(0.2f);
    }

    /// <summary>
    /// The name must be the one under which the window manager knows the opened window, or it would
    /// stay and cover the next stops.
    /// </summary>
    private void Window(string place, Action open, string name)
    {
        open();
        Rest();
        look(place);
        WindowManager.HideWindow(name);
        Rest();
    }

    private void LookWithHints(string place, SceneNode screen)
    {
        look(place);
        // Gathered before the first tooltip opens, and only from what is visible now.
        var sources = new List<HintSource>();
        screen.Owner.GetAllInChildren(sources, inactive: false);
        foreach (var source in sources)
        {
            source.TryShowHint();
            Step(0); // it finds its place
            look($"{place}, tooltip of {source.Owner.Name}");
            source.TryHideHint();
        }
    }

    /// <summary>The fixed words that a screen shows only now and then, such as "went home".</summary>
    private void LookAtHidden(string place, SceneNode screen)
    {
        var (labels, hidden) = (new List<QuilletLocalize>(), new List<SceneItem>());
        // Asks for inactive ones too, since these are the labels in question.
        screen.Owner.GetAllInChildren(labels, inactive: true);
        foreach (var label in labels)
        {
            // Climbs from the label and switches on each parent until the label is visible. Take
            // an active label in a hidden panel: the label isn't noted, the panel is noted and
            // switched on, and the loop ends. A second label in that panel is then visible
            // already, so nothing is noted twice. The screen itself must stand under active
            // parents, or the climb would run out of them.
            for (var item = label.Transform; !label.Owner.ActiveInHierarchy; item = item.Parent!)
            {
                if (!item.Owner.ActiveSelf)
                    hidden.Add(item.Owner);
                item.Owner.SetActive(true);
            }
        }
        look($"{place}, what is hidden at first");
        // Hides only what was switched off itself, so the screen is left as it was found.
        hidden.ForEach(item => item.SetActive(false));
    }

    private void Lobby()
    {
        Until(() => LobbyWindow.IsInstantiatedAndShown() && !FadeManager.FadeContinues);
        Rest();
        var labels = new List<LabelWidget>();
        LobbyWindow.instance.Owner.GetAllInChildren(labels, inactive: false);
        var hints = Keys("#lobby_window_hint_").Select(Localization.Localize).ToList();
        // Finds the hint's label by its text, as the lobby may show any of them. Single fails if
        // no label or more than one matches.
        var label = labels.Single(label => hints.Contains(label.Text));
        foreach (var hint in hints)
        {
            label.Text = hint;
            look("the lobby");
        }
    }

    private void Header()
    {
        foreach (var key in (string[])["#battle_phase_name", "#gap_phase_name", "#waiting_phase_name", "#prepare_phase_name"])
        {
            // Writes straight into the label of the timer, so no phase has to be waited for.
            Localization.Localize(Hud.timer.phaseName, key);
            look("the header");
        }
        var tape = Hud.playerList.Owner.GetInChildren<PlayerMatchElement>()!;
        tape._streakTapeContainer.SetActive(true);
        foreach (var key in Keys("#player_tape_"))
        {
            // The key brings its number along as a parameter; ApplyEndings then works on the
            // finished sentence.
            tape.streakTapeLabel.Text = LocalizationUtils.ApplyEndings(Localization.Localize(key + "?num=12"));
            look("a player's streak");
        }
        // Hidden again, or the streak would appear in all later stops of the match.
        tape._streakTapeContainer.SetActive(false);
        // A copy of its own, so that the banner of the running match isn't disturbed.
        var banner = Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Windows/PhaseWindow")!, WindowManager.instance.cnvsRoot).GetInChildren<PhaseAnnounceElement>()!;
        foreach (var phase in banner._phaseElements)
        {
            // The stub stands in for a turn phase and carries the phase type alone.
            banner.Animate(28, Stub.Of<ITurnPhase>(("PhaseType", phase.phaseType)));
            Rest();
            look("the banner of a phase");
        }
        // Destroyed at once rather than at the end of a frame, so the next look doesn't find it.
        SceneObject.DestroyNow(banner.Owner);
    }

    private void Synergies()
    {
        // One element for hosts and one for companies are filled again and again, instead of
        // building an army for each.
        var (host, row) = (Hud.synergyFrame.warlordSynergyElement, Hud.synergyFrame.synergyElements[0]);
        host.Owner.SetActive(true);
        foreach (var data in WarlordSynergyDataHelper.WarlordSynergyDataList)
        {
            host.Init(null, null, data, ArmySide.Left);
            LookWithHints($"the host {data.WarlordId}", host);
        }
        row.Owner.SetActive(true);
        // Stands below the host's element, which stays visible with the last host while the
        // companies pass.
        row.Place(new(0, -60), ((RectTransform)host.Transform).Rect.Size, withName: true);
        foreach (var synergy in SynergyDataHelper.SynergyDataList)
        {
            row.InitBattleSynergy(new(synergy, 1, 2, ArmySide.Left), Battles.GetFieldController()!.GetSynergyController(), ArmySide.Left);
            LookWithHints($"the company {synergy.GetName()}", row);
        }
    }

    /// <summary>With three stars, where the numbers are long.</summary>
    private void Friends()
    {
        // The filter leaves one entry per friend if each has a single third grade; the list is
        // built once and serves both card and window.
        var friends = MonsterDataHelper.MonstersList.Where(data => data.starGrade == 3)
            .Select(data => MonsterDataUtils.CreateMonster(data.monsterId, data.starGrade, 1, useFoil: false)).ToList();
        var (card, info) = (BattleShopWindow.instance.ShopMonsters[0], BattleMonsterInfo.instance);
        BattleMonsterInfo.TryShowBattleMonsterInfo(Match.GetModeDataProvider(), fromShop: true, () => { });
        // Filled before the first look, so that the tooltips of the whole window are visited once.
        // The loop below visits only the skill's tooltip, which differs from friend to friend.
        info.Init(friends[0], null, Match.GetTurnController(), unitInHand: true);
        Rest();
        LookWithHints("a friend", info);
        foreach (var friend in friends)
        {
            // Card and window show the same friend, so one look covers both.
            card.Init(Stub.Of<IShopMonster>(("Monster", friend), ("Price", 5)), Me.GetParticipant(), Match.GetModeDataProvider(), useLoading: false);
            info.Init(friend, null, Match.GetTurnController(), unitInHand: true);
            // Switched on after each Init, so that the words on the button are seen whatever Init
            // decides.
            info._sellButtonContainer.SetActive(true);
            LookWithHints($"the friend {friend.monsterId}", info._skillHintSource);
        }
        info.OnClose();
        // Without a monster the card has two faces: useLoading tells one that is still to come
        // from one that is sold.
        card.Init(null, Me.GetParticipant(), Match.GetModeDataProvider(), useLoading: true);
        look("a card that is on its way");
        card.Init(null, Me.GetParticipant(), Match.GetModeDataProvider(), useLoading: false);
        look("a card that is sold");
    }

    private void Summaries()
    {
        var coins = new BattleCoinsInfo { coinsForRound = 5, coinsForWin = 1, incomeCoins = 5, coinsForWinStreak = 3, coinsForLoseStreak = 3 };
        foreach (var result in (BattleResultEnum[])[BattleResultEnum.WIN, BattleResultEnum.LOSE, BattleResultEnum.DRAW])
        {
            var series = new StreakSeries(result);
            // A streak of twelve is set for a draw too, so all three results go through the same
            // path.
            series.SetStreak(12);
            // Only the members listed here are given values; if a summary comes to read another
            // one, it belongs in this list.
            var player = Stub.Of<IParticipantController>(
                ("GetSessionBattleCoinsInfo", coins), ("GetParticipant", Stub.Of<IParticipant>(("GetStreakSeries", series))), ("GetStreakUpgradeStep", 2),
                ("GetSlotsCountAfterPVEBattle", 1));
            Window($"the summary of a {result}", () => SessionWindow.ShowSessionInfo(player, 28, result, healthLost: 12), SessionWindow.NAME);
            // The campaign's summary is opened once, for the victory.
            if (result == BattleResultEnum.WIN)
                Window("the summary in the campaign", () => PVESessionWindow.ShowSessionInfo(player, 2, result), PVESessionWindow.NAME);
        }
    }

    private void Refusals()
    {
        foreach (var key in Keys("#notification_limit_").Concat(Keys("#notification_not_")).Concat(Keys("#notification_cant_")).Concat(Keys("#notification_max_")))
        {
            Locator.GetService<IFlyTexts>()!.MakeFlyingText(Localization.Localize(key));
            // The text gets 0.4 seconds to appear before it is looked at.
            Step(0.2f);
            Step(0.2f);
            look("a refusal");
        }
    }

    private void Questions()
    {
        // Goes through the whole enum, so a new state is asked about without a change here.
        foreach (var state in Enum.GetValues<WarningState>())
            Window($"the question {state}", () => TwoButtonWindow.ShowWarningWindow(state, null, null, null), TwoButtonWindow.NAME);
        // Once with nothing to lose and once with 120 points.
        foreach (var points in (int[])[0, 120])
            Window("conceding", () => ConcedeWindow.instance.RequestConcede(null, null, points, 3400), ConcedeWindow.NAME);
        Window("reconnecting", () => ReconnectWindow.ShowReconnect(() => { }), ReconnectWindow.NAME);
        Window("a defeat in absence", () => DefeatDisconnectWindow.ShowWindow(-120, null, null), DefeatDisconnectWindow.NAME);
        Window("the languages", () => ChooseLanguageWindow.ShowWindow(null, hideBackArrow: false), ChooseLanguageWindow.NAME);
    }

    private void Messages()
    {
        var time = new DateTime(2026, 12, 31, 18, 0, 0);
        // The cast makes this a sequence of Action, to which the calls with arguments below can be
        // joined.
        var messages = Enum.GetValues<InfoWindow.Situation>().Except([InfoWindow.Situation.Custom, InfoWindow.Situation.battle_defeat]) // that has a window of its own
            .Select(situation => (Action)(() => InfoWindow.ShowWindow(situation)))
            .Concat([
                () => InfoWindow.ShowFameLost(-120), () => InfoWindow.ShowFameLost(0), () => InfoWindow.ShowFameLost(120), () => InfoWindow.ShowInGameAuthFailed(),
                () => InfoWindow.ShowUpcomingMaintenance(time), () => InfoWindow.ShowEndingMaintenance(time),
                () => InfoWindow.ShowMaintenanceInfo(time, isEnding: true), () => InfoWindow.ShowMaintenanceInfo(null, isEnding: false),
            ]);
        foreach (var show in messages)
            Window("a message", show, InfoWindow.NAME);
    }

    private void Errors()
    {
        // Keeps the error types that have a description under their own name. Unknown is added to
        // stand for the rest, so a type without such a key gets no stop of its own.
        var own = Enum.GetValues<ErrorType>().Where(type => Localization.instance.HasKey($"#network_error_descr_{type}"));
        foreach (var type in own.Append(ErrorType.Unknown)) // all others read like the last
        {
            // Each call fills the window that is already open, so nothing is hidden between the
            // stops.
            NetworkErrorWindow.Instance.ShowError(new(type, "", ""));
            Rest();
            look($"the error {type}");
        }
        NetworkErrorWindow.Instance.ShowError(new(ErrorType.AppStoreVersionProcessing, "", "4000"));
        Rest();
        look("the wait for a new version");
        NetworkErrorWindow.Instance.ShowReset();
        look("after a long absence");
    }
}
