namespace Tactorix.Server.Profiles;

/// <summary>Items that a player owns in numbers.</summary>
internal static class CountedItems
{
    /// <summary>Resources that are counted with the items, and only there.</summary>
    public static IReadOnlySet<string> Names { get; } = new HashSet<string>
    {
        "scroll_common", "scroll_uncommon", "scroll_special", "summon_key_common", "summon_key_uncommon",
        "summon_key_special", "event_shop_novice", "event_shop_new_year", "major_summon_resource", "star_jewel",
        "lucky_coin", "enchanting_stone_rare", "enchanting_stone_epic", "enchanting_stone_legendary",
    };
}
