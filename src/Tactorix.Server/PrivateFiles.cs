using System.Runtime.InteropServices;

namespace Tactorix.Server;

/// <summary>Keeps the server's files from the other users of the machine: they hold profiles, support requests and codes.</summary>
internal static partial class PrivateFiles
{
    private const UnixFileMode Others = UnixFileMode.OtherRead | UnixFileMode.OtherWrite | UnixFileMode.OtherExecute;
    private const uint OwnerOnly = 0b_000_111_111;

    private static readonly string[] Known = ["server.*", "operator.json", "backups", "sinks"];

    /// <summary>
    /// From now on, all files that this process creates are for its own user only. Files of earlier starts are closed to others.
    /// </summary>
    public static void Begin(string dataFolder)
    {
        if (OperatingSystem.IsWindows())
            return; // a user's folders are private there
        _ = umask(OwnerOnly);
        if (!Directory.Exists(dataFolder))
            return;
        foreach (var entry in Known.SelectMany(name => new DirectoryInfo(dataFolder).EnumerateFileSystemInfos(name)))
            if (entry.Exists && (entry.UnixFileMode & Others) != 0) // a running server's drafts come and go, and are closed already
                DataFolder.EvenOnAFullDisk(() => entry.UnixFileMode &= ~Others);
    }

    [LibraryImport("libc")]
    private static partial uint umask(uint mask);
}
