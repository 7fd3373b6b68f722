/*
 * Runs the real game beside a bare MatchClient on one server and checks how the game gets into,
 * back into or out of a match they share. Search queues the two players, UntilFound waits until
 * they have the same match, and Meet does one after the other. The game speaks to the server
 * through _line, which a test can cut and mend, while _other uses the address in _server directly.
 * That address is known once the Detour of NewGame has run, so Search needs a started game.
 */
using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Match;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Server.Tests;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests;

/// <summary>Two people meet in the lobby of one server. The other one speaks to the server without a game.</summary>
public sealed class SharedMatchTests : ScreenTest
{
    /// <summary>
    /// Goes to the server as the other player's match_mode_id. It has to mean the same mode as the
    /// ModeType.Ranked the game asks for, or the two do not meet.
    /// </summary>
    private const int Ranked = 4;

    private readonly CutLine _line = new();
    private Uri _server = null!;
    private MatchClient _other = null!;

    private static IBattleController Battles => Locator.Require<IBattleController>();

    /// <summary>
    /// The line goes last because the game's connection runs through it. _other is null when a test
    /// fails before Search, and some tests have disposed it already, so it may be disposed twice.
    /// </summary>
    public override void Dispose()
    {
        _other?.Dispose();
        base.Dispose();
        _line.Dispose();
    }

    [Theory]
    [InlineData("leaves", 10)]
    [InlineData("loads slowly", 30)]
    public void The_match_begins_without_one_who(string does, int patience)
    {
        // The other player joins but does not send ReadyToStartMatch in either case, so the match
        // has to begin without that message. With a patience of 10 the wait is 22, with 30 it is
        // 42.
        Meet();
        Wait(_other.Join(_other.Match.match_id));
        if (does == "leaves")
            _other.Dispose();

        Game.Until(BattlefieldWindow.IsInstantiatedAndShown, patience: patience + 12); // the bars fill meanwhile
        var match = Battles.GetCurrentMatch()!;
        Game.Until(() => match.GetTurnController().GetCurrentPhase().PhaseType == PhaseType.Prepare);

        var other = match.GetParticipants().GetParticipantControllers().Single(player =>
            player.GetParticipant().GetUid() == _other.Player.Id).GetParticipant();
        Assert.Equal(does == "leaves" ? PlayerStatus.Offline : PlayerStatus.Online, other.GetCurrentPlayerStatus);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void One_who_minimises_the_lobby_comes_back_into_it(bool isSearching)
    {
        if (isSearching)
            Search();
        else
            Meet();

        Minimise();
        Game.Rest(2);
        Assert.True(LobbyWindow.IsInstantiatedAndShown());
        Assert.False(InfoWindow.IsInstantiatedAndShown());

        if (isSearching)
            UntilFound();
        Wait(_other.Join(_other.Match.match_id));
        Wait(_other.Send(SocketsClientServerEvents.ReadyToStartMatch, Array.Empty<string>()));
        Game.Until(BattlefieldWindow.IsInstantiatedAndShown, patience: 20);
        Assert.Equal(_other.Match.match_id, Battles.GetCurrentMatch()!.GetId());
        Game.Until(() => Battles.GetCurrentMatch()!.GetTurnController().GetCurrentPhase().PhaseType == PhaseType.Prepare);
    }

    [Fact]
    public void One_whose_game_ends_in_the_lobby_comes_back_to_the_others()
    {
        Meet();
        Wait(_other.Join(_other.Match.match_id));
        Wait(_other.Send(SocketsClientServerEvents.ReadyToStartMatch, Array.Empty<string>()));

        // Starts the game anew while the match waits for it. No step here searches or clicks, so
        // the game has to find the way back by itself.
        Game.Start();

        Game.Until(
            () => BattlefieldWindow.IsInstantiatedAndShown() && Turns.GetCurrentPhase().PhaseType == PhaseType.Prepare, patience: 20);
        Assert.Equal(_other.Match.match_id, Battles.GetCurrentMatch()!.GetId());
    }

    /// <param name="phases">How many phases have begun meanwhile.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void One_who_loads_slowly_enters_the_running_match(int phases)
    {
        Search();
        UntilFound();
        Wait(_other.Join(_other.Match.match_id));
        Wait(_other.Send(SocketsClientServerEvents.ReadyToStartMatch, Array.Empty<string>()));

        for (var i = 0; i < phases; i++)
            Game.Skip(TimeSpan.FromSeconds(31));

        Game.UntilShown<BattlefieldWindow>();
        // Reaching round 2 shows that the game plays on after its late entry, not merely that it
        // opened the window.
        Game.Until(
            () => Turns.GetCurrentRound()!.GetRoundNumber() == 2 && Turns.GetCurrentPhase().PhaseType == PhaseType.Prepare, patience: 150);
        Game.UntilShown<BattleShopWindow>();
        Game.CheckAgreement();
    }

    [Fact]
    public void A_match_that_ends_while_its_player_is_away_leads_to_the_hub()
    {
        Meet();
        Game.Until(
            () => BattlefieldWindow.IsInstantiatedAndShown() && Turns.GetCurrentPhase().PhaseType == PhaseType.Prepare, patience: 60);
        Game.Rest(3);
        Game.AllowsErrors = true;

        // The same profile and session surrender from a second client while the game can hear
        // nothing. Waiting for PlayerMatchResult before mending makes sure that the match is over
        // when the game gets its line back.
        _line.Cut();
        using var onAnotherDevice =
            new MatchClient(new(_server, "") { Id = MvlClient.instance.ProfileId, Secret = Locator.Require<IServerSession>().SessionId });
        Wait(onAnotherDevice.Connect());
        Wait(onAnotherDevice.Join(_other.Match.match_id));
        Wait(onAnotherDevice.Send(SocketsClientServerEvents.LeaveMatch, new SocketsLeaveMatchRequestData { is_surrender = true }));
        Wait(onAnotherDevice.Receive(SocketsClientServerEvents.PlayerMatchResult));
        _line.Mend();

        Game.Until(MainWindow.IsInstantiatedAndShown, patience: 30);
        Game.UntilShown<InfoWindow>();
        Assert.False(ReconnectWindow.IsInstantiatedAndShown());
        Assert.False(Battles.IsInMatch());
    }

    /// <summary>The other one sometimes is away at the same time.</summary>
    /// <param name="phase">Null in the lobby, where the other one is still loading.</param>
    [Theory]
    [InlineData(null, 2, false)]
    [InlineData(null, 15, false)]
    [InlineData(null, 60, true)]
    [InlineData(PhaseType.Prepare, 5, true)]
    [InlineData(PhaseType.Prepare, 60, false)]
    [InlineData(PhaseType.BattleStartGap, 2, false)]
    [InlineData(PhaseType.Battle, 5, true)]
    [InlineData(PhaseType.Battle, 15, false)]
    [InlineData(PhaseType.BattleEndGap, 2, true)]
    [InlineData(PhaseType.BattleEndGap, 60, false)]
    public void A_line_that_is_cut_leads_back_into_the_match(PhaseType? phase, int seconds, bool isOtherAway)
    {
        Meet();
        Wait(_other.Join(_other.Match.match_id));
        if (phase == null)
        {
            Assert.True(LobbyWindow.IsInstantiatedAndShown());
        }
        else
        {
            Wait(_other.Send(SocketsClientServerEvents.ReadyToStartMatch, Array.Empty<string>()));
            Game.Until(() => BattlefieldWindow.IsInstantiatedAndShown() && Turns.GetCurrentPhase().PhaseType == phase);
        }
        // Kept as an object, since the match has the same id after a reconnect. A different
        // controller is the sign that the game has set the match up anew.
        var lost = Battles.GetCurrentMatch()!;
        Game.AllowsErrors = true;

        _line.Cut();
        if (isOtherAway)
            _other.Dispose();
        Game.Rest(seconds);
        _line.Mend();
        // The game either gets back by itself or asks in ReconnectWindow. Both ways are accepted,
        // and the second needs a click.
        Game.Until(() => Battles.GetCurrentMatch() != lost || ReconnectWindow.IsInstantiatedAndShown(), patience: 20);
        if (ReconnectWindow.IsInstantiatedAndShown())
            Game.Click(Game.UntilShown<ReconnectWindow>().Transform.Child("Frame/Buttons/Again")!.Owner);

        Game.Until(() => BattlefieldWindow.IsInstantiatedAndShown() && Battles.GetCurrentMatch() != lost, patience: 60);
        Assert.Equal(lost.GetId(), Battles.GetCurrentMatch()!.GetId());
        // A round number that goes up proves that the restored match is running; the right id
        // alone could belong to a frozen one.
        var round = Turns.GetCurrentRound()!.GetRoundNumber();
        Game.Until(() => Turns.GetCurrentRound()!.GetRoundNumber() > round, patience: 150);
        Game.Rest(3);
        Assert.False(LobbyWindow.IsInstantiatedAndShown());
        Game.CheckAgreement();
    }

    /// <summary>
    /// Looks the match up at each use, so it follows the new controller after a reconnect. It
    /// throws without a match, which is why some waits test BattlefieldWindow first.
    /// </summary>
    private static ITurnController Turns => Battles.GetCurrentMatch()!.GetTurnController();

    /// <summary>
    /// The assignment inside the call keeps the direct address for _other and hands the same one to
    /// the line.
    /// </summary>
    private protected override ServedGame NewGame() => new()
    {
        LobbyWait = 8,
        Detour = server => _line.LeadTo(_server = server),
    };

    private void Meet()
    {
        Search();
        UntilFound();
        Game.Rest(1);
    }

    /// <summary>Both look for a match. The server waits for others.</summary>
    private void Search()
    {
        Game.Settle();
        // A new Guid makes a new player. That player is queued and confirmed before the game
        // begins to search, so the order of arrival is fixed.
        var player = new TestClient(_server, "AND" + Guid.NewGuid().ToString("N"));
        Wait(player.LogIn());
        _other = new(player);
        Wait(_other.Connect());
        Wait(_other.Send(
            SocketsClientServerEvents.JoinLobby, new SocketsJoinLobbyRequestData { profile_id = player.Id, match_mode_id = Ranked }));
        Wait(_other.Receive(SocketsClientServerEvents.JoinLobby));
        QuickMatch.Online(ModeType.Ranked);
        Game.Rest(2);
        Assert.True(LobbyWindow.IsInstantiatedAndShown());
        Assert.False(Battles.IsInMatch());
    }

    private void UntilFound()
    {
        // Both sides have to hear of the match. Equal ids then prove that the two were paired with
        // each other.
        Game.Until(Battles.IsInMatch);
        Wait(_other.Receive(SocketsClientServerEvents.MatchFounded));
        Assert.Equal(_other.Match.match_id, Battles.GetCurrentMatch()!.GetId());
    }

    /// <summary>
    /// Holds the host minimised for one Rest and restores it. What the game does on its return
    /// happens in the caller's next rest.
    /// </summary>
    private void Minimise()
    {
        var host = (HeadlessHost)Game.Host;
        host.Minimised = true;
        Game.Rest();
        host.Minimised = false;
    }
}
