using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Match;
using Tactorix.Match.Transport;
using Tactorix.Server.Tests;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests;

/// <summary>Two people meet in the lobby of one server. The other one speaks to the server without a game.</summary>
public sealed class SharedMatchTests : ScreenTest
{
    private const int Ranked = 4;

    private readonly CutLine _line = new();
    private Uri _server = null!;
    private MatchClient _other = null!;

    private static IBattleController Battles => Locator.Require<IBattleController>();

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
        Meet();
        Wait(_other.Join(_other.Match.match_id));
        if (does == "leaves")
            _other.Dispose();

        Game.Until(BattlefieldWindow.IsInstantiatedAndShown, patience: patience + 12); // the bars fill meanwhile
        var match = Battles.GetCurrentMatch()!;
        Game.Until(() => match.GetTurnController().GetCurrentPhase().PhaseType == PhaseType.Prepare);

        var other = match.GetParticipants().GetParticipantControllers().Single(player => player.GetParticipant().GetUid() == _other.Player.Id).GetParticipant();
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
        var player = new TestClient(_server, "AND" + Guid.NewGuid().ToString("N"));
        Wait(player.LogIn());
        _other = new(player);
        Wait(_other.Connect());
        Wait(_other.Send(SocketsClientServerEvents.JoinLobby, new Tactorix.Match.Transport.Records.SocketsJoinLobbyRequestData { profile_id = player.Id, match_mode_id = Ranked }));
        Wait(_other.Receive(SocketsClientServerEvents.JoinLobby));
        QuickMatch.Online(ModeType.Ranked);
        Game.Rest(2);
        Assert.True(LobbyWindow.IsInstantiatedAndShown());
        Assert.False(Battles.IsInMatch());
    }

    private void UntilFound()
    {
        Wait(_other.Receive(SocketsClientServerEvents.MatchFounded));
        Game.Until(Battles.IsInMatch);
        Assert.Equal(_other.Match.match_id, Battles.GetCurrentMatch()!.GetId());
    }

    private void Minimise()
    {
        var host = (HeadlessHost)Game.Host;
        host.Minimised = true;
        Game.Rest();
        host.Minimised = false;
    }

    private void Wait(Task other) => Game.Until(() => other.IsCompleted);
}
