/*
 * Checks the plain requests of EditorHttpRequest and the version query of CustomRequestsHandler
 * against the path /tool of the test server. An outcome arrives through a callback, after a wait
 * with Until or, for a synchronous request, before the call returns.
 */
using Tactorix.Net.Plain;

namespace Tactorix.Tests.Net;

public sealed class PlainRequestTests : ServerTest
{
    private string Url => Server.Address + "tool";

    /// <summary>
    /// Expected is the response code and the number of list entries. A page instead of JSON keeps
    /// its 200 but gives no list; a 404 is reported as 0, also without a list.
    /// </summary>
    [Theory]
    [InlineData(200, "[1,2]", "200 2")]
    [InlineData(200, "<html>", "200 ")]
    [InlineData(404, "[1,2]", "0 ")]
    public void Every_outcome_reaches_the_asker_and_nothing_says_who_he_is(int status, string body, string expected)
    {
        Answers["/tool"] = _ => new(body, status);
        string? outcome = null;
        EditorHttpRequest.SendGetRequest<List<int>>(
            Url, null, (response, list) => outcome = $"{response.ResponseCode} {list?.Count}", synchronous: true);
        Assert.Equal(expected, outcome);
        Assert.DoesNotContain(Assert.Single(Server.Asked).Headers.Keys, name => name.StartsWith("MVL", StringComparison.Ordinal));
        Assert.Empty(Shown);
        AllowLogged("The answer is no List"); // for the page
    }

    [Fact]
    public void A_form_goes_in_place_of_the_json()
    {
        var done = false;
        EditorHttpRequest.SendRequest(Url, "POST", null, _ => done = true, "{}", new Dictionary<string, string> { ["cake"] = "plum" });
        Until(() => done);
        var request = Assert.Single(Server.Asked);
        Assert.StartsWith("multipart/form-data", request.Headers["Content-Type"]);
        Assert.Matches(@"name=cake\s+plum", request.Body);
        // A method that isn't supported fails at the call, not through the callback.
        Assert.Throws<ArgumentException>(() => EditorHttpRequest.SendRequest(Url, "PATCH", null, _ => { }));
    }

    /// <summary>
    /// No results and an empty body both give no_version, so the callback has a text in these cases
    /// too.
    /// </summary>
    [Theory]
    [InlineData("""{"resultCount":1,"results":[{"version":"1.4"}]}""", "1.4")]
    [InlineData("""{"resultCount":0,"results":[]}""", "no_version")]
    [InlineData("", "no_version")]
    public void A_store_tells_its_version(string answer, string expected)
    {
        Answers["/tool"] = _ => new(answer);
        var store = Place<CustomRequestsHandler>();
        store.getVersionUrl = Url;
        string? version = null;
        store.RequestAppstoreVersion(told => version = told);
        Until(() => version != null);
        Assert.Equal(expected, version);
    }
}
