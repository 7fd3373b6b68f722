/*
 * Shows how many units stand on the board, how many slots there are and what the next slot costs,
 * and places the button for the best army beside the hand. Init stores the match objects,
 * subscribes through the two Follow methods and draws the first state; the hand follows later,
 * once the battlefield visual exists. UpdateState hangs on the shop frame's OnCoinsInfoUpdate, so
 * it pauses while the coins are locked there. _squadInfoLocked holds back the count from a
 * purchase until the animation's end event arrives through SquadFrameAnimatorHelper. Requests to
 * compare hand and board are collected in a flag and answered in OnLateFrame.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.View;
using Tactorix.Match;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Layout;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The number of units on the board and of slots, the price of the next slot, and a button that places the best army.</summary>
public sealed partial class PlayerSquadFrame : SceneNode
{
    /// <summary>
    /// The f suffix makes this a float division, about 1.78; with integers it would be 1.
    /// </summary>
    private const float WideRatio = 16 / 9f;

    private static readonly int SlotChangeTrigger = Animator.Hash("SlotChangeTrigger");
    private static readonly int PriceChangeTrigger = Animator.Hash("PriceChangeTrigger");

    // From the blueprint.
    public CNVSButtonListener buySlotButtonListener = null!;
    public CNVSButtonListener bestButtonListener = null!;
    public HintSource hintSource = null!;
    public Animator armyCountAnimator = null!;
    public SceneItem bestButtonHighlight = null!;
    private SceneItem squadHintButton = null!;
    private HintSource hintSourcePVE = null!;
    private ParticleEffectVisualController _buySlotEffectVisualController = null!;
    private CanvasText slotPriceText = null!;
    private CanvasText squadCountText = null!;
    private List<CanvasImage> slotButtonColoredSprites = [];
    private GrayEffect? buySquadGrayscale;
    private SceneItem armyCountPVE = null!;
    private CanvasText armyCountText = null!;
    private Animator slotPriceAnimator = null!;
    private SceneItem costContainer = null!;
    private SceneItem maxContainer = null!;
    private Color notEnoughCoinsColor = Color.White;
    private Color maxSlotsColor = Color.White;
    private float buttonsShift;
    private Color maxSlotsTextColor = Color.White;
    private Color fullArmyTextColor = Color.White;
    private Color notFullArmyTextColor = Color.White;
    private List<BoxCollider> _colliders = [];

    /// <summary>
    /// Stored once so that Follow can remove exactly the delegates it added, including the lambda
    /// in _checkBest.
    /// </summary>
    private readonly Action _updateState, _buySlotAction, _onCoinsChange, _updateBestButton, _checkBest;
    private readonly Action<Vector2> _updateHandSize;
    private PlayerShopFrame? _shopFrame;
    private IParticipantController? _participantController;
    private IBattleController _battleController = null!; // these are set by Init
    private IModeDataProvider _modeDataProvider = null!;
    private ITurnController _turnController = null!;
    private IParticipantsContainer _participantsContainer = null!;
    private IHandVisualController? _handVisualController;
    private Routine? _waitForHand;
    /// <summary>
    /// Null until UpdateSlotButton has read the sprites' own colour.
    /// </summary>
    private Color? _defaultSlotButtonColor;
    /// <summary>
    /// _squadInfoLocked holds the count and blocks purchases, _placeBestLocked blocks the best-army
    /// button, and _checkBestUnitsHighlight asks OnLateFrame for a comparison.
    /// </summary>
    private bool _squadInfoLocked, _placeBestLocked, _checkBestUnitsHighlight;
    /// <summary>
    /// The values last drawn on the slot button; -1 means that none has been drawn yet.
    /// </summary>
    private int _lastSlotPrice = -1, _lastCoinsQuantity = -1;

    public PlayerSquadFrame()
    {
        _updateState = UpdateState;
        _buySlotAction = BuySlotAction;
        _onCoinsChange = OnCoinsChangeAction;
        _updateBestButton = UpdateBestButton;
        _checkBest = () => _checkBestUnitsHighlight = true;
        _updateHandSize = UpdateHandSize;
    }

    /// <summary>
    /// Valid only while a participant is followed: before Init and after OnDestroyed it throws, so
    /// methods that can run then check _participantController first.
    /// </summary>
    private IParticipant Player => _participantController!.GetParticipant();

    private bool IsPve => _modeDataProvider.modeType == ModeType.PVE;

    public void Init(
        PlayerShopFrame shopFrame, IParticipantController participant, IBattleController battleController,
        IBattleVisualController visualController, IModeDataProvider modeDataProvider,
        ITurnController turnController, IParticipantsContainer participants)
    {
        // The match objects are stored before anything is subscribed or drawn, because IsPve and
        // the event handlers read them without a null check.
        _battleController = battleController;
        _modeDataProvider = modeDataProvider;
        _turnController = turnController;
        _participantsContainer = participants;
        _squadInfoLocked = false; // the last match may have ended during the animation that unlocks it
        Follow(shopFrame, participant);
        // A wait from an earlier Init would otherwise still end and make the frame follow the hand
        // of that match.
        _waitForHand?.Stop();
        // The battlefield visual may not exist yet at this point, so the hand is fetched as soon
        // as it does.
        _waitForHand = Initializer.WaitForCondition(
            () => visualController.GetBattlefieldVisual() != null,
            () => Follow(visualController.GetBattlefieldVisual()!.GetHandController()));
        UpdateState();
        buySlotButtonListener.Owner.SetActive(modeDataProvider.CanBuySlot);
        // Campaigns keep the hint even if no slot can be bought, since it has its own text there.
        squadHintButton.SetActive(modeDataProvider.CanBuySlot || IsPve);
        UpdateBestButton();
    }

    /// <summary>Locks the button that places the best army.</summary>
    public void SetPlaceBestLocked(bool locked)
    {
        // Only the change from locked to unlocked refreshes the button; repeated calls with the
        // same value do no extra work.
        var opens = _placeBestLocked && !locked;
        _placeBestLocked = locked;
        if (opens)
            UpdateBestButton();
    }

    /// <summary>Keeps the displayed count while the effect of a new slot is played.</summary>
    public void SetSquadInfoLocked(bool locked)
    {
        var opens = _squadInfoLocked && !locked;
        _squadInfoLocked = locked;
        // Catches up on the updates that UpdateSquadInfo skipped while locked. The participant may
        // already be gone when the animation ends.
        if (opens && _participantController != null)
            UpdateSquadInfo(Player.CurrentSlotsCount, Player.GetArmy().Count);
    }

    /// <summary>Called by the count's animation at its end.</summary>
    public void UnlockSquadInfo() => SetSquadInfoLocked(false);

    /// <summary>Returns whether a world position of the window camera is inside this frame.</summary>
    public bool SafeCollidedForBehaviour(Vector3 globalPos) => FrameColliders.Contain(_colliders, globalPos);

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(buySlotButtonListener, OnBuySlot);
        ButtonEventListener.SetFunctionToButton(bestButtonListener, OnPlaceBest);
        // Both sources share one provider that reads the mode when the hint is requested, so the
        // texts fit whichever match the last Init set.
        foreach (var source in new[] { hintSource, hintSourcePVE })
        {
            source.SetCondition(HintSource.PointerIsNotMasked).SetModelProvider<HintResourceView, HintTitleTextModel>(
                () => IsPve ? new("#squad_hint_pve_title", "#squad_hint_pve_text") : new("#squad_hint_title", "#squad_hint_text"));
        }
        bestButtonHighlight.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        // A null answer means that no result is available yet. The flag then stays set and the
        // question is repeated in the next frame.
        if (!_checkBestUnitsHighlight || _participantController?.CheckForBetterMonsterInHand() is not { } isBetter)
            return;
        _checkBestUnitsHighlight = false;
        bestButtonHighlight.SetActive(isBetter);
    }

    protected override void OnDestroyed()
    {
        Follow(null, null);
        Follow(null);
        // Keeps the waiting callback from subscribing a destroyed frame to a hand.
        _waitForHand?.Stop();
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static void Tell(string trigger, IReadOnlyDictionary<string, string>? parameters = null) =>
        Locator.GetService<ITutorialController>()?.ReceiveTrigger(trigger, parameters);

    private void Follow(PlayerShopFrame? shopFrame, IParticipantController? participant)
    {
        // Player is read through _participantController, so the old participant has to be released
        // before the field changes, and the new one is subscribed after it.
        if (_shopFrame != null)
            _shopFrame.OnCoinsInfoUpdate -= _updateState;
        if (_participantController != null)
        {
            Player.OnBuySlot -= _buySlotAction;
            Player.OnCoinsChange -= _onCoinsChange;
            Player.OnFieldUpdated -= _updateBestButton;
            Player.OnHandUpdated -= _updateBestButton;
            _participantController.OnAutoFill -= _checkBest;
        }
        _shopFrame = shopFrame;
        _participantController = participant;
        if (shopFrame != null)
            shopFrame.OnCoinsInfoUpdate += _updateState;
        if (participant == null)
            return;
        Player.OnBuySlot += _buySlotAction;
        Player.OnCoinsChange += _onCoinsChange;
        Player.OnFieldUpdated += _updateBestButton;
        Player.OnHandUpdated += _updateBestButton;
        participant.OnAutoFill += _checkBest;
    }

    private void Follow(IHandVisualController? hand)
    {
        if (_handVisualController != null)
            _handVisualController.OnChangeHandSize -= _updateHandSize;
        _handVisualController = hand;
        if (hand == null)
            return;
        hand.OnChangeHandSize += _updateHandSize;
        // The event reports only later changes, so the present size is applied here.
        UpdateHandSize(hand.GetHandVisualSize());
    }

    private void UpdateState()
    {
        if (_participantController == null)
            return;
        // Campaigns have their own count label and show no slot price, so UpdateSlotButton is
        // skipped for them.
        armyCountPVE.SetActive(IsPve);
        armyCountAnimator.Owner.SetActive(!IsPve);
        slotPriceAnimator.Owner.SetActive(!IsPve);
        if (!IsPve)
            UpdateSlotButton(_participantController.CurrentSlotPrice);
        UpdateSquadInfo(Player.CurrentSlotsCount, Player.GetArmy().Count);
    }

    private void UpdateSquadInfo(int slots, int army)
    {
        // Skipped updates are not queued; SetSquadInfoLocked reads the current numbers again on
        // release.
        if (_squadInfoLocked)
            return;
        var label = IsPve ? armyCountText : squadCountText;
        label.Text = $"{Text(army)}/{Text(slots)}";
        // 4/5 gets the colour for a free slot. 5/5 gets the full colour, or the maximum colour if
        // no more slots can be had. More units than slots count as full.
        label.Color = army < slots ? notFullArmyTextColor : _participantController!.HasMaxSlots ? maxSlotsTextColor : fullArmyTextColor;
    }

    /// <summary>Keeps the button next to the hand, whose size may change.</summary>
    private void UpdateHandSize(Vector2 size)
    {
        // At 16:9 or wider the factor is 1. A 4:3 window gives 1.33 / 1.78 = 0.75.
        var shown = MathF.Min(1, ResizeUtils.GetScreenAspectRatio() / WideRatio); // narrower windows show the whole board smaller
        var place = bestButtonListener.Transform;
        // With a hand 800 wide, a shift of 50 and a factor of 0.75, X becomes (-400 - 50) * 0.75 =
        // -337.5. The other coordinates are kept.
        place.Position = place.Position with { X = (-size.X / 2 - buttonsShift) * shown };
    }
}

/// <summary>Forwards the end event of the count's animation.</summary>
public sealed class SquadFrameAnimatorHelper : SceneNode
{
    private PlayerSquadFrame squadFrame = null!;

    /// <summary>
    /// Ends in SetSquadInfoLocked(false), which redraws only if the count was locked, so a repeated
    /// event has no effect.
    /// </summary>
    public void UnlockSquadInfo() => squadFrame.UnlockSquadInfo();
}
