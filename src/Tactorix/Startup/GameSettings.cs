namespace Tactorix.Startup;

/// <summary>How this build of the game is set: a component of the main scene. Without one the defaults hold.</summary>
public sealed class GameSettings : SceneNode
{
    private static GameSettings? _instance;

    private bool fromAssets = true;
    private bool configsError = true;
    private string version = "1.0.0";

    /// <summary>Whether monsters, arenas and effects come from the server's asset packages.</summary>
    public static bool loadFromAssets => _instance == null || _instance.fromAssets;

    /// <summary>Whether a table that can't be read stops the start with an error window. Else only the log tells.</summary>
    public static bool showConfigsError => _instance == null || _instance.configsError;

    /// <summary>The program's version, as servers know it.</summary>
    public static string getCurVersion => _instance == null ? "1.0.0" : _instance.version;

    protected override void OnCreated() => _instance = this;
}
