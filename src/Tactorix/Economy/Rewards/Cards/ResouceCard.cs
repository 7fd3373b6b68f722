/*
 * Fills one card design with several kinds of reward. The public Init overloads only choose an
 * icon name, a resource type for the background and a colour preset; InnerInit applies all three.
 * Since the card is reused, InnerInit sets or hides each part anew on every fill and places the
 * icon from the pose in _defaultIcon, not from where the last fill left it.
 */
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>A resource, a consumable or points, as an icon on a canvas card.</summary>
public sealed class ResouceCard : SceneNode
{
    public const string BattlePointsColorPresetName = "battle_points_reward";
    public const string QuestPointsColorPresetName = "quest_points_reward";

    private const string DefaultPreset = "key1_preset";

    // From the blueprint.
    private CanvasImage _image = null!;
    private CanvasImage _backgroundImage = null!;
    private ColorPresetElement _colorPresetElement = null!;
    private readonly List<UIUtils.SpriteResizeInfoCnvs> _iconsInfo = [];

    private (Vector2 Size, Vector3 Position, Quaternion Rotation)? _defaultIcon;

    public void Init(ResourceType resourceType) =>
        InnerInit(UserResourcesUtil.GetResourceSprite(resourceType), resourceType, resourceType switch
        {
            ResourceType.gold => "gold_preset",
            ResourceType.gems => "gem_preset",
            ResourceType.star_jewel => "star_jewel_preset",
            ResourceType.lucky_coin => "lucky_preset",
            _ => OtherPreset(resourceType),
        });

    /// <summary>
    /// Without a consumable for the ID, or with one that names no preset, the colours fall back to
    /// key1_preset.
    /// </summary>
    public void Init(IReward reward) => Init(reward, ConsumableDataHelper.GetConsumable(reward.GetID())?.colorPresetName ?? DefaultPreset);

    /// <summary>
    /// Rank experience takes the fixed xp_icon; other rewards supply their own sprite name.
    /// </summary>
    public void Init(IReward reward, string colorPreset) => InnerInit(
        reward.RewardType == RewardType.rank ? "xp_icon" : reward.GetSprite(),
        UserResourcesUtil.GetResourceTypeByString(reward.GetID()), colorPreset);

    /// <summary>For a resource without a preset of its own: a pooled card would otherwise keep the colours of its last use.</summary>
    internal static string OtherPreset(ResourceType resourceType) =>
        ConsumableDataHelper.Consumables.GetValueOrDefault(Enum.GetName(resourceType) ?? "")?.colorPresetName ?? DefaultPreset;

    private void InnerInit(string iconName, ResourceType background, string colorPreset)
    {
        // Read on the first fill only, before IconPlacement can move the icon; a later reading
        // would take one icon's special placement for the default.
        var (size, position, rotation) =
            _defaultIcon ??= (_image.Rect.SizeDelta, _image.Transform.LocalPosition, _image.Transform.LocalRotation);
        _image.Sprite = AtlasesCollectionLoader.GetSpriteByName(iconName);
        _image.Enabled = _image.Sprite != null;
        var backgroundName = UserResourcesUtil.GetResourceBackgroundSprite(background);
        // An empty name means no background: the object is switched off and its old sprite left
        // alone.
        _backgroundImage.Owner.SetActive(backgroundName.Length > 0);
        if (backgroundName.Length > 0)
            _backgroundImage.Sprite = AtlasesCollectionLoader.GetSpriteByName(backgroundName);
        _colorPresetElement.ApplyPreset(colorPreset);
        IconPlacement.Apply(_image, IconPlacement.Find(_iconsInfo, iconName), size, position, rotation);
    }
}
