namespace Tactorix.Serialization.Tables;

/// <summary>Words that the cells of several tables are made of.</summary>
public static class CellWords
{
    public const string Rarities = "common uncommon rare epic legendary";
    public const string ItemRarities = Rarities + " relic divine";
    public const string Races = "empire drifter tribe plant beast reptile gnome elemental elf undead demon summon";
    public const string Classes = "warrior slayer thief guardian soaring warlock shaman shooter healer mage summon";
    public const string Stats = "ATTACK HP MANA DEFENCE MAGIC_ATTACK MAGIC_DEFENCE CRIT_CHANCE CRIT_MULT ATTACK_SPEED ATTACK_RANGE ACCURACY EVASION";
    public const string Tracks = "Free Premium";
}
