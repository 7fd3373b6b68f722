/*
 * Carries one number, the minimum of units, compared by value.
 */
namespace Tactorix.Battle.Data;

public sealed record SynergyLevelData(int minRequiredUnits);
