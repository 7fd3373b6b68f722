/*
 * Replaces the "levels" map of each company by parallel columns joined with ";", one entry per
 * level. ToLevel checks and splits the entries, then WriteLevels spreads them over the columns. A
 * company without levels only gets its pop-up effect.
 */
using System.Globalization;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Writes out the levels of a company: a map from the number of friends to the value of its skill.</summary>
internal sealed class Synergy : IDerivation
{
    private const int MostFriends = 16;
    private const int MightPerLevel = 5; // percent

    public IEnumerable<string> Tables => ["Synergy"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        foreach (var company in written)
        {
            // All levels are parsed before WriteLevels removes the field, so a bad entry throws
            // while the record is still unchanged.
            if (company.Find("levels") is { } levels)
                WriteLevels(company, [.. sources.Map(levels).Fields.Select(level => ToLevel(level.Key, level.Value))]);
            company.Derive("synergy_pop_up_effect", company["uid"].Replace(':', '_'), "uid"); // its badge
            yield return company;
        }
    }

    private static (int Count, string Value) ToLevel(string count, Field value) =>
        int.TryParse(count, CultureInfo.InvariantCulture, out var number) && value.Text.Contains('(')
            ? (number, value.Text)
            : throw new SourceException(
                value.Place, $"\"{count}: {value.Text}\" is no level: a number of friends and a value in brackets, as in 2: (12%)");

    private static void WriteLevels(Record company, (int Count, string Value)[] levels)
    {
        company.Remove("levels");
        // Expects a uid of two parts: "race:cat" gives the filter "RACE:cat" and the name "cat".
        var word = company["uid"].Split(':') is [var kind, var name] ? (Filter: $"{kind.ToUpperInvariant()}:{name}", Name: name) : default;
        // The game compares the exact number, so each level is the range up to the next one.
        var ends = levels.Skip(1).Select(next => next.Count - 1).Append(MostFriends);
        Derive("activate_rules", levels.Zip(ends, (level, end) => $"{level.Count}-{end}"));
        // The text before the bracket is a suffix of the skill's id, the rest its value: for
        // "cat", "hp(12%)" gives "syn_cathp" and "(12%)", while "(12%)" alone gives "syn_cat".
        Derive("skill_id", levels.Select(level => $"syn_{word.Name}{level.Value[..level.Value.IndexOf('(')]}"));
        Derive("skill_value", levels.Select(level => level.Value[level.Value.IndexOf('(')..]));
        Derive("might_multipliers", levels.Select((_, i) => $"{MightPerLevel * (i + 1)}"));
        Derive("might_multipliers_filter", levels.Select(_ => word.Filter));

        void Derive(string column, IEnumerable<string> entries) => company.Derive(column, string.Join(';', entries), "levels");
    }
}
