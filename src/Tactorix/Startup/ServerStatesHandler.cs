using System.Collections;

namespace Tactorix.Startup;

/// <summary>Asks a game server which others there are: for the tools of developers.</summary>
public static class ServerStatesHandler
{
    private static readonly string[] StatesForIgnore = ["publish_revision_to_all", "v2"]; // the service lists commands too

    /// <summary>Resolves with the servers by name, in the order of their addresses; rejects without an answer.</summary>
    public static IPromise<IReadOnlyDictionary<string, ServerStateData>> UpdateStates(ServerStateData service)
    {
        var asking = new Deferred<IReadOnlyDictionary<string, ServerStateData>>();
        Initializer.instance.RunRoutine(Ask(service.Address + "/api/v2/tactorix/states", asking));
        return asking;
    }

    private static IEnumerator Ask(string url, Deferred<IReadOnlyDictionary<string, ServerStateData>> asking)
    {
        using var request = new WebRequest("GET", url);
        request.Send();
        yield return request;
        if (request.Error.Length > 0 || !MyUtil.IsValidJson(request.Text, out _))
        {
            Log.Error($"{url} does not list any servers: {request.Status} {request.Error}");
            asking.Reject();
            yield break;
        }
        var states = new OrderedDictionary<string, ServerStateData>();
        foreach (var (name, address) in MyUtil.JsonStringToObject<Dictionary<string, string>>(request.Text)!.OrderBy(entry => entry.Value, StringComparer.Ordinal))
            if (!StatesForIgnore.Contains(address))
                states[name] = new(address.Replace("http://", "").Replace("https://", ""), address.Contains("https", StringComparison.Ordinal));
        asking.Resolve(states);
    }
}
