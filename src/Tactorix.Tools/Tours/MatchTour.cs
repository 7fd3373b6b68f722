/*
 * Starts a local match and reads its texts from the lobby to the messages of refusal. After the
 * lobby and the shop have appeared, each step takes a part of the match's interface and feeds it
 * one entry after another: phases, streaks, hosts, companies, friends, results. Mostly the live
 * elements are reused and filled with real data or with stubs that answer just the listed members.
 * The properties at the top look up the running match on each use, so they need the battle to have
 * started.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Match.Participants;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>A match on the device, from its lobby to its end, with every friend, company and host.</summary>
internal sealed class MatchTour : Tour
{
    private static IBattleController Battles => Locator.Require<IBattleController>();

    private static IMatch Match => Battles.GetCurrentMatch()!;

    private static IParticipantController Me => Match.GetParticipants().GetLocalParticipantController()!;

    private static BattlefieldWindow Hud => BattlefieldWindow.instance;

    protected override void Walk()
    {
        var mode = Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.Classic, true)!.Id;
        new BattleLauncher().OnStartFight(new LocalServerMatchType(), mode, showLobby: true, matchStartedAction: null);
        Lobby();
        Game.UntilShown<BattleShopWindow>();
        Game.Rest(2);
        // A shown window isn't enough here: the tour also waits until the first card has come up
        // into view, with a patience of 20.
        Game.Until(() => IsOnScreen(BattleShopWindow.instance.ShopMonsters[0]), patience: 20);
        Game.Rest();
        Look();
        ReadHints("the match", Hud);
        ReadHidden("the match", Hud);
        ReadHidden("the shop", BattleShopWindow.instance);
        Game.AnnounceMaintenance(TimeSpan.FromMinutes(59), TimeSpan.FromHours(1));
        Look("maintenance");
        Visit(() => BattleSettingsWindow.ShowSettingsWindow(Battles, Hud.backButton, null));
        Header();
        Synergies();
        Friends();
        Summaries();
        Refusals();
    }

    /// <summary>
    /// Checks the height alone: a node counts as on screen once its Y is above 0, wherever it is
    /// sideways.
    /// </summary>
    private static bool IsOnScreen(SceneNode node) => WindowManager.instance.windowCamera.WorldToScreen(node.Transform.Position).Y > 0;

    private void Lobby()
    {
        Game.UntilShown<LobbyWindow>();
        Game.Rest(0.5f); // a match on the device is about to begin
        var labels = new List<LabelWidget>();
        LobbyWindow.instance.Owner.GetAllInChildren(labels, inactive: false);
        var hints = Keys("#lobby_window_hint_").Select(Localization.Localize).ToList();
        // Finds the hint label by its text, which must equal one of the localized hints. Single
        // throws if no label matches or if several do.
        var label = labels.Single(label => hints.Contains(label.Text));
        // Taken before the loop overwrites the label, so it shows the hint the game chose.
        Look();
        foreach (var hint in hints)
        {
            label.Text = hint;
            Read("the lobby");
        }
    }

    private void Header()
    {
        foreach (var key in (string[])["#battle_phase_name", "#gap_phase_name", "#waiting_phase_name", "#prepare_phase_name"])
        {
            Localization.Localize(Hud.timer.phaseName, key);
            Read("the header");
        }
        var tape = Hud.playerList.Owner.GetInChildren<PlayerMatchElement>()!;
        tape._streakTapeContainer.SetActive(true);
        foreach (var key in Keys("#player_tape_"))
        {
            // The number 12 is passed with the key, and ApplyEndings then works on the localized
            // text.
            tape.streakTapeLabel.Text = LocalizationUtils.ApplyEndings(Localization.Localize(key + "?num=12"));
            Read("a player's streak");
        }
        Streak(tape);
        // One banner is cloned and animated again for each of its phases. It is a copy under the
        // window root that no window closes, so it is destroyed at the end.
        var banner = Blueprint.Clone(
            Resources.Load<SceneItem>("Blueprints/Windows/PhaseWindow")!,
            WindowManager.instance.cnvsRoot).GetInChildren<PhaseAnnounceElement>()!;
        foreach (var phase in banner._phaseElements)
        {
            banner.Animate(28, Stub.Of<ITurnPhase>(("PhaseType", phase.phaseType)));
            Game.Rest();
            Read("the banner of a phase");
        }
        SceneObject.DestroyNow(banner.Owner);
    }

    /// <summary>The row shows a streak from the beginning when it gets another player.</summary>
    private void Streak(PlayerMatchElement row)
    {
        // Takes any participant other than the row's own, because the row must change its player
        // for the streak to show. The own player is kept to be put back afterwards.
        var winner = Match.GetParticipants().GetParticipantControllers().First(player => player != row.ParticipantController);
        var own = row.ParticipantController!;
        // The four wins are recorded before the row is given this player, and they stay with the
        // participant after the row is restored.
        for (var wins = 0; wins < 4; wins++)
            ((ServerParticipant)winner.GetParticipant()).UpdateStreaks(BattleResultEnum.WIN);
        row.Init(Match.GetTurnController(), winner, () => { });
        Game.Rest(0.5f);
        Look("streak");
        row.Init(Match.GetTurnController(), own, () => { });
        Game.Rest();
    }

    private void Synergies()
    {
        // Both elements are live parts of the synergy frame. They are switched on and then filled
        // again for each host and each company.
        var (host, row) = (Hud.synergyFrame.warlordSynergyElement, Hud.synergyFrame.synergyElements[0]);
        host.Owner.SetActive(true);
        foreach (var data in WarlordSynergyDataHelper.WarlordSynergyDataList)
        {
            host.Init(null, null, data, ArmySide.Left);
            ReadHints($"the host {data.WarlordId}", host);
        }
        row.Owner.SetActive(true);
        // Placed at an offset of 60 below and given the size of the host element, so it relies on
        // the host's rectangle.
        row.Place(new(0, -60), ((RectTransform)host.Transform).Rect.Size, withName: true);
        foreach (var synergy in SynergyDataHelper.SynergyDataList)
        {
            row.InitBattleSynergy(new(synergy, 1, 2, ArmySide.Left), Battles.GetFieldController()!.GetSynergyController(), ArmySide.Left);
            ReadHints($"the company {synergy.GetName()}", row);
        }
    }

    /// <summary>With three stars, where the numbers are long.</summary>
    private void Friends()
    {
        var friends = MonsterDataHelper.MonstersList.Where(data => data.starGrade == 3)
            .Select(data => MonsterDataUtils.CreateMonster(data.monsterId, data.starGrade, 1, useFoil: false)).ToList();
        // The first shop card and the info panel are reused for all friends, so the card no longer
        // shows what the shop really offered.
        var (card, info) = (BattleShopWindow.instance.ShopMonsters[0], BattleMonsterInfo.instance);
        BattleMonsterInfo.TryShowBattleMonsterInfo(Match.GetModeDataProvider(), fromShop: true, () => { });
        info.Init(friends[0], null, Match.GetTurnController(), unitInHand: true);
        Game.Rest();
        Look();
        ReadHints("a friend", info);
        foreach (var friend in friends)
        {
            // The stub offers the friend at a price of 5, so the card can show monsters that the
            // shop hasn't drawn.
            card.Init(
                Stub.Of<IShopMonster>(("Monster", friend), ("Price", 5)),
                Me.GetParticipant(), Match.GetModeDataProvider(), useLoading: false);
            info.Init(friend, null, Match.GetTurnController(), unitInHand: true);
            // Set after Init for each friend, so that the sell button is there to be read whatever
            // Init made of it.
            info._sellButtonContainer.SetActive(true);
            ReadHints($"the friend {friend.monsterId}", info._skillHintSource);
        }
        info.OnClose();
        // With no monster, the loading flag decides what the card shows: true for one on its way,
        // false for one that is sold.
        card.Init(null, Me.GetParticipant(), Match.GetModeDataProvider(), useLoading: true);
        Read("a card that is on its way");
        card.Init(null, Me.GetParticipant(), Match.GetModeDataProvider(), useLoading: false);
        Read("a card that is sold");
    }

    private void Summaries()
    {
        var coins = new BattleCoinsInfo
        {
            coinsForRound = 5,
            coinsForWin = 1,
            incomeCoins = 5,
            coinsForWinStreak = 3,
            coinsForLoseStreak = 3,
        };
        foreach (var result in (BattleResultEnum[])[BattleResultEnum.WIN, BattleResultEnum.LOSE, BattleResultEnum.DRAW])
        {
            var series = new StreakSeries(result);
            series.SetStreak(12);
            // Stands in for a player with a streak of 12 of the given result, so a win, a defeat
            // and a draw can be shown without playing them.
            var player = Stub.Of<IParticipantController>(
                ("GetSessionBattleCoinsInfo", coins), ("GetParticipant", Stub.Of<IParticipant>(("GetStreakSeries", series))),
                ("GetStreakUpgradeStep", 2), ("GetSlotsCountAfterPVEBattle", 1));
            // The result's name in lower case becomes the state, for example WIN gives "win".
            Visit(() => SessionWindow.ShowSessionInfo(player, 28, result), $"{result}".ToLowerInvariant());
            if (result == BattleResultEnum.WIN)
                Visit(() => PVESessionWindow.ShowSessionInfo(player, 2, result));
        }
    }

    private void Refusals()
    {
        foreach (var key in Keys("#notification_limit_").Concat(Keys("#notification_not_"))
            .Concat(Keys("#notification_cant_"))
            .Concat(Keys("#notification_max_")))
        {
            Locator.Require<IFlyTexts>().MakeFlyingText(Localization.Localize(key));
            // Two short steps, 0.4 in all, pass between making the text and reading it, so it is
            // read soon after it starts to fly.
            Game.Step(0.2f);
            Game.Step(0.2f);
            Read("a refusal");
        }
    }
}
