using Tactorix.Ui.Effects.Chests;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Economy.Rewards.Pictures;

/// <summary>A living chest that waits to be opened.</summary>
public sealed class RewardChest : SceneNode, IRewardPicture
{
    private AnimatedChest chestAnimation = null!; // from the blueprint

    public void Initialize(IReward reward, string blueprint)
    {
        if (reward is not ChestReward chest)
            throw new ArgumentException("Reward type not chest");
        chestAnimation.Init(chest.Container.VisualInfo.animationName, chestAnimation.AnimateIdleLooped);
    }
}

/// <summary>A reward as its plain sprite.</summary>
public sealed class DefaultRewardItem : SceneNode, IRewardPicture
{
    // From the blueprint.
    private SpriteWithResizeSettings image = null!;
    private WidgetAtlas _items = null!, _keepsakes = null!;

    public void Initialize(IReward reward, string blueprint)
    {
        image.Sprite.Atlas = reward.RewardType == RewardType.magic_equip ? _keepsakes : _items;
        image.Init(reward.GetSprite());
    }
}
