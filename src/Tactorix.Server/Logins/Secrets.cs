using System.Security.Cryptography;
using System.Text;

namespace Tactorix.Server.Logins;

/// <summary>Creates secrets, and the hashes that are stored in their place.</summary>
internal static class Secrets
{
    private const string Letters = "abcdefghijklmnopqrstuvwxyz0123456789";
    private const string ClearLetters = "ACDEFGHJKLMNPQRTUVWXY3479"; // without look-alikes: people read them out to each other

    public static string NewSession() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    /// <summary>Without "_": names of units begin with a part of it.</summary>
    public static string NewProfileId() => RandomNumberGenerator.GetString(Letters, 20);

    public static string NewRedeemCode() => RandomNumberGenerator.GetString(ClearLetters, 9);

    /// <summary>For an invented player, who keeps it at every start of the server.</summary>
    public static string NewRedeemCode(Random chance) => new(chance.GetItems<char>(ClearLetters, 9));

    public static string NewId() => RandomNumberGenerator.GetString(Letters, 24);

    /// <summary>Used in place of the secret in the store and in logs.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
