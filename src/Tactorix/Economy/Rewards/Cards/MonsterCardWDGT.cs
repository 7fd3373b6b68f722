/*
 * Draws a monster reward on a widget card in one of two states: a known monster with portrait and
 * promote bar, or an unknown one shown by its rarity. Each Init sets the frame colour and then
 * calls ActivateObjectsState, which swaps the icon for the unknown container or back. CurrentData
 * ties later calls to the shown monster: UpdatePromoteBar compares incoming rewards with it, and
 * UpdatePimps asks AttributeModule about it.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>The widget twin of <see cref="MonsterCard"/>.</summary>
public sealed class MonsterCardWDGT : MonsterCardBase
{
    // From the blueprint.
    private MonsterPromoteBarWDGT _promoteBar = null!;
    private SpriteWidget _iconSprite = null!;
    private SpriteWidget _frameSprite = null!;
    private UnknownMonsterContainerWDGT _unknownMonsterContainer = null!;

    protected override PromoteBarBase? PromoteBar => _promoteBar;

    /// <param name="promoteQuantity">The bar shows the souls as they were before so many came; -1 for the present ones.</param>
    public void Init(MonsterData monster, int promoteQuantity)
    {
        Follow(monster);
        _promoteBar.Init(monster, showPreviousSoulsAmount: true, promoteQuantity);
        _promoteBar.UpdateFoilEffect(monster);
        _promoteBar.SetAlpha(1);
        SetFrameColor(monster.rarity, isRandom: false);
        ActivateObjectsState(isRandom: false);
        // Comes after ActivateObjectsState, which switches the icon on; the other way round, an
        // icon hidden for want of a portrait would show again.
        ShowPortrait(monster);
    }

    public void Init(Rarity rarity)
    {
        _unknownMonsterContainer.Init(rarity);
        SetFrameColor(rarity, isRandom: true);
        ActivateObjectsState(isRandom: true);
        _frameSprite.Owner.SetActive(true);
    }

    /// <summary>Counts souls in that came with another card, if that is of the same monster.</summary>
    public void UpdatePromoteBar(IReward reward, int count)
    {
        if (CurrentData == null || reward.MonsterId != CurrentData.monsterId)
            return;
        _promoteBar.Animate(count, callback: null);
        _promoteBar.UpdateFoilEffect(CurrentData);
    }

    /// <summary>
    /// A random card or one without data gets the mark switched off, so AttributeModule is asked
    /// only about a known monster.
    /// </summary>
    public void UpdatePimps() =>
        newPimp.Live()?.SetActive(!IsRandom && CurrentData != null && AttributeModule.ShowNewPimpOnMonsterReward(CurrentData.monsterId));

    protected override void PaintFrame(Color color) => _frameSprite.Color = color;

    /// <summary>
    /// Passes -1 because a refresh brings no new souls for the bar to subtract.
    /// </summary>
    protected override void Refresh(MonsterData monster) => Init(monster, promoteQuantity: -1);

    private void ActivateObjectsState(bool isRandom)
    {
        SetRandom(isRandom);
        _unknownMonsterContainer.Owner.SetActive(isRandom);
        _iconSprite.Owner.SetActive(!isRandom);
        UpdatePimps();
    }

    private void ShowPortrait(MonsterData monster)
    {
        // A missing loader and a missing portrait both end in the hidden icon and the logged
        // error.
        if (MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(monster.GetPortraitSprite()) is { } portrait)
        {
            portrait.ApplyToSprite(_iconSprite);
            return;
        }
        _iconSprite.Owner.SetActive(false);
        Log.Error($"Failed to load portrait for monster {monster.monsterId}");
    }
}
