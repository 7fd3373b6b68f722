namespace Tactorix.Startup;

/// <summary>The settings of this build: a component of the main scene. Without one the defaults apply.</summary>
public sealed class GameSettings : SceneNode
{
    private static readonly GameSettingsOptions DefaultOptions = new();
    private static readonly VersionData DefaultVersions = new();

    private static GameSettings? _instance;

    // From the blueprint.
    private GameSettingsOptions options = new();
    private VersionData versions = new();

    public static EditorPlatformsIds platformId => GetOptions().platform;

    public static ServerState states => ServerStateController.Instance.states;

    public static bool loadFromAssets => GetOptions().loadFromAssets;

    public static bool useLocalEffects => GetOptions().useLocalEffects;

    public static bool showConfigsError => GetOptions().showConfigsError;

    /// <summary>The program's version, as servers know it.</summary>
    public static string getCurVersion => Versions.version;

    /// <summary>Always "undefinded": the game gets version information from its server, not from a store.</summary>
    public static string appStoreVersion
    {
        get => "undefinded";
        set => Versions.appStoreVersion = value;
    }

    private static VersionData Versions => _instance == null ? DefaultVersions : _instance.versions;

    public static GameSettingsOptions GetOptions() => _instance == null ? DefaultOptions : _instance.options;

    /// <summary>Replaces the table of servers.</summary>
    public static void UpdateStates(IReadOnlyDictionary<string, ServerStateData> dict) => states.states = dict;

    /// <summary>Finds the type in any text that contains a server's name.</summary>
    public static ServerStateType GenerateStateTypeFromString(string text) =>
        text.Contains("stage", StringComparison.Ordinal) ? ServerStateType.Stage
        : text.Contains("release", StringComparison.Ordinal) ? ServerStateType.Release
        : ServerStateType.Dev;

    protected override void OnCreated() => _instance = this;
}

public sealed class GameSettingsOptions
{
    /// <summary>The platform that developers' tools pretend to be.</summary>
    public EditorPlatformsIds platform = EditorPlatformsIds.WindowsEditorAndroid;
    public bool editorIsMobilePlatform;
    public StandalonePlatform standalonePlatform = StandalonePlatform.Local;

    /// <summary>Whether monsters, arenas and effects come from the server's asset packages.</summary>
    public bool loadFromAssets = true;
    public bool useLocalEffects;

    /// <summary>Where the game is rated, on the platforms whose store has it.</summary>
    public Dictionary<PlatformKind, string> reviewPages = [];

    /// <summary>Whether a table that can't be read stops the start with an error window. If false, the error is only logged.</summary>
    public bool showConfigsError = true;
}

/// <summary>The version of each platform's program.</summary>
public sealed class VersionData
{
    private const string Current = "1.0.0";

    public string standalone = Current;
    public string android = Current;
    public string iOS = Current;
    public string web = Current;
    public string editor = Current;
    public string appStoreVersion = "";

    /// <summary>The one that counts, on every platform.</summary>
    public string version
    {
        get => android;
        set => android = value;
    }

    public string editorVersion => editor;
}

public enum EditorPlatformsIds
{
    WindowsEditorStandalone = 0,
    WindowsEditorAndroid = 1,
    WindowsEditorIOS = 2,
    WindowsEditorWebGL = 3,
}

public enum StandalonePlatform
{
    Steam = 0,
    GameRoom = 1,
    Local = 2,
}
