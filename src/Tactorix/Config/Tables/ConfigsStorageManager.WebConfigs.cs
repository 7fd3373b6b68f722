namespace Tactorix.Config.Tables;

/// <summary>Tables that are kept as texts in memory, for a device without files.</summary>
public static partial class ConfigsStorageManager
{
    private static readonly Dictionary<string, string> web_configs = [];

    public static IReadOnlyDictionary<string, string> GetWebConfigs() => web_configs;

    public static void SetWebConfig(string configName, string configData) => web_configs[configName] = configData;

    public static void RemoveWebConfig(string configName) => web_configs.Remove(configName);

    public static void ResetWebConfigs() => web_configs.Clear();
}
