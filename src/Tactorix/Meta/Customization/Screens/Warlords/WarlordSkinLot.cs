/*
 * Draws a host's card, either as a choice in the host tab or as a reward on its own. Both ways of
 * initialising set the module and the tab, fill in the host through InitFigure and then let
 * UpdateVisual derive the badges and colours. The tab calls UpdateVisual again when the selection
 * or the module changes. A click runs whatever action is stored at that moment.
 */
using Tactorix.Battle.Data.Warlords;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Customization.Screens.Warlords;

/// <summary>A host's card. A click selects it.</summary>
[DefaultBlueprint("Blueprints/Customization/HostCard")]
public sealed class WarlordSkinLot : CarouselVisualObject<WarlordSkinLot.InputData>
{
    private static readonly int ShowAnimation = Animator.Hash("SkinsWindowShow"), HideAnimation = Animator.Hash("SkinsWindowHide");

    // From the blueprint.
    private Animator _animator = null!;
    private WarlordFigure _figure = null!;
    private SpriteWidget _frame = null!;
    private LabelWidget _warlordName = null!, _lockedText = null!, _textPimp = null!;
    private SceneItem _chooseWarlordLotButton = null!, _lockedState = null!,
        _currentState = null!, _newState = null!, _frameGlow = null!, _buyPimp = null!;
    private ColorPresetElementWdgt _colorElementWdgt = null!;
    private UIScrollViewContent _mainDragScrollView = null!;

    private ICustomizationModule _customizationModule = null!; // set by Init
    /// <summary>
    /// Null marks a reward card, for which UpdateVisual leaves out all badges.
    /// </summary>
    private WarlordSkinTab? _warlordSkinTab;
    private Action? _onClick;

    public WarlordData Warlord { get; private set; } = null!; // set by Init

    public override void Init(InputData data) => Init(data.CustomizationItem, data.CustomizationModule, data.WarlordSkinTab);

    public void Init(ICustomizationItem item, ICustomizationModule module, WarlordSkinTab tab)
    {
        _customizationModule = module;
        _warlordSkinTab = tab;
        InitFigure((WarlordData)item);
        // Reads the module, the tab and Warlord, so it has to follow the three assignments above.
        UpdateVisual();
        SetButtonAction(() => tab.WarlordPreview(Warlord));
    }

    /// <summary>Shows a reward, with nothing on the card that depends on the player.</summary>
    public void Init(CustomizationReward reward, ICustomizationModule module, Action? onClickAction)
    {
        _customizationModule = module;
        _warlordSkinTab = null;
        InitFigure(WarlordsDataHelper.GetWarlordById(reward.GetID()));
        UpdateVisual();
        SetButtonAction(onClickAction);
    }

    /// <summary>
    /// Replaces the action without registering the button again, since the handler from OnStarted
    /// looks up the field at each click. With null, a click does nothing.
    /// </summary>
    public void SetButtonAction(Action? action) => _onClick = action;

    public ICustomizationItem GetCustomizationItem() => Warlord;

    public ICustomizationModule GetCustomizationModule() => _customizationModule;

    public override void SetScrollView(WidgetScrollView scroll) => _mainDragScrollView.scrollView = scroll;

    public void UpdateVisual()
    {
        var isInfo = _warlordSkinTab == null;
        var isCurrent = !isInfo && _customizationModule.GetCurrentItem(CustomizationType.Warlord) == Warlord;
        var isSelected = !isInfo && _warlordSkinTab!.LastShownItem == Warlord;
        // Only a host tied to a reward can be an offer, and only while the module offers it. The
        // title below relies on such a host having an EventUnlock.
        var isOffer = !isInfo && Warlord.LockedByReward && _customizationModule.IsOffered(Warlord);
        _currentState.SetActive(isCurrent);
        _frameGlow.SetActive(isSelected);
        _buyPimp.SetActive(isOffer);
        if (isOffer)
            _textPimp.Text = Warlord.EventUnlock!.GetTitle();
        // An offer takes the place of the lock. A host that is LockedByReward but not offered
        // shows the lock even if IsUnlocked is true, until the module reports it as received.
        _lockedState.SetActive(
            !isInfo && !isOffer && (!Warlord.IsUnlocked || Warlord.LockedByReward) && !_customizationModule.IsItemReceived(Warlord));
        _lockedText.Text = Warlord.EventUnlock?.GetLockText(full: false) ?? Warlord.GetLockText(full: false);
        // The first match wins: a card that is both current and selected gets
        // "warlord_skin_current", and its selection is still visible by the glow of the frame.
        _colorElementWdgt.ApplyPreset(isInfo || isOffer ? "warlord_skin_offer"
            : isCurrent ? "warlord_skin_current"
            : isSelected ? "warlord_skin_selected" : "warlord_skin_default");
        // The host in use is not marked as new, even if the module still lists it so.
        _newState.SetActive(!isInfo && !isCurrent && _customizationModule.GetNewItems(CustomizationType.Warlord).Contains(Warlord));
    }

    public void AnimateShow() => _animator.Play(ShowAnimation);

    public void AnimateHide() => _animator.Play(HideAnimation);

    /// <summary>
    /// Starts the hiding clip at its end, normalized time 1, so the card is hidden without any
    /// visible movement.
    /// </summary>
    public void SetHiddenState() => _animator.Play(HideAnimation, layer: 0, time: 1);

    public void Unload() => _figure.Unload();

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(_chooseWarlordLotButton, () => _onClick?.Invoke());

    private void InitFigure(WarlordData warlord)
    {
        Warlord = warlord;
        _frame.SpriteName = MetaMonsterVisual.FrameOf(warlord.Rarity);
        _warlordName.Text = warlord.GetName();
        _figure.Init(warlord);
    }

    public sealed record InputData(WarlordData CustomizationItem, ICustomizationModule CustomizationModule, WarlordSkinTab WarlordSkinTab)
        : ICarouselData;
}
