/*
 * Holds each language against English in both directions. Run passes each text with its English
 * counterpart to Compare, which looks at placeholders and the length of buttons, and then counts
 * the English texts that the language lacks, with one warning for each fragment it has begun.
 */
using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;
using Tactorix.Content.Texts;

namespace Tactorix.Content.Checks;

/// <summary>Compares the other languages with English.</summary>
internal sealed partial class Translations : IContentCheck
{
    /// <summary>Buttons leave this much room for longer languages, and always some letters.</summary>
    private const double ButtonRoom = 1.35;
    /// <summary>
    /// The larger limit wins: "Play" may grow to 14 letters, not just 5, while 20 letters may grow
    /// to 27.
    /// </summary>
    private const int ButtonLetters = 14;

    public void Run(ContentSet content, Report report)
    {
        var english = content.Texts.English;
        foreach (var language in content.Texts.Languages.Where(language => language != english))
        {
            foreach (var text in language.Texts)
                Compare(text, english.Find(text.Key), report);

            // A fragment without any translation is English on purpose.
            foreach (var begun in language.Texts.GroupBy(text => text.Fragment))
            {
                var missing = english.Texts
                    .Where(text => text.Fragment == begun.Key && !language.Has(text.Key))
                    .Select(text => text.Key).ToList();
                if (missing.Count > 0)
                    report.Warning(
                        new Place(begun.First().Place.File),
                        $"{missing.Count} texts are missing and stay English, beginning with {missing[0]}");
            }
        }
    }

    private static void Compare(LocalText text, LocalText? english, Report report)
    {
        // The checks below read the English text, so a key without one must end here.
        if (english == null)
        {
            report.Error(text.Place, $"English has no {text.Key}");
            return;
        }
        if (Button().IsMatch(text.Key) && Length(text) > Math.Max(ButtonLetters, Length(english) * ButtonRoom))
            report.Warning(text.Place, $"{text.Key}: \"{text.Text}\" may be too long for the button \"{english.Text}\"");
        // As sets, so neither order nor repetition counts.
        var (own, known) = (Placeholders(text), Placeholders(english));
        foreach (var extra in own.Except(known))
            report.Error(text.Place, $"{text.Key}: has {extra}, English has not");
        foreach (var lost in known.Except(own))
            report.Error(text.Place, $"{text.Key}: lacks {lost}, which English has");
    }

    /// <summary>
    /// Leaves out each bar with the word characters and commas right after it: "Coin|s" counts as
    /// 4.
    /// </summary>
    private static int Length(LocalText text) => Endings().Replace(text.Text, "").Length;

    private static HashSet<string> Placeholders(LocalText text) => [.. Placeholder().Matches(text.Text).Select(match => match.Value)];

    /// <summary>
    /// The word must end there: "shop_btn_buy" matches, "shop_buttons" doesn't.
    /// </summary>
    [GeneratedRegex("_(button|btn)(_|$)")]
    private static partial Regex Button();

    [GeneratedRegex(@"\|[\w,]*")]
    private static partial Regex Endings();

    /// <summary>
    /// A word character must follow the first sign, so "50%" and "%%" don't match.
    /// </summary>
    [GeneratedRegex(@"%\w[\w-]*%")]
    private static partial Regex Placeholder();
}
