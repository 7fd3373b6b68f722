/*
 * Pairs a monster with its price, both fixed once the offer is created.
 */
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Match.Shop;

/// <inheritdoc cref="IShopMonster"/>
public sealed class LocalShopMonster(MonsterData monster, int price) : IShopMonster
{
    public MonsterData Monster { get; } = monster;

    public int Price { get; } = price;
}
