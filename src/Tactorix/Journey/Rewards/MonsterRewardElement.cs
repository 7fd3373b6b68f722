/*
 * Draws a monster reward with its race background, rarity colours, picture and count. Init draws
 * from a monster created for the purpose and hides the promotion bar; AnimatePromoteData then
 * shows the bar with the monster that the player owns. It also remembers the reward, so that
 * UpdatePromoteData can redraw the bar later. Rewards of other kinds get just the base set-up and
 * no bar.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Journey.Services;
using Tactorix.Player.Army;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Pools;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Rewards;

/// <summary>A monster reward with a promotion bar, drawn by the campaign itself.</summary>
[DefaultBlueprint("Blueprints/Journey/Rewards/MonsterRewardElement")]
public sealed class MonsterRewardElement : AbstractRewardElement
{
    // From the blueprint.
    private CanvasImage _frameImage = null!, _rewardImage = null!;
    private RectTransform _objectTransform = null!;
    private MonsterRewardSettings _monsterSettings = null!;
    private CNVSButtonListener _buttonListener = null!;
    private SceneItem _fxObject = null!;
    private PromoteContainer _promoteContainer = null!;

    /// <summary>
    /// Null until AnimatePromoteData has run for a monster reward.
    /// </summary>
    private AbstractRewardInfo? _rewardInfo;

    public override void SetSprite(Sprite? sprite) => _rewardImage.Sprite = sprite;

    public override void SetSize(Vector2 size)
    {
        // The picture scales with the element: at 0.1 for each unit, a size of 10 gives a scale of
        // 1.
        _rewardImage.Transform.LocalScale = new(size * _monsterSettings.ScalePerSize, 1);
        _objectTransform.SizeDelta = size;
    }

    public override void Init(
        IRewardInfo initData, IJourneyAssetManager assetManager,
        IGridElementEventReceiver<IRewardInfo>? eventReceiver, VisualOptions options)
    {
        base.Init(initData, assetManager, eventReceiver, options);
        if (initData is not AbstractRewardInfo { RewardAbstractType: AbstractRewardType.Monster } info)
            return;
        _fxObject.SetActive(false);
        // A reused element may still have its bar on from the last reward.
        _promoteContainer.Owner.SetActive(false);
        ShowCount(info.RewardCount);
        // Serves for looks alone, giving rarity, race and image, so the player need not own the
        // monster yet.
        var monster = new JourneyMonsterData(MonsterDataUtils.CreateMonster(info.Reward.MonsterId, 1, 1, useFoil: true));
        // The settings need an entry for each rarity and race that can be rewarded, as a missing
        // key throws here or in the next lookup.
        var colors = _monsterSettings.RarityData[monster.Rarity];
        _bgImage!.Sprite = _monsterSettings.RaceBGMap[monster.JourneyAbstractRace];
        _glowImage!.Color = colors.glowColor;
        _frameImage.Color = colors.frameColor;
        // A portrait, if there is one, fills the frame until the sprite requested next has loaded
        // and replaces it.
        assetManager.GetMonsterPortrait(monster.Image)?.ApplyToSprite(_rewardImage);
        assetManager.GetMonsterSprite(monster.Image).Done(SetSprite);
        // Without a receiver a click does nothing.
        ButtonEventListener.SetFunctionToButton(_buttonListener, () => eventReceiver?.GridElementClick(initData));
    }

    /// <summary>Runs the received souls into the bar. The reward must have been granted.</summary>
    public IPromise AnimatePromoteData(IRewardInfo initData)
    {
        if (initData is not AbstractRewardInfo { RewardAbstractType: AbstractRewardType.Monster } info)
            return Steps.None;
        _promoteContainer.Owner.SetActive(true);
        _rewardInfo = info;
        // The owned monster already includes the granted souls, so the bar is also told how many
        // of them are new.
        return _promoteContainer.AnimateReward(Owned(info), info.RewardCount);
    }

    public void UpdatePromoteData()
    {
        // Shows the present state without a run, and does nothing before the first
        // AnimatePromoteData.
        if (_rewardInfo != null)
            _promoteContainer.Init(Owned(_rewardInfo));
    }

    /// <summary>
    /// Looks the monster up afresh on each call, so the bar follows the current army. It throws if
    /// the monster is not there, which is why the reward has to be granted first.
    /// </summary>
    private static JourneyMonsterData Owned(AbstractRewardInfo info) =>
        new(UserArmyModule.instance.GetMonster(info.Reward.MonsterId)
            ?? throw new InvalidOperationException($"The player has no monster {info.Reward.MonsterId}"));
}

public sealed class MonsterRewardSettings : SettingsAsset
{
    public Dictionary<AbstractRace, Sprite> RaceBGMap { get; set; } = [];

    public Dictionary<AbstractRarity, Data> RarityData { get; set; } = [];

    /// <summary>The picture's scale for each unit of the element's size.</summary>
    public float ScalePerSize { get; set; } = 0.1f;

    public sealed class Data
    {
        public Color frameColor { get; set; } = Color.White;
        public Color glowColor { get; set; } = Color.White;
    }
}
