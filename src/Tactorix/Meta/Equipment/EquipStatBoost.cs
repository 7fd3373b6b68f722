/*
 * Turns an item's upgrades into the boosts that the might calculators add up. The provider builds
 * them once, and each boost copies its upgrade's value then, so only the owner's stats are read
 * later.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Meta.Equipment;

public sealed class EquipStatBoost(IPromoteEntity<float> equipEntity) : IStatBoost
{
    private readonly float _value = equipEntity.MainValue();
    private readonly bool _isPercentile = equipEntity.IsPercentileBased;

    public StatType Type { get; } = equipEntity.GetPromoteStat();

    /// <summary>
    /// With a raw stat of 200, 15 percent gives 30, while a flat 15 stays 15.
    /// </summary>
    public decimal GetValue(IEquipMightOwner statsProvider) =>
        (decimal)(_isPercentile ? _value / 100 * (float)statsProvider.GetRawStatValue(Type) : _value);
}

/// <summary>The boosts of one item. The item's row keeps them, so reading the table again replaces them.</summary>
public sealed class EquipStatBoostProvider(IEquipDataProvider equipData) : IStatBoostProvider
{
    private readonly List<IStatBoost> _cachedBoosts = [.. equipData.ItemStatUpgrades.Select(upgrade => new EquipStatBoost(upgrade))];

    public IReadOnlyList<IStatBoost> GetBoosts() => _cachedBoosts;
}
