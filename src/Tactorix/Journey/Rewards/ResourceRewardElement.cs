/*
 * Draws two kinds of reward cell for the campaign's grids: a resource and rank experience. Each
 * Init runs the base class's Init first and then sets the count and the image's colour. The
 * resource cell also takes its sprite, colours, scale and angle from the ResourceRewardSettings
 * table and hands the reward to its hint handler, while the experience cell leaves its picture to
 * SetSprite.
 */
using System.Numerics;
using Tactorix.Journey.Services;
using Tactorix.Ui.Framework.Pools;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Rewards;

/// <summary>A resource reward, drawn by the campaign itself.</summary>
[DefaultBlueprint("Blueprints/Journey/Rewards/ResourceRewardElement")]
public sealed class ResourceRewardElement : AbstractRewardElement
{
    // From the blueprint.
    private CanvasImage _rewardImage = null!;
    private RectTransform _objectTransform = null!;
    private ResourceRewardSettings _resourceSettings = null!;
    private RewardHintHandler _hintHandler = null!;
    private SceneItem _fxObject = null!;

    public override void SetSprite(Sprite? sprite) => _rewardImage.Sprite = sprite;

    public override void SetSize(Vector2 size) => _objectTransform.SizeDelta = size;

    public override void Init(
        IRewardInfo initData, IJourneyAssetManager assetManager,
        IGridElementEventReceiver<IRewardInfo>? eventReceiver, VisualOptions options)
    {
        base.Init(initData, assetManager, eventReceiver, options);
        _fxObject.SetActive(false);
        ShowCount(initData.RewardCount);
        // Another kind of IRewardInfo gives null here: the hint is then blank and the look is the
        // entry for AbstractResource.No.
        var info = initData as AbstractRewardInfo;
        _hintHandler.SetProvider(info);
        // The indexer throws on a missing key, so the settings need an entry for No and for each
        // resource that can be a reward.
        var look = _resourceSettings.ResourceSettings[info?.AbstractResource ?? AbstractResource.No];
        SetSprite(look.resourceSprite);
        _rewardImage.Color = Color.White;
        _bgImage!.Color = look.bgColor;
        _glowImage!.Color = look.glowColor;
        // Scale and angle are set outright, not added to the old ones, so a second Init does not
        // build on the first.
        _rewardImage.Transform.LocalScale = new(look.scale);
        _rewardImage.Transform.LocalEuler = new(0, 0, look.angle);
    }
}

public sealed class ResourceRewardSettings : SettingsAsset
{
    public Dictionary<AbstractResource, Data> ResourceSettings { get; set; } = [];

    /// <summary>
    /// An entry with nothing filled in has no sprite, scale 1 and no turn, with a white glow on
    /// black.
    /// </summary>
    public sealed class Data
    {
        public float scale { get; set; } = 1;

        /// <summary>Degrees.</summary>
        public float angle { get; set; }
        public Color glowColor { get; set; } = Color.White;
        public Color bgColor { get; set; } = Color.Black;
        public Sprite? resourceSprite { get; set; }
    }
}

/// <summary>A reward of rank experience, drawn by the campaign itself.</summary>
[DefaultBlueprint("Blueprints/Journey/Rewards/ExpRewardElement")]
public sealed class ExpRewardElement : AbstractRewardElement
{
    // From the blueprint.
    private CanvasImage _rewardImage = null!;
    private RectTransform _objectTransform = null!;

    public override void SetSprite(Sprite? sprite) => _rewardImage.Sprite = sprite;

    public override void SetSize(Vector2 size) => _objectTransform.SizeDelta = size;

    public override void Init(
        IRewardInfo initData, IJourneyAssetManager assetManager,
        IGridElementEventReceiver<IRewardInfo>? eventReceiver, VisualOptions options)
    {
        base.Init(initData, assetManager, eventReceiver, options);
        ShowCount(initData.RewardCount);
        _rewardImage.Color = Color.White;
    }
}
