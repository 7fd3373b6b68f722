/*
 * Lists resources with 0 as the default, no. UserResourcesUtil.IsItem tests ranges, such as 3 to 5
 * for scrolls, so inserting or renumbering members can change its answer; renaming one breaks
 * look-ups by name.
 */
namespace Tactorix.Config.Currencies;

/// <summary>The player's currencies and countable goods. Tables write the names.</summary>
public enum ResourceType
{
    no = 0,
    gold = 1,
    gems = 2,
    scroll_common = 3,
    scroll_uncommon = 4,
    scroll_special = 5,
    influence = 6,
    contribution = 7,
    elixir = 8,
    summon_key_common = 9,
    summon_key_uncommon = 10,
    summon_key_special = 11,
    event_shop_novice = 12,
    event_shop_new_year = 13,
    coupons = 14,
    major_summon_resource = 15,
    star_jewel = 16,
    lucky_coin = 17,
    enchanting_stone_rare = 18,
    enchanting_stone_epic = 19,
    enchanting_stone_legendary = 20,
}
