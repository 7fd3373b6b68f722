/*
 * Connects the coins display and the shop button to the current match. Init stores the
 * controllers, subscribes through Follow and draws the first state; afterwards events of the
 * participant, the shop and the turns refresh the coins, the button's lock and the merge
 * highlight. The Get...Action methods wrap opening, hiding and locking as visual actions, whose
 * checks run when the action is played. _shopLocker decides whether the shop may open without
 * force, whereas the lock drawn on the button comes from the shop controller. OnDestroyed
 * unsubscribes and ends a pending opening.
 */
using System.Numerics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.View.Hints;
using Tactorix.Battle.View.VisualActions;
using Tactorix.Match;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>Reasons to keep the shop closed.</summary>
[Flags]
public enum ShopLockLevel
{
    Unlocked = 0,
    PhaseLock = 1,
    TutorialLock = 2,
}

/// <summary>
/// The player's coins, the forecast for the next round, and the shop button, which is highlighted if a purchase would merge.
/// </summary>
public sealed partial class PlayerShopFrame : SceneNode
{
    // From the blueprint. The first flying coin is what others are copied from.
    public CanvasText coinGainCount = null!;
    public CNVSButtonListener shopButton = null!;
    public HintSource hintSource = null!;
    public List<FlyCoinElement> _flyCoins = [];
    private CanvasText playerCoinCount = null!;
    private HintSource pveHintSource = null!;
    private SceneItem effectMergeButtonPart1 = null!;
    private SceneItem effectMergeButtonPart2 = null!;
    private List<BoxCollider> _colliders = [];
    private Transform _flyCoinsRoot = null!;
    private float coinAnimationTime = 0.6f;

    /// <summary>
    /// Kept in fields so that Follow removes the same delegates it added; a lambda written anew at
    /// each place could not be unsubscribed.
    /// </summary>
    private readonly Action _updateState, _updateShopState, _updateArmy;
    private readonly Action<ITurnPhase> _onPhaseStarted;
    private IBattleController? _battleController;
    private IParticipantController? _participantController;
    private IBattleShopController? _battleShopController;
    private ITurnController? _turnController;
    private Action<bool>? _startFightButtonActivate;
    /// <summary>
    /// A combination of flags: the shop counts as unlocked only when no reason is left.
    /// </summary>
    private ShopLockLevel _shopLocker;
    /// <summary>
    /// _shopEffectLocked freezes the highlight during BattleEndGap, _shopVisualLocked holds the
    /// shop's lock state as of the last phase start, and _opensByForce remembers a forced request
    /// until the next Init.
    /// </summary>
    private bool _shopEffectLocked, _shopVisualLocked, _opensByForce;

    public PlayerShopFrame()
    {
        _updateState = UpdateFrameCoinsInfo;
        _updateShopState = UpdateShopState;
        _updateArmy = () =>
        {
            UpdateShopButtonEffect();
            TellOfHiddenStart();
        };
        _onPhaseStarted = OnPhaseStartedAction;
    }

    /// <summary>Raised when the displayed coins have changed.</summary>
    public event Action? OnCoinsInfoUpdate;

    /// <summary>
    /// Phase, Mode and Round are read anew at each use. Without a match or a turn controller the
    /// first two are null and Round is 0, which callers treat as "nothing to show".
    /// </summary>
    private ITurnPhase? Phase => _turnController?.GetCurrentPhase();

    private IModeDataProvider? Mode => _battleController?.GetCurrentMatch()?.GetModeDataProvider();

    private int Round => _turnController?.GetCurrentRound()?.GetRoundNumber() ?? 0;

    /// <param name="startFightButtonActivate">
    /// Hides the skip button (false) when the shop opens, and shows it again (true) when it closes.
    /// </param>
    public void Init(
        IBattleController battleController, ITurnController turnController,
        IParticipantController participant, Action<bool> startFightButtonActivate)
    {
        _battleController = battleController;
        _startFightButtonActivate = startFightButtonActivate;
        // Has to come before the updates below, which read the controllers that it stores.
        Follow(participant, battleController.GetCurrentMatch()?.GetShop(), turnController);
        // A lock left over from an earlier match would make the following update return without
        // drawing anything.
        coinsLocked = _opensByForce = false;
        UpdateFrameCoinsInfo();
        UpdateShopState();
        // The two hint sources exclude each other; without a mode the ordinary one is active.
        pveHintSource.Owner.SetActive(Mode?.modeType == ModeType.PVE);
        hintSource.Owner.SetActive(Mode?.modeType != ModeType.PVE);
    }

    /// <summary>
    /// The window is checked when the action is played, not when it is requested, because it may be
    /// closed in between.
    /// </summary>
    public IVisualAction GetShowShopAction() => new InstantAction(() =>
    {
        if (BattlefieldWindow.IsInstantiatedAndShown())
            ShowShopAfterQuestion(force: false);
    });

    public IVisualAction GetHideShopAction() => new InstantAction(HideShop);

    /// <summary>Opens the shop when the battle window is shown; in campaigns after a short delay.</summary>
    /// <param name="forceShow">Opens it immediately, even while it is locked. Also applies to later requests of the match.</param>
    public IVisualAction GetShowShopWhenReadyAction(bool forceShow)
    {
        // The value is fixed for this action when it is requested. After one call with true, later
        // calls with false also yield true until Init resets the field.
        var force = _opensByForce |= forceShow;
        // The promise resolves once the opening has been carried out, or earlier if StopOpening
        // cancels it.
        return new PromiseAction(() => ShowShopWhenReady(force));
    }

    /// <summary>
    /// Each reason is set and cleared on its own. PhaseLock and TutorialLock together are 3;
    /// releasing PhaseLock leaves 2, so the shop stays locked.
    /// </summary>
    public IVisualAction GetLockShopAction(ShopLockLevel lockLevel, bool lockShop) =>
        new InstantAction(() => _shopLocker = lockShop ? _shopLocker | lockLevel : _shopLocker & ~lockLevel);

    public IVisualAction GetUpdateShopButtonEffectAction() => new InstantAction(UpdateShopButtonEffect);

    public void HideShop() => BattleShopWindow.HideBattleShopWindow();

    /// <summary>Returns whether a world position of the window camera is inside this frame.</summary>
    public bool SafeCollidedForBehaviour(Vector3 globalPos) => FrameColliders.Contain(_colliders, globalPos);

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(shopButton, OnShop);
        // The model is built on request, so it shows the current round. CanShowHint demands a mode
        // and a positive round, both of which ExpectedGain needs.
        hintSource
            .SetModelProvider<HintCoinIncomeView, HintCoinIncomeModel>(() => new(ExpectedGain(Mode!, Round)))
            .SetCondition(CanShowHint);
        pveHintSource.SetModelProvider<HintPVECoinIncomeView, HintPVECoinIncomeModel>(ProvidePVEHintModel).SetCondition(CanShowHint);
    }

    protected override void OnDestroyed()
    {
        Follow(null, null, null);
        // Besides stopping the routine, this resolves the pending promise, so nothing keeps
        // waiting for a shop that will not open.
        StopOpening();
    }

    /// <summary>
    /// Moves all subscriptions from the old objects to the new ones. The old ones are reached
    /// through the fields, so they must be released before the fields are overwritten. Null
    /// arguments only unsubscribe.
    /// </summary>
    private void Follow(IParticipantController? participant, IBattleShopController? shop, ITurnController? turns)
    {
        if (_participantController?.GetParticipant() is { } old)
        {
            old.OnUpdated -= _updateState;
            old.OnHandUpdated -= _updateArmy;
            old.OnFieldUpdated -= _updateArmy;
        }
        if (_battleShopController != null)
            _battleShopController.OnUpdated -= _updateShopState;
        if (_turnController != null)
            _turnController.OnPhaseStarted -= _onPhaseStarted;
        _participantController = participant;
        _battleShopController = shop;
        _turnController = turns;
        if (participant?.GetParticipant() is { } player)
        {
            player.OnUpdated += _updateState;
            player.OnHandUpdated += _updateArmy;
            player.OnFieldUpdated += _updateArmy;
        }
        if (shop != null)
            shop.OnUpdated += _updateShopState;
        if (turns != null)
            turns.OnPhaseStarted += _onPhaseStarted;
    }

    private void OnPhaseStartedAction(ITurnPhase phase)
    {
        UpdateFrameCoinsInfo();
        // The freeze survives only if the new phase is BattleEndGap; any other phase lifts it
        // before the highlight is updated.
        _shopEffectLocked &= phase.PhaseType == PhaseType.BattleEndGap;
        UpdateShopButtonEffect();
        // Stored last on purpose of order: the highlight update above must still see the lock
        // state noted at the previous phase start.
        _shopVisualLocked = _battleShopController!.IsShopLocked(_participantController!);
    }

    private void UpdateShopState()
    {
        // Affects the button's look only; whether a click opens the shop is decided in ShowShop.
        if (_battleShopController != null && _participantController != null)
            shopButton.SetLocked(_battleShopController.IsShopLocked(_participantController));
        UpdateShopButtonEffect();
    }

    private void UpdateShopButtonEffect()
    {
        // Once frozen, the highlight ignores changes of hand, field and shop until a phase other
        // than BattleEndGap starts.
        if (_shopEffectLocked || _battleShopController == null || _participantController == null)
            return;
        if (Phase?.PhaseType == PhaseType.BattleEndGap)
        {
            // Set at the first update within the phase, so the branch below runs once and the
            // highlight then stays as it is.
            _shopEffectLocked = true;
            if (!_shopVisualLocked) // a locked shop keeps its offers
                SetMergeEffect(false);
        }
        else if (_shopLocker == ShopLockLevel.Unlocked)
        {
            // Reached only without any lock; while _shopLocker holds a reason, the highlight keeps
            // its last state.
            SetMergeEffect(MergeUtils.UnitsCanMerge(_battleShopController, _participantController));
        }
    }

    private void SetMergeEffect(bool active)
    {
        effectMergeButtonPart1.SetActive(active);
        effectMergeButtonPart2.SetActive(active);
    }
}

/// <summary>The screen areas that belong to a frame.</summary>
internal static class FrameColliders
{
    public static bool Contain(List<BoxCollider> colliders, Vector3 point)
    {
        // Colliders of inactive items are skipped, so hidden parts do not count as the frame's
        // area. An empty list gives false.
        foreach (var collider in colliders)
        {
            if (collider.Owner.ActiveInHierarchy && MyUtil.Collided(collider, point))
                return true;
        }
        return false;
    }
}
