using Tactorix.Battle.Data.Warlords;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Customization.Screens.Warlords;

/// <summary>A host's card. A click shows him large.</summary>
[DefaultBlueprint("Blueprints/Customization/HostCard")]
public sealed class WarlordSkinLot : CarouselVisualObject<WarlordSkinLot.InputData>
{
    // From the blueprint.
    private WarlordFigure _figure = null!;
    private SpriteWidget _frame = null!;
    private LabelWidget _warlordName = null!, _lockedText = null!, _textPimp = null!;
    private SceneItem _chooseWarlordLotButton = null!, _lockedState = null!, _currentState = null!, _newState = null!, _frameGlow = null!, _buyPimp = null!;
    private ColorPresetElementWdgt _colorElementWdgt = null!;
    private UIScrollViewContent _mainDragScrollView = null!;

    private InputData _data = null!; // set by Init

    public WarlordData Warlord => _data.CustomizationItem;

    public override void Init(InputData data)
    {
        _data = data;
        _frame.SpriteName = MetaMonsterVisual.FrameOf(Warlord.Rarity);
        _warlordName.Text = Warlord.GetName();
        _figure.Init(Warlord);
        UpdateVisual();
    }

    public override void SetScrollView(WidgetScrollView scroll) => _mainDragScrollView.scrollView = scroll;

    public void UpdateVisual()
    {
        var module = _data.CustomizationModule;
        var isCurrent = module.GetCurrentItem(CustomizationType.Warlord) == Warlord;
        var isSelected = _data.WarlordSkinTab.LastShownItem == Warlord;
        var isOffer = Warlord.LockedByReward && module.IsOffered(Warlord);
        _currentState.SetActive(isCurrent);
        _frameGlow.SetActive(isSelected);
        _buyPimp.SetActive(isOffer);
        if (isOffer)
            _textPimp.Text = Warlord.EventUnlock!.GetTitle();
        _lockedState.SetActive((!Warlord.IsUnlocked || Warlord.LockedByReward) && !module.IsItemReceived(Warlord) && !isOffer);
        _lockedText.Text = Warlord.EventUnlock?.GetLockText(full: false) ?? Warlord.GetLockText(full: false);
        _colorElementWdgt.ApplyPreset(isOffer ? "warlord_skin_offer" : isCurrent ? "warlord_skin_current" : isSelected ? "warlord_skin_selected" : "warlord_skin_default");
        _newState.SetActive(!isCurrent && module.GetNewItems(CustomizationType.Warlord).Contains(Warlord));
    }

    public void Unload() => _figure.Unload();

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(_chooseWarlordLotButton, () => _data.WarlordSkinTab.WarlordPreview(Warlord));

    public sealed record InputData(WarlordData CustomizationItem, ICustomizationModule CustomizationModule, WarlordSkinTab WarlordSkinTab) : ICarouselData;
}
