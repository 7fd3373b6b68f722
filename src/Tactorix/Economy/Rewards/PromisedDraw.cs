using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Tactorix.Player;

namespace Tactorix.Economy.Rewards;

/// <summary>Draws that come out the same for one player and occasion, however often the game is started.</summary>
internal static class PromisedDraw
{
    /// <summary>
    /// Every candidate draws a time of its own, shorter for a greater weight, and the first one wins. So the chances are those of any draw
    /// by weight, but another friend in the pool, or a changed weight, rarely changes who has been promised.
    /// </summary>
    public static T? Choose<T>(IReadOnlyList<T> candidates, string occasion, Func<T, string> id, Func<T, float>? weight) =>
        candidates.MinBy(candidate => -Math.Log(Roll($"{occasion} {id(candidate)}")) / Math.Abs(weight?.Invoke(candidate) ?? 1));

    /// <summary>Any number above 0 and below 1.</summary>
    public static double Roll(string occasion)
    {
        var seed = Encoding.UTF8.GetBytes($"{Locator.GetService<IPlayerIdentity>()?.ProfileId} {occasion}");
        return ((BinaryPrimitives.ReadUInt64LittleEndian(SHA256.HashData(seed)) >> 12) + 0.5) / (1L << 52);
    }
}
