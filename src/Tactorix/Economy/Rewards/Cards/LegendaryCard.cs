using Tactorix.Ui.Effects.Pools;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>Base of the cards that glitter while they show something legendary: monsters, warlords and arenas.</summary>
public abstract class LegendaryCard : SceneNode
{
    // From the blueprint. Cards in the battle's windows have no place for the effect.
    private Transform? legendaryEffectParent;
    private string legendaryEffectName = "fx_monstercard_legendary_rarity";

    private SceneItem? _currentEffect;

    /// <summary>Gives the effect back to its pool.</summary>
    public void PushEffects()
    {
        if (legendaryEffectParent != null)
            UiEffectManager.PushEffect(legendaryEffectParent.Owner, ref _currentEffect);
    }

    public void Animate() => _currentEffect.Live()?.SetActive(true);

    public virtual void AnimateHide() => _currentEffect.Live()?.SetActive(false);

    protected void SetLegendary(bool isLegendary)
    {
        if (!isLegendary || legendaryEffectParent == null)
        {
            PushEffects();
            return;
        }
        UiEffectManager.SetEffectOnParent(
            legendaryEffectName, "/Rewards/", legendaryEffectParent.Owner, ref _currentEffect, resetEffectPosition: true);
        Animate(); // the card's last use may have ended with the effect switched off
    }
}
