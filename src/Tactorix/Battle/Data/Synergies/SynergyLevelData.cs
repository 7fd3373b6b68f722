/*
 * Carries the first number of a level's range, 2 for "2-3".
 */
namespace Tactorix.Battle.Data.Synergies;

public sealed record SynergyLevelData(int minRequiredUnits);
