using System.Numerics;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Journey.Services;
using Tactorix.Ui.Framework.Pools;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Rewards;

/// <summary>The game's usual reward cell as an element of the campaign's grids.</summary>
[DefaultBlueprint("Blueprints/Journey/Rewards/QrzRewardElement")]
public sealed class QrzRewardElement : AbstractRewardElement
{
    // From the blueprint.
    private RewardVisualContainer _rewardVisualContainer = null!;
    private RectTransform _objectRectTransform = null!;
    private RectTransform _containerRectTransform = null!;
    private Vector2 _baseScale = new(80, 80); // the size at which the cell is not scaled

    public override void Init(
        IRewardInfo initData, IJourneyAssetManager assetManager,
        IGridElementEventReceiver<IRewardInfo>? eventReceiver, VisualOptions options) =>
        Show(initData, options);

    public void Show(IRewardInfo reward, VisualOptions options)
    {
        SetReward(reward, shownCount: 0);
        if (reward is AbstractRewardInfo info)
            _rewardVisualContainer.Init(info.Reward, options);
    }

    public override void SetSize(Vector2 size)
    {
        _objectRectTransform.SetSize(Axis.Vertical, size.Y);
        _objectRectTransform.SetSize(Axis.Horizontal, size.X);
        _containerRectTransform.LocalScale = new(size / _baseScale, _containerRectTransform.LocalScale.Z);
    }

    public override void SetSprite(Sprite? sprite)
    {
    }

    public override IPromise IncreaseCountSize()
    {
        _quantityLabel.Transform.SetParent(_quantityParent, keepWorld: false); // the number is the cell's, which has nothing to lift it by
        return base.IncreaseCountSize();
    }

    public override void ReturnCards() => _rewardVisualContainer.PushToPool();

    public void SetHintEnabled(bool enabled) => _rewardVisualContainer.SetHintEnabled(enabled);
}
