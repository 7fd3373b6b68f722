/*
 * Draws a monster or warlord reward as an animated figure on the decor of its rarity. Initialize
 * rejects a wrong reward type, sets the decor through SetRarity, and then lets ShowFigure decide
 * between figure and silhouette, so a random reward leaves the figure uninitialised. The monster
 * card also keeps a podium effect in podiumRarityEffect: SetRarity places it, the show, hide and
 * alpha methods act on it, and PushEffects hands it back to UiEffectManager.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Battle.View.Units;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Effects.Pools;

namespace Tactorix.Economy.Rewards.Pictures;

/// <summary>A living figure among widgets, on the pedestal of its rarity; a silhouette for a random reward.</summary>
public abstract class RewardCreature : SceneNode
{
    // From the blueprint.
    protected AnimatedMonster _animatedMonster = null!;
    protected SceneItem _animatedMonsterContainer = null!;
    protected readonly Dictionary<Rarity, SceneItem> _rarityDecor = [];
    private SceneItem _unknownMonsterContainer = null!;

    public virtual void SetRarity(Rarity rarity)
    {
        // A rarity without an entry hides the whole decor, since no key equals it.
        foreach (var (shown, decor) in _rarityDecor)
            decor.SetActive(shown == rarity);
    }

    /// <summary>Shows the figure or the silhouette, and returns whether it is the figure.</summary>
    protected bool ShowFigure(IReward reward)
    {
        var isRandom = reward.IsRandomReward();
        _unknownMonsterContainer.SetActive(isRandom);
        _animatedMonsterContainer.SetActive(!isRandom);
        return !isRandom;
    }
}

public sealed class RewardMonster : RewardCreature, IRewardPicture
{
    private SceneItem? podiumRarityEffect;

    public void Initialize(IReward reward, string blueprint)
    {
        // Checked before anything is touched, so a wrong reward leaves the card as it was.
        if (reward.RewardType != RewardType.monster)
            throw new ArgumentException("Reward type not monster");
        SetRarity(reward.Rarity);
        // Has to follow SetRarity, which replaces the effect whose alpha is set to 0 here.
        NullifyParticleAlpha();
        SetMonster(reward);
    }

    public override void SetRarity(Rarity rarity)
    {
        base.SetRarity(rarity);
        PushEffects(); // carousels reuse their cards, and the light of the last reward hangs on a podium that is hidden now
        // Without decor for the rarity the field stays null after PushEffects, and the effect
        // methods below do nothing.
        if (_rarityDecor.TryGetValue(rarity, out var decor))
            podiumRarityEffect = MonsterPodiumEffect.PutEffectOnPodium(decor.Transform, rarity);
    }

    public void SetMonster(IReward reward)
    {
        // MonsterId is read for a visible figure alone; behind the silhouette the last figure
        // stays as it was.
        if (ShowFigure(reward))
            _animatedMonster.Init(MonsterDataUtils.CreateMonster(reward.MonsterId, 1, 1, 0, useFoil: true));
    }

    public void NullifyParticleAlpha() => podiumRarityEffect.Live()?.Get<ParticleAnimatedAlpha>().Live()?.SetAlpha(0);

    public void ShowEffects() => podiumRarityEffect.Live()?.Get<AnimatedEffect>().Live()?.Show(animated: true);

    public void HideEffects() => podiumRarityEffect.Live()?.Get<AnimatedEffect>().Live()?.Hide(animated: true);

    public void PushEffects()
    {
        if (podiumRarityEffect != null)
            UiEffectManager.PushEffect(podiumRarityEffect);
        // Cleared so that a second call can't push the same effect twice.
        podiumRarityEffect = null;
    }
}

public sealed class RewardWarlord : RewardCreature, IRewardPicture
{
    private WarlordCustomizationSize sizeCustomization = null!; // from the blueprint

    public void Initialize(IReward reward, string blueprint)
    {
        if (reward.RewardType != RewardType.avatar)
            throw new ArgumentException("Reward type not avatar");
        var warlord = WarlordsDataHelper.GetWarlordById(reward.GetID());
        // The rarity comes from the warlord's data, not from the reward.
        SetRarity(warlord.Rarity);
        SetMonster(reward, warlord);
        SetWarlordSize(warlord.Id);
    }

    public void SetMonster(IReward reward, WarlordData warlord)
    {
        if (ShowFigure(reward))
            _animatedMonster.Init(warlord.Image, _animatedMonster.AnimateIdleLooped);
    }

    public void SetWarlordSize(string warlordName)
    {
        // The ids in the asset are trimmed before they are compared, but the name passed in is
        // not. Without a match the error is logged and the container keeps its present transform.
        if (sizeCustomization.WarlordSizeSetups.Find(setup => setup.WarlordId.Trim() == warlordName) is { } size)
            size.Apply(_animatedMonsterContainer.Transform);
        else
            Log.Error($"Warlord {warlordName} not found in the size configuration asset.");
    }
}
