using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Match;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>Creating, merging and selling monsters.</summary>
public static partial class MonsterDataUtils
{
    private static IMonsterOwner? Owner => Locator.GetService<IMonsterOwner>();

    /// <summary>Creates the monster of a save record at a grade. The record is shared, so changes to the monster are saved.</summary>
    public static MonsterData ApplySaveData(MonsterSaveData saveData, int starGrade, IMonsterFoilEnabler foilEnabler)
    {
        var monster = new MonsterData(foilEnabler) { SaveData = saveData };
        monster.ApplyStaticData(MonsterDataHelper.GetMonsterStaticData(saveData.monster_id, starGrade));
        monster.ApplyItemStats();
        if (foilEnabler.UseFoil)
            monster.CheckFoil();
        return monster;
    }

    /// <summary>Creates a monster that is not in the player's collection.</summary>
    public static MonsterData CreateMonster(int monster_id, int grade, int promote, int souls, bool useFoil) =>
        ApplySaveData(MonsterSaveData.CreateMonster(monster_id, promote, souls), grade, new BaseMonsterFoilEnabler(useFoil));

    /// <summary>The same with one soul.</summary>
    public static MonsterData CreateMonster(int monster_id, int grade, int promote, bool useFoil) =>
        CreateMonster(monster_id, grade, promote, 1, useFoil);

    /// <summary>
    /// Creates what a unit summons or turns into. It has the unit's promotion, and becomes a foil from the same promotion on.
    /// </summary>
    public static MonsterData CreateInFight(int monsterId, int grade, MonsterData? unit) => ApplySaveData(
        MonsterSaveData.CreateMonster(monsterId, unit?.promote_num ?? 1, 1), grade,
        new BattleMonsterFoilEnabler(UseFoil: true, IsPVE: false, PveRecommendedPromote: 0, unit?.FoilPromote));

    /// <summary>Creates a copy at another grade, with the same promotion and equipment.</summary>
    public static MonsterData CreatePreview(MonsterData monster, int grade)
    {
        var saveData = MonsterSaveData.CreateMonster(monster.monsterId, monster.promote_num, monster.souls);
        saveData.applied_items = new(monster.SaveData.applied_items);
        return ApplySaveData(saveData, grade, new BaseMonsterFoilEnabler(monster.IsFoiled));
    }

    /// <summary>Creates the local player's monster for a match, with its promotions and equipment if the mode includes them.</summary>
    /// <param name="foilPromote"><inheritdoc cref="IMonsterFoilEnabler.FoilPromote" path="/summary"/></param>
    public static MonsterData CreateMonsterInBattle(int monsterId, int grade, IModeDataProvider mode, int? foilPromote = null)
    {
        var saveData = MonsterSaveData.CreateMonster(monsterId, 1, 1);
        if (Owner?.GetMonster(monsterId)?.SaveData is { } owned)
        {
            if (mode.UsePromotes())
                saveData.promote_num = owned.promote_num;
            if (mode.UseEquip())
                saveData.applied_items = new(owned.applied_items);
        }
        return ApplySaveData(
            saveData, grade,
            new BattleMonsterFoilEnabler(mode.UseFoil(), mode.modeType == ModeType.PVE, mode.PveRecommendedPromote, foilPromote));
    }

    /// <summary>Returns the uid of a unit in a match.</summary>
    public static string GenerateMonsterUid(string profileId, string monsterId, string monsterGrade, string uniqueNumber) =>
        $"u_{profileId}_{monsterId}_{monsterGrade}_{uniqueNumber}";

    /// <summary>Whether the two can be merged into one of the next grade.</summary>
    public static bool IsSameForMerge(MonsterData mon1, MonsterData mon2) =>
        mon1.monsterId == mon2.monsterId && mon1.starGrade == mon2.starGrade && mon1.starGrade < GameConstants.star_monsters_count;

    /// <summary>The coins that the battle shop pays for the monster.</summary>
    public static int GetSellingPrice(MonsterData monster) => GetCurrentPrice(monster.starGrade, monster.rarity);

    /// <inheritdoc cref="GetSellingPrice(MonsterData)"/>
    public static int GetSellingPrice(int monsterId, int grade) =>
        GetCurrentPrice(grade, MonsterDataHelper.GetMonsterStaticData(monsterId, 1).rarity);

    /// <summary>The rule alone: grade 1 sells for its price; a higher grade for the price of its parts, less the discount.</summary>
    /// <param name="rarity">Not used: the caller has chosen price and discount by it.</param>
    public static int GetSellingPrice(int grade, Rarity rarity, int stackCost, int basePrice, double sellDiscount) =>
        grade == 1 ? basePrice : (int)(MathF.Pow(stackCost, grade - 1) * basePrice * sellDiscount);

    private static int GetCurrentPrice(int grade, Rarity rarity)
    {
        var pattern = MonsterData.Patterns.GetRarityPattern(rarity);
        return GetSellingPrice(grade, rarity, GameConstants.stack_cost, pattern.coinsCost, pattern.sellDiscount);
    }

    private static IConstants GameConstants => Locator.Require<IConstants>();
}
