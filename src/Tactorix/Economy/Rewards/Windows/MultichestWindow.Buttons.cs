/*
 * Decides which controls surround the cards while a chest runs out of free ones. UpdateVisual is
 * the hub: dealing, each reveal and the end of an open-all run call it. It refreshes the markers,
 * then, if the window has focus, the open-all button, and once nothing is free it brings in the
 * way out, the gems and the prices. The flags keep these repeated calls from replaying a step, and
 * After drops delayed steps of an earlier deal.
 */
using System.Globalization;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Economy.Rewards.Windows;

// While cards are free there are their markers and "open all"; afterwards the prices, the player's gems and the way out.
public sealed partial class MultichestWindow
{
    // From the blueprint. The first marker is the template of the others.
    private CanvasText buttonRewardsCounter = null!;
    private Animator openAllButtonAnimator = null!;
    private WidgetGrid attempsGrid = null!;
    private readonly List<AttemptElement> attemptElements = [];
    private float resourceBarAppearDelay;
    private float nextButtonAppearDelay;
    private float nextItemClickAvailabilityDelay;

    private readonly ClickPause _pauseBeforePaying = new(seconds: 1.2f, longest: 10, onSpot: false);
    private readonly ClickPause _pauseBeforeLeaving = new(longest: 2);
    private bool _isOpenAllShown;
    /// <summary>
    /// Stays set after the run, so the button doesn't return, whereas _isOpeningAll ends with the
    /// run and meanwhile stops the counter from falling card by card.
    /// </summary>
    private bool _isOpenAllPressed;
    private bool _isOpeningAll;
    private bool _areButtonsShown;

    private void ResetButtons()
    {
        _isOpenAllShown = _isOpenAllPressed = _isOpeningAll = _areButtonsShown = false;
        closeButton.Owner.SetActive(false);
        gemsContainer.SetActive(false);
        openCardsButton.Owner.SetActive(false);
    }

    /// <summary>Pauses at each new monster, and continues when it has been presented.</summary>
    private void OnOpenAll()
    {
        if (FreeRemaining > 0)
            _isOpeningAll = _isOpenAllPressed = true;
        foreach (var card in Cards)
        {
            // Checked before each card, so the run ends before a card that costs gems.
            if (FreeRemaining == 0)
                break;
            // Skipping opened cards lets a resumed run start over from the first card.
            if (!card.Owner.ActiveSelf || !card.canOpen)
                continue;
            card.OnOpen(isOpenAll: true);
            if (card.CurrentReward is not { } reward || !RewardUtils.IsNewMonster(reward))
                continue;
            // _isOpeningAll stays true during the pause, so the counter is settled only when the
            // last pass ends.
            card.PresentMonster(ResumeOpenAll);
            return;
        }
        _isOpeningAll = false;
        // Brings the offset down to FreeRemaining in one step: from 5 with none left, a single -5
        // floats away.
        if (multichestCounter.CurrentOffset > FreeRemaining)
            multichestCounter.AnimateCounterDown(multichestCounter.CurrentOffset - FreeRemaining);
        UpdateVisual();
    }

    private void ResumeOpenAll()
    {
        var deal = _deal;
        // A closed window or a new deal also ends the wait, so the callback checks which it was.
        Initializer.WaitForCondition(() => this == null || deal != _deal || isFocused, () =>
        {
            if (this != null && deal == _deal)
                OnOpenAll();
        });
    }

    private void UpdateVisual()
    {
        if (_controller == null)
            return;
        UpdateAttempts();
        // Buttons and prices wait for a later call when another window has the focus.
        if (!isFocused)
            return;
        UpdateOpenAllButton();
        if (FreeRemaining > 0)
            return;
        // Lifts the lock that TakeReward put on the closed cards.
        After(nextItemClickAvailabilityDelay, () => elements.ForEach(card => card.LockOpen(false)));
        if (!_areButtonsShown)
        {
            _areButtonsShown = true;
            After(nextButtonAppearDelay, () =>
            {
                _pauseBeforeLeaving.Begin(); // it takes the place of "open all"
                closeButton.Owner.SetActive(true);
            });
            After(resourceBarAppearDelay, () => gemsContainer.SetActive(true));
        }
        foreach (var card in Cards.Where(card => _cardsAppeared && card.canOpen && !card.priceActive))
        {
            card.ShowPrice();
            _pauseBeforePaying.Begin(); // the player may still be tapping from card to card
        }
    }

    private void UpdateOpenAllButton()
    {
        var isWanted = !_isOpenAllPressed && FreeRemaining > 0;
        if (isWanted && !_isOpenAllShown && _cardsAppeared)
        {
            _isOpenAllShown = true;
            UpdateOpenAllCounter();
            openAllButtonAnimator.Play("Show");
            openCardsButton.Owner.SetActive(true);
        }
        else if (!isWanted && _isOpenAllShown)
        {
            _isOpenAllShown = false;
            // The button stays active here, because OpenAllHideAnimationBehaviour switches it off
            // after the animation.
            openAllButtonAnimator.Play("MultichestButtonHide");
        }
    }

    private void UpdateOpenAllCounter()
    {
        if (!_isOpenAllPressed && FreeRemaining > 0)
            buttonRewardsCounter.Text = string.Create(CultureInfo.InvariantCulture, $"x{FreeRemaining}");
    }

    private void UpdateAttempts()
    {
        attemptElements.GrowTo(_freeCount, attempsGrid.Transform).ShowFirst(_freeCount);
        // The counter's limit is tested first. With _freeCount 5, _actualCount 3 and FreeRemaining
        // 2, markers 0 and 1 are available, 2 is used up, and 3 and 4 are locked by the counter.
        foreach (var (i, attempt) in attemptElements.Index())
            attempt.SetState(
                i >= _actualCount ? AttemptElement.State.LockedByCounter
                    : i >= FreeRemaining ? AttemptElement.State.NotAvailable
                    : AttemptElement.State.Available);
        attempsGrid.Reposition();
        attempsGrid.Transform.LocalPosition = attempsGrid.Transform.LocalPosition with
        {
            X = (attempsGrid.CellWidth * _freeCount - 100) * -0.5f,
        };
    }
}
