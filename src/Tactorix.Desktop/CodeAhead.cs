using System.Runtime;

namespace Tactorix.Desktop;

/// <summary>
/// The runtime records which code a session needs, and compiles it on another core in the next one. The start has a record of its own,
/// so that it doesn't wait for the code of windows.
/// </summary>
internal static class CodeAhead
{
    private static bool _isPlaying;

    /// <param name="folder">Where the records are kept. They are written at the end, so it may be created after this.</param>
    public static void Start(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("start.jit");
    }

    /// <summary>
    /// Call it when the game is ready. After a restart it does nothing: a new record would lack what has been compiled before.
    /// </summary>
    public static void Play()
    {
        if (!_isPlaying)
            ProfileOptimization.StartProfile("play.jit");
        _isPlaying = true;
    }
}
