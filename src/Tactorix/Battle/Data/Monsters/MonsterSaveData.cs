namespace Tactorix.Battle.Data.Monsters;

/// <summary>The saved state of an owned monster. The property names are the JSON keys of the profile.</summary>
public sealed class MonsterSaveData
{
    public int monster_id { get; set; }
    public int promote_num { get; set; }

    /// <summary>Might from promotion when last saved; the same applies to the next two properties.</summary>
    public int promote_power { get; set; }
    public int equip_power { get; set; }

    /// <summary>1 without item sets.</summary>
    public double equip_set_multiplier { get; set; }

    public int souls { get; set; }

    /// <summary>Whether the monster may be promoted.</summary>
    public bool is_unlocked { get; set; }

    /// <summary>Equipment slot to the uid of the item worn there.</summary>
    public Dictionary<int, string> applied_items { get; set; } = [];

    /// <summary>Creates the record of a monster that enters the collection.</summary>
    public static MonsterSaveData StartCollectionMonster(int monsterId, bool availableToPromote) => new()
    {
        monster_id = monsterId,
        promote_num = 1,
        promote_power = MonsterData.Patterns.GetRarityPattern(MonsterDataHelper.GetMonsterStaticData(monsterId, 1).rarity).startMight,
        equip_set_multiplier = 1,
        is_unlocked = availableToPromote,
    };

    public static MonsterSaveData CreateMonster(int monsterId, int promote, int souls)
    {
        var monster = StartCollectionMonster(monsterId, false);
        monster.promote_num = promote;
        monster.souls = souls;
        return monster;
    }
}
