/*
 * Handles the purchase of a slot and the button that fills the board. OnBuySlot checks the
 * request, locks the squad count and calls BuySlot; the participant's OnBuySlot event then leads
 * to BuySlotAction, which plays the effects, starts the coin animation and shows the next price.
 * The end of the count's animation releases the lock. UpdateSlotButton records the coins and price
 * on display, and OnBuySlot compares these recorded values.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Texts;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Battle.Screens.Hud;

// Buttons for buying a slot and for placing the best army.
public sealed partial class PlayerSquadFrame
{
    private const float CoinsDelay = 0.1f; // the match updates the coins shortly after the slot

    private int _newSlotId = -1;

    private void UpdateSlotButton(int price)
    {
        // Read once, before the first tint, so that the normal colour can be restored later. Needs
        // at least one sprite in the list.
        _defaultSlotButtonColor ??= slotButtonColoredSprites[0].Color;
        var isMax = _participantController!.HasMaxSlots;
        maxContainer.SetActive(isMax);
        costContainer.SetActive(!isMax);
        _lastCoinsQuantity = Player.GetCoins();
        if (!isMax)
        {
            slotPriceText.Text = Text(price);
            slotPriceText.Color = _lastCoinsQuantity < price ? notEnoughCoinsColor : Color.White;
        }
        if (buySquadGrayscale != null)
            buySquadGrayscale.Enabled = isMax;
        foreach (var image in slotButtonColoredSprites)
            image.Color = isMax ? maxSlotsColor : _defaultSlotButtonColor.Value;
        // Only a drop is animated: 8 to 6 triggers it, 6 to 8 does not. The initial -1 keeps the
        // first price from counting as a drop.
        if (price < _lastSlotPrice)
            slotPriceAnimator.SetTrigger(PriceChangeTrigger);
        _lastSlotPrice = price;
    }

    private void OnBuySlot()
    {
        // The lock also swallows further clicks until the count's animation has ended.
        if (_squadInfoLocked || _participantController == null)
            return;
        // In Classic and Tutorial the displayed coins must cover the displayed price too, so 5
        // shown coins do not buy a slot shown at 6. Other modes rely on CanBuySlot alone.
        var isShownAsPayable = _modeDataProvider.modeType is not (ModeType.Classic or ModeType.Tutorial)
            || _lastCoinsQuantity >= _lastSlotPrice;
        if (!_participantController.CanBuySlot || !isShownAsPayable)
        {
            Locator.GetService<IFlyTexts>()?.MakeFlyingText(
                Localization.Localize(_participantController.HasMaxSlots ? "#notification_max_slots" : "#notification_not_gold"));
            AudioLibrary.TechUiSounds.Error();
            return;
        }
        AudioLibrary.GameUiSounds.CoinPay();
        // Must precede BuySlot, or updates caused by the purchase could change the count before
        // its animation.
        _squadInfoLocked = true;
        _participantController.BuySlot();
        armyCountAnimator.SetTrigger(SlotChangeTrigger);
        Tell(TutorialTriggers.SquadUpgraded);
    }

    private void BuySlotAction()
    {
        if (_battleController.GetCurrentMatch() == null || _shopFrame == null)
            return;
        _buySlotEffectVisualController.Show(1);
        AudioLibrary.GameUiSounds.Promote();
        // Takes the participant's slot count if that is ahead, otherwise counts one further. From
        // -1 with 5 slots it becomes 5, and the price for 6 is requested below.
        _newSlotId = _newSlotId < Player.CurrentSlotsCount ? Player.CurrentSlotsCount : _newSlotId + 1;
        var shopFrame = _shopFrame;
        // Without the lock a direct update could write the new amount first, and the animation
        // would find no difference to show.
        shopFrame.coinsLocked = true;
        Initializer.WaitForSeconds(CoinsDelay, () =>
        {
            // The frame may have been destroyed during the delay. The local variable keeps the
            // callback on the frame that was locked, even if the field changes.
            if (shopFrame != null)
                shopFrame.AnimateCoinsChange();
        });
        UpdateSlotButton(_participantController!.GetSlotPriceById(_newSlotId + 1));
    }

    private void OnCoinsChangeAction()
    {
        UpdateBestButton();
        if (!_participantController!.CanBuySlot)
            Tell(TutorialTriggers.CantBuySlotUpgrade);
    }

    private void UpdateBestButton()
    {
        if (_battleController.GetCurrentMatch() == null)
            return;
        var isThere = _modeDataProvider.UseAutoCompleteForLocalPlayer();
        bestButtonListener.Owner.SetActive(isThere);
        // Only requests a comparison. OnLateFrame carries it out, so several events in one frame
        // lead to a single check.
        if (isThere)
            _checkBestUnitsHighlight = true;
        else
            bestButtonHighlight.SetActive(false);
    }

    private void OnPlaceBest()
    {
        AudioLibrary.BattleSounds.BestButtonClicked();
        // A missing field controller counts as being in battle, so the click does nothing beyond
        // its sound.
        if (_placeBestLocked || _participantController == null || _battleController.GetFieldController()?.InBattle() != false)
            return;
        bestButtonHighlight.SetActive(false);
        _participantController.FillEmptyPlacesOnField(isButtonPressed: true).Done(() =>
            Tell(
                TutorialTriggers.BestSquadButtonPressed,
                TutorialUtils.GetBuySlotConditions(_participantsContainer, _modeDataProvider, _turnController)));
    }
}
