/*
 * Sells the player lots of a resource that is lacking, and can switch to another resource and back
 * within the same window. SetWindow must come before Show, which reads the deficit it stores. Show
 * and ResetWindow both stop what runs, block the buttons and start a routine that brings in the
 * cards; closing is possible again when that routine ends. A purchase, reported by
 * BankModule.AppliedLot while the window is enabled, refills the cards and the bubble in place.
 */
using System.Collections;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>
/// Offers three lots of what the player lacks. When those can't be paid either, it offers the other resource in their place, and returns.
/// </summary>
public sealed class InstantBuyWindow : WindowScriptCore<InstantBuyWindow>, IInstantBuyWindow, IAutoResourceContainerController
{
    // From the blueprint.
    private SceneItem closeButton = null!;
    private SceneItem backgroundCloseButton = null!;
    private List<BankLotItemVisual> lotItemVisuals = [];
    private SceneItem bubble = null!;
    private LabelWidget bubbleText = null!;
    private AutoResourceContainer resourceGoldContainer = null!;
    private AutoResourceContainer resourceGemContainer = null!;
    private SceneItem testStoreNote = null!;
    private BankLotVisualHelper lotVisualHelper = null!;
    private float lotsAnimationDelay = 0.1f;
    private float lotsResetDelay = 0.05f;
    private float lotsResetStartingDelay = 0.1f;
    private float lotShowTime = 0.25f;

    private Deficit _deficit;
    /// <summary>
    /// Set while the second resource is on offer, null otherwise. It selects the bubble's text, and
    /// tells the close button whether to go back or to hide the window.
    /// </summary>
    private Deficit? _firstDeficit;
    private BankModule? _bank;
    /// <summary>
    /// How many lots the last SetLots got. It may differ from the number of cards; Zip and Take
    /// stop at the shorter of the two.
    /// </summary>
    private int _lotCount;
    /// <summary>
    /// False while cards come and go, so that a click on either close button is ignored until the
    /// entrance is over.
    /// </summary>
    private bool _canClose;

    /// <summary>Where the player wanted to pay.</summary>
    public string SourceWindow { get; private set; } = "";

    public void SetWindow(ResourceType resourceType, int resourceDeficit, string sourceWindow)
    {
        SourceWindow = sourceWindow;
        // The target is fixed from the wallet at this moment. With 30 in the wallet and 20
        // lacking, it is 50; after a purchase of 15 the bubble says 5.
        _deficit = Deficit.Of(resourceType, resourceDeficit);
        _firstDeficit = null;
    }

    public void TryToOpenASecondOne(ResourceType resourceType, int resourceDeficit)
    {
        // The resource already on offer needs no switch. Going on would store it as the first
        // deficit, and closing would lead back to the same offer.
        if (resourceType == _deficit.Resource)
            return;
        _firstDeficit = _deficit;
        ResetWindow(Deficit.Of(resourceType, resourceDeficit));
    }

    public void HoldResources()
    {
        resourceGoldContainer.Hold();
        resourceGemContainer.Hold();
    }

    public void ReleaseResources()
    {
        resourceGoldContainer.Release(animate: true, effect: false);
        resourceGemContainer.Release(animate: true, effect: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        BlockButtons();
        // Decided at opening; a later switch to the other resource leaves this counter as it is.
        resourceGoldContainer.Owner.SetActive(_deficit.Resource == ResourceType.gold);
        // Hidden first, because ShowLots switches the cards on one after another.
        lotItemVisuals.ForEach(card => card.Owner.SetActive(false));
        RunRoutine(ShowLots());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(closeButton, OnCloseClick);
        ButtonEventListener.AddFunctionToButton(backgroundCloseButton, OnCloseClick);
    }

    protected override void OnEnabled()
    {
        _bank = BankModule.instance;
        _bank.AppliedLot += OnAppliedLot;
    }

    protected override void OnDisabled()
    {
        _bank?.AppliedLot -= OnAppliedLot;
        _canClose = true; // a window that covers this one may have cut its cards' entrance short
    }

    private void OnAppliedLot()
    {
        // Has to precede ShowFirst, which takes the count that SetLots stores.
        SetLots();
        SetBubbleText();
        lotItemVisuals.ShowFirst(_lotCount);
    }

    private void SetLots()
    {
        BankModule.IgnoreHastyClicks(); // it opens where the player may still be tapping, as while seasoning a friend
        var lots = BankModule.ResourceLotsForInstantBuy(_deficit.Resource, _deficit.Count);
        _lotCount = lots.Count;
        foreach (var (lot, card) in lots.Zip(lotItemVisuals))
            card.Init(lot, lotVisualHelper, this, lot.VisualData.InstantBuyBackgroundName);
        testStoreNote.SetActive(lots.Exists(lot => lot.Handler == PaymentHandler.External));
    }

    /// <summary>Says what is still missing. Nothing is once the player has bought enough.</summary>
    private void SetBubbleText()
    {
        // Measured against the target rather than the count, so each purchase lowers it. At zero
        // or below the bubble is hidden, though its text is still set.
        var missing = _deficit.Target - UserResourceModule.instance[_deficit.Resource];
        bubble.SetActive(missing > 0);
        bubbleText.Text = Localization.Localize(_firstDeficit != null ? "#instant_buy_bubble_second_text" : "#instant_buy_bubble_text")
            .Replace("%val%", $"{(_deficit.Resource == ResourceType.gold ? "[coin]" : "[gem]")}\u00a0{missing}");
    }

    private IEnumerator ShowLots()
    {
        SetLots();
        SetBubbleText();
        foreach (var card in lotItemVisuals.Take(_lotCount))
        {
            card.Owner.SetActive(true);
            yield return Wait.Seconds(lotsAnimationDelay);
        }
        // The last card has already had one lotsAnimationDelay in the loop. With 0.25 and 0.1
        // seconds, the remaining 0.15 gives it its full show time before closing is allowed.
        yield return Wait.Seconds(lotShowTime - lotsAnimationDelay);
        _canClose = true;
    }

    private void ResetWindow(Deficit deficit)
    {
        _deficit = deficit;
        BlockButtons();
        RunRoutine(SwapLots());
    }

    private IEnumerator SwapLots()
    {
        yield return Wait.Seconds(lotsResetStartingDelay);
        foreach (var card in lotItemVisuals)
        {
            card.Owner.SetActive(false);
            yield return Wait.Seconds(lotsResetDelay);
        }
        // Fills the cards with the new deficit's lots once all are hidden, so their content
        // doesn't change in view.
        yield return ShowLots();
    }

    private void BlockButtons()
    {
        // An entrance still running must stop first: it would go on switching cards on, and would
        // set _canClose in the middle of the swap.
        StopRoutines();
        _canClose = false;
        lotItemVisuals.ForEach(card => card.BlockButtons());
    }

    private void OnCloseClick()
    {
        if (!_canClose)
            return;
        // From the second offer, closing leads back to the first, with its old count and target.
        // Clearing the field first makes the next close hide the window.
        if (_firstDeficit is { } first)
        {
            _firstDeficit = null;
            ResetWindow(first);
            return;
        }
        // Clears _canClose, so a second click during the hiding does nothing.
        BlockButtons();
        WindowManager.HideWindow(NAME);
    }

    /// <param name="Count">What was missing at first, for which the lots are chosen.</param>
    /// <param name="Target">How much the player wants to have.</param>
    private readonly record struct Deficit(ResourceType Resource, int Count, int Target)
    {
        public static Deficit Of(ResourceType resource, int count) => new(resource, count, UserResourceModule.instance[resource] + count);
    }
}
