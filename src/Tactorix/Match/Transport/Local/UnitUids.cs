using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>Names units as clients do, "u_foe_12_2_7": both sides then call a unit the same, a merged one too.</summary>
internal static class UnitUids
{
    public static string Make(string playerId, int monsterId, int grade, int number) =>
        MonsterDataUtils.GenerateMonsterUid(playerId[..Math.Min(3, playerId.Length)], Text(monsterId), Text(grade), Text(number));

    /// <summary>A number that none of the player's units has.</summary>
    public static int NextNumber(SocketsPlayerData player) => 1 + player.collection.Keys.Select(NumberOf).DefaultIfEmpty().Max();

    /// <summary>0 for a uid of another kind.</summary>
    public static int NumberOf(string uid) =>
        int.TryParse(uid.AsSpan(uid.LastIndexOf('_') + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
