using System.Text;
using System.Text.Json.Nodes;

namespace Tactorix.Server.Tests.Crashes;

/// <summary>
/// Earns one coin after the other, as the game does it: a batch that was not answered is kept, and sent again with the same number and
/// bytes until it is.
/// </summary>
public sealed class SturdyClient(string login) : IDisposable
{
    private const string OneCoin =
        """{"update_revision":REVISION,"update":[{"action":"BuyInternalLot","data":{"rewards":[{"type":"resource","id":"gold","quantity":1}]}}]}""";

    private readonly HttpClient _http = new() { Timeout = TimeSpan.FromSeconds(10) };
    private int _revision;
    private string? _kept;

    public string Id { get; private set; } = "";

    public string Secret { get; private set; } = "";

    /// <summary>What the server has taken.</summary>
    public int Coins { get; private set; }

    /// <summary>Where the server is; not there yet while it is gone.</summary>
    public Task<Uri> Server { get; set; } = new TaskCompletionSource<Uri>().Task;

    /// <summary>A request leaves.</summary>
    public event Action? Asking;

    public async Task Work(Func<bool> mayStop, Random chance)
    {
        while (_kept != null || !mayStop())
        {
            if (Id.Length == 0 || chance.Next(20) == 0)
                Id = ""; // the game itself starts anew now and then
            await TryWork();
        }
    }

    /// <summary>The coins that the server knows.</summary>
    public async Task<(int Coins, int Revision)> Look()
    {
        var profile = await Call("profile/load", "{}");
        return (profile["data"]!["ResourceBit"]!["resources"]!["gold"]!.GetValue<int>(), profile["update_revision"]!.GetValue<int>());
    }

    public void Dispose() => _http.Dispose();

    /// <summary>Earns a coin, if the server is there.</summary>
    public async Task TryWork()
    {
        try
        {
            if (Id.Length == 0)
                await LogIn();
            _kept ??= OneCoin.Replace("REVISION", $"{_revision + 1}");
            var answer = await Call("profile/update", _kept);
            _revision = answer["update_revision"]!.GetValue<int>();
            _kept = null;
            Coins++;
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException)
        {
            // The server is gone; what was kept goes out when it is back.
        }
    }

    private async Task LogIn()
    {
        var answer = await Call("profile/get_parent_profile_id", "{}");
        (Id, Secret) = (answer["profile_id"]!.GetValue<string>(), answer["session_id"]!.GetValue<string>());
        if (_kept == null)
            _revision = (await Look()).Revision;
    }

    public async Task<JsonNode> Call(string path, string body)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(await Server, "gs_api/" + path))
        {
            Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)),
        };
        request.Headers.Add("MVL-Login-ID", login);
        request.Headers.Add("MVL-Player-ID", Id);
        request.Headers.Add("MVL-Game-Session-ID", Secret);
        Asking?.Invoke();
        using var response = await _http.SendAsync(request);
        var answer = JsonNode.Parse(await response.Content.ReadAsByteArrayAsync())!;
        return answer["result"] ?? throw new InvalidOperationException($"{path}: {answer}");
    }
}
