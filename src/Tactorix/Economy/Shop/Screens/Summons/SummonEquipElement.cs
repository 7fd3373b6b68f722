/*
 * Plays the reveal of one piece of equipment. Init stores the reward, dresses the podium and
 * leaves the element hidden. Animate then switches it on and runs the Open routine, which waits
 * between the start effect, the chest and the piece itself. Init must come first, because
 * GetRarity and the routine read the stored reward. The waits shrink as the speed grows, and the
 * returned routine lets a caller wait for the end of the show.
 */
using System.Collections;
using Tactorix.Assets.Loaders;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>One piece of a summon: the chest of its rarity lands on a podium, opens, and the piece rises out of it.</summary>
public sealed class SummonEquipElement : SceneNode
{
    // From the blueprint.
    private RewardVisualContainer _inventoryItem = null!;
    private SceneItem _itemElement = null!;
    private SkeletonCNVSLoader _chestAnimation = null!;
    private SceneItem _chestElement = null!;
    private CanvasImage _podium = null!;
    private CanvasImage _glow = null!;
    private SummonEffects _effects = null!;
    private ItemRarity _minRarityForGlowEffect = ItemRarity.Legendary;
    /// <summary>
    /// The wait between the start effect and the chest's appearance, in seconds at speed 1.
    /// </summary>
    private float _timeFromArrayToChest;
    private float _delayBeforeLegendaryItemOpenAnimation;
    private float _betweenChestShowAndItemAnimation;

    private IReward _reward = null!;

    public ItemRarity GetRarity() => _reward.ItemRarity;

    /// <summary>Fills the element, which stays hidden until <see cref="Animate"/>.</summary>
    public void Init(IReward reward)
    {
        Owner.SetActive(false);
        _reward = reward;
        // The rarity's number is reused as a monster rarity and capped, so a piece above LEGENDARY
        // stands on the LEGENDARY pedestal.
        _podium.Sprite = PedestalMonster.GetPedestalSpriteByRarity((Rarity)Math.Min((int)GetRarity(), (int)Rarity.LEGENDARY));
        _glow.Owner.SetActive(GetRarity() >= _minRarityForGlowEffect);
        _glow.Color = RarityColorsController.GetColor(GetRarity());
        _chestElement.SetActive(false);
        _itemElement.SetActive(false);
    }

    /// <returns>The routine that ends when the piece is shown.</returns>
    public Routine Animate(float speed)
    {
        Owner.SetActive(true);
        AudioLibrary.GameUiSounds.SummonOpen();
        return RunRoutine(Open(speed));
    }

    public void PlaySoundEquipOpen() => AudioLibrary.BattleSounds.HealthUp();

    private IEnumerator Open(float speed)
    {
        // No cap is needed here, since Place itself lowers anything above LEGENDARY.
        var rarity = (Rarity)GetRarity();
        _effects.Place(rarity, "_start");
        yield return Wait.Seconds(_timeFromArrayToChest / speed);
        _chestElement.SetActive(true);
        _chestAnimation.Init(SummonUtils.GetChestAnimationByItemRarity(GetRarity()));
        // A chest below Legendary opens as soon as it has loaded. From Legendary up it jumps
        // first, and the branch below opens it after a further wait.
        _chestAnimation.Load(() => Play(GetRarity() >= ItemRarity.Legendary ? "idle_jump" : "open2", speed));
        if (GetRarity() >= ItemRarity.Legendary)
        {
            yield return Wait.Seconds(_delayBeforeLegendaryItemOpenAnimation / speed / speed);
            Play("open2", speed);
        }
        yield return Wait.Seconds(_betweenChestShowAndItemAnimation / speed);
        PlaySoundEquipOpen();
        _effects.Place(rarity, "_end");
        _itemElement.SetActive(true);
        _inventoryItem.Init(_reward, RewardUtils.VisualOptions.ShowInfo);
    }

    private void Play(string animation, float speed)
    {
        // Without an animation state there is nothing to play, and the routine simply goes on with
        // its waits.
        if (_chestAnimation.Get<SkeletonGraphic>()!.AnimationState is not { } state)
            return;
        state.TimeScale = speed;
        state.SetAnimation(0, animation, loop: false);
    }
}
