namespace Tactorix.Battle.Data.Monsters;

/// <summary>The rarity of a monster or item. The values are stored and sent.</summary>
public enum Rarity
{
    NO = 0,
    COMMON = 1,
    UNCOMMON = 2,
    RARE = 3,
    EPIC = 4,
    LEGENDARY = 5,

    /// <summary>For items only, like <see cref="DIVINE"/>.</summary>
    RELIC = 6,
    DIVINE = 7,
}
