namespace Tactorix.Battle.Data.Synergies;

/// <summary>The might that a synergy adds, in percent, to the units that the filters choose.</summary>
public sealed record SynergyMightMultiplier(float MightMultiplier, IReadOnlyList<string> MightMultiplierFilters)
{
    /// <summary>"5;10%" and as many groups of filters, "RACE:elf;FRIENDS,CLASS:mage". Cells of different lengths give none.</summary>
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
