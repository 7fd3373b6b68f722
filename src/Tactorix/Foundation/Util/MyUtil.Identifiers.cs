using System.Security.Cryptography;
using System.Text;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    private const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    private static int _guidCounter = -1;

    /// <summary>"0", "1", "2" and so on: a text that no other call in this run of the process gets, on any thread.</summary>
    public static string GetNewGuidString() => Interlocked.Increment(ref _guidCounter).ToString();

    public static string GetAccountGuidString() => Guid.NewGuid().ToString();

    /// <summary>The digest as 32 lower-case hex digits. For names and comparisons only; MD5 is not secure.</summary>
    public static string GetMD5(string source) => GetMD5(GetBytes(source));

    /// <inheritdoc cref="GetMD5(string)"/>
    public static string GetMD5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    public static byte[] GetBytes(string str) => Encoding.UTF8.GetBytes(str);

    /// <summary>Random letters and digits. Logins and devices are named with them, so they come from a cryptographic generator.</summary>
    public static string GetRandomStr(int length) => RandomNumberGenerator.GetString(Alphabet, length);

    /// <summary>The form in which a typed password is sent: unchanged, over a secure connection.</summary>
    public static string GetPassword(string source) => source;
}
