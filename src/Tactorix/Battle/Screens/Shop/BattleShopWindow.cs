/*
 * Connects the shop window to one match at a time and controls how it opens and closes.
 * ShowBattleShopWindow calls Init, which subscribes to the controllers through Follow and fills
 * the slots, and then asks WindowManager to show the window. From then on, events of the shop, the
 * participant and the turns update the display. OnDestroyed ends the subscriptions by following
 * nothing. Until the first Init the controllers are null, so code that can run earlier has to
 * check them.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Journey.Map;
using Tactorix.Match;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Shop;

/// <summary>
/// The shop of a match: buys offers, refreshes them for coins, and locks them for the next round. The match determines prices, offers and
/// free slots. Offers that would merge or help a synergy are highlighted.
/// </summary>
public sealed partial class BattleShopWindow : WindowScriptCore<BattleShopWindow>, ILockableVisual
{
    // From the blueprint.
    public CNVSButtonListener lockButton = null!;
    public CNVSButtonListener refreshButton = null!;
    public List<ShopPercentElement> ShopPercentElements = [];
    public List<ShopMonsterVisual> ShopMonsters = [];
    private CanvasText shopEmptyText = null!;
    private CanvasText refreshCostText = null!;
    private Animator RefreshShopAnimator = null!;
    private List<BoxCollider> BattleShopSafeColliders = [];
    private Color unableToBuyColor = Color.White;
    private Color canBuyPriceColor = Color.White;
    private float requiredHoldTime = 1.5f;
    private float timeToHideEffects = 0.3f;
    private float timeToShowEffects = 0.5f;
    private AvailableSynergyController _synergyController = null!;

    /// <summary>
    /// The same delegates are used to subscribe and to unsubscribe in Follow.
    /// </summary>
    private readonly Action _updateData, _offersChanged, _phaseChanged;
    private IBattleController? _battleController;
    private IFieldController? _fieldController;
    private IParticipantController? _participant;
    private IBattleShopController? _battleShopController;
    private ITurnController? _turnController;
    private IModeDataProvider? _currentMode;
    /// <summary>
    /// While true, UpdateData ignores changes; SetLockedByAnimation catches up when it is released.
    /// </summary>
    private bool _lockedByAnimation;

    public BattleShopWindow()
    {
        _updateData = UpdateData;
        _offersChanged = OnShopUpdated;
        _phaseChanged = PhaseChanged;
    }

    /// <summary>Whether it is shown or opening. Either way it can be closed, and while it closes, opened again.</summary>
    public static bool IsOpen => IsInstantiated() && (instance.isShown || WindowManager.IsBeingShown(instance));

    public override WindowType UIType => WindowType.CNVS;

    /// <summary>
    /// Null outside a match, which UpdateData and UpdateMergeEffects take as a reason to do
    /// nothing.
    /// </summary>
    private IMatch? CurrentMatch => _battleController is { } battles && battles.IsInMatch() ? battles.GetCurrentMatch() : null;

    /// <param name="hideAction">Runs when the shop has closed.</param>
    public static void ShowBattleShopWindow(
        IBattleShopController battleShopController, IBattleController battleController,
        IParticipantController participant, IModeDataProvider currentMode, Action? hideAction)
    {
        // Before showing, so that the window opens with the offers of this match and not those of
        // an earlier one.
        instance.Init(battleShopController, battleController, participant, currentMode);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: hideAction);
    }

    public static void HideBattleShopWindow()
    {
        if (!IsOpen)
            return;
        // Starts the fade-out together with the closing. After DisposeEffects there are no hint
        // effects left to fade, only the foil effects.
        instance.HideEffects();
        WindowManager.HideWindow(NAME);
    }

    /// <summary>Connects the shop to a match.</summary>
    public void Init(
        IBattleShopController battleShopController, IBattleController battleController,
        IParticipantController participant, IModeDataProvider currentMode)
    {
        _battleController = battleController;
        _fieldController = battleController.GetFieldController();
        // Must come before UpdateData, which uses the shop controller and the participant without
        // checking them.
        Follow(battleShopController, participant, battleController.GetCurrentMatch()?.GetTurnController());
        // Compared before _currentMode is overwritten below. Without the reset, a new mode
        // starting in the same round number would keep the old percentages.
        if (_currentMode != currentMode)
            _currentRound = UnknownRound; // each campaign fight has its own probabilities
        // A request for offers left over from before must not block the update below.
        _refreshLock = false;
        _currentMode = currentMode;
        UpdateData();
        // UpdateData reaches the hints through UpdateEffects, which skips them until the window is
        // shown, so they are prepared here directly.
        UpdateMergeEffects();
    }

    /// <summary>Also shows what has changed while the shop was opening.</summary>
    public override void OnShown()
    {
        base.OnShown();
        UpdateData();
    }

    /// <summary>Keeps the displayed offers unchanged.</summary>
    public void SetLockedByAnimation(bool locked)
    {
        if (_lockedByAnimation == locked)
            return;
        _lockedByAnimation = locked;
        // Shows at once what was held back. If the window is not shown yet, OnShown does this
        // later.
        if (!locked && isShown)
            UpdateData();
    }

    /// <summary>Returns whether a world position of the window camera is inside the shop.</summary>
    public bool Collided(Vector3 worldPosition)
    {
        foreach (var collider in BattleShopSafeColliders)
        {
            if (MyUtil.Collided(collider, worldPosition))
                return true;
        }
        return false;
    }

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(lockButton, LockMonstersClick);
        ButtonEventListener.SetFunctionToButton(refreshButton, RefreshClick);
        // Each handler captures its own slot, because the loop variable of a foreach is new in
        // every pass.
        foreach (var slot in ShopMonsters)
        {
            ButtonEventListener.SetFunctionToButton(slot.ButtonListener, () => BuyMonsterClick(slot));
            ButtonEventListener.AddPressFunctionToButton(slot.ButtonListener, pressedDown => OnMonsterPressed(pressedDown, slot));
        }
    }

    protected override void OnDestroyed()
    {
        // The controllers would otherwise keep calling a destroyed window.
        Follow(null, null, null);
        base.OnDestroyed();
    }

    /// <summary>
    /// Moves the subscriptions from the old controllers to the new ones; null means none. The old
    /// ones are removed before the fields are overwritten, since the fields are the only way to
    /// reach them. Calling Init again with the same controllers therefore still leaves one
    /// subscription for each event, not two.
    /// </summary>
    private void Follow(IBattleShopController? shop, IParticipantController? participant, ITurnController? turns)
    {
        if (_battleShopController != null)
            _battleShopController.OnUpdated -= _offersChanged;
        // Relies on GetParticipant returning the same object as when the handler was added.
        if (_participant != null)
            _participant.GetParticipant().OnUpdated -= _updateData;
        if (_turnController != null)
            _turnController.OnUpdated -= _phaseChanged;
        _battleShopController = shop;
        _participant = participant;
        _turnController = turns;
        if (shop != null)
            shop.OnUpdated += _offersChanged;
        if (participant != null)
            participant.GetParticipant().OnUpdated += _updateData;
        if (turns != null)
            turns.OnUpdated += _phaseChanged;
    }
}
