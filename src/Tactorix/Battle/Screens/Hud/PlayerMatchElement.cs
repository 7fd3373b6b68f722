/*
 * Shows one participant as a row and reports changes to the list through _onUpdated. Init moves
 * the subscriptions with Follow and resets the row with Begin. After that, visual data updates
 * lead to UpdateParticipant, a loss or going offline to SetInactiveState, another status to Begin
 * again, and each phase start sets the sword. _isInMatch is false from SetInactiveState until the
 * next Begin, which keeps streak, sword and normal background off. While _animationLocked is set,
 * UpdateParticipant refreshes at most the streak, and unlocking catches up on the rest.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.View;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Match;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>One player in the list: warlord, health, coins, slots and streak, and whether it is the current opponent.</summary>
public sealed partial class PlayerMatchElement : SceneNode, ILockableVisual, IPortraitPreviewable, IComparable<PlayerMatchElement>
{
    // From the blueprint.
    public CanvasText playerMoney = null!;
    public CanvasImage elementBg = null!;
    public HintSource hintSource = null!;
    private SpriteAtlas? flagAtlas;
    private CanvasImage fightSwordIcon = null!;
    private GrayEffect? fightSwordGrayScale;
    private WarlordFace warlordFace = null!;
    private CanvasText playerName = null!;
    private CanvasText playerHealthValue = null!;
    private CanvasText defeatLabel = null!;
    private CanvasText offlineLabel = null!;
    private CanvasText playerMonsters = null!;
    private CanvasImage playerHealthBar = null!;
    private SceneItem coinsContainer = null!;
    private SceneItem squadSizeContainer = null!;
    private CanvasImage? playerFlag;
    private SceneItem? playerFlagContainer;
    private SceneItem _deadOrOfflineBgFrame = null!;
    private SceneItem _playerHealthContainer = null!;
    private SceneItem activeContainer = null!;
    private SceneItem localPlayerMark = null!;
    private Color _localPlayerColor = Color.White;
    private Color _localPlayerBarColor = Color.White;
    private Color enemyPlayerColor = Color.White;
    private Color enemyPlayerBarColor = Color.White;

    private readonly Action _updateParticipant;
    /// <summary>
    /// The lambda must live in a field: writing it again at the unsubscription would create a
    /// delegate that does not match.
    /// </summary>
    private readonly Action<IParticipant> _onLose;
    private readonly Action<PlayerStatus> _onStatusChange;
    private readonly Action<ITurnPhase> _updateFightIcon;
    private ITurnController? _turnController;
    private IParticipantVisualData? _visualData; // the participant returns another one when it is out
    private IModeDataProvider? _modeDataProvider;
    private Action? _onUpdated;
    private bool _isInMatch, _animationLocked;

    public PlayerMatchElement()
    {
        _updateParticipant = UpdateParticipant;
        _onLose = _ => SetInactiveState();
        _onStatusChange = OnPlayerStatusChange;
        _updateFightIcon = UpdateFightIcon;
    }

    public IParticipantController? ParticipantController { get; private set; }

    /// <summary>
    /// Requires a ParticipantController, so code that can run before Init or after destruction has
    /// to check that first.
    /// </summary>
    private IParticipant Player => ParticipantController!.GetParticipant();

    /// <param name="onUpdated">Runs after each change, which may also change the order.</param>
    public void Init(ITurnController turnController, IParticipantController participantController, Action onUpdated)
    {
        // Replaced even when the row already follows the same pair; in that case the display is
        // left as it is.
        _onUpdated = onUpdated;
        if (turnController == _turnController && participantController == ParticipantController)
            return;
        // Follow comes first, because Begin reads Player, which must already be the new
        // participant.
        Follow(turnController, participantController);
        Begin();
    }

    public void SetLockedByAnimation(bool locked)
    {
        var opens = _animationLocked && !locked;
        _animationLocked = locked;
        if (opens)
            UpdateParticipant();
    }

    /// <summary>Shows the remaining health. Players who are out are displayed differently.</summary>
    public void UpdateHealthLabel()
    {
        var (health, most) = (Player.GetVisualData().GetCurrentWarlordHealth(), Player.GetInfo()?.GetMaxWarlordHealth() ?? 0);
        // Below 1 the bar and number keep their last values, since UpdateParticipant switches to
        // the defeat display.
        if (health < 1)
            return;
        // The cast avoids integer division: 30 of 120 gives 0.25, not 0. An unknown or zero
        // maximum shows a full bar.
        playerHealthBar.FillAmount = most > 0 ? (float)health / most : 1;
        playerHealthValue.Text = Text(health);
    }

    /// <summary>Shows only a portrait without match data, for previews.</summary>
    public void InitPortraitPreview(PortraitWDGT? portrait)
    {
        // Reads no participant, so it works on a row that was never initialised.
        warlordFace.playerIcon.Enabled = portrait != null;
        _streakTapeContainer.SetActive(false);
        defeatLabel.Owner.SetActive(false);
        offlineLabel.Owner.SetActive(false);
    }

    public void SetActive(bool active) => Owner.SetActive(active);

    public void SetLayer(int layer) => MyUtil.SetLayerRecursively(Owner, layer);

    /// <summary>
    /// Compares current health only, lowest first, with null below any row. A result of 0 means
    /// equal health, not the same player; PlayerList reverses the order and breaks ties itself.
    /// </summary>
    public int CompareTo(PlayerMatchElement? other) =>
        other == null
            ? 1
            : Player.GetVisualData().GetCurrentWarlordHealth().CompareTo(other.Player.GetVisualData().GetCurrentWarlordHealth());

    /// <summary>
    /// The condition is false while _modeDataProvider is null, which ProvideHintModel uses without
    /// a check.
    /// </summary>
    protected override void OnStarted() => hintSource
        .SetModelProvider<HintPlayerArmyCompositionView, HintPlayerArmyCompositionModel>(ProvideHintModel)
        .SetCondition(() =>
            _modeDataProvider is { ShowPlayerInfo: true } && !BattleShopWindow.IsInstantiatedAndShown() && HintSource.PointerIsNotMasked());

    protected override void OnDestroyed()
    {
        Follow(null, null);
        DropStreakEffects();
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// ShowName returns when there is no participant, so a language change before Init does no
    /// harm.
    /// </summary>
    private void OnLocalize() => ShowName();

    private HintPlayerArmyCompositionModel ProvideHintModel() => new(
        [.. Player.GetArmy().Values], Player.GetArmyMight(), _modeDataProvider!,
        _modeDataProvider!.IncludeWarlordSkills && Player.GetInfo()?.GetWarlordStaticData() is { } warlord
            && WarlordSynergyDataHelper.GetWarlordSynergyDataById(warlord.Id) != null);

    private void Follow(ITurnController? turns, IParticipantController? participant)
    {
        if (ParticipantController != null)
        {
            // Uses the stored visual data, because Player.GetVisualData() may return another
            // object by now and the handlers would stay on the old one.
            _visualData!.OnUpdated -= _updateParticipant;
            _visualData.OnLose -= _onLose;
            // Player still means the old participant here; the controller is replaced only after
            // its handlers are removed.
            Player.OnStatusChange -= _onStatusChange;
        }
        if (_turnController != null)
            _turnController.OnPhaseStarted -= _updateFightIcon;
        _turnController = turns;
        ParticipantController = participant;
        if (participant != null)
        {
            _visualData = Player.GetVisualData();
            _visualData.OnUpdated += _updateParticipant;
            _visualData.OnLose += _onLose;
            Player.OnStatusChange += _onStatusChange;
        }
        if (turns != null)
            turns.OnPhaseStarted += _updateFightIcon;
    }

    /// <summary>Resets the row to the state of an active player.</summary>
    private void Begin()
    {
        // Set before the streak and participant updates below, as both read it.
        _isInMatch = true;
        SetPlaying(true);
        defeatLabel.Owner.SetActive(false);
        offlineLabel.Owner.SetActive(false);
        _streakTapeContainer.SetActive(false);
        fightSwordIcon.Owner.SetActive(false);
        warlordFace.Show(Player.GetInfo()?.GetWarlordStaticData());
        // Fetched before UpdateParticipant, because ShowFlag needs the mode.
        _modeDataProvider = Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetModeDataProvider();
        // Called explicitly, since UpdateParticipant touches the streak only in the battle phases.
        UpdateStreakVisual(Player.GetStreakSeries()); // the row may have shown another player, or none
        UpdateParticipant();
        // Has to be last: the steps above show an active player and would undo the offline
        // display.
        if (Player.GetCurrentPlayerStatus == PlayerStatus.Offline)
            SetInactiveState(); // left before the local player rejoined
    }

    private void SetPlaying(bool active)
    {
        coinsContainer.SetActive(active);
        squadSizeContainer.SetActive(active);
        _playerHealthContainer.SetActive(active);
        activeContainer.SetActive(active);
    }

    private void ShowBackground(bool isPlaying)
    {
        elementBg.Enabled = isPlaying;
        _deadOrOfflineBgFrame.SetActive(!isPlaying);
    }

    private void UpdateParticipant()
    {
        if (ParticipantController == null)
            return;
        // Stands before the lock check, so the streak changes even while the rest of the row
        // waits. In phases other than these two it keeps its last look.
        if (_turnController?.GetCurrentPhase() is { PhaseType: PhaseType.Battle or PhaseType.BattleEndGap })
            UpdateStreakVisual(Player.GetStreakSeries());
        if (_animationLocked)
            return;
        ShowName();
        ShowFlag();
        var isDefeated = Player.GetVisualData().GetCurrentWarlordHealth() < 1;
        // A player who is offline with health left still gets new numbers below, but keeps the
        // inactive background.
        ShowBackground(isPlaying: _isInMatch && !isDefeated);
        if (isDefeated)
        {
            SetDefeatState();
        }
        else
        {
            UpdateHealthLabel();
            // A negative amount is shown as 0, so -3 coins read as 0.
            playerMoney.Text = Text(Math.Max(Player.GetVisualData().GetCoins(), 0));
            playerMonsters.Text = Text(Player.GetVisualData().CurrentSlotsCount);
        }
        // Comes after the display is current, and is not reached while locked, so reordering waits
        // for the unlock too.
        _onUpdated?.Invoke();
    }

    private void ShowName()
    {
        if (ParticipantController == null)
            return;
        var isLocal = ParticipantController.IsLocal();
        Localization.Localize(playerName, Player.GetName());
        localPlayerMark.SetActive(isLocal);
        playerName.Color = isLocal ? _localPlayerColor : enemyPlayerColor;
        playerHealthBar.Color = isLocal ? _localPlayerBarColor : enemyPlayerBarColor;
    }

    private void ShowFlag()
    {
        if (playerFlagContainer == null || playerFlag == null)
            return;
        // The tutorial and a missing atlas give no flag, and the container is then hidden with it.
        var flag = _modeDataProvider?.modeType == ModeType.Tutorial || flagAtlas == null
            ? null
            : flagAtlas.GetSprite(Flag.instance.Live()?.GetFlagSprite(Player.GetInfo()?.GetCountry()) ?? "");
        playerFlagContainer.SetActive(flag != null);
        playerFlag.Sprite = flag;
    }

    /// <summary>
    /// Leaves the background and _onUpdated to its callers, which both handle them.
    /// </summary>
    private void SetDefeatState()
    {
        SetPlaying(false);
        defeatLabel.Owner.SetActive(true);
        offlineLabel.Owner.SetActive(false);
        // Null gives tier 0 and so hides the streak, whatever the player's series says.
        UpdateStreakVisual(null);
    }

    private void SetInactiveState()
    {
        // Cleared first, so that later participant updates cannot bring back the normal background
        // or the streak.
        _isInMatch = false;
        UpdateStreakVisual(null);
        _playerHealthContainer.SetActive(false);
        fightSwordIcon.Owner.SetActive(false);
        ShowBackground(isPlaying: false);
        // A player who is out with health left is shown as offline, not defeated. This branch
        // returns before _onUpdated, so it does not trigger a reorder.
        if (Player.GetVisualData().GetCurrentWarlordHealth() > 0)
        {
            offlineLabel.Owner.SetActive(true);
            defeatLabel.Owner.SetActive(false);
            activeContainer.SetActive(false);
            return;
        }
        SetDefeatState();
        _onUpdated?.Invoke();
    }

    /// <summary>
    /// Any status other than Offline resets the whole row, which also brings back a player who was
    /// marked inactive.
    /// </summary>
    private void OnPlayerStatusChange(PlayerStatus status)
    {
        if (status == PlayerStatus.Offline)
            SetInactiveState();
        else
            Begin();
    }

    /// <summary>Shows a sword for players who are fighting, coloured for the current opponent.</summary>
    private void UpdateFightIcon(ITurnPhase phase)
    {
        // The local player gets no sword, and neither does a player who is out; outside the Battle
        // phase it is hidden for all.
        var fights = _isInMatch && !ParticipantController!.IsLocal() && phase.PhaseType == PhaseType.Battle;
        fightSwordIcon.Owner.SetActive(fights);
        // Grey is on for fighters other than the current opponent, who alone keeps the colour.
        // With no opponent in the phase, the comparison is with null and the sword turns grey.
        if (fights && fightSwordGrayScale != null)
            fightSwordGrayScale.Enabled = phase.GetOpponentController()?.GetParticipant() != Player;
    }
}
