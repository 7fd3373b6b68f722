using Microsoft.Data.Sqlite;

namespace Tactorix.Server.Storage;

/// <summary>
/// Recognises errors that a full disk or missing rights cause. What is stored stays sound, and changes wait in their games.
/// </summary>
internal static class StorageFault
{
    private const int LeastRoom = 1 << 20; // with less, the database fails in many ways

    // Error codes of SQLite.
    private const int NoRights = 3, ReadOnly = 8, Disk = 10, Damaged = 11, Full = 13, CannotOpen = 14, NoDatabase = 26;

    // Error codes of Linux and Windows.
    private const int FullOnLinux = 28, ReadOnlyOnLinux = 30, FullOnWindows = unchecked((int)0x80070070);

    public static bool Is(Exception error) => error switch
    {
        SqliteException database => database.SqliteErrorCode is NoRights or ReadOnly or Disk or Full or CannotOpen,
        IOException file => file.HResult is FullOnLinux or ReadOnlyOnLinux or FullOnWindows,
        _ => error is UnauthorizedAccessException,
    };

    /// <summary>Whether the database itself is damaged.</summary>
    public static bool IsDamage(SqliteException error) => error.SqliteErrorCode is Damaged or NoDatabase;

    /// <summary>Says what is wrong with the folder, and what can be done.</summary>
    public static string Describe(Exception error, string folder) => IsFull(error, folder)
        ? $"The disk is full: there is no room left for {folder}. Make some and start again. Nothing is lost."
        : $"{folder} can't be written ({error.Message.TrimEnd('.')}). Give this user the right to write there, or take another folder with --data. Nothing is lost.";

    private static bool IsFull(Exception error, string folder)
    {
        if (error is SqliteException { SqliteErrorCode: Full } or IOException { HResult: FullOnLinux or FullOnWindows })
            return true;
        try
        {
            return new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace < LeastRoom;
        }
        catch (Exception unknown) when (unknown is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return false;
        }
    }
}
