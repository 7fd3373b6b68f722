/*
 * Shows an arena on a canvas card or a widget card. The base class checks the reward, finds the
 * arena through Find and calls Show with the rarity in lower case; Show then applies one preset
 * for the rarity, one for the arena, and the portrait. Both cards draw their preset names from the
 * same prefix.
 */
using System.Numerics;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>An arena on a canvas card.</summary>
public sealed class FieldCard : CustomizationCard<ArenaData>
{
    /// <summary>
    /// Precedes both rarities and arena ids: a legendary arena asks for "field_reward_legendary"
    /// and for the prefix plus its id. The widget card uses it too.
    /// </summary>
    internal const string PresetPrefix = "field_reward_";

    // From the blueprint.
    private ColorPresetElement _colorPresetElementRarity = null!;
    private ColorPresetElement _colorPresetElementArena = null!;
    private CanvasImage _fieldSprite = null!;
    private SceneItem newPimp = null!;

    protected override RewardType ShownType => RewardType.arena;

    protected override ArenaData? Find(string id) => ArenaDataHelper.GetDecorDataById(id);

    protected override void Show(ArenaData data, string rarity)
    {
        _colorPresetElementRarity.ApplyPreset(PresetPrefix + rarity);
        _colorPresetElementArena.ApplyPreset(PresetPrefix + data.Id);
        var portrait = FieldPortraitsLoader.Instance.Live()?.GetPortrait(data.ImagePreviewSmall);
        portrait?.ApplyToSprite(_fieldSprite);
        // Switches the picture off when no portrait is found, so a reused card doesn't go on
        // showing the previous arena, and on again for the next one that has a portrait.
        _fieldSprite.Enabled = portrait != null;
        if (portrait == null)
            Log.Error("Failed to load portrait for arena " + data.Id);
        // Comparing with false keeps the mark hidden when there is no customization module, since
        // the result is then null.
        newPimp.SetActive(Locator.GetService<ICustomizationModule>()?.IsItemReceived(data.Id, data.Type) == false);
    }
}

/// <summary>An arena on a widget card.</summary>
public sealed class FieldCardWDGT : CustomizationCard<ArenaData>
{
    // From the blueprint.
    private ColorPresetElementWdgt _colorPresetElementWdgtRarity = null!;
    private ColorPresetElementWdgt _colorPresetElementWdgtArena = null!;
    private SpriteWidget fieldSprite = null!;

    protected override RewardType ShownType => RewardType.arena;

    /// <summary>Null shows no picture.</summary>
    public void InitPortraitPreview(PortraitWDGT? portraitWdgt)
    {
        portraitWdgt?.ApplyToSprite(fieldSprite);
        // Set in both cases, because an earlier call with null may have left the sprite disabled.
        fieldSprite.Enabled = portraitWdgt != null;
    }

    /// <summary>Also moves the card to the world's origin.</summary>
    public void SetActive(bool active)
    {
        Owner.SetActive(active);
        Transform.Position = Vector3.Zero;
    }

    public void SetLayer(int layer) => MyUtil.SetLayerRecursively(Owner, layer);

    protected override ArenaData? Find(string id) => ArenaDataHelper.GetDecorDataById(id);

    protected override void Show(ArenaData data, string rarity)
    {
        _colorPresetElementWdgtRarity.ApplyPreset(FieldCard.PresetPrefix + rarity);
        _colorPresetElementWdgtArena.ApplyPreset(FieldCard.PresetPrefix + data.Id);
        // A missing loader or portrait ends up as null, which hides the picture without logging.
        InitPortraitPreview(FieldPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(data.ImagePreviewSmall));
    }
}
