using Tactorix.Economy.Rewards;

namespace Tactorix.Events.BattlePass.Levels;

internal static class LevelRewards
{
    /// <summary>What the levels from the present one up to the target would give, equal rewards merged.</summary>
    public static List<IReward> Preview(IBattlePass pass, int target)
    {
        var lots = pass.IsPremium ? pass.GetData().GetFreeLots().Concat(pass.GetData().GetPremiumLots()) : pass.GetData().GetFreeLots();
        return RewardUtils.CombineSameTypeRewards(
            lots.Where(lot => lot.StepNumber > pass.Level && lot.StepNumber <= target).SelectMany(lot => lot.GetRewards()));
    }
}
