/*
 * Answers the routes that draw summons and roulette spins on the server. Each request becomes a
 * key, and within one store write the answer kept under that key is returned if there is one;
 * otherwise a new one is drawn and kept through SummonRolls. Summon takes its lots from the
 * content tables and draws through MonsterDraws or EquipDraws, while Spin picks among lots found
 * in the profile. Neither credits the rewards to the player.
 */
using System.Globalization;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Logins;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Summons;

/// <summary>Draws random rewards where the client may not draw them itself.</summary>
internal sealed class SummonCalls(Store store, LiveContent content, Random chance)
{
    private const string SpecialGroup = "Special";

    public void AddTo(Router router)
    {
        router.Add("summon/cached_summon", call => Summon(call, call.Number("summon_id")));
        // This request names no lot, so it is found by kind and group. Without one, 0 is passed
        // on, which Summon refuses unless the tables have a lot 0.
        router.Add("summon/cached_special_summon", call => Summon(call, SummonLots.Of(content.Now).FindLot(Kind(call), SpecialGroup) ?? 0));
        router.Add("summon/cached_roulette_spin", Spin);
    }

    /// <summary>
    /// A group type that doesn't contain "equip", even an empty one, counts as monster.
    /// </summary>
    private static string Kind(Call call) =>
        call.Text("group_type").Contains("equip", StringComparison.OrdinalIgnoreCase) ? "equip" : "monster";

    private async Task<JsonNode?> Summon(Call call, int lot)
    {
        // The content is read once, so that the group check and the draws below use the same
        // tables.
        var (kind, count, set) = (Kind(call), call.Number("count"), content.Now);
        var group = SummonLots.Of(set).FindGroup(kind, lot) ?? throw new RefusedException(10802, "There is no such summon");
        if (count != 1 && count != group.Multiplier)
            throw new RefusedException(RefusedException.SummonCount, "There is no summon of that many");
        // The key holds nothing that differs between attempts, for example "summon:monster:12:10".
        // The same summon is therefore drawn anew only after SummonRolls.Take has deleted the kept
        // one, which it finds by the "summon:" prefix.
        var key = string.Create(CultureInfo.InvariantCulture, $"summon:{kind}:{lot}:{count}");
        return await store.Write(db =>
        {
            if (SummonRolls.Find(db, call.ProfileId, key) is { } known)
                return known;
            var profile = Profile.Get(db, call.ProfileId);
            var (league, promotion) = (profile.Pvp.player.league, EquipDraws.GetPromotion(set, profile));
            var rewards = new JsonArray();
            for (var i = 0; i < count; i++)
                rewards.Add(
                    kind == "equip" ? EquipDraws.Of(set).Draw(lot, promotion, chance) : MonsterDraws.Of(set).Draw(lot, league, chance));
            // One empty draw refuses the whole summon. This must come before Keep, or the useless
            // answer would be returned on each repeat.
            if (rewards.Any(reward => reward == null))
                throw new RefusedException(10802, "Nothing can be drawn");
            // Take later searches for uid and reads group_type and summon_id back from this
            // answer, so these names must stay the same in both places.
            var answer = new JsonObject
            {
                ["summon_id"] = lot, ["count"] = count, ["uid"] = Secrets.NewId(), ["group_type"] = kind, ["rewards"] = rewards,
            };
            SummonRolls.Keep(db, call.ProfileId, key, answer);
            return answer;
        });
    }

    /// <summary>The wheel's lots are those that the client has drawn for the event; each is as likely.</summary>
    private async Task<JsonNode?> Spin(Call call)
    {
        var (id, count, done) = (call.Number("minievent_id"), call.Number("count"), call.Number("spin_done"));
        if (count is not (1 or 10))
            throw new RefusedException(RefusedException.SummonCount, "There is no spin of that many");
        // The number of spins done sets one spin apart from the next, while a repeat with the same
        // number gets the kept answer.
        var key = string.Create(CultureInfo.InvariantCulture, $"roulette:{id}:{done}:{count}");
        return await store.Write(db =>
        {
            if (SummonRolls.Find(db, call.ProfileId, key) is { } known)
                return known;
            var lots = Profile.Get(db, call.ProfileId).Peek("MiniEventBit")?["roulette_events"]?[$"{id}"]?["lots"] as JsonObject;
            if (lots is not { Count: > 0 })
                throw new RefusedException(10802, "There is no such wheel");
            var ids = lots.Select(lot => lot.Key).ToList();
            // Each spin draws from the full list, so one lot may come up several times in ten.
            var answer = new JsonObject
            {
                ["lots_rewards"] = new JsonArray([.. Enumerable.Range(0, count).Select(_ => (JsonNode)ids[chance.Next(ids.Count)])]),
            };
            SummonRolls.Keep(db, call.ProfileId, key, answer);
            return answer;
        });
    }
}
