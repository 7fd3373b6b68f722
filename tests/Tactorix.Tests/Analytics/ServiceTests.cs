/*
 * Runs requests to the analytics service and the chat bot against the local test server. A test
 * sets Answers for a path, triggers a call, lets frames pass or waits with Until, and then looks
 * at Server.Asked and at the log lines gathered in _log. The constructor subscribes to the log
 * before a test body runs, so no line of the test itself is missed.
 */
using Tactorix.Analytics;
using Tactorix.Analytics.Logs;
using Tactorix.Analytics.Service;
using Tactorix.Net;
using Tactorix.Tests.Net;

namespace Tactorix.Tests.Analytics;

/// <summary>What becomes of requests to the analytics service, and to the chat bot.</summary>
public sealed class ServiceTests : ServerTest
{
    private const string PingPath = "/telemetry/v2/profiles/tactorix/session_ping";

    private readonly List<string> _log = [];

    public ServiceTests() => Log.Received += (text, _, _) => _log.Add(text);

    [Theory]
    [InlineData("{}", 200)]
    [InlineData("", 500)]
    public void A_failed_first_ping_makes_an_id_up_until_the_service_gives_one(string body, int status)
    {
        // Status 200 with an empty object is a failure as well, because it brings no session id.
        Answers[PingPath] = _ => new(body, status);
        SessionsModule.Instance.Start();
        Frames(21, dt: 1);
        Until(() => SessionsModule.CurrentSessionId.Length > 0);
        var madeUp = SessionsModule.CurrentSessionId;
        Assert.True(Guid.TryParse(madeUp, out _));
        ExpectLogged("FIRST ping completed NOT successfully");

        Answers[PingPath] = _ => new("""{"result":{"session_id":"given"}}""");
        Frames(21, dt: 1);
        Until(() => SessionsModule.CurrentSessionId == "given");
        // The next ping hands the made-up id to the service, in body and header, and the answer's
        // id then replaces it.
        Assert.Contains($"\"session_id\":\"{madeUp}\",\"is_force_session\":true", Server.Asked[1].Body);
        Assert.Equal(madeUp, Server.Asked[1].Headers["MVL-Session-ID"]);
        Assert.Empty(Shown);
    }

    [Fact]
    public void Events_pass_a_block_but_only_that_of_a_maintenance_is_answered()
    {
        MvlClient.instance.HandleError(MvlError.ServerError);
        LumettaStatitsticsRequestsHandler.Instance.SendGameLoadTime(2);
        LumettaStatitsticsRequestsHandler.Instance.SendLoginIdOnMaintenance("someone");
        // Both requests go out in spite of the error, but a success line follows just for the
        // login id.
        Until(() => _log.Count(line => line.StartsWith("Request: ")) == 2);
        Assert.Equal(["[Statistics] SendLoginIdOnMaintenance success."], _log.Where(line => line.StartsWith("[Statistics]")));
    }

    [Fact]
    public void The_chat_bot_gets_texts_and_files_once_it_has_been_set()
    {
        Assert.Throws<InvalidOperationException>(Telegram.GetMe);
        // The settings are static, so they are taken back in the finally block; otherwise later
        // tests would find the bot set up.
        Telegram.Settings = new(Server.Address.AbsoluteUri.TrimEnd('/'), "7:key", -5);
        try
        {
            Telegram.SendMessage("a \"crumb\"");
            Telegram.SendFile("the log"u8.ToArray(), "log.txt", "today");
            Until(() => _log.Exists(line => line.StartsWith("Telegram: Success!")));
        }
        finally
        {
            Telegram.Settings = null;
        }
        Assert.Equal(["/bot7:key/sendMessage", "/bot7:key/sendDocument"], Server.Asked.Select(request => request.Path));
        Assert.Equal("""{"chat_id":-5,"text":"a \"crumb\""}""", Server.Asked[0].Body);
        Assert.StartsWith("multipart/form-data; boundary=", Server.Asked[1].Headers["Content-Type"]);
        // (?s) lets the dot run across line ends, so the three parts must come in this order.
        Assert.Matches("(?s)name=chat_id\\s+-5.*name=caption\\s+today.*name=document; filename=log.txt.*the log", Server.Asked[1].Body);
    }
}
