using System.Globalization;
using Tactorix.Server.Http;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;
using Tactorix.Server.Summons;

namespace Tactorix.Server.Rewards;

/// <summary>Codes that bring rewards, each once for a player. The operator writes them down.</summary>
internal sealed class ExchangeCodes(Store store, OperatorFile operators, TimeProvider time)
{
    private const int Unknown = 31001;
    private const int Expired = 31002;
    private const int NotForYou = 31003;
    private const int Used = 31004;
    private const int UsedUp = 31005;

    /// <summary>Before a reward's id, its key among the rolls until the player takes it.</summary>
    private const string Waiting = "exchange:";

    public void AddTo(Router router) => router.Add("rewards/get_exchange_reward", Look);

    /// <summary>The player takes a reward of a code. That uses the code; looking it up doesn't.</summary>
    /// <returns>False when the player has not typed the code, or has taken the reward before.</returns>
    public static bool Use(Db db, string profileId, string rewardId, string now)
    {
        if (db.Run("DELETE FROM roll WHERE profile_id = $1 AND key = $2", profileId, Waiting + rewardId) == 0)
            return false;
        var code = rewardId.LastIndexOf(':') is >= 0 and var end ? rewardId[..end] : rewardId; // the code may hold a ":", too
        db.Run("INSERT OR IGNORE INTO code_use VALUES ($1, $2, $3)", profileId, code, now);
        return true;
    }

    private async Task<JsonNode?> Look(Call call)
    {
        var typed = call.Text("exchange_code").Trim().ToUpperInvariant();
        var code = operators.Now.codes.Find(code => code.code.Trim().ToUpperInvariant() == typed)
            ?? throw new RefusedException(Unknown, "There is no such code");
        var now = time.GetUtcNow().UtcDateTime;
        if (now < code.from || now > code.to)
            throw new RefusedException(Expired, "The code is not valid now");
        var (league, isUsed, uses) = store.Read(db => (
            Profile.Get(db, call.ProfileId).Pvp.max_league_ever,
            db.One("SELECT 1 FROM code_use WHERE profile_id = $1 AND code = $2", _ => true, call.ProfileId, typed),
            db.One("SELECT count(*) FROM code_use WHERE code = $1", row => row.GetInt32(0), typed)));
        if (isUsed)
            throw new RefusedException(Used, "You have used the code");
        if (uses >= code.uses)
            throw new RefusedException(UsedUp, "The code has been used too often");
        if (league < code.league)
            throw new RefusedException(NotForYou, "Your league is too low");
        List<JsonObject> rewards =
        [
            .. code.rewards.Select((reward, i) => new JsonObject
            {
                ["id"] = string.Create(CultureInfo.InvariantCulture, $"{typed}:{i}"),
                ["count"] = reward.count, ["reward_id"] = reward.id, ["reward_type"] = reward.type,
            }),
        ];
        await store.Write(db => rewards.ForEach(reward => SummonRolls.Keep(db, call.ProfileId, Waiting + reward["id"], reward)));
        return new JsonObject { ["rewards"] = new JsonArray([.. rewards]) };
    }
}
