using Microsoft.AspNetCore.Http;
using Tactorix.Server.Logins;
using Tactorix.Server.Rewards;

namespace Tactorix.Server.Http;

/// <summary>Leads each request to whoever answers it.</summary>
internal sealed class Router(ServerOptions options, Sessions sessions, OperatorFile operators)
{
    private const string Calls = "/gs_api/";

    private readonly Dictionary<string, (Func<Call, Task<JsonNode?>> Answer, bool IsOpen)> _calls = [];
    private readonly List<(string Prefix, Func<HttpContext, string, Task> Answer)> _pages = [];

    /// <summary>The whole paths of all calls.</summary>
    public IEnumerable<string> Paths => _calls.Keys;

    /// <summary>A call of a logged-in player, named without "/gs_api/". A null answer has nothing to say.</summary>
    public void Add(string path, Func<Call, Task<JsonNode?>> answer) => _calls.Add(Calls + path, (answer, false));

    /// <summary>A call that anybody may make, by its whole path or without "/gs_api/".</summary>
    public void AddOpen(string path, Func<Call, Task<JsonNode?>> answer) => _calls.Add(path.StartsWith('/') ? path : Calls + path, (answer, true));

    /// <summary>Everything below an address; the answer is told the rest of the path and writes itself.</summary>
    public void AddPages(string prefix, Func<HttpContext, string, Task> answer) => _pages.Add((prefix, answer));

    public async Task Handle(HttpContext context)
    {
        context.Response.Headers["X-SERVERTIME"] = Answers.Date(options.Time.GetUtcNow().UtcDateTime);
        var path = context.Request.Path.Value ?? "";
        try
        {
            if (_calls.TryGetValue(path, out var call))
                await Answers.Result(context, await call.Answer(await Read(context, call.IsOpen)));
            else if (_pages.Find(page => path.StartsWith(page.Prefix, StringComparison.Ordinal)) is { Prefix: not null } page)
                await page.Answer(context, path[page.Prefix.Length..]);
            else if (path.StartsWith(Calls, StringComparison.Ordinal))
                throw new RefusedException(RefusedException.NoSuchCall, "There is no such call");
            else
                context.Response.StatusCode = StatusCodes.Status404NotFound;
        }
        catch (RefusedException refused) when (!context.Response.HasStarted)
        {
            await Answers.Error(context, refused.Code, refused.Message);
        }
        catch (Exception) when (context.RequestAborted.IsCancellationRequested)
        {
            // Nobody listens any more.
        }
        catch (Exception error)
        {
            Log.Error($"{(_calls.ContainsKey(path) ? path : path.Split('/').ElementAtOrDefault(1))} has failed: {error}"); // other paths may hold secrets
            if (!context.Response.HasStarted)
                await Answers.Error(context, RefusedException.ServerFault, "The server has failed");
        }
    }

    private async Task<Call> Read(HttpContext context, bool isOpen)
    {
        var bytes = await RequestBody.ReadAsync(context.Request);
        if (!isOpen && operators.IsMaintenance(options.Time.GetUtcNow().UtcDateTime))
            throw new RefusedException(RefusedException.Maintenance, "The server is being looked after");
        var profileId = isOpen ? "" : await sessions.Check(context);
        if (!isOpen && options.MinVersion.Length > 0 && IsOlder(context.Request.Headers["MVL-Version"].ToString(), options.MinVersion))
            throw new RefusedException(RefusedException.OldVersion, "This version is too old");
        return new(context, profileId, bytes, RequestBody.Parse(bytes));
    }

    private static bool IsOlder(string version, string than) =>
        Version.TryParse(version, out var own) && Version.TryParse(than, out var least) && own < least;
}
