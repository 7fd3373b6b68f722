using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Customization.Screens.Fields;

/// <summary>An arena's card. While it is selected it has a button to choose it, buy it or go to the event that has it.</summary>
public sealed class FieldPreviewElement : SceneNode
{
    // From the blueprint.
    private SpriteWidget imagePreview = null!, rarityColor = null!;
    private LabelWidget currentOrLockText = null!, priceLabel = null!, offerLabel = null!, buttonLabel = null!;
    private SceneItem textContainer = null!, chooseBuyButton = null!, chooseButtonContainer = null!, buyButtonContainer = null!;
    private SceneItem selectionContainer = null!, offerContainer = null!, pimp = null!, previewButton = null!;
    private ChangeStateButton lockStateController = null!;
    private GrayscalePanel grayscalePanel = null!;

    private ICustomizationModule _customizationModule = null!; // these three are set by Init
    private ArenaData _currentArena = null!;
    private Action<ArenaData> _onPreviewClick = null!;
    private bool _availableToBuy, _isOffer, _buttonActive;

    public string ArenaID => _currentArena.Id;

    public void Init(ArenaData arena, ICustomizationModule module, Action<ArenaData> onPreviewClick)
    {
        (_currentArena, _customizationModule, _onPreviewClick) = (arena, module, onPreviewClick);
        UpdateVisual();
    }

    public void UpdateVisual()
    {
        var (arena, module) = (_currentArena, _customizationModule);
        imagePreview.SpriteName = arena.ImagePreviewSmall;
        rarityColor.Color = RarityColorsController.GetColor(arena.Rarity);

        var isLocked = !module.IsItemReceived(arena) && arena is not { IsUnlocked: true, LockedByReward: false } && !arena.IsEventUnlocked;
        var isCurrent = module.GetCurrentItem(CustomizationType.Arena) == arena;
        _availableToBuy = !arena.IsFree && !module.IsAvailable(arena);
        _isOffer = !isCurrent && module.IsOffered(arena);
        _buttonActive = !isLocked && (!isCurrent || _availableToBuy);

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

    public void UpdateSelection(ArenaData? selected)
    {
        selectionContainer.SetActive(selected == _currentArena);
        chooseBuyButton.SetActive(selected == _currentArena && _buttonActive);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(chooseButtonContainer, OnButtonClick);
        ButtonEventListener.AddFunctionToButton(buyButtonContainer, OnButtonClick);
        ButtonEventListener.AddFunctionToButton(previewButton, () => _onPreviewClick(_currentArena));
    }

    private void OnButtonClick()
    {
        if (_isOffer)
            _currentArena.EventUnlock!.GoTo();
        else if (_availableToBuy)
            CustomizationUtils.Buy(_customizationModule, _currentArena, () => _onPreviewClick(_currentArena));
        else
            _customizationModule.SetCurrentItem(_currentArena);
    }
}
