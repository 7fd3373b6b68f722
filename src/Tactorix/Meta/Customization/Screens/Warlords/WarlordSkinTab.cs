/*
 * Lets the player look through the hosts and choose, buy or claim one. LastShownItem is the state
 * that everything shares: the cards compare themselves with it, and the buttons act on it. Show
 * sets it and calls OnFocus, which rebuilds the cards and previews the host; the preview ends in
 * OnModuleUpdated, which refreshes cards, counter and buttons. A click on a card enters the same
 * path at WarlordPreview.
 */
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Config.Texts;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Customization.Screens.Warlords;

/// <summary>A card for each host, and the selected one as a figure, with its effect in matches.</summary>
public sealed class WarlordSkinTab : CustomizationChoiceTab
{
    // From the blueprint.
    private WarlordSkinSlider _skinsSlider = null!;
    private WarlordFigure _chosenWarlord = null!;
    private LabelWidget _chosenWarlordNameText = null!, _lockedWarlordDescriptionText = null!,
        _synergySkillText = null!, _buyButtonText = null!;
    private SceneItem _skillDescription = null!, _warlordUnlockedDescription = null!,
        _lockedWarlordState = null!, _unlockedGlow = null!, _lockedGlow = null!;
    private SceneItem _buttonWarlord = null!, _chooseBuyButton = null!,
        _chooseButtonContainer = null!, _buyButtonContainer = null!, _rewardButtonContainer = null!;

    private readonly SkillDescriptionCreator _descriptionCreator = new(new ConfigLocalizationService());
    /// <summary>
    /// The valid hosts in the order of the last OnFocus; their number goes into the counter.
    /// </summary>
    private List<WarlordData> _customizationItems = [];

    /// <summary>
    /// Decides which block lies below the figure: the note for the host in use, the lock text for
    /// one that can't be chosen yet, or the area with the buttons.
    /// </summary>
    public enum VisibilityStates
    {
        CurrentAndUnlockedState = 0,
        EventState = 1,
        DefaultState = 2,
    }

    public override CustomizationTabType Type => CustomizationTabType.Warlord;

    /// <summary>The host that is shown as a figure.</summary>
    public WarlordData? LastShownItem { get; private set; }

    internal WarlordSkinSlider Slider => _skinsSlider;

    private static WarlordData CurrentItem => (WarlordData)Module.GetCurrentItem(CustomizationType.Warlord);

    public override void Show(CustomizationTabParameters parameters)
    {
        // Has to be set before OnFocus, which previews it. Without an id the tab opens on the host
        // in use.
        LastShownItem = string.IsNullOrEmpty(parameters.customizationId)
            ? CurrentItem
            : WarlordsDataHelper.GetWarlordById(parameters.customizationId);
        AnimateShow();
        OnFocus();
        // Hides the cards before centring, so that they don't stand there before their entrance is
        // played.
        _skinsSlider.Cards.ForEach(card => card.SetHiddenState());
        _skinsSlider.CenterOn(LastShownItem, () =>
        {
            // The callback may come after the tab has been left, when no entrance should start.
            if (!Owner.ActiveInHierarchy)
                return;
            // Read again because centring may have changed which cards are in view; the newcomers
            // have to be hidden too before they animate in.
            var cards = _skinsSlider.Cards;
            cards.ForEach(card => card.SetHiddenState());
            ShowCards(cards.Select(card => (Action)card.AnimateShow));
        });
    }

    public override void Hide()
    {
        base.Hide();
        HideCards(_skinsSlider.Cards.Select(card => (Action)card.AnimateHide));
    }

    // An offer may have been taken meanwhile, which changes the order.
    public override void OnFocus()
    {
        _customizationItems = CustomizationUtils.SortWarlords(
            Module, Module.GetAllItems(CustomizationType.Warlord).Cast<WarlordData>().Where(warlord => !warlord.IsInvalidWarlord()));
        // The cards come before the preview, which refreshes them and must find those of the new
        // order.
        _skinsSlider.Init(_customizationItems.ConvertAll(warlord => new WarlordSkinLot.InputData(warlord, Module, this)));
        WarlordPreview(LastShownItem!);
    }

    public override void Dispose()
    {
        _chosenWarlord.Unload();
        _skinsSlider.Cards.ForEach(card => card.Unload());
    }

    public void WarlordPreview(WarlordData item)
    {
        // Set first, because the refresh at the end compares each card with it to place the glow.
        LastShownItem = item;
        _chosenWarlord.Init(item);
        _chosenWarlordNameText.Text = item.GetName();
        var synergy = WarlordSynergyDataHelper.GetWarlordSynergyDataById(item.Id);
        _skillDescription.SetActive(synergy != null);
        if (synergy != null)
            _synergySkillText.Text = _descriptionCreator.Localize(synergy);
        // Looking at a host counts as having seen it. This precedes the refresh, so that the cards
        // ask for the new items only afterwards.
        if (Module.GetNewItems(CustomizationType.Warlord).Contains(item))
            Module.SetItemsSeen([item]);
        OnModuleUpdated();
    }

    /// <summary>
    /// WarlordPreview calls this too, so a new selection and a change in the module refresh the
    /// same things.
    /// </summary>
    protected override void OnModuleUpdated()
    {
        _skinsSlider.Cards.ForEach(card => card.UpdateVisual());
        UpdateCounter(CustomizationType.Warlord, _customizationItems.Count);
        UpdateButtonVisibility(LastShownItem!);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(_buttonWarlord, _chosenWarlord.PlayNextAnimation);
        ButtonEventListener.AddFunctionToButton(_chooseButtonContainer, OnChoose);
        // The handlers read LastShownItem at the click, so they needn't be attached again for each
        // host. Buy also receives OnChoose, the same action as the choose button's.
        ButtonEventListener.AddFunctionToButton(_buyButtonContainer, () => CustomizationUtils.Buy(Module, LastShownItem!, OnChoose));
        ButtonEventListener.AddFunctionToButton(_rewardButtonContainer, () => LastShownItem!.EventUnlock!.GoTo());
    }

    private void OnChoose() => Module.SetCurrentItem(LastShownItem);

    private void UpdateButtonVisibility(WarlordData item)
    {
        // For sale means that it has a price, is unlocked, isn't tied to a reward and isn't yet
        // available to the player.
        var isForSale = item is { IsFree: false, IsUnlocked: true, LockedByReward: false } && !Module.IsAvailable(item);
        // The host in use is tested first, as it could match the second case too. An unlocked host
        // with a price that isn't available yet is for sale and gets DefaultState; one that is
        // neither unlocked nor available gets EventState.
        var state = item == CurrentItem ? VisibilityStates.CurrentAndUnlockedState
            : isForSale || Module.IsAvailable(item) || item is { IsUnlocked: true, IsEventUnlocked: true } ? VisibilityStates.DefaultState
            : VisibilityStates.EventState;
        _warlordUnlockedDescription.SetActive(state == VisibilityStates.CurrentAndUnlockedState);
        _unlockedGlow.SetActive(state == VisibilityStates.CurrentAndUnlockedState);
        _lockedWarlordState.SetActive(state == VisibilityStates.EventState);
        _lockedGlow.SetActive(state == VisibilityStates.EventState);
        _lockedWarlordDescriptionText.Text = item.GetLockText(full: true);

        // An offered reward that the player has still to collect; once it is available, the host
        // can be chosen like others.
        var isReward = Module.IsOffered(item) && !Module.IsAvailable(item);
        _chooseBuyButton.SetActive(state == VisibilityStates.DefaultState);
        _buyButtonContainer.SetActive(isForSale);
        _buyButtonText.Text = CustomizationUtils.PriceText(item);
        // At most one of the three containers is on. For sale shows only the buy button; an
        // uncollected reward shows its own button if the event has somewhere to go, else none;
        // what remains shows the choose button.
        _rewardButtonContainer.SetActive(!isForSale && isReward && item.EventUnlock!.HasGoToOption);
        _chooseButtonContainer.SetActive(!isForSale && !isReward);
    }
}
