/*
 * Shows a reward by switching on one of several ready-made pictures and letting it fill itself.
 * Pick maps the reward's type, and for resources also the currency, to a picture;
 * InitializePicture then hides the others and sets up the shared effects. The effect calls for
 * showing, hiding and pushing go to the monster picture alone.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards.Cards;

namespace Tactorix.Economy.Rewards.Pictures;

/// <summary>Picks the one of its pictures that fits a reward, and fills it.</summary>
public sealed class PictureInitializer : SceneNode
{
    // From the blueprint.
    private RewardResource _gemsPicture = null!;
    private RewardResource _goldPicture = null!;
    private RewardMonster _monsterPicture = null!;
    private RewardWarlord _warlordPicture = null!;
    private RewardItemVisualWdgt _rewardItemVisual = null!;
    private RewardChest _chestPicture = null!;
    private DefaultRewardItem _defaultPicture = null!;
    private SceneItem _effectContainer = null!;
    private readonly List<ParticleSystem> _effectParticals = [];

    /// <summary>A reward without a picture of its own is logged, and shown as gold.</summary>
    public void InitializePicture(IReward reward, string blueprint)
    {
        var picked = Pick(reward);
        // Each picture is set on or off, so the same node can be used again for another reward.
        foreach (var picture in (SceneNode[])[
            _gemsPicture, _goldPicture, _monsterPicture, _warlordPicture, _rewardItemVisual, _chestPicture, _defaultPicture])
            picture.Owner.SetActive(picture == picked);
        // Creature pictures go without the shared effect container, so it is hidden and its
        // particles are not tinted.
        var isCreature = picked is RewardCreature;
        _effectContainer.SetActive(!isCreature);
        if (!isCreature)
            OverWriteParticlasColor(reward.GetRewardParticlesColor());
        // True only when gold stands in for an unsupported type; a real gold reward is initialized
        // like the rest.
        if (picked == _goldPicture && reward.RewardType != RewardType.resource)
            _goldPicture.SetDecor(blueprint); // it would refuse the reward
        else
            ((IRewardPicture)picked).Initialize(reward, blueprint);
    }

    public void ShowEffects() => _monsterPicture.ShowEffects();

    public void HideEffects() => _monsterPicture.HideEffects();

    public void PushEffects() => _monsterPicture.PushEffects();

    public void OverWriteParticlasColor(Color rewardColor) =>
        _effectParticals.ForEach(particles => RewardResource.Tint(particles, rewardColor));

    /// <summary>
    /// Gold and gems have pictures of their own; other resources fall to the default one, along
    /// with items and magic equipment.
    /// </summary>
    private SceneNode Pick(IReward reward) => reward.RewardType switch
    {
        RewardType.monster => _monsterPicture,
        RewardType.resource when reward.ResourceType == ResourceType.gold => _goldPicture,
        RewardType.resource when reward.ResourceType == ResourceType.gems => _gemsPicture,
        RewardType.chest => _chestPicture,
        RewardType.equip or RewardType.arena => _rewardItemVisual,
        RewardType.resource or RewardType.item or RewardType.magic_equip => _defaultPicture,
        RewardType.avatar => _warlordPicture,
        _ => Unsupported($"reward.RewardType {reward.RewardType} not supported"),
    };

    /// <summary>
    /// Returning a picture instead of throwing lets the screen go on with a reward it does not
    /// know.
    /// </summary>
    private RewardResource Unsupported(string message)
    {
        Log.Error(message);
        return _goldPicture;
    }
}
