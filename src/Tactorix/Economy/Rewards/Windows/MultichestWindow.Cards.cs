/*
 * Lays out a chest's cards, deals them one after another and grants a reward for each one opened.
 * Deal starts a round, and LayOutCards gives each card TakeReward as its source and UpdateVisual
 * as its reveal callback. An opened card thus pulls the next reward from the controller, and its
 * flip then refreshes the buttons. Delayed steps go through After, which ties them to the current
 * _deal.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Rewards.Windows;

// Dealing the cards, and what happens when one is opened.
public sealed partial class MultichestWindow
{
    // From the blueprint. The first card is the template of the others.
    private WidgetGrid elementGrid = null!;
    /// <summary>
    /// May hold more cards than this chest uses, so go through Cards for the ones in play.
    /// </summary>
    private readonly List<MultichestElement> elements = [];
    private SceneItem guaranteedInfoContainer = null!;
    private WidgetGrid guaranteedRewardsGrid = null!;
    private readonly List<GuaranteedRewardItem> guaranteedRewardsElements = [];
    private float rewardAppearDelay;
    private float rewardAppearStartGap;

    private int _deal; // counts up, so that what an earlier chest has scheduled doesn't run
    /// <summary>
    /// Holds back the open-all button and the prices until dealing is over.
    /// </summary>
    private bool _cardsAppeared;

    internal IEnumerable<MultichestElement> Cards => elements.Take(_cardCount);

    private void Deal(IMatchRewardController controller)
    {
        // Raised before anything is scheduled, so that After captures the new number.
        _deal++;
        _cardsAppeared = false;
        LayOutCards();
        InitGuaranteedRewards(controller);
        UpdateVisual();
    }

    private void After(float seconds, Action step)
    {
        var deal = _deal;
        Initializer.WaitForSeconds(seconds, () =>
        {
            if (this != null && deal == _deal)
                step();
        });
    }

    private void LayOutCards()
    {
        elements.ForEach(card => card.SetSpriteState()); // first, so that the template is copied without a reward on it
        elements.GrowTo(_cardCount, elementGrid.Transform).ForEach(card => card.Owner.SetActive(false));
        elementGrid.Reposition();

        var delay = rewardAppearDelay;
        foreach (var card in Cards)
        {
            // Needed again for cards that GrowTo has just added, which the first pass didn't
            // reach.
            card.SetSpriteState();
            card.Init(() => TakeReward(card), UpdateVisual);
            DealCard(card, delay);
            delay += rewardAppearDelay;
        }
        // Falls after the last card. With a delay of 0.1, a gap of 0.2 and 8 cards, the last one
        // drops at 1.0 and delay ends at 0.9, so this runs at 1.35, the larger of 1.35 and 1.1.
        After(Math.Max(delay * 1.5f, delay + rewardAppearStartGap), () =>
        {
            _cardsAppeared = true;
            UpdateVisual();
        });
    }

    /// <summary>The grid keeps the places of cards that wait to be dealt, and centres a last row that is not full.</summary>
    private void SetUpGrid()
    {
        elementGrid.KeepsPlace = child => Cards.Any(card => card.Transform == child);
        // Each call adds another handler, and two would shift the row twice, so SetUpGrid must run
        // only once.
        elementGrid.OnReposition += () =>
        {
            var perLine = elementGrid.MaxPerLine;
            // 8 cards at 5 per line leave 3 in the last row, which move right by (5 - 3) / 2, one
            // cell. A full last row or a single row gives 0 and stays put.
            var inLastRow = perLine > 0 && _cardCount > perLine ? _cardCount % perLine : 0;
            foreach (var card in Cards.TakeLast(inLastRow))
                card.Transform.LocalPosition += Vector3.UnitX * (perLine - inLastRow) * elementGrid.CellWidth / 2;
        };
    }

    private void DealCard(MultichestElement card, float delay)
    {
        // With no delay between cards they all appear at once, without the gap or the sound.
        if (delay <= 0)
        {
            card.Activate();
            return;
        }
        After(delay + rewardAppearStartGap, () =>
        {
            card.Activate();
            AudioLibrary.GameUiSounds.MultichestCardAppear();
        });
    }

    private void InitGuaranteedRewards(IMatchRewardController controller)
    {
        var marked = controller.GetCurrentRewards().FindAll(MultichestGuaranteedMarking.IsGuaranteed);
        guaranteedInfoContainer.SetActive(marked.Count > 0);
        for (var i = 0; i < guaranteedRewardsElements.Count; i++)
        {
            var entry = guaranteedRewardsElements[i];
            entry.Transform.Parent!.Owner.SetActive(i < marked.Count);
            if (i < marked.Count)
                entry.Init(marked[i]);
        }
        guaranteedRewardsGrid.Reposition();
    }

    /// <summary>Grants the next reward of the chest. Null when the player can't pay for it, or may not have meant to.</summary>
    private IReward? TakeReward(MultichestElement card)
    {
        // A paid card must already show its price, and the click must come after the pause.
        // Returning null leaves the card closed, so it can be clicked again.
        if (_controller == null || (FreeRemaining == 0 && (!card.priceActive || _pauseBeforePaying.Swallows())))
            return null;
        // No reward is taken to mean too few gems, and the purchase is offered for just the
        // shortfall: a price of 10 with 4 in the wallet asks for 6.
        if (_controller.ApplyNext(out var spentGems) is not { } reward)
        {
            var missing = MultichestConstantsDataHelper.multichestCost - UserResourceModule.instance[ResourceType.gems];
            WindowSwitcher.TryToOpenInstantBuy(ResourceType.gems, missing, NAME);
            return null;
        }
        if (spentGems)
            AudioLibrary.GameUiSounds.OpenRewardForGems();
        OnRewardCollected(reward);
        _revealed.Add(reward);
        foreach (var other in Cards.Where(other => other != card))
        {
            // Lasts until the delayed unlock in UpdateVisual, and is set again after each paid
            // card.
            if (FreeRemaining == 0 && other.canOpen)
                other.LockOpen(true); // a hasty click must not cost gems
            // Monster cards opened earlier pass the new reward to their promote bars, along with
            // their own quantity.
            if (reward is MonsterReward && other.CurrentReward is MonsterReward earlier)
                other.RewardItemVisual.MonsterCardWdgt.Live()?.UpdatePromoteBar(reward, earlier.Quantity);
        }
        return reward;
    }

    private void OnRewardCollected(IReward reward)
    {
        if (reward.ItemRarity == ItemRarity.Legendary || reward.Rarity == Rarity.LEGENDARY)
            AudioLibrary.GameUiSounds.OpenLegendaryReward();
        else
            AudioLibrary.GameUiSounds.OpenMultichestReward();
        // OnOpenAll settles the counter itself. The check for an offset above 0 keeps a paid card
        // from pushing it to -1.
        if (!_isOpeningAll && multichestCounter.CurrentOffset > 0)
            multichestCounter.AnimateCounterDown(1);
        UpdateOpenAllCounter();
        // Compares references, so only the very instance that InitGuaranteedRewards handed to the
        // entry ticks it off.
        if (guaranteedRewardsElements.Find(entry => entry.reward == reward).Live() is not { } found)
            return;
        found.SetCollected();
        MultichestGuaranteedMarking.ClearReward(reward);
        AudioLibrary.GameUiSounds.OpenGuaranteedReward();
    }
}
