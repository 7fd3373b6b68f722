namespace Tactorix.Battle.Data.Synergies;

/// <summary>The might in percent that a synergy adds to the units selected by the filters.</summary>
public sealed record SynergyMightMultiplier(float MightMultiplier, IReadOnlyList<string> MightMultiplierFilters)
{
    /// <summary>
    /// Parses "5;10%" with one filter group for each number, "RACE:elf;FRIENDS,CLASS:mage". Returns an empty list when
    /// their numbers differ.
    /// </summary>
    public static List<SynergyMightMultiplier> TryToMakeMultiplierListFromString(string multipliers, string filters)
    {
        var (numbers, groups) = (multipliers.Split(';'), filters.Split(';'));
        if (numbers.Length == groups.Length)
            return [.. numbers.Zip(groups, (number, group) =>
                new SynergyMightMultiplier(Cells.Float(number.TrimEnd('%')), MyUtil.StringToStringList(group, ',')))];
        Log.Error("Number of multipliers and filters must be the same!");
        return [];
    }
}
