using Tactorix.Economy.Rewards;

namespace Tactorix.Journey.IdleChest;

/// <summary>Rolls what a row of the idle chest yields in so many seconds.</summary>
/// <param name="getBest">Every roll comes out at its best: one more slot, rarities and grades rounded up.</param>
internal sealed class IdleChestYield(IIdleChestData row, int seconds, bool getBest, Random random)
{
    private const int CurveStepsPerSlot = 100;
    private const float MinEquipCount = 0.5f;

    public IEnumerable<IReward> Roll() => [.. FixedRewards(), .. Equipment(), .. Monsters()];

    private static float Round(float value, int decimals) => (float)Math.Round((double)value, decimals);

    private IEnumerable<IReward> FixedRewards() =>
        from reward in row.Rewards
        let quantity = (int)(reward.Quantity * seconds / 60)
        where seconds >= reward.AfterTime && quantity >= 1
        select RewardFactory.CreateReward(InterprojectUtils.ToProjectRewardType(reward.RewardType), reward.InnerId, quantity);

    private IEnumerable<IReward> Equipment()
    {
        var (curves, count) = Curves(AbstractRewardType.Equip);
        return count < MinEquipCount ? [] : RollIds(curves, count).Select(id => RewardFactory.CreateReward(RewardType.equip, id, 1));
    }

    private IEnumerable<IReward> Monsters()
    {
        if (row.SoulsPerMinute == 0)
            return [];
        var (curves, count) = Curves(AbstractRewardType.Monster);
        if (count <= 0)
            return [];
        var soulsPerSlot = seconds * Round(row.SoulsPerMinute / 60 / count, 5);
        return RollIds(curves, count).Select(id => RewardFactory.CreateReward(RewardType.monster, id, Scattered(soulsPerSlot)));
    }

    private (IIdleChestRandomReward Curves, float Count) Curves(AbstractRewardType kind)
    {
        var curves = row.RandomRewards.First(reward => reward.RewardType == kind);
        return (curves, Round(curves.CountPresetData.GetFloatValue(seconds), 2));
    }

    /// <summary>
    /// The fraction of <paramref name="count"/> is the chance of a further slot, that of a grade the chance of the next grade.
    /// </summary>
    private IEnumerable<string> RollIds(IIdleChestRandomReward curves, float count)
    {
        var slots = (int)count + (getBest || random.NextDouble() < count % 1 ? 1 : 0);
        for (var slot = 1; slot <= slots; slot++)
        {
            var index = Math.Max(1, (int)(Math.Min(slot, count) * CurveStepsPerSlot));
            var grade = Round(curves.InnerIdPresetData.GetFloatValue(index), 2);
            var isRoundedUp = random.NextDouble() < grade % 1 || (getBest && grade % 1 > 0);
            yield return curves.InnerId[(int)grade + (isRoundedUp ? 1 : 0) - 1];
        }
    }

    private int Scattered(float souls) => Math.Max(1, (int)(souls * (1 + (2 * random.NextDouble() - 1) * row.Scatter)));
}
