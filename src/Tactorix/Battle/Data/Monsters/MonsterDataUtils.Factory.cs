using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Match;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>Making monsters, merging them, selling them.</summary>
public static partial class MonsterDataUtils
{
    private static IMonsterOwner? Owner => Locator.GetService<IMonsterOwner>();

    /// <summary>The monster of a save record at a grade. The record stays shared: what changes in the monster is saved.</summary>
    public static MonsterData ApplySaveData(MonsterSaveData saveData, int starGrade, IMonsterFoilEnabler foilEnabler)
    {
        var monster = new MonsterData(foilEnabler) { SaveData = saveData };
        monster.ApplyStaticData(MonsterDataHelper.GetMonsterStaticData(saveData.monster_id, starGrade));
        monster.ApplyItemStats();
        if (foilEnabler.UseFoil)
            monster.CheckFoil();
        return monster;
    }

    /// <summary>A monster that nobody owns.</summary>
    public static MonsterData CreateMonster(int monster_id, int grade, int promote, int souls, bool useFoil) =>
        ApplySaveData(MonsterSaveData.CreateMonster(monster_id, promote, souls), grade, new BaseMonsterFoilEnabler(useFoil));

    /// <summary>A monster that nobody owns, with one soul.</summary>
    public static MonsterData CreateMonster(int monster_id, int grade, int promote, bool useFoil) =>
        CreateMonster(monster_id, grade, promote, 1, useFoil);

    /// <summary>A copy at another grade, with the same promotion and outfit.</summary>
    public static MonsterData CreatePreview(MonsterData monster, int grade)
    {
        var saveData = MonsterSaveData.CreateMonster(monster.monsterId, monster.promote_num, monster.souls);
        saveData.applied_items = new(monster.SaveData.applied_items);
        return ApplySaveData(saveData, grade, new BaseMonsterFoilEnabler(monster.IsFoiled));
    }

    /// <summary>The local player's monster as it fights in a match: with its promotions and equipment where the mode counts them.</summary>
    public static MonsterData CreateMonsterInBattle(int monsterId, int grade, IModeDataProvider mode)
    {
        var saveData = MonsterSaveData.CreateMonster(monsterId, 1, 1);
        if (Owner?.GetMonster(monsterId)?.SaveData is { } owned)
        {
            if (mode.UsePromotes())
                saveData.promote_num = owned.promote_num;
            if (mode.UseEquip())
                saveData.applied_items = new(owned.applied_items);
        }
        return ApplySaveData(saveData, grade, new BattleMonsterFoilEnabler(mode.UseFoil(), mode.modeType == ModeType.PVE, mode.PveRecommendedPromote));
    }

    /// <summary>The name of one unit in a match.</summary>
    public static string GenerateMonsterUid(string profileId, string monsterId, string monsterGrade, string uniqueNumber) =>
        $"u_{profileId}_{monsterId}_{monsterGrade}_{uniqueNumber}";

    /// <summary>Whether the two can become parts of one of the next grade.</summary>
    public static bool IsSameForMerge(MonsterData mon1, MonsterData mon2) =>
        mon1.monsterId == mon2.monsterId && mon1.starGrade == mon2.starGrade && mon1.starGrade < GameConstants.star_monsters_count;

    /// <summary>The coins that the battle shop pays.</summary>
    public static int GetSellingPrice(MonsterData monster) => GetSellingPrice(monster.starGrade, monster.rarity);

    public static int GetSellingPrice(int monsterId, int grade) =>
        GetSellingPrice(grade, MonsterDataHelper.GetMonsterStaticData(monsterId, 1).rarity);

    /// <summary>The first grade sells for what it costs; a higher one for its parts, less the discount.</summary>
    public static int GetSellingPrice(int grade, Rarity rarity, int stackCost, int basePrice, double sellDiscount) =>
        grade == 1 ? basePrice : (int)(MathF.Pow(stackCost, grade - 1) * basePrice * sellDiscount);

    private static int GetSellingPrice(int grade, Rarity rarity)
    {
        var pattern = MonsterData.Patterns.GetRarityPattern(rarity);
        return GetSellingPrice(grade, rarity, GameConstants.stack_cost, pattern.coinsCost, pattern.sellDiscount);
    }

    private static IConstants GameConstants => Locator.Require<IConstants>();
}
