using Tactorix.Server.Storage;

namespace Tactorix.Server.Summons;

/// <summary>
/// The results drawn for players. A result is returned unchanged until the player has it: a lost response causes no second draw.
/// </summary>
internal static class SummonRolls
{
    public static JsonNode? Find(Db db, string profileId, string key) =>
        db.One("SELECT answer FROM roll WHERE profile_id = $1 AND key = $2", row => row.GetString(0), profileId, key) is { } answer
            ? JsonNode.Parse(answer)
            : null;

    public static void Keep(Db db, string profileId, string key, JsonNode answer) =>
        db.Run("INSERT OR REPLACE INTO roll VALUES ($1, $2, $3)", profileId, key, answer.ToJsonString());

    /// <summary>Deletes a summon that the player has received, and returns its kind and lot; null if there was none.</summary>
    public static (string Kind, int Lot)? Take(Db db, string profileId, string uid)
    {
        var found = db.All(
            "SELECT key, answer FROM roll WHERE profile_id = $1 AND key LIKE 'summon:%' AND json_extract(answer, '$.uid') = $2",
            row => (Key: row.GetString(0), Answer: JsonNode.Parse(row.GetString(1))!), profileId, uid);
        if (found is not [var roll])
            return null;
        db.Run("DELETE FROM roll WHERE profile_id = $1 AND key = $2", profileId, roll.Key);
        return (roll.Answer["group_type"]!.GetValue<string>(), roll.Answer["summon_id"]!.GetValue<int>());
    }
}
