/*
 * Checks tables and texts where the order of rows carries meaning, so sorting or inserting rows
 * can break them. CountUp wants 1, 2, 3 and so on within a group, Rise wants each number above the
 * one before, and the other two methods follow nested chests and the cells of the journey. The
 * numbered English texts are checked for gaps last. The helpers report and go on, so one run shows
 * the breaks in all of these tables.
 */
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds gaps and disorder where the game counts on from one row to the next.</summary>
internal sealed class Sequences : IContentCheck
{
    /// <summary>Texts that the game asks for by number, from 1 until one is missing.</summary>
    private static readonly string[] _numberedTexts =
    [
        "#loading_hint_", "#lobby_window_hint_", "#default_name_",
        "#match_complete_top_1_phrase_", "#match_complete_top_2_3_phrase_", "#match_complete_defeat_phrase_",
    ];

    public void Run(ContentSet content, Report report)
    {
        CountUp(content.Table("Leagues"), "id", _ => "", report);
        CountUp(content.Table("Ranks"), "rank", _ => "", report);
        CountUp(content.Table("Rounds"), "round", row => row["mode_subtype"], report);
        CountUp(content.Table("DailyBonus"), "day", row => row["bonus_type"], report);
        CountUp(content.Table("LoginBonus"), "day", row => row["category"], report);
        CountUp(content.Table("Dialogs"), "step", row => row["id"], report);
        Rise(content.Table("Leagues"), "fame_needed", report);
        Rise(content.Table("Ranks"), "exp", report);
        Rise(content.Table("CraftValues"), "craft_value", report);
        InnerContainersFirst(content.Table("Rewards"), report);
        JourneyInOrder(content, report);

        var english = content.Texts.English;
        foreach (var beginning in _numberedTexts)
        {
            // The number of texts found is the highest number they may need. Three texts numbered
            // 1, 2 and 4 give the range 1 to 3, and 3 is reported. Without any text the range is
            // empty and texts[0] is never touched.
            var texts = english.Texts.Where(text => text.Key.StartsWith(beginning, StringComparison.Ordinal)).ToList();
            foreach (var number in Enumerable.Range(1, texts.Count).Where(number => !english.Has(beginning + number)))
                report.Error(texts[0].Place, $"{beginning}{number} is missing: the game stops looking there");
        }
    }

    /// <summary>
    /// Rows of one group needn't stand together, but they keep their order from the table. A
    /// constant group, as for Leagues, makes one sequence of the whole table.
    /// </summary>
    private static void CountUp(Table table, string column, Func<Row, string> group, Report report)
    {
        foreach (var rows in table.Rows.GroupBy(group))
        {
            var next = 1;
            foreach (var row in rows)
            {
                if (row[column] != $"{next}")
                    report.Error(row.Cell(column), $"{next} should come here: they count from 1 without gaps");
                // Goes up after a mismatch too, since the expected number is the position in the
                // group: in 1, 3, 3 only the second row is wrong.
                next++;
            }
        }
    }

    private static void Rise(Table table, string column, Report report)
    {
        // Pairs each row with the one after it. A table of one row or none has no pairs, and equal
        // neighbours are an error.
        foreach (var (row, next) in table.Rows.Zip(table.Rows.Skip(1)))
        {
            if (next.Number(column) <= row.Number(column))
                report.Error(next.Cell(column), $"{next[column]} should be above the {row[column]} before it");
        }
    }

    private static void InnerContainersFirst(Table rewards, Report report)
    {
        var read = new HashSet<string>();
        foreach (var row in rewards.Rows)
        {
            foreach (var (types, ids) in (ReadOnlySpan<(string, string)>)[("rew_type", "rew_id"), ("guaranteed_type", "guaranteed_id")])
            {
                var chests = row.Cell(types).Entries
                    .Zip(row.Cell(ids).Entries)
                    .Where(reward => reward.First == "chest")
                    .Select(reward => reward.Second);
                // Ids that aren't in Rewards at all are left out here, because RewardCells reports
                // them as missing and moving rows wouldn't help.
                foreach (var id in chests.Where(id => rewards.Contains(id) && !read.Contains(id)))
                    report.Error(row.Cell(ids), $"\"{id}\" must stand before the container that holds it");
            }
            // Added only after both columns are checked, so a chest that holds itself is reported
            // as well.
            read.Add(row["reward_id"]);
        }
    }

    /// <summary>Cells of the map follow each other through islands of exactly three sectors.</summary>
    private static void JourneyInOrder(ContentSet content, Report report)
    {
        const int Sectors = 3;
        // Stands for the place before the first cell: the only one that follows it is island 1,
        // sector 1, level 1.
        var (island, sector, level) = (1, 1, 0);
        foreach (var cell in content.Table("JourneyLevels").Rows)
        {
            var at = ((int)cell.Number("island"), (int)cell.Number("sector"), (int)cell.Number("level"));
            var nextSector = sector == Sectors ? (island + 1, 1, 1) : (island, sector + 1, 1);
            // After island 1, sector 3, level 5 come either level 6 of the same sector or island
            // 2, sector 1, level 1. While the level is 0, a jump to the next sector is refused, so
            // the first sector can't be skipped.
            if (at != (island, sector, level + 1) && (level == 0 || at != nextSector))
                report.Error(cell, $"this cell doesn't follow on island {island}, sector {sector}, level {level}");
            (island, sector, level) = at;
        }
        // The loop only sees steps between cells, so a journey that ends in sector 1 or 2 has to
        // be caught here.
        if (content.Table("JourneyLevels").Rows.Count > 0 && sector != Sectors)
            report.Error(content.Table("JourneyLevels").Rows[^1], $"island {island} needs exactly {Sectors} sectors");
        if (content.Table("IdleChest").Rows is [var first, ..] && (first["island"], first["sector"], first["level"]) != ("1", "1", "1"))
            report.Error(first, "the first row is for island 1, sector 1, level 1");
    }
}
