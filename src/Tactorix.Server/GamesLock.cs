namespace Tactorix.Server;

/// <summary>
/// The games of this machine that use a data folder's server each hold this file. The system lets go of it when a game is killed.
/// </summary>
public static class GamesLock
{
    private const int Attempts = 1000;

    /// <summary>Keeps the folder's server running until it is disposed. Null where the folder can't be written.</summary>
    public static IDisposable? Hold(string folder)
    {
        for (var attempt = 0; attempt < Attempts; attempt++) // another process may be checking the lock
        {
            if (TryOpen(folder, FileAccess.Read, FileShare.ReadWrite) is { } held)
                return held;
            Thread.Yield();
        }
        return null;
    }

    public static bool IsHeld(string folder)
    {
        using var alone = TryOpen(folder, FileAccess.ReadWrite, FileShare.None);
        return alone == null && File.Exists(FileIn(folder));
    }

    private static string FileIn(string folder) => Path.Combine(folder, "games.lock");

    // Network drives give an exclusive lock only to who may write, and a shared one only to who may not.
    private static FileStream? TryOpen(string folder, FileAccess access, FileShare share)
    {
        try
        {
            if (share != FileShare.None)
                Directory.CreateDirectory(folder);
            return new(FileIn(folder), FileMode.OpenOrCreate, access, share);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
