using System.Security.Cryptography;
using System.Text;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Logins;

/// <summary>The server's own secret, made at its first use. The logins of accounts are derived from it, so no other server has the same.</summary>
internal static class ServerKey
{
    /// <summary>Login ids of accounts begin with it.</summary>
    public const string LoginPrefix = "EML";

    /// <summary>The login id of an account.</summary>
    public static string LoginOf(Db db, string email) => LoginPrefix + Derive(db, email);

    /// <summary>By this, clients tell servers apart: an address may change, or lead to another server one day.</summary>
    public static string PublicId(Db db) => Derive(db, "server id")[..16]; // no address is without "@"

    private static string Derive(Db db, string text) => Convert.ToHexStringLower(HMACSHA256.HashData(Get(db), Encoding.UTF8.GetBytes(text)));

    private static byte[] Get(Db db)
    {
        if (db.One("SELECT value FROM meta WHERE key = 'server_key'", row => (byte[])row[0]) is { } known)
            return known;
        var key = RandomNumberGenerator.GetBytes(32);
        db.Run("INSERT INTO meta VALUES ('server_key', $1)", key);
        return key;
    }
}
