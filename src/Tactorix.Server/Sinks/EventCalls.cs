/*
 * Takes error logs and telemetry from clients and passes them to the event files, one JSON object
 * for each report. Both ways go through Clean, which replaces identifying values with short hashes
 * before anything is written. A session ping is the exception: it is answered with a session id
 * and not stored.
 */
using Microsoft.AspNetCore.Http;
using Tactorix.Server.Http;
using Tactorix.Server.Logins;

namespace Tactorix.Server.Sinks;

/// <summary>Stores the clients' reports. A login's id is a secret and is never written.</summary>
internal sealed class EventCalls(EventFiles files)
{
    private static readonly string[] Secret = ["login_id", "device_id", "profile_id", "session_id", "idfa", "advertising_id"];

    public void AddTo(Router router)
    {
        router.AddOpen("stats/report_logs", call =>
        {
            files.Write("errors", Clean(call));
            return Task.FromResult<JsonNode?>(null);
        });
        router.AddPages("/telemetry/", Note);
    }

    private async Task Note(HttpContext context, string rest)
    {
        var bytes = await RequestBody.ReadAsync(context.Request);
        var call = new Call(context, "", bytes, RequestBody.Parse(bytes));
        // A client that already has a session id gets it back; one without gets a new one.
        if (rest.EndsWith("/session_ping", StringComparison.Ordinal))
        {
            var known = call.Text("session_id");
            await Answers.Result(context, new JsonObject { ["session_id"] = known.Length > 0 ? known : Secrets.NewId() });
            return;
        }
        var line = Clean(call);
        // Set after cleaning, so the path decides the event's name even if the body has a field
        // called "event". It is cut to 200 characters.
        line["event"] = rest.Length > 200 ? rest[..200] : rest;
        files.Write("events", line);
        await Answers.Result(context, null);
    }

    private static JsonObject Clean(Call call)
    {
        // A body that isn't a JSON object still gives a line, an empty one.
        var line = call.Body.ValueKind == System.Text.Json.JsonValueKind.Object ? JsonObject.Create(call.Body)! : [];
        // That id is public; anything else in its place may be a login's.
        var isOwnProfile = call.Text("profile_id") == call.Header("MVL-Player-ID");
        // Equal values give equal hashes, so lines from one device can still be matched. Missing
        // and empty values stay as they are.
        foreach (var name in Secret)
            if (line[name] is JsonValue value && value.ToString() is { Length: > 0 } secret && !(name == "profile_id" && isOwnProfile))
                line[name] = Secrets.Hash(secret)[..16];
        return line;
    }
}
