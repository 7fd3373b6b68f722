using Tactorix.Net.Plain;

namespace Tactorix.Startup;

/// <summary>Loads the list of other servers from a game server: for developer tools.</summary>
public static class ServerStatesHandler
{
    private static readonly string[] StatesForIgnore = ["publish_revision_to_all", "v2"]; // the service lists commands too

    /// <param name="onComplete">Gets the servers by name, in the order of their addresses. Does not run if the request fails.</param>
    public static void UpdateStates(
        ServerStateData service, Action<IReadOnlyDictionary<string, ServerStateData>> onComplete, bool synchronous = false) =>
        EditorHttpRequest.SendGetRequest<Dictionary<string, string>>(service.Address + "/api/v2/tactorix/states", null, (_, addresses) =>
        {
            if (addresses == null)
            {
                Log.Error($"{service.url} does not list any servers");
                return;
            }
            var states = new OrderedDictionary<string, ServerStateData>();
            foreach (var (name, address) in addresses.OrderBy(entry => entry.Value, StringComparer.Ordinal))
                if (!StatesForIgnore.Contains(address))
                    states[name] = new(
                        address.Replace("http://", "").Replace("https://", ""), address.Contains("https", StringComparison.Ordinal));
            onComplete(states);
        }, synchronous);
}
