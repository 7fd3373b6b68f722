/*
 * Keeps rewards as table rows and lists them for the client. Add puts a row in and Accept stamps
 * it with the time of the claim; both work on the Db their caller passes in. A claimed row stays
 * in the table, and the empty accepted column is what marks a reward as still open. Each listing
 * first turns the operator's gifts for that player into rows, so the query that follows finds them
 * like other rewards.
 */
using Tactorix.Server.Http;
using Tactorix.Server.Logins;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Rewards;

/// <summary>Rewards that the server keeps for players until they claim them.</summary>
internal sealed class ServerRewards(Store store, OperatorFile operators, TimeProvider time)
{
    /// <summary>
    /// Limits claimed rewards only; an unclaimed one is listed however old it is.
    /// </summary>
    private static readonly TimeSpan TimeShown = TimeSpan.FromDays(30);

    public void AddTo(Router router) => router.Add("rewards/get_rewards", List);

    /// <summary>
    /// The INSERT names no columns, so its values must keep the table's order. The fixed ones are
    /// an empty sender, no time of acceptance, and autoclaim off.
    /// </summary>
    public static void Add(
        Db db, string profileId, string source, string type, string rewardId, int count, string now, JsonObject? extra = null) =>
        db.Run("INSERT INTO reward VALUES ($1, $2, $3, $4, $5, $6, '', $7, $8, NULL, 0)",
            Secrets.NewId(), profileId, source, type, rewardId, count, (extra ?? []).ToJsonString(), now);

    /// <summary>False when there is no such reward, or when it was taken before.</summary>
    public static bool Accept(Db db, string profileId, string id, string now) =>
        db.Run("UPDATE reward SET accepted = $3 WHERE id = $1 AND profile_id = $2 AND accepted IS NULL", id, profileId, now) > 0;

    private async Task<JsonNode?> List(Call call)
    {
        await DeliverGifts(call.ProfileId);
        // Only the first source counts. Without one the parameter is null, which switches the
        // source condition in the query off.
        var source = call.Texts("source") is [var only, ..] ? only : null;
        // The query compares this with the accepted column, so both must be in the same date
        // format.
        var oldest = Answers.Date(time.GetUtcNow().UtcDateTime - TimeShown);
        var rewards = store.Read(db => db.All(
            """
            SELECT id, source, type, reward_id, count, sender, extra, created, accepted, autoclaim FROM reward
            WHERE profile_id = $1 AND ($2 IS NULL OR source = $2) AND (accepted IS NULL OR accepted > $3) ORDER BY created
            """,
            row => (JsonNode)new JsonObject
            {
                ["id"] = row.GetString(0), ["source"] = row.GetString(1), ["reward_type"] = row.GetString(2),
                ["reward_id"] = row.GetString(3), ["count"] = row.GetInt32(4), ["friend"] = row.GetString(5),
                ["extra"] = Extra(row.GetString(6)), ["created_on"] = row.GetString(7),
                ["accepted_on"] = row.IsDBNull(8) ? null : row.GetString(8),
                ["accepted"] = !row.IsDBNull(8), ["autoclaim"] = row.GetBoolean(9),
            },
            call.ProfileId, source, oldest));
        return new JsonObject { ["rewards"] = new JsonArray([.. rewards]) };
    }

    /// <summary>Delivers the operator's gifts. Their rows are kept after the claim, so none is delivered twice.</summary>
    private async Task DeliverGifts(string profileId)
    {
        var now = time.GetUtcNow().UtcDateTime;
        var player = store.Read(db => OperatorData.Addressee.Find(db, profileId));
        var gifts = operators.Now.gifts.FindAll(gift => gift.IsFor(player, now));
        if (gifts.Count == 0)
            return;
        // The row's id joins profile and gift, so a gift that was delivered before collides with
        // its own row and is ignored. A gift that the operator edits under the same id therefore
        // leaves delivered rows as they were.
        await store.Write(db => gifts.Sum(gift => db.Run(
            "INSERT OR IGNORE INTO reward VALUES ($1, $2, 'custom', $3, $4, $5, $6, $7, $8, NULL, $9)",
            $"{profileId}-{gift.id}", profileId, gift.reward.type, gift.reward.id, gift.reward.count, gift.sender ?? "",
            new JsonObject { ["title"] = gift.title }.ToJsonString(), Answers.Date(now), gift.autoclaim)));
    }

    private static JsonObject Extra(string stored)
    {
        // The defaults go in first and the stored values overwrite them: a gift that stores only a
        // title still gets season 0 and empty hints.
        var extra = new JsonObject
        {
            ["season"] = 0, ["league"] = 0, ["place"] = 0, ["fame"] = 0, ["title"] = "", ["hint_title"] = "", ["hint_description"] = "",
        };
        // A JSON node can have only one parent, so each value is cloned before it moves to the new
        // object.
        foreach (var (name, value) in JsonNode.Parse(stored)!.AsObject())
            extra[name] = value?.DeepClone();
        return extra;
    }
}
