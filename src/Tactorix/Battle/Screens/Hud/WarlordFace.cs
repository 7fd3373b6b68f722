/*
 * Shows the given warlord, or hides the portrait for null; the background keeps its last colour if
 * no warlord or colour source is available.
 */
using Tactorix.Config.Pve;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>A warlord's portrait with a background in the colour of its rarity.</summary>
public sealed class WarlordFace : SceneNode
{
    // From the blueprint.
    public CanvasImage playerIcon = null!;
    private CanvasImage playerBGSprite = null!;

    public void Show(IBattleWarlordData? warlord)
    {
        var portrait = warlord == null ? null : MonsterPortraitsLoader.Instance.Live()?.GetPortrait(warlord.TryGetPortraitImage());
        // A missing loader or picture also switches the icon off, so no earlier portrait remains
        // visible.
        playerIcon.Enabled = portrait != null;
        portrait?.ApplyToSprite(playerIcon);
        if (warlord != null && RarityColorsController.Instance.Live() is { } colors)
            playerBGSprite.Color = colors.GetMonsterColor(warlord.Rarity);
    }
}
