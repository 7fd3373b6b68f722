/*
 * Connects the visible board to a match and shows the army of one participant. Init has to come
 * first: it stores the match's controllers, subscribes to phases and shop updates and fetches the
 * warlords. Init and SetViewParticipant both pass through InitParticipant, which empties the
 * board, moves the subscription for field updates and schedules UpdateOpponent, and then they
 * place the units. OnDestroyed ends the subscriptions and sets _isDestroyed, which the delayed
 * UpdateOpponent checks before it touches anything.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Effects;
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.View.Board;

/// <summary>The visible board, on the root item of an arena. It holds a picture of every unit of both armies.</summary>
public sealed partial class BattlefieldVisual : SceneNode, IBattlefieldVisual
{
    private const float OpponentDelay = 1;

    // From the arena's template.
    public Transform warlordPlayer = null!;
    public Transform warlordEnemy = null!;
    public Transform handVisual = null!;
    public string handSpriteName = "";
    public string warlordPodiumName = "";

    /// <summary>
    /// Made once in the constructor, so that subscribing and unsubscribing use the same delegate
    /// instances.
    /// </summary>
    private readonly Action<ITurnPhase> _onPhaseChanged;
    private readonly Action _updateUnits, _updateHints;
    private IFieldController _fieldController = null!; // these are set by Init
    private IModeDataProvider _modeDataProvider = null!;
    private ITurnController? _turnController;
    private IBattleShopController? _shopController;
    private IParticipantController? _participantController;
    private IHandVisualController? _hand;
    private FieldEffectsController? _fieldEffectsController;
    private FieldSize _fieldSize = new(8, 4);
    /// <summary>
    /// SetLockedByAnimation redraws the board when this goes from true to false. Code that writes
    /// the field directly has to bring the board up to date itself.
    /// </summary>
    private bool _lockedByAnimation;
    private bool _isDestroyed;

    public BattlefieldVisual()
    {
        _onPhaseChanged = OnPhaseChanged;
        _updateUnits = UpdateBoard;
        _updateHints = UpdateEffects;
    }

    public event Action? OnReinit;

    public bool IsPersistentInstance => true;

    /// <summary>The id of the arena.</summary>
    public string settingName { get; private set; } = "";

    /// <summary>Whether changes of the army are not shown yet.</summary>
    internal bool IsLockedByAnimation => _lockedByAnimation;

    /// <summary>
    /// Searched for at first use and then kept. As long as none is found, the next access searches
    /// again, so callers must expect null.
    /// </summary>
    private IHandVisualController? Hand => _hand ??= GetInChildren<IHandVisualController>(inactive: true);

    private ITurnPhase? Phase => _turnController?.GetCurrentPhase();

    public void Init(
        IFieldController fieldController, ITurnController turnController, IParticipantsContainer participants,
        IModeDataProvider modeDataProvider, IBattleShopController shopController)
    {
        DropInput();
        // The effects controller keeps the field it was created with, so it must go when the field
        // changes; InitParticipant then creates another. The comparison has to come before
        // _fieldController is overwritten below.
        if (fieldController != _fieldController) // a new one after a reconnect
        {
            _fieldEffectsController?.Dispose();
            _fieldEffectsController = null;
        }
        _modeDataProvider = modeDataProvider;
        _fieldController = fieldController;
        _fieldSize = fieldController.GetSize();
        Hand?.Init(fieldController, modeDataProvider, shopController);
        Follow(turnController, shopController);
        BeginInput(participants);
        // Must precede InitParticipant, which initialises the player's warlord through the field
        // set here.
        RestoreWarlords();
        // Without a local participant Init places no units; SetViewParticipant can do so later.
        if (participants.GetLocalParticipantController() is not { } local)
            return;
        InitParticipant(local);
        TryPlaceUnitsOnField(local);
        // Set up during a battle or the gap after it, the board is locked. In another phase, or
        // with none, it is opened, and UpdateBoard runs if it was locked before.
        SetLockedByAnimation(Phase is { PhaseType: PhaseType.BattleEndGap or PhaseType.Battle });
        UpdateEffects();
    }

    public void SetViewParticipant(IParticipantController participantController)
    {
        InitParticipant(participantController);
        TryPlaceUnitsOnField(participantController);
        participantController.CheckMergeUpdatedAfterBattle();
        // The units have just been placed above, so the lock is released without the redraw of
        // SetLockedByAnimation.
        _lockedByAnimation = false;
        _lockedMonsters.Clear();
        Hand?.SetLockedByAnimation(false);
        UpdateEffects();
        OnReinit?.Invoke();
    }

    public IHandVisualController? GetHandController()
    {
        if (!_isDestroyed)
            return Hand;
        Log.Error("Error! Trying get hand from destroyed visual.");
        return null;
    }

    public void SetLockedByAnimation(bool locked)
    {
        // Opening a board that is already open, or locking it twice, causes no redraw.
        var opens = _lockedByAnimation && !locked;
        _lockedByAnimation = locked;
        if (opens)
            UpdateBoard();
    }

    public void MatchEnded()
    {
        _battleFieldBehaviour?.LetGo();
        DropInput();
        _lockedMonsters.Clear(); // otherwise a merge effect that ends now would bring the friends back
        Hand?.Clear();
        DeactivateWarlords();
    }

    public void ShowReconnectFade(bool active)
    {
        // Without a loading window nothing happens at all, so the hand is not cleared either.
        if (Locator.GetService<ILoadingWindow>() is not { } loading)
            return;
        if (!active)
        {
            loading.Hide();
            return;
        }
        // The hand is emptied here but not refilled when the window is hidden; that is left to the
        // next set-up.
        Hand?.Clear();
        loading.Show();
    }

    internal void SetSetting(string arenaId) => settingName = arenaId;

    protected override void OnDestroyed()
    {
        // Set before the rest, so that GetHandController refuses and a waiting UpdateOpponent does
        // nothing from now on.
        _isDestroyed = true;
        DropInput();
        Follow(null, null);
        _fieldEffectsController?.Dispose();
        if (_participantController != null)
            _participantController.GetParticipant().OnFieldUpdated -= _updateUnits;
    }

    /// <summary>
    /// Leaves the old controllers before it joins the new ones, so a second Init with the same
    /// controllers still has one subscription to each. Null just unsubscribes.
    /// </summary>
    private void Follow(ITurnController? turns, IBattleShopController? shop)
    {
        if (_turnController != null)
            _turnController.OnPhaseStarted -= _onPhaseChanged;
        if (_shopController != null)
            _shopController.OnUpdated -= _updateHints;
        _turnController = turns;
        _shopController = shop;
        if (turns != null)
            turns.OnPhaseStarted += _onPhaseChanged;
        if (shop != null)
            shop.OnUpdated += _updateHints;
    }

    private void InitParticipant(IParticipantController participantController)
    {
        Hand?.SetParticipant(participantController);
        _battleFieldBehaviour?.SetParticipant(participantController);
        ClearBattlefield();
        _fieldController.ClearBattlefield();
        // For the same participant the board is emptied and set up again, but the subscription and
        // the player's warlord stay as they are.
        if (participantController != _participantController)
        {
            if (_participantController != null)
                _participantController.GetParticipant().OnFieldUpdated -= _updateUnits;
            _participantController = participantController;
            participantController.GetParticipant().OnFieldUpdated += _updateUnits;
            ShowPlayerWarlord(participantController);
        }
        _fieldEffectsController ??= new(_fieldController, this);
        _fieldEffectsController.Init(participantController);
        Initializer.WaitForProcedure(OpponentDelay, UpdateOpponent);
    }

    private void OnPhaseChanged(ITurnPhase phase)
    {
        if (phase.PhaseType is PhaseType.Prepare or PhaseType.Battle)
            UpdateEffects();
        // Lets UpdateOpponent initialise the warlord of the next opponent after this battle.
        if (phase.PhaseType == PhaseType.Battle)
            _warlordIsInited = false;
    }

    private void UpdateOpponent()
    {
        // This runs a second after it was scheduled, when the board may be destroyed, the battle's
        // services gone or a fight begun.
        if (_isDestroyed || !Locator.HasService<IBattleObjectEssentials>()
            || !_modeDataProvider.ShowOpponentUnits || _fieldController.InBattle())
            return;
        var opponent = _turnController?.GetCurrentOpponent();
        UpdateUnits(ArmySide.Right, opponent);
        _fieldController.UpdateSynergies();
        // Without an opponent this hides the figure and leaves _warlordIsInited false, so a later
        // call can still show one.
        if (!_warlordIsInited)
            SetOpponentWarlordActive(true, opponent);
    }
}
