/*
 * Draws a warlord's portrait and rarity colours, once for canvases and once for widgets. Both
 * classes give CustomizationCard the reward type, the lookup by id and the drawing step, and they
 * share one preset prefix, so a rarity has the same preset name in both.
 */
using Tactorix.Battle.Data.Warlords;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>A warlord's portrait on a canvas card.</summary>
public sealed class WarlordCard : CustomizationCard<WarlordData>
{
    /// <summary>
    /// Joined with the rarity's name: "epic" gives "warlord_reward_epic".
    /// </summary>
    internal const string PresetPrefix = "warlord_reward_";

    // From the blueprint.
    private ColorPresetElement colorPreset = null!;
    private CanvasImage warlordPortrait = null!;

    protected override RewardType ShownType => RewardType.avatar;

    protected override WarlordData? Find(string id) => WarlordsDataHelper.GetWarlordById(id);

    protected override void Show(WarlordData data, string rarity)
    {
        colorPreset.ApplyPreset(PresetPrefix + rarity);
        // Null when there is no loader as well as when the loader has no such portrait.
        var portrait = MonsterPortraitsLoader.Instance.Live()?.GetPortrait(data.TryGetPortraitImage());
        portrait?.ApplyToSprite(warlordPortrait);
        // Hides the whole object, so a reused card doesn't go on showing the previous warlord.
        warlordPortrait.Owner.SetActive(portrait != null);
        warlordPortrait.Enabled = true;
        if (portrait == null)
            Log.Error("Failed to load portrait for warlord " + data.Id);
    }
}

/// <summary>A warlord's portrait on a widget card.</summary>
public sealed class WarlordCardWDGT : CustomizationCard<WarlordData>
{
    // From the blueprint.
    private ColorPresetElementWdgt colorPreset = null!;
    private SpriteWidget warlordPortrait = null!;

    protected override RewardType ShownType => RewardType.avatar;

    protected override WarlordData? Find(string id) => WarlordsDataHelper.GetWarlordById(id);

    protected override void Show(WarlordData data, string rarity)
    {
        colorPreset.ApplyPreset(WarlordCard.PresetPrefix + rarity);
        var portrait = MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(data.TryGetPortraitImage());
        portrait?.ApplyToSprite(warlordPortrait);
        // Only the widget is switched off here, its scene item stays active, and nothing is
        // logged.
        warlordPortrait.Enabled = portrait != null;
    }
}
