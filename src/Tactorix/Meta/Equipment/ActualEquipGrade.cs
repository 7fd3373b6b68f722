using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

/// <summary>A grade of equipment. Every rarity has five; after the fifth comes the first of the next rarity.</summary>
public readonly record struct ActualEquipGrade(ItemRarity rarity, int innerId)
{
    public const int minEquipInnerId = 1;
    public const int maxEquipInnerId = 5;

    /// <summary>Equipment is drawn for so many of the player's monsters, the most promoted ones.</summary>
    private const int Wearers = 4;

    /// <summary>The grade so many steps above or below another one, never above the maximum or below the first.</summary>
    public ActualEquipGrade(ItemRarity rarity, int innerId, int offset, ActualEquipGrade maxActualGrade)
        : this(rarity, innerId)
    {
        // Counting stops with the grade: a constant that is no number reads as int.MaxValue.
        for (var left = Math.Abs((long)offset); left > 0; left--)
        {
            var next = offset > 0 ? Above(maxActualGrade) : Below();
            if (next == this)
                break;
            this = next;
        }
    }

    /// <summary>
    /// The promotion for which the current grades are chosen: what the player's most promoted monsters have all reached. If it were the league's,
    /// players who climb quickly would get what none of them can wear, and those who climb slowly what none of them needs.
    /// </summary>
    /// <param name="promotions">Of all the player's monsters.</param>
    /// <param name="recommended">What the league recommends, for a player who has too few of them.</param>
    public static int GetPromotion(IEnumerable<int> promotions, int recommended) =>
        promotions.OrderDescending().Take(Wearers).ToList() is { Count: Wearers } best ? best[^1] : recommended;

    /// <summary>
    /// One of the grades that are current at a recommended promotion: they begin some steps below the best that it may wear.
    /// Offset 1 is the lowest of them, and larger ones stop at the highest.
    /// </summary>
    public static ActualEquipGrade GetCurrentActualGrade(
        int offset,
        int recommendedPromote,
        int equipActualGradeMinOffset,
        int equipGradeAvailableRange,
        Rarity equipActualGradeMonsterRarity,
        ItemRarity maxActualGradeRarity,
        IReadOnlyDictionary<CraftValueKey, ICraftValueData> craftValues)
    {
        var best = new CraftValueKey(ItemRarity.Common, minEquipInnerId);
        foreach (var (key, values) in craftValues)
        {
            var needed = values.GetLvlLock(equipActualGradeMonsterRarity);
            if (key > best && key.rarity <= maxActualGradeRarity && needed >= 0 && needed <= recommendedPromote)
                best = key;
        }
        var max = new ActualEquipGrade(maxActualGradeRarity, maxEquipInnerId);
        var lowest = new ActualEquipGrade(best.rarity, best.inner_id, -equipActualGradeMinOffset, max);
        var highest = new ActualEquipGrade(lowest.rarity, lowest.innerId, equipGradeAvailableRange - 1, max);
        return new(lowest.rarity, lowest.innerId, offset - 1, highest);
    }

    private ActualEquipGrade Above(ActualEquipGrade max)
    {
        if (rarity < max.rarity ? innerId < maxEquipInnerId : rarity == max.rarity && innerId < max.innerId)
            return new(rarity, innerId + 1);
        return rarity < ItemRarity.Divine && rarity < max.rarity ? new(rarity + 1, minEquipInnerId) : this;
    }

    private ActualEquipGrade Below()
    {
        if (innerId > minEquipInnerId)
            return new(rarity, innerId - 1);
        return rarity > ItemRarity.Common ? new(rarity - 1, maxEquipInnerId) : this;
    }
}
