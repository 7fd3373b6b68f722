/*
 * Shows the free or paid state of one roulette lot and counts down to its next free spin. Init
 * stores the lot and wires the click, and UpdateButtonState then derives the whole look from the
 * lot and the held resources. The countdown runs through the timer model, which calls back into
 * UpdateTime and OnEnd. Hiding the node drops the listener, and showing it again runs
 * UpdateButtonState, which registers it anew if a wait remains.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.Timers;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Events.Views.Roulette;

/// <summary>A button that buys one spin or ten, with its price, or the time until one is free.</summary>
public sealed class MiniEventRouletteButton : SceneNode, ITimerListener
{
    // From the blueprint.
    private SceneItem _timerContainer = null!;
    private CanvasText _labelTamer = null!;
    private CNVSButtonListener _button = null!;
    private DefaultButtonComponent _buttonStyle = null!;
    private SceneItem _purchaseLabelsContainer = null!;
    private SceneItem _freeLabelsContainer = null!;
    private CanvasText _freeTitleLabel = null!;
    private CanvasText _freeLabel = null!;
    private CanvasText _purchaseTitleLabel = null!;
    private CanvasText _purchaseLabel = null!;
    private CanvasImage _purchaseIcon = null!;
    [Data] private SceneItem? _freePimp;

    private IMiniEventResourceModule _resourceModule = null!;
    private MiniEventRouletteLotData? _lotData;
    private ITimerModel? _timerModel;
    private string _idTimerFree = "";

    public void Init(MiniEventRouletteLotData lot, IMiniEventResourceModule resourceModule, Action onClickButton, ITimerModel timerModel)
    {
        _lotData = lot;
        _resourceModule = resourceModule;
        _purchaseIcon.Sprite = AtlasesCollectionLoader.GetSpriteByName(UserResourcesUtil.GetResourceSprite(lot.CurrentResourceForBuy));
        ButtonEventListener.SetFunctionToButton(_button, onClickButton);
        // The old listener has to go while the old model and id are still in the fields, since
        // both are overwritten next. On a first Init the model is null and nothing happens.
        _timerModel?.UnregisterTimerListener(_idTimerFree);
        _timerModel = timerModel;
        // The count keeps the ids of different lots apart in a shared timer model: a lot of 10
        // gets "RouletteFree_10".
        _idTimerFree = string.Create(CultureInfo.InvariantCulture, $"RouletteFree_{lot.Count}");
        UpdateButtonState();
    }

    public void UpdateButtonState()
    {
        // OnEnabled can run before Init, when there is no lot to show yet.
        if (_lotData is not { } lot)
            return;
        var isFree = lot.IsFreeNow;
        UpdateTimer(lot, isFree);
        _freePimp.Live()?.SetActive(isFree);
        _freeLabelsContainer.SetActive(isFree);
        _purchaseLabelsContainer.SetActive(!isFree);
        // Free wins over multiplied, so a free lot of ten is green, not yellow.
        _buttonStyle.SetBgState(
            isFree ? BackgroundButtonStates.Green : lot.IsMultiplied ? BackgroundButtonStates.Yellow : BackgroundButtonStates.Default);
        // A free lot is never marked as too dear. Otherwise a price of 10 is marked with 9 held,
        // but not with 10.
        _buttonStyle.SetNotEnoughColor(!isFree && lot.Price > _resourceModule.GetResourceCount(lot.CurrentResourceForBuy));
        var count = LocalizationUtils.ApplyEndings(Localization.Localize("#button_lot_count").Replace("%val%", Text(lot.Count)), lot.Count);
        _freeTitleLabel.Text = _purchaseTitleLabel.Text = count;
        Localization.Localize(_freeLabel, "#button_lot_free");
        _purchaseLabel.Text = Localization.Localize("#button_lot_cost").Replace("%val%", Text(lot.EssenceValue));
    }

    public void UpdateTime(string id, TimeSpan leftTime) => _labelTamer.Text = DateTimeModule.GetTimeSpanString(leftTime);

    public void OnEnd(string id)
    {
        // UpdateTimer leaves the container alone while the model still holds the id, so it is
        // hidden here first.
        _timerContainer.SetActive(false);
        UpdateButtonState();
    }

    protected override void OnEnabled() => UpdateButtonState();

    protected override void OnDisabled() => _timerModel?.UnregisterTimerListener(_idTimerFree);

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private void UpdateTimer(MiniEventRouletteLotData lot, bool isFree)
    {
        // A running countdown is not registered twice, however often the state is refreshed.
        if (_timerModel == null || _timerModel.Contains(_idTimerFree))
            return;
        var hasTimer = !isFree && lot.HasFreeSpins;
        _timerContainer.SetActive(hasTimer);
        // Init may run while the node is hidden. Registration then waits for OnEnabled, so that
        // OnDisabled can pair with it.
        if (hasTimer && Owner.ActiveInHierarchy)
            // Free only after that time.
            _timerModel.RegisterTimerListener(_idTimerFree, new TimerBuilder(lot.GetNextFreeTime().AddTicks(1)).Build(), this);
    }
}
