/*
 * Fills a card with an arena's name, small preview, rarity colour and rarity sign, looked up by
 * the arena's ID.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Events.BattlePass.Strip.Layouts;

/// <summary>An arena among rewards.</summary>
public sealed class PremiumFieldLot : SceneNode
{
    // From the blueprint.
    private SpriteWidget imagePreview = null!;
    private SpriteWidget rarityColor = null!;
    private LabelWidget arenaName = null!;
    private Dictionary<Rarity, SceneItem> rarityInfo = [];

    public void Init(string arenaId)
    {
        // An unknown ID is logged and the card keeps what it showed before.
        if (ArenaDataHelper.GetDecorDataById(arenaId) is not { } arena)
        {
            Log.Error($"Failed to find arena {arenaId} in config!", this);
            return;
        }
        arenaName.Text = arena.GetName();
        imagePreview.SpriteName = arena.ImagePreviewSmall;
        rarityColor.Color = RarityColorsController.GetColor(arena.Rarity);
        // Turns on the sign of this rarity and turns off the others, which also clears the sign of
        // an arena shown earlier. A rarity without an entry leaves them all off.
        foreach (var (rarity, sign) in rarityInfo)
            sign.SetActive(rarity == arena.Rarity);
    }
}
