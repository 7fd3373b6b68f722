/*
 * Checks how the name of a server state leads to addresses and service names, and when the game
 * moves from one server to another. The first test hands the states over directly, while the
 * others use the local test server of ServerTest. The last one plays the whole path: the states
 * arrive, the version check is refused, the stage is chosen and a restart is asked for.
 */
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Tests.Net;

namespace Tactorix.Tests.Startup;

public sealed class ServerStateTests : ServerTest
{
    [Theory]
    [InlineData("release", "tactorix", "published")]
    [InlineData("stage1", "tactorix_stage_1", "stage1")]
    [InlineData("qa3", "tactorix_dev_qa3", "qa3")]
    public void A_server_has_a_name_for_each_service(string state, string statistics, string texts)
    {
        var server = Place<ServerStateController>();
        // The states are keyed in lower case, so this also shows that the lookup ignores case.
        server.StateName = state.ToUpperInvariant();
        server.OnUpdateStates(new Dictionary<string, ServerStateData> { [state] = new("host:1", isSecure: true) });
        Assert.Equal(statistics, server.ServerEnvName);
        Assert.Equal(texts, server.GetLocalizationState());
        Assert.Equal("https://host:1/loc/", server.GetLocalizationHost());
    }

    [Fact]
    public void An_unknown_server_gives_way_to_the_release()
    {
        var servers = ServerStateController.Instance;
        servers.StateName = "nowhere";

        Assert.Equal(Server.Address.Authority, servers.ServerState.url);
        Assert.False(servers.DecrServerState()); // there is no stage
        ExpectLogged("return RELEASE");
    }

    [Fact]
    public void The_release_server_may_send_a_new_version_to_the_stage()
    {
        var servers = (ServerStateController)Locator.Require<IServerState>();
        // With two dollar signs single braces are plain JSON and double ones insert a value. The
        // entry "v" is no state, hence the wait for two.
        Answers["/api/v2/tactorix/states"] = _ =>
            new($$"""{"v":"v2","stage1":"https://stage:5","release":"{{Server.Address.AbsoluteUri.TrimEnd('/')}}"}""");
        servers.UpdateStates();
        Until(() => servers.GetStatesArray.Count() == 2);

        var restart = new Restart();
        Locator.Register<IGameStart>(restart);
        // Error 107 is what makes the version check leave the release for the stage. The restart
        // must be registered before that check runs.
        Answer("profile/nop", """{"error":{"code":107}}""");
        ApplicationInfoHandler.Instance.CheckVersion(_ => { });
        Until(() => restart.Asked);
        ExpectLogged("SWITCH TO STAGE");
        Assert.Equal(new ServerStateData("stage:5", isSecure: true), servers.ServerState);
        Assert.Empty(Shown);
    }

    private sealed class Restart : IGameStart
    {
        public bool Asked { get; private set; }

        public void TryStopLoading()
        {
        }

        public void RestartGame(bool reload) => Asked = true;
    }
}
