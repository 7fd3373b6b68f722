/*
 * Sends JSON calls to the server's HTTP interface for one login and keeps what later calls need:
 * the player's id, the session's secret and the profile's revision. LogIn must come first, since
 * it fills all three; Load and EarnCoin then go through Call as well.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Benchmarks.Server;

/// <summary>Speaks to the server as a game does, and is light enough for hundreds in one process.</summary>
internal sealed class PlainClient(Uri server, string login) : IDisposable
{
    private const string OneCoin =
        """{"update_revision":REVISION,"update":[{"action":"BuyInternalLot","data":{"rewards":[{"type":"resource","id":"gold","quantity":1}]}}]}""";

    private readonly HttpClient _http = new() { Timeout = TimeSpan.FromSeconds(10) };
    /// <summary>
    /// The last revision known or used. Load takes it from the server, EarnCoin counts it on, so
    /// one client's calls should follow each other.
    /// </summary>
    private int _revision;

    public string Id { get; private set; } = "";

    public string Secret { get; private set; } = "";

    public async Task LogIn()
    {
        var answer = await Call("profile/get_parent_profile_id", "{}");
        (Id, Secret) = (answer["profile_id"]!.GetValue<string>(), answer["session_id"]!.GetValue<string>());
        await Load();
    }

    public async Task Load() => _revision = (await Call("profile/load", "{}"))["update_revision"]!.GetValue<int>();

    /// <summary>
    /// The number is raised before sending: after a load that gave 7, the first coin goes out with
    /// 8 and the next with 9.
    /// </summary>
    public Task EarnCoin() => Call("profile/update", OneCoin.Replace("REVISION", $"{++_revision}"));

    public async Task<JsonNode> Call(string path, string body)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(server, "gs_api/" + path))
        {
            Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)),
        };
        // During the first call of LogIn the id and secret are still empty, and only the login
        // tells who is asking.
        request.Headers.Add("MVL-Login-ID", login);
        request.Headers.Add("MVL-Player-ID", Id);
        request.Headers.Add("MVL-Game-Session-ID", Secret);
        using var response = await _http.SendAsync(request);
        var answer = JsonNode.Parse(await response.Content.ReadAsByteArrayAsync())!;
        // Success is judged by the body: an answer without a result throws, with the path and the
        // whole answer in the message.
        return answer["result"] ?? throw new InvalidOperationException($"{path}: {answer}");
    }

    public void Dispose() => _http.Dispose();
}
