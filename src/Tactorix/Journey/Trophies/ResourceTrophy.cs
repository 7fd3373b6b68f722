using System.Numerics;
using Tactorix.Journey.Rewards;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Trophies;

/// <summary>A card of the track that shows any reward in the game's usual cell.</summary>
public sealed class ResourceTrophy : AbstractTrophyElement
{
    // From the blueprint.
    private QrzRewardElement _rewardContainer = null!;
    private Vector2 _rewardSize;

    /// <param name="showHint">A tap opens the reward's tooltip; else it goes to the card's receiver.</param>
    public void SetSprite(IRewardInfo rewardInfo, bool showHint)
    {
        var options = VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView;
        _rewardContainer.Show(rewardInfo, showHint ? options | VisualOptions.ShowInfo : options);
        _rewardContainer.SetSize(_rewardSize);
        EnableHint(showHint);
    }

    public void EnableHint(bool enabled)
    {
        _rewardContainer.SetHintEnabled(enabled);
        _button.Owner.SetActive(!enabled);
    }

    public void ReturnCards() => _rewardContainer.ReturnCards();
}
