using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Chests;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Chests of one kind. What is in them is drawn when somebody looks, or when they are given.</summary>
public sealed class ChestReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    private List<List<IReward>>? _chestRewards;

    public override RewardType RewardType => RewardType.chest;

    public override Rarity Rarity => Container.Rarity;

    /// <summary>The contents, chest by chest.</summary>
    public IReadOnlyList<IReadOnlyList<IReward>> chestRewards
    {
        get
        {
            if (_chestRewards == null)
                RandomizeReward();
            return _chestRewards!;
        }
    }

    // Looked up late, since chests may hold others of their own table.
    private IRewardContainer Container => Locator.GetService<IRewardDataHelper>()?.GetChestByName(RewardId)
        ?? throw new InvalidDataException("Can't find chest " + RewardId);

    public override string GetSprite() => Container.VisualInfo.spriteName;

    public override bool IsRandomReward() => true;

    public override void ApplyReward(ProfileUpdateData action)
    {
        // The cards of a multichest are the player's when he turns them over: here they are only noted.
        var isMultichest = Container.ContainerType == ContainerType.Multichest;
        if (isMultichest)
            RandomizeReward();
        var chest = action.Clone();
        (chest.chestId, chest.chestUid, chest.chestNum) = (RewardId, RewardId + Profile.GetChestsCount(action), 0);
        foreach (var rewards in chestRewards)
        {
            Profile.AddChest(chest);
            foreach (var reward in rewards)
                if (isMultichest)
                    Profile.AddReward(chest, reward.GetSaveData());
                else
                    reward.ApplyReward(chest);
            chest.chestNum++;
        }
        action.ApplyFinishCallbacks(chest);
    }

    protected override void RandomizeReward() => _chestRewards = [.. Enumerable.Range(0, Quantity).Select(_ => Container.GetRewards())];

    protected override void OnCloned() => _chestRewards = _chestRewards?.ConvertAll(rewards => rewards.ConvertAll(reward => reward.Clone()));
}
