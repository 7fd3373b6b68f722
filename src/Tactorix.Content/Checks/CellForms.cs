/*
 * Checks the text of each table cell against the form that its column declares. Run walks the
 * tables cell by cell, and Expected describes the right form for an entry or gives null when the
 * entry fits, with the predicates below doing the parsing. As an ICellCheck that asks Presets only
 * whether it has a key, it has its findings reported by ContentSet.Check even when a table is
 * unreadable.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds cells whose text doesn't have their column's form, and rows that lack a required cell.</summary>
internal sealed partial class CellForms : ICellCheck
{
    public void Run(ContentSet content, Report report)
    {
        foreach (var table in content.Tables)
        {
            foreach (var cell in table.Rows.SelectMany(row => row.Cells))
            {
                // The overload of Error for rows names no column, so the message has to; the one
                // for cells adds it.
                if (cell.Text.Length == 0 && cell.Column.IsRequired)
                    report.Error(cell.Row, $"{cell.Column.Name} is missing");
                foreach (var entry in cell.Entries)
                {
                    if (Expected(cell.Column.Form, entry, content) is { } expected)
                        report.Error(cell, $"\"{entry}\" is not {expected}");
                }
            }
        }
    }

    /// <summary>What the text should be, if it isn't.</summary>
    private static string? Expected(CellForm form, string text, ContentSet content) => form switch
    {
        CellForm.Integer when !long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _) => "an integer",
        CellForm.Number when !Number().IsMatch(text) => "a number such as 1.5",
        CellForm.Percent when !Number().IsMatch(text.TrimEnd('%')) => "a number, with or without %",
        CellForm.YesNo when text is not ("true" or "false") => "true or false",
        CellForm.Flag when text != "1" => "1 (leave it out for no)",
        CellForm.Date when !IsDate(text) => "a date such as 31.12.2026 18:00:00",
        CellForm.Quantity when !Quantity().IsMatch(text) && !IsPreset(text, content) =>
            "an amount (5), a range (2-6) or a row of Presets with a factor (curve:1.5)",
        CellForm.PresetReference when !IsPreset(text, content) => "a row of Presets with a factor (curve:1.5)",
        CellForm.Json when !IsJson(text) => "JSON",
        _ => null,
    };

    /// <summary>"id:1.5", where "Presets" has the id.</summary>
    public static bool IsPreset(string text, ContentSet content) =>
        text.Split(':') is [var id, var factor] && content.Table("Presets").Contains(id) && Number().IsMatch(factor);

    /// <summary>
    /// Day, month and hour need two digits, and the day must exist: "1.1.2026 18:00:00" and
    /// "31.02.2026 18:00:00" both fail.
    /// </summary>
    public static bool IsDate(string text) =>
        DateTime.TryParseExact(text, "dd.MM.yyyy HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out _);

    /// <summary>
    /// A bare value such as 5 passes, too. Empty text, comments and trailing commas make the parser
    /// throw, which gives false.
    /// </summary>
    public static bool IsJson(string text)
    {
        try
        {
            using var json = JsonDocument.Parse(text);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>
    /// A point needs digits on both sides: "-2" and "1.5" match, ".5", "+1" and "1e3" don't.
    /// </summary>
    [GeneratedRegex(@"^-?\d+(\.\d+)?$")]
    private static partial Regex Number();

    /// <summary>
    /// Whole amounts without a sign; "curve:1.5" fails here and is then tried by IsPreset.
    /// </summary>
    [GeneratedRegex(@"^\d+(-\d+)?$")]
    private static partial Regex Quantity();
}
