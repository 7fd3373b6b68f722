/*
 * Numbers rarities in ascending order, which grade sorting and comparisons use.
 */
namespace Tactorix.Meta.Equipment;

public enum ItemRarity
{
    No = 0,
    Common = 1,
    Uncommon = 2,
    Rare = 3,
    Epic = 4,
    Legendary = 5,
    Relic = 6,
    Divine = 7,
}
