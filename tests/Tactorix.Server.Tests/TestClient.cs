/*
 * Sends POST requests to the server under test with the headers that name the player, and checks
 * what a response must have. A call goes from Result or Error through Call, which parses the
 * answer, to Send, which deals in raw bytes. LogIn fills Id, Secret and Revision, which later
 * requests and batches build on. Update raises Revision by itself; a test that sends a batch
 * through Error must choose the number and leaves Revision as it is.
 */
using System.Globalization;
using System.Text;

namespace Tactorix.Server.Tests;

/// <summary>Talks to a server as the game does, but sends exactly what a test specifies.</summary>
internal sealed class TestClient(Uri server, string login) : IDisposable
{
    private readonly HttpClient _http = new() { BaseAddress = server };

    public Uri Server => server;

    public string Login { get; set; } = login;

    public string Id { get; set; } = "";

    public string Secret { get; set; } = "";

    public int Revision { get; set; }

    public string Version { get; set; } = "";

    /// <summary>As the last response has told it.</summary>
    public DateTime ServerTime { get; private set; }

    public async Task LogIn()
    {
        // On a new client this request goes out with empty Id and Secret. Both are set before
        // Load, whose request carries them.
        var answer = await Result("profile/get_parent_profile_id");
        (Id, Secret) = (answer["profile_id"]!.GetValue<string>(), answer["session_id"]!.GetValue<string>());
        Revision = (await Load())["update_revision"]!.GetValue<int>();
    }

    public Task<JsonNode> Load() => Result("profile/load");

    public async Task<JsonNode> Bits() => (await Load())["data"]!;

    /// <summary>Sends changes as the next batch: JSON as "action":"ChangeName","data":{…}.</summary>
    public async Task Update(params string[] actions)
    {
        // Counted up before the call, so after a failed update the number stays raised until a
        // test or LogIn sets it.
        Revision++;
        Assert.Equal(Revision, (await Result("profile/update", Batch(Revision, actions)))["update_revision"]!.GetValue<int>());
    }

    /// <summary>
    /// An action comes without its outer braces, which are added here together with a fixed time.
    /// </summary>
    public static string Batch(int revision, params string[] actions) =>
        $$"""{"update_revision":{{revision}},"update":[{{string.Join(',', actions.Select(action => $$"""{{{action}},"action_time":"2026-03-10T12:00:00Z"}"""))}}]}""";

    /// <summary>The result of a call that must succeed.</summary>
    public async Task<JsonNode> Result(string path, string body = "{}")
    {
        var answer = await Call(path, body);
        Assert.True(answer["error"] == null, $"{path}: {answer}");
        return answer["result"]!;
    }

    /// <summary>The code of the error, 0 without one.</summary>
    public async Task<int> Error(string path, string body = "{}") => (await Call(path, body))["error"]?["code"]!.GetValue<int>() ?? 0;

    public async Task<JsonNode> Call(string path, string body = "{}") => JsonNode.Parse(await Send(path, Encoding.UTF8.GetBytes(body)))!;

    public async Task<byte[]> Send(string path, byte[] body)
    {
        // "profile/load" becomes "/gs_api/profile/load", while a path with a leading slash is sent
        // as it is.
        using var request = new HttpRequestMessage(HttpMethod.Post, path.StartsWith('/') ? path : "/gs_api/" + path)
        {
            Content = new ByteArrayContent(body),
        };
        // Added without validation, so that the value is not parsed and its trailing space is
        // kept.
        request.Content.Headers.TryAddWithoutValidation("Content-Type", "application/json ");
        request.Headers.Add("MVL-Login-ID", Login);
        request.Headers.Add("MVL-Player-ID", Id);
        request.Headers.Add("MVL-Game-Session-ID", Secret);
        request.Headers.Add("MVL-Version", Version);
        using var response = await _http.SendAsync(request);
        // Errors are told in the body, so the status has to be 200 for them too.
        Assert.Equal(200, (int)response.StatusCode);
        var time = Assert.Single(response.Headers.GetValues("X-SERVERTIME"));
        // With a "Z", Parse would convert the time to the local zone.
        Assert.DoesNotContain("Z", time);
        ServerTime = DateTime.Parse(time, CultureInfo.InvariantCulture);
        return await response.Content.ReadAsByteArrayAsync();
    }

    public async Task<byte[]> Get(string path) => await _http.GetByteArrayAsync(path);

    public void Dispose() => _http.Dispose();
}
