/*
 * Holds one list of rewards per chest and keeps the number of lists equal to the quantity.
 * FitToQuantity does the rolling, and readers reach the lists through chestRewards, which calls it
 * first. What was shown for a regular chest is therefore what ApplyReward gives.
 */
using Tactorix.Config.Chests;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Chests of one kind. Their contents are rolled when first asked for, or when the reward is applied.</summary>
public sealed class ChestReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    /// <summary>
    /// May be shorter or longer than Quantity until FitToQuantity has run.
    /// </summary>
    private List<List<IReward>> _chestRewards = [];

    public override RewardType RewardType => RewardType.chest;

    public IRewardContainer Container { get; } =
        Required<IRewardDataHelper>().GetChestByName(rewardId) ?? throw new ArgumentNullException("Can't find chest " + rewardId);

    /// <summary>The contents, chest by chest.</summary>
    public IReadOnlyList<IReadOnlyList<IReward>> chestRewards
    {
        get
        {
            FitToQuantity();
            return _chestRewards;
        }
    }

    public override string GetSprite() => Container.VisualInfo.spriteName;

    public override Color GetRewardColor() => ColorOf(Container.Rarity);

    public override bool IsRandomReward() => true;

    public override IReward Clone()
    {
        var clone = (ChestReward)base.Clone();
        // Rolls what is still missing before copying, so the copy and this reward hold equal
        // contents in separate objects.
        clone._chestRewards = CloneContents();
        return clone;
    }

    public override IReward PromisedFor(string occasion)
    {
        // Drops contents rolled without the occasion; the next read rolls them under it.
        _chestRewards = [];
        return base.PromisedFor(occasion);
    }

    public override void MergeReward(IReward reward)
    {
        // Settles this reward's own lists at the old quantity first. Two chests merged with one
        // then give 2 + 1 = 3 lists, which matches the new quantity.
        FitToQuantity();
        base.MergeReward(reward);
        _chestRewards.AddRange(((ChestReward)reward).CloneContents());
    }

    public override void ApplyReward(ProfileUpdateData updateData)
    {
        // The cards of a multichest are granted as they are turned over: here they are only recorded.
        var isMultichest = Container.ContainerType == ContainerType.Multichest;
        if (isMultichest)
            RandomizeReward();
        // The chest's id and number go into a copy, so they don't mark the caller's data; the
        // callbacks are handed back at the end.
        var chest = updateData.Clone();
        chest.chestId = Container.Id;
        // Worked out once before the loop, so all chests of this reward share it and chestNum (0,
        // 1, 2) tells them apart.
        chest.chestUid = Container.Id + Profile.GetChestsCount(chest);
        chest.chestNum = 0;
        foreach (var rewards in chestRewards)
        {
            Profile.AddChest(chest);
            foreach (var reward in rewards)
            {
                if (isMultichest)
                    Profile.AddReward(chest, reward.GetSaveData());
                else
                    reward.ApplyReward(chest);
            }
            chest.chestNum++;
        }
        updateData.ApplyFinishCallbacks(chest);
    }

    protected override void RandomizeReward()
    {
        _chestRewards = [];
        FitToQuantity();
    }

    /// <summary>Keeps one list per chest, also after the quantity has been changed.</summary>
    private void FitToQuantity()
    {
        // A negative quantity counts as zero. Going from 3 to 1 drops the last two lists and keeps
        // the first as rolled.
        var count = Math.Max(0, Quantity);
        if (_chestRewards.Count > count)
            _chestRewards.RemoveRange(count, _chestRewards.Count - count);
        // The index goes into the occasion, as in "shop chest 0" and "shop chest 1", so each chest
        // has an occasion of its own.
        while (_chestRewards.Count < count)
            _chestRewards.Add(Container.GetRewards(Occasion == null ? null : $"{Occasion} chest {_chestRewards.Count}"));
    }

    private List<List<IReward>> CloneContents() => [.. chestRewards.Select(chest => chest.Select(reward => reward.Clone()).ToList())];
}
