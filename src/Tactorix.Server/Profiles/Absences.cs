using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Storage;
using Tactorix.Server.Updates;

namespace Tactorix.Server.Profiles;

/// <summary>
/// Whoever comes back after weeks finds errands, gifts, events and the season of the menu renewed. When the machine's date was only ahead,
/// and is put right, the former ones still run: so they are kept as they were before the last long absence.
/// </summary>
internal static class Absences
{
    private const string Pass = "BattlePassBit", Quests = "QuestBit", Offers = "BundleBit", Items = "ItemBit";

    private static readonly string[] Whole = ["IdleRewardsBit", "ActivitiesBit", "MiniEventBit"];
    private static readonly TimeSpan Shortest = TimeSpan.FromDays(7);

    /// <summary>Call it before the profile changes.</summary>
    public static void Note(Db db, Profile profile, DateTime last, DateTime now)
    {
        if (now - last < Shortest)
            return;
        var kept = new JsonObject(profile.Bits.Where(bit => bit.Key is Pass or Quests or Offers or Items || Whole.Contains(bit.Key))
            .Select(bit => KeyValuePair.Create(bit.Key, bit.Value?.DeepClone())));
        db.Run("DELETE FROM absence WHERE profile_id = $1", profile.Id);
        db.Run(
            "INSERT INTO absence VALUES ($1, $2, $3, $4)", profile.Id, Answers.Date(last), Answers.Date(now), kept.ToJsonString());
        db.Run("DELETE FROM absence_gift WHERE profile_id = $1", profile.Id);
        db.Run("INSERT INTO absence_gift SELECT $2, * FROM daily_bonus WHERE profile_id = $1", profile.Id, Answers.Date(last));
    }

    /// <summary>
    /// Call it when the machine's date has gone back: into the absence, which was none if that date is right. Then the time since its begin
    /// can't be shorter than what the player has seen of the date that was ahead.
    /// </summary>
    /// <param name="last">The last visit.</param>
    /// <returns>Whether the date is back where it was before, so that it must be right.</returns>
    public static bool Undo(Db db, string profileId, ContentSet content, DateTime last, DateTime now)
    {
        var (since, until, kept) = db.One(
            "SELECT since, until, bits FROM absence WHERE profile_id = $1 AND since <= $2 AND until > $2",
            row => (row.GetString(0), row.GetString(1), row.GetString(2)), profileId, Answers.Date(now));
        var passed = now - WrongDates.Read(since);
        if (kept == null || last - WrongDates.Read(until) > passed + PlayerClocks.Drift)
            return false;
        db.Run("DELETE FROM absence WHERE profile_id = $1", profileId);
        var (profile, former) = (Profile.Get(db, profileId), JsonNode.Parse(kept)!.AsObject());
        if (former[Pass] is JsonObject pass)
            GoOn(profile, pass, content, now);
        var isBack = passed < TimeSpan.FromDays(1);
        if (isBack)
        {
            foreach (var bit in Whole)
                profile.Bits[bit] = former[bit]?.DeepClone() ?? SaveBits.Make(bit, Answers.Date(now));
            TakeUpErrands(profile, former);
            TakeUpOffers(profile, former);
            // Events take their currency along when they end.
            foreach (var (item, count) in former[Items]?["itemCollection"] as JsonObject ?? [])
                profile.Bit(Items, Answers.Date(now)).Map("itemCollection").TryAdd(item, count?.DeepClone());
            TakeUpGifts(db, profileId, since);
        }
        profile.Save(db);
        return isBack;
    }

    /// <summary>The daily and weekly ones, and those of events. The others have no date.</summary>
    private static void TakeUpErrands(Profile profile, JsonObject former)
    {
        if (profile.Peek(Quests) is not { } now || former[Quests] is not JsonObject then)
            return;
        var quests = new JsonObject();
        foreach (var (from, isEpic) in new[] { (then, false), (now, true) })
            foreach (var (id, quest) in from.Map("quests"))
                if (Json.Text(quest?["metatype"]) == "Epic" == isEpic)
                    quests[id] = quest?.DeepClone();
        now["quests"] = quests;
        foreach (var (key, value) in then)
            if (key is not ("quests" or "epicCategoryProgress"))
                now[key] = value?.DeepClone();
    }

    /// <summary>Except where something was bought since.</summary>
    private static void TakeUpOffers(Profile profile, JsonObject former)
    {
        if (profile.Peek(Offers) is not { } now || former[Offers] is not JsonObject then)
            return;
        foreach (var (type, group) in then.Map("actual_bundle_groups"))
        {
            if (now.Map("actual_bundle_groups")[type] is not JsonObject next
                || next.Map("bundles").Any(offer => Json.Number(offer.Value?["buy_times"]) > 0))
                continue;
            now.Map("actual_bundle_groups")[type] = group!.DeepClone();
            now.Map("generated_groups")[type] = then.Map("generated_groups")[type]?.DeepClone();
            foreach (var (offer, _) in group.AsObject().Map("bundles"))
                now.Map("generated_bundles").Remove(offer);
        }
    }

    /// <summary>The postman goes on behind the last gift that was taken.</summary>
    private static void TakeUpGifts(Db db, string profileId, string since)
    {
        db.Run(
            """
            UPDATE absence_gift SET (day, applied) = (SELECT iif(gift.applied, gift.day, gift.day - 1), 1 FROM daily_bonus gift
                WHERE gift.profile_id = $1 AND gift.type = absence_gift.type)
            WHERE profile_id = $1 AND since = $2 AND EXISTS (SELECT 1 FROM daily_bonus gift WHERE gift.profile_id = $1
                AND gift.type = absence_gift.type AND gift.day - 1 + gift.applied > absence_gift.day - 1 + absence_gift.applied)
            """,
            profileId, since);
        db.Run("DELETE FROM daily_bonus WHERE profile_id = $1", profileId);
        db.Run(
            """
            INSERT INTO daily_bonus SELECT profile_id, type, day, applied, next_update, round FROM absence_gift
            WHERE profile_id = $1 AND since = $2
            """,
            profileId, since);
    }

    /// <summary>
    /// Goes on with a season that isn't over yet. If only the one that followed was paid for, that stays instead: it has just begun.
    /// </summary>
    private static void GoOn(Profile profile, JsonObject former, ContentSet content, DateTime now)
    {
        if (profile.Peek(Pass) is not { } next || JsonNode.DeepEquals(next["StartedAt"], former["StartedAt"])
            || !(IsPaidFor(former) || (Json.Number(former["BattlePassPoints"]) > 0 && !IsPaidFor(next))))
            return;
        var season = Season.Of(content, former);
        if (WrongDates.Read(Json.Text(former["StartedAt"])) is not { } start || start + season.Duration <= now)
            return;
        MarkAsPaidOut(former, season);
        if (IsPaidFor(next))
            former["IsNextPremium"] = true;
        var earned = Json.Number(next["BattlePassPoints"])
            - Season.Of(content, next).PointsOf(next.List("AppliedFreeSteps").Select(Json.Number).DefaultIfEmpty().Max());
        former.Raise("BattlePassPoints", Math.Max(0, earned));
        former["CurrentStep"] = Math.Max(Json.Number(former["CurrentStep"]), season.StepAt(Json.Number(former["BattlePassPoints"])));
        profile.Bits[Pass] = former.DeepClone();
    }

    private static bool IsPaidFor(JsonObject pass) => (bool?)pass["IsPremium"] == true;

    /// <summary>The client has granted all that was reached when it ended the season.</summary>
    private static void MarkAsPaidOut(JsonObject pass, Season season)
    {
        var step = Json.Number(pass["CurrentStep"]);
        pass["AppliedFreeSteps"] = Reached();
        if (IsPaidFor(pass))
            pass["AppliedPremiumSteps"] = Reached();
        if (step < season.Last)
            return;
        pass["FinalRewardApplied"] = true;
        pass["AppliedFreeEndlessRewards"] = Math.Max(Json.Number(pass["AppliedFreeEndlessRewards"]), step - season.Last);

        JsonArray Reached() => [.. Enumerable.Range(1, Math.Min(step, season.Last)).Select(number => (JsonNode)number)];
    }

    /// <param name="Steps">With the points that they take.</param>
    private sealed record Season(TimeSpan Duration, SortedDictionary<int, int> Steps)
    {
        public int Last => Steps.Keys.LastOrDefault();

        public static Season Of(ContentSet content, JsonObject pass)
        {
            var id = $"{Json.Number(pass["BattlePassId"])}";
            var (seasons, lots) = (
                content.Columns<BattlePassConfigData>("BattlePass"), content.Columns<BattlePassLotConfigData>("BattlePassSteps"));
            var steps = new SortedDictionary<int, int>();
            for (var row = 0; row < lots.id.Count; row++)
                if (lots.use_in_bp[row].Split(',', StringSplitOptions.TrimEntries).Contains(id))
                    steps[Json.Number(lots.step_num[row])] = Json.Number(lots.battlepoints[row]);
            var at = seasons.id.IndexOf(id);
            return new(TimeSpan.FromSeconds(at < 0 ? 0 : Json.Number(seasons.duration[at])), steps);
        }

        public int PointsOf(int step) => Steps.GetValueOrDefault(step);

        public int StepAt(int points) => Steps.LastOrDefault(step => step.Value <= points).Key;
    }
}
