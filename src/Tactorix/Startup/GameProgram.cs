namespace Tactorix.Startup;

/// <summary>
/// Connects the game to the program that runs it. Without one, as in tools that only use the main scene, the game doesn't start.
/// </summary>
public sealed class GameProgram : SceneNode
{
    private static GameProgram? _instance;

    private Func<Task<Uri>> _findServer = null!;
    private Action? _onReady;

    public static bool IsThere => _instance != null;

    /// <summary>Starts the game: at once if the main scene is loaded, otherwise as soon as it is.</summary>
    /// <param name="findServer">Returns the address of the release server. Runs at each start, because the server may have changed.</param>
    /// <param name="onReady">Runs when the hub or a restored match is shown; again after each restart.</param>
    public static void Begin(Func<Task<Uri>> findServer, Action? onReady)
    {
        var item = new SceneItem(nameof(GameProgram));
        item.Persist();
        _instance = item.Add<GameProgram>();
        _instance._findServer = findServer;
        _instance._onReady = onReady;
        ApplicationExt.Init();
        SceneItem.FindNode<XmlHelpersInitializer>().Live()?.InitOnce();
    }

    internal static Task<Uri> FindServer() => _instance!._findServer();

    internal static void TellReady() => _instance.Live()?._onReady?.Invoke();
}
