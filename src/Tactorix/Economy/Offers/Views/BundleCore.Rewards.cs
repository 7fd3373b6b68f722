using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Economy.Offers.Views;

// The offer's rewards: one may be shown apart as its hero, the others are distributed to the cards.
public abstract partial class BundleCore
{
    private const int HeroGrade = 4;

    private SceneItem? _warlordSkinLotContainer;
    private RewardVisualContainerBig? _warlordSkinLot;
    private List<RewardVisualContainer> _tableElements = [];

    protected RewardVisualContainerBig? WarlordSkinLot => _warlordSkinLot;

    /// <param name="rewardsList">The caller's own: the hero leaves it.</param>
    protected virtual void SetRewards(List<IReward> rewardsList, int bundleId)
    {
        var hasOwnedHost = !rewardsList.TrueForAll(BundleUtils.IsOwnedHost) && rewardsList.RemoveAll(BundleUtils.IsOwnedHost) > 0;
        var hasBigReward = TakeBigReward(rewardsList, bundleId, anyMonster: hasOwnedHost);
        _tableElements.ForEach(card => card.Owner.SetActive(false));
        for (var i = 0; i < Math.Min(_tableElements.Count, rewardsList.Count); i++)
        {
            var reward = rewardsList[i];
            var options = VisualOptions.ShowInfo | VisualOptions.GetMonsterFromCollection | VisualOptions.HideMonsterPromote;
            if (BundleData.RandomViewInfo.Covers(i, reward.RewardType))
                options |= VisualOptions.ForceRandomView;
            var card = GetTableElement(i, rewardsList.Count, hasBigReward, _tableElements);
            card.Init(reward, options);
            card.Owner.SetActive(true);
        }
    }

    /// <summary>The card that shows a reward. Four or more rewards are shown in two rows.</summary>
    protected virtual RewardVisualContainer GetTableElement(
        int index, int rewardsCount, bool hasBigReward, IReadOnlyList<RewardVisualContainer> tableElements)
    {
        var isInTwoRows = rewardsCount >= 4 && tableElements.Count >= Math.Max(rewardsCount, 5);
        var isBelow = isInTwoRows && index >= (rewardsCount + 1) / 2;
        return tableElements[isBelow ? index - rewardsCount / 2 + tableElements.Count / 2 : index];
    }

    /// <summary>A host, or else the monster that the constants name for the offer.</summary>
    /// <param name="anyMonster">Takes the first one: the place of a host that the player has would be empty.</param>
    private bool TakeBigReward(List<IReward> rewards, int bundleId, bool anyMonster)
    {
        if (_warlordSkinLot == null)
            return false;
        var hero = rewards.Find(reward => reward.RewardType == RewardType.avatar);
        if (hero != null)
            _warlordSkinLot.Init(hero, "", VisualOptions.ShowInfo, () => ShowCustomization(hero, [hero.GetID()]), grade: 1);
        else if ((hero = rewards.Find(reward => reward.MonsterId >= 0 && (anyMonster || reward.MonsterId == GetBigMonster(bundleId))))
            != null)
            _warlordSkinLot.Init(hero, "", VisualOptions.ShowInfo | VisualOptions.GetMonsterFromCollection, grade: HeroGrade);
        _warlordSkinLotContainer.Live()?.SetActive(hero != null);
        rewards.RemoveAll(reward => reward == hero || reward.RewardType == RewardType.avatar);
        return hero != null;
    }

    /// <summary>-1 for none.</summary>
    private static int GetBigMonster(int bundleId)
    {
        foreach (var pair in MyUtil.StringToStringList(Constants.BundlesWithBigMonsterReward))
        {
            if (pair.Split(':') is [var offer, var monster] && offer == bundleId.ToString(CultureInfo.InvariantCulture))
                return MyUtil.SafeParseInt(monster, -1);
        }
        return -1;
    }
}
