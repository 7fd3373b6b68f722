using Tactorix.Net;
using Tactorix.Serialization;

namespace Tactorix.Config.Tables;

/// <summary>Keeps the stored tables in step with the server.</summary>
public sealed partial class ConfigRequestHandler : MvlHandler<ConfigRequestHandler>
{
    private string _getConfigHashesUrl = "";
    private string _getConfigDataDynamicUrl = "";

    /// <summary>Table downloads since the last restart of the game.</summary>
    public static int ConfigsRequestedCount { get; set; }

    public override void Init(string gameServerUrl, string cachedContentUrl)
    {
        _getConfigHashesUrl = gameServerUrl + "configs/get_config_hashes";
        _getConfigDataDynamicUrl = cachedContentUrl + "configs_msgpack/";
    }

    public override bool CanRetryRequest(string url) =>
        url == _getConfigHashesUrl || url.Contains(_getConfigDataDynamicUrl, StringComparison.Ordinal);

    /// <summary>
    /// Fetches what has changed among the tables that the client reads, and deletes those that the server no longer lists.
    /// </summary>
    /// <param name="onUpdated">The fetched tables by name, and the context for later requests.</param>
    /// <param name="onFailed">Runs instead when the list or a table could not be downloaded. The stored tables stay unchanged.</param>
    public void UpdateConfigs(
        IReadOnlySet<string> actualConfigs, Action<Dictionary<string, ConfigData>, string> onUpdated, Action<MvlError> onFailed) =>
        RequestHashes(null, useCurrentContext: false, (error, response) =>
        {
            Log.Info($"OnAllConfigStatesLoaded {error.noError}");
            var listed = Listed(response);
            if (error.noError && listed.Count == 0)
                error = new(ErrorType.ResponseFormatError, "ConfigsError", "The server has listed no tables");
            if (!error.noError)
            {
                Log.Error("OnConfigStatesLoaded. error: " + error);
                onFailed(error);
                return;
            }
            var stored = ConfigsStorageManager.GetAllConfigsList();
            var wanted = listed.Keys.Where(name => IsWanted(name, actualConfigs) && IsOutdated(name, listed, stored)).ToList();
            foreach (var name in stored.Keys.Except(response!.result!.config_data!.Keys).Where(ConfigsStorageManager.IsSafeName))
                ConfigsStorageManager.RemoveConfig(name);
            RequestConfigsData(wanted, listed, (fetched, failure) =>
            {
                if (failure == null)
                    onUpdated(fetched, response.result.config_context ?? "");
                else
                    onFailed(failure);
            });
        });

    /// <summary>Fetches the tables whose names contain one of these; with <paramref name="force"/> also unchanged ones.</summary>
    /// <param name="onUpdated">The downloaded tables by name; empty when the server did not respond.</param>
    public void UpdateRequiredConfigs(
        IReadOnlyList<string> configNames, Action<Dictionary<string, ConfigData>> onUpdated, bool force = false) =>
        RequestHashes(configNames, useCurrentContext: true, (error, response) =>
        {
            Log.Info($"OnConfigStatesLoaded {error.noError}");
            if (!error.noError)
            {
                Log.Error("OnConfigStatesLoaded. error: " + error);
                onUpdated([]);
                return;
            }
            var listed = Listed(response);
            var stored = ConfigsStorageManager.GetCustomConfigsList(configNames);
            var wanted = listed.Keys
                .Where(name => configNames.Any(part => name.Contains(part, StringComparison.Ordinal)))
                .Where(name => force || stored.GetValueOrDefault(name) != listed[name].hash);
            RequestConfigsData([.. wanted], listed, (fetched, _) => onUpdated(fetched));
        });

    /// <summary>Fetches the hashes of these tables only.</summary>
    public void GetConfigsHashes(IReadOnlyList<string> configNames, Action<MvlError, GetConfigStatesResponse?> onHashesLoaded) =>
        RequestHashes(configNames, useCurrentContext: true, onHashesLoaded);

    private void RequestHashes(IReadOnlyList<string>? names, bool useCurrentContext, Action<MvlError, GetConfigStatesResponse?> onLoaded) =>
        SendRequest(_getConfigHashesUrl, onLoaded,
            new GetConfigStatesRequest { config_names = names, use_current_context = useCurrentContext },
            SerializerType.JSON, "POST");

    private static bool IsWanted(string name, IReadOnlySet<string> actualConfigs) =>
        !name.Contains(ConfigsDependencyResolver.LocalNamePart, StringComparison.Ordinal)
        && (actualConfigs.Contains(name)
            || ConfigsDependencyResolver.ConfigsWithNotSameNames.Any(part => name.Contains(part, StringComparison.Ordinal)));

    private static bool IsOutdated(string name, Dictionary<string, ConfigHashData> listed, Dictionary<string, string> stored) =>
        stored.GetValueOrDefault(name) != listed[name].hash
        || (ConfigsDependencyResolver.RequestRevision.Contains(name) && !ConfigsStorageManager.HasXmlRevisionInStorage(name));
}
