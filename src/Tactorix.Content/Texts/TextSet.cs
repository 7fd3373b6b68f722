/*
 * Reads the localised texts and groups them into one Language for each code, taken from the folder
 * name. TextSet.Read parses the files side by side, reports unknown languages and repeated keys,
 * and then builds the languages in the order of Names. A file that can't be read doesn't stop the
 * run, but marks its language as unknown, which changes what Has answers.
 */
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Texts;

/// <summary>One localised text. Keys begin with "#", as the game asks for them.</summary>
public sealed record LocalText(string Key, string Text, string Fragment, Place Place);

/// <summary>The texts of one language by key.</summary>
/// <param name="isUnknown">Whether some of them can't be read: then it may have any text.</param>
public sealed class Language(string code, IEnumerable<LocalText> texts, bool isUnknown = false)
{
    /// <summary>
    /// Of texts with the same key the first stays; without DistinctBy, ToDictionary would throw on
    /// the second.
    /// </summary>
    private readonly Dictionary<string, LocalText> _texts = texts.DistinctBy(text => text.Key).ToDictionary(text => text.Key);

    public string Code => code;

    public bool IsUnknown => isUnknown;

    public IEnumerable<LocalText> Texts => _texts.Values;

    /// <summary>
    /// True for any key when the language is unknown, so one unreadable file doesn't make its keys
    /// look missing. Find can still return null for such a key.
    /// </summary>
    public bool Has(string key) => isUnknown || _texts.ContainsKey(key);

    public LocalText? Find(string key) => _texts.GetValueOrDefault(key);
}

/// <summary>All texts. English is complete; what another language lacks it takes from there.</summary>
public sealed class TextSet
{
    private const string Folder = "texts/";

    /// <summary>The languages that the game can show, by their code.</summary>
    public static readonly IReadOnlyDictionary<string, string> Names = new Dictionary<string, string>
    {
        ["en"] = "English",
        ["ru"] = "Russian",
        ["es"] = "Spanish",
        ["de"] = "German",
        ["fr"] = "French",
        ["pt"] = "Portuguese",
        ["it"] = "Italian",
        ["ja"] = "Japanese",
        ["ko"] = "Korean",
    };

    private TextSet(IReadOnlyList<Language> languages) => Languages = languages;

    public IReadOnlyList<Language> Languages { get; }

    /// <summary>
    /// Relies on Read, which makes a Language for "en" even when there are no English texts; First
    /// would throw without it.
    /// </summary>
    public Language English => Languages.First(language => language.Code == "en");

    /// <summary>Reads "texts/code/fragment.yaml": maps from key, without its "#", to text.</summary>
    public static TextSet Read(JobRun run)
    {
        // Exactly two slashes: "texts/de/start.yaml" is taken, while "texts/_families.yaml" has
        // one and is left to TextFamilies.
        var files = run.Inputs.Where(path => path.StartsWith(Folder, StringComparison.Ordinal) && path.Count('/') == 2).ToList();
        // The inner Read is an iterator that does nothing until it is walked. ToList makes the
        // parsing happen inside the parallel step instead of one file after another in SelectMany.
        var texts = files
            .SelectSideBySide(path => Read(path, run).ToList())
            .SelectMany(read => read)
            .ToLookup(text => text.Place.File.Split('/')[1]);
        // Texts of such a language go no further than this report, as the set is built from the
        // codes in Names.
        foreach (var code in texts.Select(language => language.Key).Where(code => !Names.ContainsKey(code)))
            run.Report.Error(new Place(Folder + code), $"the game has no language \"{code}\"");
        // The report names the first place as the one that stands, and that is also the text that
        // Language keeps.
        foreach (var twice in texts.SelectMany(language => language.GroupBy(text => text.Key)).Where(same => same.Count() > 1))
            run.Report.Error(twice.Last().Place, $"{twice.Key} stands at {twice.First().Place} already");
        // A lookup gives an empty sequence for a code it lacks, so "en" gets a Language in any
        // case. Another language needs at least one text that could be read.
        return new TextSet([.. Names.Keys.Where(code => code == "en" || texts.Contains(code)).Select(code =>
            new Language(code, texts[code], files.Exists(path => path.Split('/')[1] == code && run.Report.IsUnreadable(path))))]);
    }

    private static IEnumerable<LocalText> Read(string path, JobRun run)
    {
        if (YamlFile.Read(path, run.ReadText(path), run.Report) is not YamlMappingNode map)
            yield break;
        foreach (var (key, value) in map)
        {
            var place = YamlFile.PlaceOf(path, key);
            // A quoted '' passes as an empty text; only a plain empty value counts as forgotten. A
            // bad entry is reported and skipped, and the rest of the file is still read.
            if (value is not YamlScalarNode text || YamlFile.IsForgotten(value))
                run.Report.Error(place, $"{key} has no text (quote one that begins with #)");
            else
                yield return new LocalText("#" + key, text.Value!.TrimEnd('\n'), Path.GetFileNameWithoutExtension(path), place);
        }
    }
}
