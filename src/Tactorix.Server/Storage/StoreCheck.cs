using Microsoft.Data.Sqlite;

namespace Tactorix.Server.Storage;

/// <summary>Keeps a damaged database from being served, replaced or backed up.</summary>
internal static class StoreCheck
{
    /// <summary>Opens the database unless it is damaged, or missing although it once held players.</summary>
    /// <exception cref="InvalidDataException">Names the file and what can be done. The file stays as it is.</exception>
    /// <exception cref="SqliteException">It can't be read, which says nothing about its state: see <see cref="StorageFault"/>.</exception>
    public static Db Open(string file)
    {
        var backup = Backups.In(Path.GetDirectoryName(file)!).FirstOrDefault();
        if (backup != null && new FileInfo(file) is { Exists: false } or { Length: 0 })
            throw Damaged(file, "is missing or empty", backup);
        var db = new Db(file);
        try
        {
            return FindFault(db) is { } fault ? throw Damaged(file, $"is damaged ({fault})", backup) : db;
        }
        catch
        {
            db.Dispose();
            throw;
        }
    }

    /// <summary>Null for a sound database.</summary>
    public static string? FindFault(Db db)
    {
        try
        {
            return db.One("PRAGMA quick_check(1)", row => row.GetString(0)) is var verdict and not "ok" ? verdict?.Split('\n')[^1] : null;
        }
        catch (SqliteException error) when (StorageFault.IsDamage(error))
        {
            return error.Message;
        }
    }

    private static InvalidDataException Damaged(string file, string fault, string? backup) => new(
        $"{file} {fault}. Move server.db* away"
        + (backup == null
            ? " to begin anew."
            : $" and copy backups/{Path.GetFileName(backup)} in its place, or move the backups away too to begin anew."));
}
