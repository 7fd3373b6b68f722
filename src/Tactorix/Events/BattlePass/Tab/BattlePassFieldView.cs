/*
 * Shows an arena reward as a picture with a glow that matches its rarity. Both Initialize and Init
 * lead to the same path: check the kind of reward, look up the arena by its ID, then set the glow,
 * the colour beneath it and the sprite.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>An arena's picture, in the glow of its rarity.</summary>
public sealed class BattlePassFieldView : SceneNode, IPortraitPreviewable, IRewardPicture
{
    // From the blueprint.
    private CanvasImage fieldSprite = null!;
    private CanvasImage uncommomEffect = null!;
    private CanvasImage epicEffect = null!;
    private CanvasImage rareEffect = null!;
    private CanvasImage legendaryEffect = null!;
    private CanvasImage rarityFoundationGlow = null!;

    private SceneItem? _currentEffect = null;

    /// <summary>
    /// The blueprint name is not used, as this view already has its parts.
    /// </summary>
    public void Initialize(IReward reward, string blueprint) => Init(reward);

    public void Init(IReward reward)
    {
        // Checked before the lookup, because the ID of another kind of reward does not name an
        // arena. On either error the method logs and returns, so the earlier picture stays.
        if (reward.RewardType != RewardType.arena)
        {
            Log.Error("Invalid reward type!", this);
            return;
        }
        if (ArenaDataHelper.GetDecorDataById(reward.GetID()) is not { } arena)
        {
            Log.Error("Data is NULL for " + reward.GetID(), this);
            return;
        }
        SetGlowEffect(arena.Rarity);
        rarityFoundationGlow.Color = RarityColorsController.GetColor(arena.Rarity);
        fieldSprite.Sprite = AtlasesCollectionLoader.GetSpriteByName(arena.ImagePreviewSmall);
    }

    /// <summary>
    /// Sets all four glows at each call, so one left from an earlier arena goes off. A rarity other
    /// than these four shows none of them.
    /// </summary>
    public void SetGlowEffect(Rarity rarity)
    {
        uncommomEffect.Owner.SetActive(rarity == Rarity.UNCOMMON);
        rareEffect.Owner.SetActive(rarity == Rarity.RARE);
        epicEffect.Owner.SetActive(rarity == Rarity.EPIC);
        legendaryEffect.Owner.SetActive(rarity == Rarity.LEGENDARY);
    }

    public void PushEffects()
    {
        if (_currentEffect != null)
            UiEffectManager.PushEffect(_currentEffect);
        _currentEffect = null;
    }

    public void Animate() => _currentEffect.Live()?.SetActive(true);

    public void AnimateHide() => _currentEffect.Live()?.SetActive(false);
}
