using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds cells that don't hold what their column is for, and rows that lack a cell they must have.</summary>
internal sealed partial class CellForms : IContentCheck
{
    public void Run(ContentSet content, Report report)
    {
        foreach (var table in content.Tables)
        {
            foreach (var cell in table.Rows.SelectMany(row => row.Cells))
            {
                if (cell.Text.Length == 0 && cell.Column.IsRequired)
                    report.Error(cell.Row, $"{cell.Column.Name} is missing");
                else if (cell.Text.Length > 0 && Expected(cell, content) is { } expected)
                    report.Error(cell, $"\"{cell.Text}\" is not {expected}");
            }
        }
    }

    /// <summary>What the cell should hold, if it doesn't.</summary>
    private static string? Expected(Cell cell, ContentSet content) => cell.Column.Form switch
    {
        CellForm.Integer when !long.TryParse(cell.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _) => "an integer",
        CellForm.Number when !Number().IsMatch(cell.Text) => "a number such as 1.5",
        CellForm.Percent when !Number().IsMatch(cell.Text.TrimEnd('%')) => "a number, with or without %",
        CellForm.YesNo when cell.Text is not ("true" or "false") => "true or false",
        CellForm.Flag when cell.Text != "1" => "1 (leave it out for no)",
        CellForm.Date when !DateTime.TryParseExact(cell.Text, "dd.MM.yyyy HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out _) =>
            "a date such as 31.12.2026 18:00:00",
        CellForm.Quantity when !Quantity().IsMatch(cell.Text) && !IsPreset(cell.Text, content) =>
            "an amount (5), a range (2-6) or a row of Presets with a factor (curve:1.5)",
        CellForm.PresetReference when !IsPreset(cell.Text, content) => "a row of Presets with a factor (curve:1.5)",
        CellForm.Json when !IsJson(cell.Text) => "JSON",
        _ => null,
    };

    /// <summary>"id:1.5", where "Presets" has the id.</summary>
    public static bool IsPreset(string text, ContentSet content) =>
        text.Split(':') is [var id, var factor] && content.Table("Presets").Contains(id) && Number().IsMatch(factor);

    private static bool IsJson(string text)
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

    [GeneratedRegex(@"^-?\d+(\.\d+)?$")]
    private static partial Regex Number();

    [GeneratedRegex(@"^\d+(-\d+)?$")]
    private static partial Regex Quantity();
}
