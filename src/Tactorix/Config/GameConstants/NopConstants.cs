using System.Runtime.CompilerServices;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>The few settings that come with the version check, before any table. Each is converted once and then cached.</summary>
public sealed class NopConstants(IReadOnlyDictionary<string, string>? constantsDic)
{
    private static readonly ParsedValues Parsed = new();
    private static NopConstants? _instance;

    public static bool Inited => _instance != null;

    public static bool emergency_get_assets_url_enabled => _instance != null && Kept("emergency_get_assets_url_enabled", Bool);

    public static int LocalBundleLoaderCount => Kept("local_bundle_loader_count", Int);

    public static int MaxCountTogetherLoadedAssets => Kept("max_count_together_loaded_assets", Int);

    /// <summary>Seconds.</summary>
    public static int asset_bundle_load_timeout => Kept("asset_bundle_load_timeout", Int);

    // The links that the server's operator has set; empty for none, and before the first version check.
    public static string support_facebook_url => Link("support_facebook_url");

    public static string support_discord_url => Link("support_discord_url");

    public static string support_site_url => Link("support_site_url");

    /// <summary>
    /// The server's own, whatever its address is. Empty before the first version check, and for servers of earlier versions.
    /// </summary>
    public static string server_id => _instance?.Value("server_id") ?? "";

    /// <summary>Makes these constants the current ones. Returns false and logs an error when there are none.</summary>
    public bool TryCreateSingleton()
    {
        if (constantsDic != null)
            _instance = this;
        else
            Log.Error("Nop constants isn't initialized!");
        return constantsDic != null;
    }

    /// <summary>Empty, with an error in the log, for an unknown name.</summary>
    public string GetValue(string key)
    {
        if (Value(key) is { } value)
            return value;
        Log.Error("There is no NOP constant with name: " + key);
        return "";
    }

    private string? Value(string key) => constantsDic!.GetValueOrDefault(key);

    private static string Link(string key) => _instance?.GetValue(key) ?? "";

    private static T Kept<T>(string key, Func<string, T> rule, [CallerMemberName] string accessor = "")
    {
        if (Parsed.TryGet(accessor, out T known))
            return known;
        var answer = _instance ?? throw new InvalidOperationException("No version check has been answered yet");
        var value = rule(answer.GetValue(key));
        Parsed.Keep(accessor, value);
        return value;
    }

    /// <summary>Forgets everything, for tests.</summary>
    internal static void Reset()
    {
        _instance = null;
        Parsed.Clear();
    }
}
