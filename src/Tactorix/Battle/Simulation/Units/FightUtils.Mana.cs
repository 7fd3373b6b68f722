using Tactorix.Config.GameConstants;

namespace Tactorix.Battle.Simulation.Units;

public static partial class FightUtils
{
    /// <summary>The mana a unit gains from a hit: proportional to the hit's share of its health, with a minimum.</summary>
    public static float GetManaFromReceivedDamage(float damage, IFieldUnit unit) =>
        unit.GetStatValue(StatType.ChargeAttacked) * MathF.Max(Constants.mana_attacked_min, damage / unit.GetStatValue(StatType.Health));
}
