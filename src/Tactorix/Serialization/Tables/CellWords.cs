namespace Tactorix.Serialization.Tables;

/// <summary>Words that the cells of several tables are made of.</summary>
public static class CellWords
{
    public const string Rarities = "common uncommon rare epic legendary";
    public const string ItemRarities = Rarities + " relic divine";
    public const string Races = "empire drifter tribe plant beast reptile gnome elemental elf undead demon summon";
    public const string Classes = "warrior slayer thief guardian soaring warlock shaman shooter healer mage summon";
    public const string Stats = // ATTACK_SPEED is the seconds of a turn: less is faster
        "ATTACK HP MANA DEFENCE MAGIC_ATTACK MAGIC_DEFENCE CRIT_CHANCE CRIT_MULT ATTACK_SPEED ATTACK_RANGE ACCURACY EVASION";
    public const string Resources =
        "gold gems scroll_common scroll_uncommon scroll_special influence contribution elixir summon_key_common summon_key_uncommon summon_key_special"
        + " event_shop_novice event_shop_new_year coupons major_summon_resource star_jewel lucky_coin"
        + " enchanting_stone_rare enchanting_stone_epic enchanting_stone_legendary";
    public const string Payments = "real " + Resources; // "real" is a purchase in the store
    public const string Tracks = "Free Premium";
}
