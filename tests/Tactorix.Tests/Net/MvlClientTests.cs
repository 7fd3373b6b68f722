/*
 * Checks how MvlClient sends a call and to whom it hands the outcome. Asker is a small handler
 * with two kinds of path: free, which has no special rules, and ignored, whose errors go to the
 * caller. Ask posts a path and waits for one of two ends: the callback has brought an error
 * object, or the client has blocked all requests.
 */
using Tactorix.Net;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Tests.Net;

public sealed class MvlClientTests : ServerTest
{
    [Fact]
    public void A_call_says_who_asks_and_brings_the_answer_and_the_time()
    {
        Answer("free", """{"result":"fine"}""");
        LoginHelper.currentType = LoginType.Local;
        MvlClient.instance.Init(empty: false);
        MvlClient.instance.SetSession("me", "secret");
        var (error, answer) = Ask("free");
        Assert.True(error!.noError);
        Assert.Equal("fine", answer!.result);
        // This is the test server's default time; a second is allowed because the clock goes on.
        Assert.Equal(new DateTime(2026, 3, 4, 5, 6, 7), DateTimeModule.ServerNow, TimeSpan.FromSeconds(1));

        var asked = Assert.Single(Server.Asked);
        Assert.Equal("/gs_api/free", asked.Path);
        Assert.Equal("{}", asked.Body);
        Assert.Equal("Android", asked.Headers["MVL-Env"]);
        Assert.Equal(LoginHelper.GetLocalId(), asked.Headers["MVL-Login-ID"]);
        Assert.Equal("me", asked.Headers["MVL-Player-ID"]);
        Assert.Equal("secret", asked.Headers["MVL-Game-Session-ID"]);
        Assert.Equal("1", asked.Headers["MVL-Retry"]);
        Assert.StartsWith("AND", LoginHelper.GetLocalId());
    }

    /// <summary>
    /// The last column is the error type the caller gets. Code 31002 reaches it without a rule,
    /// while 500 is sent to ignored. A code of 0 gives 200, a result of the wrong shape 902, and a
    /// body that isn't JSON 901.
    /// </summary>
    [Theory]
    [InlineData("""{"error":{"code":31002,"title":"late"}}""", "free", 31002)] // a result for the asker
    [InlineData("""{"error":{"code":500,"title":"oops"}}""", "ignored", 500)]
    [InlineData("""{"error":{"code":0},"result":"fine"}""", "free", 200)]
    [InlineData("""{"result":{"not":"a text"}}""", "ignored", 902)]
    [InlineData("""<html>""", "ignored", 901)]
    public void Each_failed_response_reaches_its_caller(string body, string path, int type)
    {
        Answer(path, body);
        Assert.Equal(type, (int)Ask(path).Error!.errorType);
        Assert.Empty(Shown);
        AllowLogged("IsValidJson."); // for the page
    }

    [Fact]
    public void Any_other_error_stops_all_requests_until_there_is_a_new_client()
    {
        Answer("free", """{"error":{"code":1421,"title":"session"}}""");
        // No callback has brought an error: Ask returns because blockRequests is set, so the
        // outcome is still empty. The second call isn't even sent, which is why the server has one
        // request.
        Assert.Null(Ask("free").Error);
        Assert.Equal(ErrorType.InvalidSessionKey, Assert.Single(Shown).errorType);
        Assert.Null(Ask("free").Error);
        Assert.Single(Server.Asked);

        Answer("free", """{"result":"fine"}""");
        MvlClient.instance.Reset();
        Assert.True(Ask("free").Error!.noError);
    }

    [Fact]
    public void A_server_that_is_away_is_tried_three_times()
    {
        // The header counts from 1, so two failures are followed by success. The call to ignored
        // fails three times and gives up: three and three make six requests.
        Answers["/gs_api/free"] = request => request.Headers["MVL-Retry"] == "3" ? new("""{"result":"fine"}""") : new("", Status: 502);
        Assert.True(Ask("free").Error!.noError);
        Assert.Equal(["1", "2", "3"], Server.Asked.Select(request => request.Headers["MVL-Retry"]));

        Answer("ignored", "", status: 502);
        Assert.Equal(ErrorType.BadGateway, Ask("ignored").Error!.errorType);
        Assert.Equal(6, Server.Asked.Count);
    }

    [Fact]
    public void The_connection_is_probed()
    {
        var probe = MvlClient.instance.CheckInternetConnection();
        Until(() => !BaseDeferred.IsPending(probe));
        Assert.True(BaseDeferred.IsResolved(probe));
        // With the listener closed, the same probe must be rejected.
        Server.Dispose();
        probe = MvlClient.instance.CheckInternetConnection();
        Until(() => !BaseDeferred.IsPending(probe));
        Assert.True(BaseDeferred.IsRejected(probe));
    }

    /// <summary>Asks and waits until there is an outcome, or an error has stopped everything.</summary>
    private (MvlError? Error, Reply? Answer) Ask(string path)
    {
        (MvlError? Error, Reply? Answer) outcome = default;
        Asker.Instance.Ask(path, (error, answer) => outcome = (error, answer));
        Until(() => outcome.Error != null || MvlClient.instance.blockRequests);
        return outcome;
    }

    public sealed class Reply : MvlResponseError
    {
        public string result { get; set; } = "";
    }

    public sealed class Asker : MvlHandler<Asker>
    {
        protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
            new Dictionary<string, CallRules> { ["ignored"] = CallRules.IgnoreErrors };

        public void Ask(string path, Action<MvlError, Reply?> onAnswer) => Post(path, onAnswer);
    }
}
