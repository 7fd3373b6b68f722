/*
 * Draws one arena as a card and handles its button. Init stores the arena and module, and
 * UpdateVisual derives from them whether the card is locked, current, for sale or an event offer.
 * The results are kept in fields: UpdateSelection uses them to show the button only on the
 * selected card, and OnButtonClick to pick the action. After UpdateVisual the owner has to call
 * UpdateSelection, because the button's state may have changed.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Customization.Screens.Fields;

/// <summary>An arena's card. While it is selected it has a button to choose it, buy it or go to the event that has it.</summary>
public sealed class FieldPreviewElement : SceneNode
{
    private static readonly int ShowAnimation = Animator.Hash("MiniatureFieldsShow"), HideAnimation = Animator.Hash("MiniatureFieldsHide");

    // From the blueprint.
    private Animator fieldAnimator = null!;
    private SpriteWidget imagePreview = null!, rarityColor = null!;
    private LabelWidget currentOrLockText = null!, priceLabel = null!, offerLabel = null!, buttonLabel = null!;
    private SceneItem textContainer = null!, chooseBuyButton = null!, chooseButtonContainer = null!, buyButtonContainer = null!;
    private SceneItem selectionContainer = null!, offerContainer = null!, pimp = null!, previewButton = null!;
    private ChangeStateButton lockStateController = null!;
    private GrayscalePanel grayscalePanel = null!;

    private ArenaData _currentArena = null!; // set by Init
    private ICustomizationModule? _customizationModule;
    private Action<ArenaData>? _onPreviewClick;
    /// <summary>
    /// Set by UpdateModuleState and read later by UpdateSelection and OnButtonClick, so they are as
    /// recent as the last UpdateVisual.
    /// </summary>
    private bool _availableToBuy, _isOffer, _buttonActive;

    public string ArenaID => _currentArena.Id;

    /// <param name="module">Without one the card only shows the arena.</param>
    public void Init(ICustomizationItem item, ICustomizationModule? module, Action<ArenaData>? onPreviewClick)
    {
        // On a mismatch the card keeps the arena it had, and nothing is redrawn.
        if (item is not ArenaData arena)
        {
            Log.Error($"Type mismatch: {item.Type} != {CustomizationType.Arena}", this);
            return;
        }
        _currentArena = arena;
        _customizationModule = module;
        _onPreviewClick = onPreviewClick;
        UpdateVisual();
    }

    public void Init(CustomizationReward reward, ICustomizationModule? module, Action<ArenaData>? onPreviewClick) =>
        Init(ArenaOf(reward), module, onPreviewClick);

    /// <summary>Shows the arena, and leaves all else on the card as the blueprint has it.</summary>
    public void Init(CustomizationReward reward, ICustomizationModule? module)
    {
        // An unknown reward id throws in ArenaOf before the card is changed.
        _currentArena = ArenaOf(reward);
        _customizationModule = module;
        UpdateImageAndRarity();
    }

    public void UpdateVisual()
    {
        UpdateImageAndRarity();
        UpdateModuleState(_currentArena, _customizationModule);
    }

    public void UpdateSelection(ArenaData? selected)
    {
        selectionContainer.SetActive(selected == _currentArena);
        chooseBuyButton.SetActive(selected == _currentArena && _buttonActive);
    }

    public void AnimateShow() => fieldAnimator.Play(ShowAnimation);

    public void AnimateHide()
    {
        selectionContainer.SetActive(false);
        fieldAnimator.Play(HideAnimation);
    }

    /// <summary>
    /// Enters the hide animation at time 1 instead of playing it from the start, so the card is
    /// ready for AnimateShow.
    /// </summary>
    public void SetHiddenState() => fieldAnimator.Play(HideAnimation, layer: 0, time: 1);

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(chooseButtonContainer, OnButtonClick);
        ButtonEventListener.AddFunctionToButton(buyButtonContainer, OnButtonClick);
        ButtonEventListener.AddFunctionToButton(previewButton, () => _onPreviewClick?.Invoke(_currentArena));
    }

    private static ArenaData ArenaOf(CustomizationReward reward) =>
        ArenaDataHelper.GetDecorDataById(reward.GetID())
        ?? throw new ArgumentException($"There is no arena '{reward.GetID()}'", nameof(reward));

    private void UpdateImageAndRarity()
    {
        imagePreview.SpriteName = _currentArena.ImagePreviewSmall;
        rarityColor.Color = RarityColorsController.GetColor(_currentArena.Rarity);
    }

    private void UpdateModuleState(ArenaData arena, ICustomizationModule? module)
    {
        // A card without a module has no state to show: button, texts, offer and marker go off,
        // and locked or grey looks left from earlier use are undone.
        if (module == null)
        {
            _buttonActive = false;
            foreach (var part in (SceneItem[])[chooseBuyButton, textContainer, offerContainer, pimp])
                part.SetActive(false);
            lockStateController.SetLocked(false);
            grayscalePanel.Restore();
            return;
        }
        // Locked means that no way is open: not received, not unlocked free of a reward condition,
        // and not unlocked by an event.
        var isLocked = !module.IsItemReceived(arena) && arena is not { IsUnlocked: true, LockedByReward: false } && !arena.IsEventUnlocked;
        var isCurrent = module.GetCurrentItem(CustomizationType.Arena) == arena;
        // Also true of a locked arena, whose button is kept off by _buttonActive.
        _availableToBuy = !arena.IsFree && !module.IsAvailable(arena);
        _isOffer = !isCurrent && module.IsOffered(arena);
        // Take an unlocked arena that costs 200 gems. Before the purchase _availableToBuy is true
        // and the buy button shows; once received it is available, so the choose button takes its
        // place; once current, no button is left. An arena that is current but not yet bought
        // keeps its buy button.
        _buttonActive = !isLocked && (!isCurrent || _availableToBuy);

        // The text is set in any case but seen only on current or locked cards. Being current
        // takes precedence, and the tutorial's reward arena has a lock text of its own.
        textContainer.SetActive(isCurrent || isLocked);
        Localization.Localize(currentOrLockText, isCurrent ? "#customization_arena_current"
            : arena.Id == Constants.tutorial_reward_arena_id ? "#tutorial_reward_arena_lock_description" : arena.GetLockText(full: false));
        offerContainer.SetActive(_isOffer);
        if (_isOffer)
            offerLabel.Text = arena.EventUnlock!.GetTitle();
        if (isLocked)
            grayscalePanel.Apply();
        else
            grayscalePanel.Restore();
        lockStateController.SetLocked(isLocked);
        priceLabel.Text = CustomizationUtils.PriceText(arena);
        chooseButtonContainer.SetActive(!_availableToBuy);
        buyButtonContainer.SetActive(_availableToBuy);
        Localization.Localize(buttonLabel, _isOffer ? "#customization_get_now" : "#customization_select_arena");
        pimp.SetActive(module.GetNewItems(CustomizationType.Arena).Contains(arena));
    }

    private void OnButtonClick()
    {
        // Both buttons end up here. The offer is tested first because an event arena the player
        // lacks can also count as available to buy, and its button must lead to the event. After a
        // purchase the preview callback selects the arena.
        if (_isOffer)
            _currentArena.EventUnlock!.GoTo();
        else if (_availableToBuy)
            CustomizationUtils.Buy(_customizationModule!, _currentArena, () => _onPreviewClick?.Invoke(_currentArena));
        else
            _customizationModule!.SetCurrentItem(_currentArena);
    }
}
