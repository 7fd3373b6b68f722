/*
 * Shows a monster's portrait in a frame coloured by rarity, and dims it if the monster is not on
 * the board. The portrait itself is applied one frame after Init, while the rest is set at once.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Battle.Screens.Synergies;

/// <summary>A monster of a synergy, for canvases.</summary>
public sealed class SynergyMonsterPortrait : SceneNode
{
    // From the blueprint.
    private CanvasImage iconSprite = null!;
    private CanvasImage frameSprite = null!;
    private SceneItem? onFieldIcon;
    private CanvasGroup alphaController = null!;
    /// <summary>
    /// Used for the whole portrait: with the values here, a monster on the board is opaque and any
    /// other is at half alpha.
    /// </summary>
    private float onFieldAlphaValue = 1;
    private float notOnFieldAlphaValue = 0.5f;

    /// <param name="isInHand">Not used.</param>
    public void Init(MonsterData monsterData, bool isOnField, bool isInHand)
    {
        if (onFieldIcon != null)
            onFieldIcon.SetActive(isOnField);
        alphaController.Alpha = isOnField ? onFieldAlphaValue : notOnFieldAlphaValue;
        var portrait = MonsterPortraitsLoader.Instance.Live()?.GetPortrait(monsterData.GetPortraitSprite());
        // Hides the icon if there is no portrait, so that a reused element does not keep showing
        // the previous monster.
        iconSprite.Owner.SetActive(portrait != null);
        if (portrait == null)
        {
            Log.Error("Failed to load portrait for monster " + monsterData.monsterId);
            return;
        }
        SetFrameColor((int)monsterData.rarity);
        Initializer.WaitForOneFrame(() =>
        {
            // The element may have been destroyed during the frame of waiting.
            if (iconSprite != null)
                portrait.ApplyToSprite(iconSprite);
        });
    }

    /// <summary>
    /// Takes the rarity as a number and casts it back to Rarity. Without the colour controller the
    /// frame turns white.
    /// </summary>
    public void SetFrameColor(int rarity) =>
        frameSprite.Color = RarityColorsController.Instance.Live()?.GetMonsterColor((Rarity)rarity) ?? Color.White;
}
