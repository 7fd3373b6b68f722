using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>A consumable on a widget card.</summary>
public sealed class ItemCard : SceneNode
{
    // From the blueprint.
    private SpriteWidget iconSprite = null!;
    private ColorPresetElementWdgt _presetElementWdgt = null!;
    private readonly List<ItemsUtil.ItemImageScale> iconsScale = [];

    public void Init(IReward reward)
    {
        if (ConsumableDataHelper.GetConsumable(reward.GetID()) is { } item)
            _presetElementWdgt.ApplyPreset(item.colorPresetName);
        iconSprite.SpriteName = reward.GetSprite();
        if (iconsScale.Find(entry => entry.spriteName == iconSprite.SpriteName) is not { } setting)
        {
            MyUtil.ResizeSpriteByHeight(iconSprite);
            return;
        }
        var icon = iconSprite.Transform;
        if (setting.snapBeforeApplyParameters)
            iconSprite.MakePixelPerfect();
        if (setting.scale != default)
            icon.LocalScale = new(setting.scale, icon.LocalScale.Z);
        IconPlacement.Place(icon, setting.position, setting.rotation, icon.LocalPosition, System.Numerics.Quaternion.Identity);
    }
}

/// <summary>A closed chest on a widget card.</summary>
public sealed class ChestCard : SceneNode
{
    private SpriteWidget _chestSprite = null!; // from the blueprint

    public void Init(IReward reward)
    {
        _chestSprite.SpriteName = reward.GetSprite();
        _chestSprite.MakePixelPerfect();
    }
}

public sealed class QuestPointsCard : SceneNode
{
    private SpriteWidget _spriteName = null!; // from the blueprint

    public void Init(IReward reward) => _spriteName.SpriteName = reward.GetSprite();
}

public sealed class BattlePassPointsCard : SceneNode
{
    private SpriteWidget _spriteName = null!; // from the blueprint

    public void Init(IReward reward) => _spriteName.SpriteName = BattlePassReward.PointsSprite;
}

/// <summary>Rank experience on a canvas card. Its blueprint is all there is to it.</summary>
public sealed class RewardExp : SceneNode;
