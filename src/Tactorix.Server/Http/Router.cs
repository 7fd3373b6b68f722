using System.Collections.Concurrent;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Tactorix.Server.Logins;
using Tactorix.Server.Rewards;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Http;

/// <summary>Dispatches each request to its handler.</summary>
/// <param name="isPlaying">Whether a player, given by the profile's id, is in a match. A maintenance lets the player finish it.</param>
internal sealed class Router(
    ServerOptions options, Sessions sessions, TimeProvider time, OperatorFile operators, Func<string, bool> isPlaying)
{
    private const string Calls = "/gs_api/";
    private const string ServerTime = "X-SERVERTIME";
    private const int ShortBody = 16 << 10;

    private readonly Dictionary<string, (Func<Call, Task<JsonNode?>> Answer, bool IsOpen)> _calls = [];
    private readonly List<(string Prefix, Func<HttpContext, string, Task> Answer)> _pages = [];
    private readonly ConcurrentDictionary<string, Turns> _turnsOfPlayers = [];
    private readonly Turns _longBodiesOfStrangers = new(16);

    /// <summary>The whole paths of all calls.</summary>
    public IEnumerable<string> Paths => _calls.Keys;

    /// <summary>Adds a call for logged-in players, named without "/gs_api/". A handler may return null for an empty result.</summary>
    public void Add(string path, Func<Call, Task<JsonNode?>> answer) => _calls.Add(Calls + path, (answer, false));

    /// <summary>Adds a call that needs no login, by its whole path or without "/gs_api/".</summary>
    public void AddOpen(string path, Func<Call, Task<JsonNode?>> answer) =>
        _calls.Add(path.StartsWith('/') ? path : Calls + path, (answer, true));

    /// <summary>Adds a handler for everything below a path. It gets the rest of the path and writes the response itself.</summary>
    public void AddPages(string prefix, Func<HttpContext, string, Task> answer) => _pages.Add((prefix, answer));

    public async Task Handle(HttpContext context)
    {
        context.Response.Headers[ServerTime] = Answers.Date(time.GetUtcNow().UtcDateTime);
        var path = context.Request.Path.Value ?? "";
        try
        {
            if (_calls.TryGetValue(path, out var call))
                await Answers.Result(
                    context, await (call.IsOpen ? AnswerAnybody(context, call.Answer) : AnswerPlayer(context, call.Answer)));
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
        catch (Exception error) when (error is ConnectionResetException || context.RequestAborted.IsCancellationRequested)
        {
            // The client has disconnected.
        }
        catch (BadHttpRequestException) when (!context.Response.HasStarted)
        {
            await Answers.Error(context, RefusedException.BadRequest, "The request came too slowly, or not whole");
        }
        catch (Exception error) when (StorageFault.Is(error) && !context.Response.HasStarted)
        {
            Log.Error(StorageFault.Describe(error, options.DataFolder));
            await Answers.Error(context, RefusedException.CannotStore, "The server can't store anything");
        }
        catch (Exception error)
        {
            // Other paths may hold secrets.
            Log.Error($"{(_calls.ContainsKey(path) ? path : path.Split('/').ElementAtOrDefault(1))} has failed: {error}");
            if (!context.Response.HasStarted)
                await Answers.Error(context, RefusedException.ServerFault, "The server has failed");
        }
    }

    private async Task<Call> Read(HttpContext context, string profileId)
    {
        var bytes = await RequestBody.ReadAsync(context.Request);
        return new(context, profileId, bytes, RequestBody.Parse(bytes));
    }

    private async Task<JsonNode?> AnswerAnybody(HttpContext context, Func<Call, Task<JsonNode?>> answer)
    {
        var isShort = context.Request.ContentLength <= ShortBody
            || context.Features.Get<IHttpRequestBodyDetectionFeature>() is { CanHaveBody: false };
        return await answer(
            await (isShort ? Read(context, "") : _longBodiesOfStrangers.Take(() => Read(context, ""), context.RequestAborted)));
    }

    /// <summary>
    /// Checks the session before reading the body. A player's calls run one at a time, so many use no more resources than one.
    /// </summary>
    private async Task<JsonNode?> AnswerPlayer(HttpContext context, Func<Call, Task<JsonNode?>> answer)
    {
        if (operators.IsMaintenance(options.Time.GetUtcNow().UtcDateTime)
            && !isPlaying(context.Request.Headers["MVL-Player-ID"].ToString()))
            throw new RefusedException(RefusedException.Maintenance, "The server is being looked after");
        var profileId = await sessions.Check(context);
        if (ClientVersion.Read(context.Request.Headers["MVL-Version"].ToString()) is { } version && version < options.MinVersion)
            throw new RefusedException(RefusedException.OldVersion, "This version is too old");
        return await _turnsOfPlayers.GetOrAdd(profileId, _ => new(1))
            .Take(async () => await answer(await Read(context, profileId)), context.RequestAborted);
    }
}
