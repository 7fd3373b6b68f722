namespace Tactorix.Battle.Data.Monsters;

/// <summary>How rare a monster or item is. The numbers are stored and sent.</summary>
public enum Rarity
{
    NO = 0,
    COMMON = 1,
    UNCOMMON = 2,
    RARE = 3,
    EPIC = 4,
    LEGENDARY = 5,

    /// <summary>Items only, as is <see cref="DIVINE"/>: no monster row can name them.</summary>
    RELIC = 6,
    DIVINE = 7,
}
