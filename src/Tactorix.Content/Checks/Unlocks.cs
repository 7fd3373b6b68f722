/*
 * Checks pairs of cells in which one holds condition types, perhaps joined by operators, and the
 * other their values, separated by commas. Run first looks at the named conditions of
 * UniqueUnlocks, then at each table that has one of the known type columns, and last at certain
 * constants. The Check for a pair of cells splits them and hands each condition to the Check for a
 * single type, while Expected judges the value. CheckTexts serves both conditions and constants.
 */
using System.Globalization;
using Tactorix.Config.Unlocks;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>
/// Finds unlock conditions that the game can't read, that can never be met, or that mean something else than they seem to.
/// </summary>
internal sealed class Unlocks : ICellCheck
{
    /// <summary>
    /// Each type column with the column of its values. Only tables whose layout has the type column
    /// are searched, and rows with an empty type are skipped.
    /// </summary>
    private static readonly (string Type, string Value)[] _columns =
    [
        ("unlock_type", "unlock_value"), ("mode_unlock_type", "mode_unlock_value"), ("mode_show_unlock_type", "mode_show_unlock_value"),
        ("binary_unlock_type", "binary_unlock_value"),
    ];

    /// <summary>The suffixes of constants whose conditions are shown on a screen: those of a friend's tabs and of the rankings.</summary>
    private static readonly string[] _toldConstants = ["_tab_lock", "_ratings_unlock"];

    /// <summary>
    /// Both Check and AskedBy split at these, so the two must agree on what separates conditions.
    /// </summary>
    private static readonly char[] _operators = [',', '&', '|', '(', ')'];

    public void Run(ContentSet content, Report report)
    {
        var named = content.Table("UniqueUnlocks");
        // Such a name would be ambiguous, since a type cell may hold either an unlock type or the
        // id of a named condition.
        foreach (var row in named.Rows.Where(row => Enum.TryParse<UnlockType>(row["id"], out _)))
            report.Error(row, "an unlock type has this name already");
        foreach (var row in named.Rows.Where(row => AsksItself(row["id"], named)))
            report.Error(row, "this condition asks itself: nobody could ever tell whether it is met");

        foreach (var table in content.Tables)
        {
            foreach (var (typeColumn, valueColumn) in _columns.Where(columns => table.Layout.Find(columns.Type) != null))
            {
                foreach (var row in table.Rows.Where(row => row[typeColumn].Length > 0))
                    Check(row.Cell(typeColumn), row.Cell(valueColumn), content, report);
            }
        }

        // The value of such a constant begins with the type, up to the first colon; only its texts
        // are checked here.
        foreach (var row in content.Table("Constants").Rows.Where(row => _toldConstants.Any(row["name"].EndsWith)))
            CheckTexts(row["value"].Split(':')[0], row.Cell("value"), content, report);
    }

    private static void Check(Cell types, Cell values, ContentSet content, Report report)
    {
        // Operators and brackets only separate here: "(a & b) | c" gives a, b and c, and so needs
        // three values such as "1,2,3".
        var conditions = types.Text.Replace(" ", "").Split(_operators, StringSplitOptions.RemoveEmptyEntries);
        // Empty values are kept, unlike empty conditions: "1,,3" counts as three, and an empty
        // cell as one.
        var given = values.Text.Split(',');
        // Values belong to conditions by position. Zip would silently drop the surplus, so unequal
        // counts end the check.
        if (conditions.Length != given.Length)
        {
            report.Error(types, $"{conditions.Length} conditions, but {given.Length} values");
            return;
        }
        // Other columns may use a comma between conditions; in these it is an error, though the
        // check goes on.
        var isExpression = types.Column.Name == "binary_unlock_type" || types.Row.Table == "UniqueUnlocks";
        if (isExpression && types.Text.Contains(','))
            report.Error(types, "write & instead of a comma in an expression");
        // The name of a UniqueUnlocks row is a valid condition too. It is skipped here because its
        // own row is checked when Run reaches that table.
        foreach (var (type, value) in conditions.Zip(given).Where(condition => !content.Table("UniqueUnlocks").Contains(condition.First)))
        {
            // An unknown type is left to this call, and its value isn't judged below. For types
            // without a rule of their own, Expected wants a number in each part between
            // underscores: "3_10" passes, "3_x" doesn't.
            Check(type, value, types, content, report);
            if (Enum.TryParse<UnlockType>(type, out var known) && Expected(known, value) is { } expected)
                report.Error(values, $"{type}: \"{value}\" is not {expected}");
        }
    }

    /// <summary>
    /// Follows the named conditions from id until no new ones turn up. The id isn't in the asked
    /// set at first, so it gets there only if a path leads back: if A asks B and B asks A, the set
    /// becomes B, A and the answer for A is true. If C asks A, C itself isn't reported.
    /// </summary>
    private static bool AsksItself(string id, Table named)
    {
        var (asked, open) = (new HashSet<string>(), new Stack<string>([id]));
        while (open.TryPop(out var next))
        {
            // Add is false for a name already seen, so each is pushed once at most and the loop
            // ends even in a circle.
            foreach (var other in named.Find(next).SelectMany(row => AskedBy(row, named)).Where(asked.Add))
                open.Push(other);
        }
        return asked.Contains(id);
    }

    /// <summary>The named conditions in a named one. The value names the condition, whatever the type is.</summary>
    private static IEnumerable<string> AskedBy(Row row, Table named) =>
        row["unlock_type"].Split(
            _operators, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Zip(row["unlock_value"].Split(','))
            .Where(condition => condition.First == nameof(UnlockType.unique_unlock) || named.Contains(condition.First)).Select(
                condition => condition.Second);

    /// <summary>What the value of a condition should be, if it isn't.</summary>
    private static string? Expected(UnlockType type, string value) => type switch
    {
        UnlockType.start_date or UnlockType.min_install_date or UnlockType.max_install_date =>
            CellForms.IsDate(value) ? null : "a date such as 31.12.2026 18:00:00",
        UnlockType.has_premium_battlepass or UnlockType.is_qa_account or UnlockType.newbieflow_complete
            or UnlockType.full_tutorial_completed or UnlockType.has_magic_equip => value is "true" or "false" ? null : "true or false",
        UnlockType.feature_is_opened => Enum.TryParse<FeatureUnlockData.FeatureType>(value, out _) ? null : "a feature",
        UnlockType.unique_unlock or UnlockType.tutorial_completed or UnlockType.tutorial_not_started or UnlockType.tutorial_not_completed
            or UnlockType.has_no_wl or UnlockType.has_no_arena => null,
        _ => Array.TrueForAll(value.Split('_'), number =>
            float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var _)) ? null : "a number",
    };

    /// <summary>
    /// Judges one type by itself. Apart from the two returns the tests run on after a finding, so
    /// one condition can be reported more than once: min_league with an unknown league gets two
    /// warnings.
    /// </summary>
    private static void Check(string type, string value, Cell cell, ContentSet content, Report report)
    {
        // Offers have conditions of their own; the game's reader knows them.
        if (!Enum.TryParse<UnlockType>(type, out var known))
        {
            // In binary_unlock_type an unknown type passes without a report; elsewhere it is an
            // error with a suggestion.
            if (cell.Column.Name != "binary_unlock_type")
                report.Error(cell, $"no unlock type \"{type}\"{Words.DidYouMean(type, Enum.GetNames<UnlockType>())}");
            return;
        }

        if (known is UnlockType.min_monster_grade or UnlockType.max_monster_grade)
            report.Error(cell, $"the game can't tell {type}");
        if (known is UnlockType.min_sector or UnlockType.max_sector)
            report.Warning(cell, "min_sector counts inside an island and falls back on the next one: take min_journey_boss_count");
        if (known is UnlockType.min_league)
            report.Warning(cell, "min_league may close again with a new season: take min_best_league");
        if (known is UnlockType.min_league or UnlockType.min_best_league && !content.Table("Leagues").Contains(value))
            report.Warning(cell, $"there is no league {value}: this is never met");
        var isOfTutorial = known is UnlockType.tutorial_completed or UnlockType.tutorial_not_started or UnlockType.tutorial_not_completed;
        // Expected accepts any value for these types, so this is where a wrong tutorial name is
        // caught.
        if (isOfTutorial && !content.Table("Tutorial").Contains(value))
            report.Error(cell, $"no \"{value}\" in Tutorial");
        if (cell.Column.Name == "binary_unlock_type")
            return; // no screen shows these conditions
        if (known != UnlockType.has_premium_battlepass)
            CheckTexts(type, cell, content, report);
    }

    /// <summary>
    /// Both the long and the short text are required, and each missing one is reported by itself.
    /// </summary>
    private static void CheckTexts(string type, Cell cell, ContentSet content, Report report)
    {
        foreach (var key in (string[])[$"#unlock_{type}_descr", $"#unlock_{type}_descr_short"])
        {
            if (!content.Texts.English.Has(key))
                report.Error(cell, $"no English text {key}");
        }
    }
}
