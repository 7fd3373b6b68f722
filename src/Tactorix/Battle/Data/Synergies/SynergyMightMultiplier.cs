namespace Tactorix.Battle.Data.Synergies;

/// <summary>The might that an active synergy level adds, in percent, to the units that the filters choose.</summary>
public sealed record SynergyMightMultiplier(float MightMultiplier, IReadOnlyList<string> MightMultiplierFilters);
