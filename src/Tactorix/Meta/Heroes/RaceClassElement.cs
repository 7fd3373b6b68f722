/*
 * Draws a race or class badge with canvas controls. The base class picks the sprite, colours and
 * dimming and calls the overrides in turn: sprite, caption, then colours. Only this canvas variant
 * writes a caption; the widget one leaves that step empty.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Meta.Heroes;

/// <summary>The badge of a race or a class in canvases.</summary>
public sealed class RaceClassElement : RaceClassBadge
{
    // From the blueprint.
    private CanvasImage mainIcon = null!;
    private List<CanvasImage> coloredSprites = [];
    private CanvasText? mainLabel;
    private bool usePlural;
    private List<CanvasText> coloredLabels = [];
    private Transform? SynergyEffectPos;

    /// <summary>Where effects about the synergy hang.</summary>
    public Transform SynergyEffectParent => SynergyEffectPos.Live() ?? Transform;

    /// <summary>Marks what is only summoned: it counts for no synergy.</summary>
    public void SetLocked(bool locked) => SummonStateController.Live()?.SetLocked(locked);

    protected override void SetSprite(string sprite) => mainIcon.Sprite = AtlasesCollectionLoader.GetSpriteByName(sprite);

    protected override void SetColors(Color icon, Color parts)
    {
        // The icon gets its own tint, white unless locked or faded, so the race or class colour
        // reaches only the lists below.
        mainIcon.Color = icon;
        foreach (var sprite in coloredSprites)
            sprite.Color = parts;
        foreach (var label in coloredLabels)
            label.Color = parts;
    }

    /// <summary>
    /// The base sets its class and race fields before this call, so the getters already give the
    /// new badge's values.
    /// </summary>
    protected override void UpdateCaption()
    {
        if (mainLabel == null)
            return;
        // Each Init of the base clears the other field, so at most one branch applies.
        if (GetClass() is { } shownClass)
            Localization.Localize(
                mainLabel, usePlural ? MonsterDataUtils.GetPluralClassName(shownClass) : MonsterDataUtils.GetClassName(shownClass));
        else if (GetRace() is { } race)
            Localization.Localize(mainLabel, usePlural ? MonsterDataUtils.GetPluralRaceName(race) : MonsterDataUtils.GetRaceName(race));
    }
}
