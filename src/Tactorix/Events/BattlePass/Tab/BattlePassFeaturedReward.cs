using System.Globalization;
using Tactorix.Economy.Rewards;
using static Tactorix.Events.BattlePass.Tab.BattlePassRewardBlock;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>The next level with something special, on the right of the track.</summary>
public sealed class BattlePassFeaturedReward : BattlePassRewardPair
{
    /// <summary>The level that it shows; -1 for none.</summary>
    public int LevelNumber { get; set; } = -1;

    public void Init(
        IReward freeReward, RewardBlockState freeRewardState, IReward premiumReward, RewardBlockState premiumRewardState, int levelNumber)
    {
        SetRewards(freeReward, freeRewardState, premiumReward, premiumRewardState);
        LevelNumber = levelNumber;
        if (VisualsPushed)
            ReInitVisuals();
        else
            InitVisuals();
    }

    public override void InitVisuals()
    {
        base.InitVisuals();
        levelText.Text = LevelNumber.ToString(CultureInfo.InvariantCulture);
        levelText.Owner.SetActive(true);
        RemoveLockEffect();
        UpdateFeatureEffects(isFeatured: true);
    }

    public void PlayUnlockAnimation() => AnimateUnlock();

    /// <summary>It has no part in the track's appearance, as has <see cref="PlayOpenAnimation"/>.</summary>
    public void PlayPreOpenAnimation()
    {
    }

    public void PlayOpenAnimation()
    {
    }
}
