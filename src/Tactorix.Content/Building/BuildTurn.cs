namespace Tactorix.Content.Building;

/// <summary>
/// The turn to build a folder, which one build has at a time: the game and the tests may both want to. It is a lock on a file beside
/// the folder, so it counts for every terminal and user, and for this copy of the project only. The system lets go of it when a build
/// is stopped.
/// </summary>
internal sealed class BuildTurn : IDisposable
{
    private static readonly TimeSpan TimeBetweenAttempts = TimeSpan.FromMilliseconds(50);

    private readonly FileStream _lock;

    private BuildTurn(FileStream held) => _lock = held;

    /// <summary>Waits until no other build of the folder runs.</summary>
    public static BuildTurn Take(string output)
    {
        var file = Path.GetFullPath(output).TrimEnd('/', '\\') + ".lock";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        for (; ; Task.Delay(TimeBetweenAttempts).Wait())
            try
            {
                return new(new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException) when (File.Exists(file)) // otherwise it could not be created
            {
                // Another build has it.
            }
    }

    public void Dispose() => _lock.Dispose();
}
