/*
 * Walks the tables of passes, trophy steps, quests, mini events and activities, and reports what
 * doesn't fit together. Run is the entry: it hands each pass to CheckPass and each quest table to
 * CheckChains, and checks ids, events and cooldowns itself. The steps of passes and trophies both
 * end in PairUp, which takes them as groups, one for each track. A finding doesn't end the run, so
 * one run can report several.
 */
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds holes in the tracks of season menus and trophies, in chains of quests, and in events.</summary>
internal sealed class Tracks : IContentCheck
{
    /// <summary>
    /// Where the category of a mini event must turn up, by event type. Run passes over a type that
    /// isn't listed, so a new type needs an entry to be checked.
    /// </summary>
    private static readonly (string Type, string Table, string Column)[] _events =
    [
        ("quest", "MiniEventsQuests", "category"), ("quest_chain", "MiniEventsQuests", "category"),
        ("lot_chain", "EventChainLots", "category"), ("shop", "EventShopLots", "category"),
        ("roulette", "Roulette", "roulette_id"), ("login_bonus", "LoginBonus", "category"),
    ];

    /// <summary>
    /// The order decides where a shared id is reported: at the row in the later table.
    /// </summary>
    private static readonly string[] _quests = ["DailyQuests", "WeeklyQuests", "EpicQuests", "MiniEventsQuests"];

    public void Run(ContentSet content, Report report)
    {
        foreach (var pass in content.Table("BattlePass").Rows)
            CheckPass(pass, content, report);
        PairUp(content.Table("TrophiesSteps").Rows.GroupBy(step => step["trophy_id"]), report);
        // Maps an id to the first table that has it. A repeat within that table passes here,
        // because the stored name is then its own.
        var ids = new Dictionary<string, string>();
        foreach (var quests in _quests.Select(content.Table))
        {
            CheckChains(quests, report);
            foreach (var quest in quests.Rows.Where(quest => !ids.TryAdd(quest["id"], quests.Name) && ids[quest["id"]] != quests.Name))
                report.Error(quest, $"{ids[quest["id"]]} has this id already");
        }
        foreach (var happening in content.Table("MiniEvents").Rows)
        {
            // Find gives a tuple of nulls for an unlisted type, hence the null test. An empty
            // table has no matching row and so leads to an error.
            var (_, table, column) = Array.Find(_events, known => known.Type == happening["event_type"]);
            if (table != null && content.Table(table).Rows.All(row => row[column] != happening["category"]))
                report.Error(happening.Cell("category"), $"no \"{happening["category"]}\" in {table}");
        }
        // The length is tested first because [^1] would throw on an empty cell.
        foreach (var activity in content.Table("Activities").Rows
            .Where(row => row["cooldown"].Length > 0 && !char.IsLetter(row["cooldown"][^1])))
            report.Error(activity.Cell("cooldown"), "say the unit: 10m, 4h or 2d");
    }

    private static void CheckPass(Row pass, ContentSet content, Report report)
    {
        // One step can name several passes in use_in_bp, so the steps are picked for each pass
        // instead of grouped by a column.
        var steps = content.Table("BattlePassSteps").Rows.Where(step => step.Cell("use_in_bp").Entries.Contains(pass["id"])).ToList();
        if (steps.Count == 0)
            report.Error(pass, "no step of BattlePassSteps is for this pass");
        // Without steps there is no group to look at, so this adds nothing to the error above.
        PairUp([new Steps(pass["id"], steps)], report);
        // Compared as text, so an empty cell is reported as well.
        if (steps.Exists(step => step["step_num"] == "1" && step["battlepoints"] != "0"))
            report.Error(steps.Find(step => step["step_num"] == "1")!, "the first step needs 0 points");
        if (pass["endless_enabled"] == "true" && pass["endless_reward_cost"] is "0" or "")
            report.Error(pass.Cell("endless_reward_cost"), "an endless reward must cost something");
        if (pass["final_reward_enabled"] == "true" && pass["final_reward_type"] is not ("arena" or "avatar"))
            report.Error(pass.Cell("final_reward_type"), "the final reward is an arena or an avatar");
    }

    /// <summary>Each step has one free and one premium reward, at the same points.</summary>
    private static void PairUp(IEnumerable<IGrouping<string, Row>> tracks, Report report)
    {
        // Grouped by track first, so that step 1 of one trophy isn't counted with step 1 of
        // another.
        foreach (var step in tracks.SelectMany(track => track.GroupBy(row => row["step_num"])))
        {
            // Points are compared only when the pair is complete, and only for steps of a pass.
            if (step.Count(row => row["access_type"] == "Free") != 1 || step.Count(row => row["access_type"] == "Premium") != 1)
                report.Error(step.First(), $"step {step.Key} needs one free and one premium reward");
            else if (step.First().Table == "BattlePassSteps" && step.Select(row => row["battlepoints"]).Distinct().Count() > 1)
                report.Error(step.Last().Cell("battlepoints"), $"both rewards of step {step.Key} need the same points");
        }
    }

    /// <summary>Targets rise along a chain, and so it can't run in a circle.</summary>
    private static void CheckChains(Table quests, Report report)
    {
        foreach (var quest in quests.Rows)
        {
            foreach (var id in quest.Cell("next_quest").Entries)
            {
                // The next quest is looked up in the same table. Values are compared only if type
                // and modulation_str agree, and an equal one fails: 10 after 10 is reported, 11
                // after 10 is not.
                if (quests.Find(id).FirstOrDefault() is not { } next)
                    report.Error(quest.Cell("next_quest"), $"no \"{id}\" in {quests.Name}");
                else if (next["type"] == quest["type"] && next["modulation_str"] == quest["modulation_str"]
                    && next.Number("value") <= quest.Number("value"))
                    report.Error(
                        next.Cell("value"), $"{next["value"]} should be above the {quest["value"]} of quest {quest["id"]} before it");
            }
        }
    }

    /// <summary>
    /// Gives picked rows the shape that GroupBy returns, so that PairUp can take a pass like a
    /// trophy.
    /// </summary>
    private sealed class Steps(string key, IEnumerable<Row> rows) : List<Row>(rows), IGrouping<string, Row>
    {
        public string Key => key;
    }
}
