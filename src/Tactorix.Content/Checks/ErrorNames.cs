using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;
using Tactorix.Net;

namespace Tactorix.Content.Checks;

/// <summary>Finds icons and texts for errors that the game doesn't have. It looks both up by the error's name.</summary>
internal sealed partial class ErrorNames : IContentCheck
{
    private static readonly string[] _names = Enum.GetNames<ErrorType>();

    public void Run(ContentSet content, Report report)
    {
        // Only the rows of errors have no button of their own.
        foreach (var row in content.Table("InfoWindow").Rows.Where(row => row["button_key"].Length == 0 && row.Key != "DefaultError"))
            Check(row.Key, row.Place, report);
        foreach (var text in content.Texts.English.Texts)
        {
            if (Key().Match(text.Key) is { Success: true } match)
                Check(match.Groups[1].Value, text.Place, report);
        }
    }

    private static void Check(string name, Place place, Report report)
    {
        if (!_names.Contains(name))
            report.Error(place, $"no error \"{name}\"{Words.DidYouMean(name, _names)}");
    }

    /// <summary>Other texts of the window go on in small letters.</summary>
    [GeneratedRegex("^#network_error_(?:title|descr|btn)_([A-Z][A-Za-z]*)")]
    private static partial Regex Key();
}
