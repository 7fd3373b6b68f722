using Tactorix.Config.GameConstants;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>Sort orders of monster lists, and the weights of random monster rewards.</summary>
public static partial class MonsterDataUtils
{
    public static MonsterInfoState GetMonsterInfoState(MonsterData monster) =>
        !monster.Unlocked ? MonsterInfoState.Locked
        : AvailableToPromote(monster) ? MonsterInfoState.Promote
        : MonsterInfoState.NotAvailableToPromote;

    /// <summary>Compares two monsters in the order of the collection.</summary>
    public static int SortMonstersFunc(MonsterData m1, MonsterData m2)
    {
        if (m1.Unlocked != m2.Unlocked)
            return First(m1.Unlocked);
        if (!m1.Unlocked && UnlockValue(m1) != UnlockValue(m2))
            return UnlockValue(m1).CompareTo(UnlockValue(m2));
        var (available1, available2) = (AvailableToPromote(m1), AvailableToPromote(m2));
        if (available1 != available2)
            return First(available1);
        if (m1.rarity != m2.rarity)
            return m1.rarity.CompareTo(m2.rarity);
        if (m1.promote_num != m2.promote_num)
            return m2.promote_num.CompareTo(m1.promote_num);
        if (m1.souls != m2.souls && (m1.souls == 0 || m2.souls == 0))
            return First(m1.souls != 0);
        return m2.monsterId.CompareTo(m1.monsterId);
    }

    /// <summary>Monsters that can be promoted now come first.</summary>
    public static int SortMonstersFuncForPromoteAndEquipBest(MonsterData m1, MonsterData m2) =>
        FirstOrElse(m1.CanPromoteAndHasSouls(), m2.CanPromoteAndHasSouls(), m1, m2);

    /// <summary>Monsters for which the player holds magic equipment come first.</summary>
    public static int SortMonstersFuncForMagicEquip(MonsterData m1, MonsterData m2) =>
        FirstOrElse(HasMagicEquip(m1), HasMagicEquip(m2), m1, m2);

    /// <summary>
    /// The monster's weight in random rewards: highest far below the promotion that the league
    /// recommends, 1 at that promotion, and less above it.
    /// </summary>
    public static float GetMonsterWeightForRandomRewards(MonsterData monster)
    {
        var distance = (float)((Owner?.GetMonster(monster.monsterId)?.promote_num ?? 1) - (Owner?.RecommendedPromote ?? 1));
        var (a, b) = (Constants.SummonAdjustmentA(monster.rarity), Constants.SummonAdjustmentB(monster.rarity));
        if (distance <= -b || a == 1) // with a = 1 the curve is flat
            return a;
        var e = a * b * b / (a - 1);
        return e / (distance * distance + 2 * b * distance + e);
    }

    private static bool AvailableToPromote(MonsterData monster) => Owner?.IsAvailableToPromote(monster) ?? false;

    private static bool HasMagicEquip(MonsterData monster) => Owner?.HasMagicEquip(monster.monsterId) ?? false;

    private static float UnlockValue(MonsterData monster) => monster.staticData.monsterUnlock?.Value ?? 0;

    private static int First(bool first) => first ? -1 : 1;

    private static int FirstOrElse(bool first, bool second, MonsterData m1, MonsterData m2) =>
        first == second ? SortMonstersFunc(m1, m2) : First(first);
}
