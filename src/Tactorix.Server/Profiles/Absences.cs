using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Storage;
using Tactorix.Server.Updates;

namespace Tactorix.Server.Profiles;

/// <summary>
/// Whoever comes back after weeks finds the season of the menu over. When the machine's date was only ahead, and is put right, that season
/// still runs: so it is kept as it was before each longer absence.
/// </summary>
internal static class Absences
{
    private const string Bit = "BattlePassBit";
    private const int Kept = 10;

    private static readonly TimeSpan Shortest = TimeSpan.FromDays(1);

    /// <summary>Call it before the profile changes.</summary>
    public static void Note(Db db, Profile profile, DateTime last, DateTime now)
    {
        if (now - last < Shortest || profile.Peek(Bit) is not { } pass)
            return;
        db.Run(
            "INSERT OR REPLACE INTO absence VALUES ($1, $2, $3, $4)",
            profile.Id, Answers.Date(last), Answers.Date(now), pass.ToJsonString());
        db.Run(
            """
            DELETE FROM absence WHERE profile_id = $1 AND since NOT IN
                (SELECT since FROM absence WHERE profile_id = $1 ORDER BY since DESC LIMIT $2)
            """,
            profile.Id, Kept);
    }

    /// <summary>Call it when the machine's date has gone back: into an absence that was none, if that date is right.</summary>
    public static void Undo(Db db, Profile profile, ContentSet content, DateTime now)
    {
        const string ThisOne = "FROM absence WHERE profile_id = $1 AND since <= $2 AND until > $2";
        var former = db.One(
            $"SELECT pass {ThisOne}", row => JsonNode.Parse(row.GetString(0))!.AsObject(), profile.Id, Answers.Date(now));
        db.Run($"DELETE {ThisOne}", profile.Id, Answers.Date(now));
        if (former == null || profile.Peek(Bit) is not { } next || JsonNode.DeepEquals(next["StartedAt"], former["StartedAt"])
            || IsPaidFor(next) // that one stays, and has just begun
            || !(IsPaidFor(former) || Json.Number(former["BattlePassPoints"]) > 0))
            return;
        var season = Season.Of(content, former);
        if (WrongDates.Read(Json.Text(former["StartedAt"])) is not { } start || start + season.Duration <= now)
            return;
        MarkAsPaidOut(former, season);
        var earned = Json.Number(next["BattlePassPoints"])
            - Season.Of(content, next).PointsOf(next.List("AppliedFreeSteps").Select(Json.Number).DefaultIfEmpty().Max());
        former.Raise("BattlePassPoints", Math.Max(0, earned));
        former["CurrentStep"] = Math.Max(Json.Number(former["CurrentStep"]), season.StepAt(Json.Number(former["BattlePassPoints"])));
        profile.Bits[Bit] = former;
        profile.Save(db);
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
