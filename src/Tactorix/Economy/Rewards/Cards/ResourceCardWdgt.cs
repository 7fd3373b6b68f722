using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Ui.Framework.Colors;
using static Tactorix.Config.Currencies.UserResourcesUtil;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>A resource as an icon on a widget card.</summary>
public sealed class ResourceCardWdgt : SceneNode
{
    // From the blueprint.
    private SpriteWidget _spriteName = null!;
    private ColorPresetElementWdgt _colorPresetElementWdgt = null!;
    private readonly List<ResourceImageScale> iconsScale = [];

    private (Vector3 Scale, Vector3 Position, Quaternion Rotation)? _defaultIcon;

    public void Init(ResourceType resourceType)
    {
        var icon = _spriteName.Transform;
        var (scale, position, rotation) = _defaultIcon ??= (icon.LocalScale, icon.LocalPosition, icon.LocalRotation);
        _spriteName.SpriteName = GetResourceSprite(resourceType);
        _colorPresetElementWdgt.ApplyPreset(resourceType switch
        {
            ResourceType.gold => "gold_preset",
            ResourceType.gems => "gem_preset",
            ResourceType.coupons => "key2_preset",
            _ => ResouceCard.OtherPreset(resourceType),
        });
        var setting = FindSetting(resourceType);
        icon.LocalScale = setting != null && setting.scale != default ? new(setting.scale, icon.LocalScale.Z) : scale;
        IconPlacement.Place(icon, setting?.position ?? default, setting?.rotation ?? default, position, rotation);
    }

    private ResourceImageScale? FindSetting(ResourceType type)
    {
        foreach (var entry in iconsScale) // no lambda: cards are filled while lists scroll
        {
            if (entry.type == type)
                return entry;
        }
        return null;
    }
}

/// <summary>Colours for the frames of widget cards, by resource.</summary>
/// <remarks>Not used yet. For cards whose frame shows the resource by its colour.</remarks>
public sealed class ResourceBgColorsController : SceneNode
{
    private readonly List<ResourceColor> _resourceColors = []; // from the blueprint

    /// <summary>Changes nothing for a resource that has no row.</summary>
    public void SetResourceColors(
        ResourceType resourceType, SpriteWidget frameOne, SpriteWidget frameTwo, SpriteWidget shadow, SpriteWidget light, SpriteWidget bg)
    {
        if (_resourceColors.Find(row => row.type == resourceType) is not { } colors)
            return;
        frameOne.Color = colors.frameOne;
        frameTwo.Color = colors.frameTwo;
        shadow.Color = colors.shadow;
        light.Color = colors.light;
        bg.GradientTop = colors.bgTop;
        bg.GradientBottom = colors.bgBottom;
    }
}

public sealed record ResourceColor
{
    public ResourceType type { get; init; }
    public Color frameOne { get; init; }
    public Color frameTwo { get; init; }
    public Color shadow { get; init; }
    public Color light { get; init; }
    public Color bgTop { get; init; }
    public Color bgBottom { get; init; }
}
