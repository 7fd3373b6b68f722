/*
 * Draws one game mode's card, with its chosen, locked and unlocking looks. Init sets the mode and
 * callback, and Reset redraws the card from IsChosen, which is set from outside. Each enabling
 * hides the card's moving part and starts Appear, which waits before running the animators and any
 * pending unlock animation. A press on an open card only reports it through the callback; the
 * receiver decides what becomes chosen.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Tutorial;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Hub.Modes;

/// <summary>The card of one mode.</summary>
public sealed class GameModeElement : SceneNode
{
    private static readonly int Chosen = Animator.Hash("Chosen"), Choose = Animator.Hash("Choose"), Unchoose = Animator.Hash("Unchoose");
    private static readonly int UnlockTrigger = Animator.Hash("UnlockTrigger"), InitState = Animator.Hash("InitState");
    private static readonly Vector3 OutOfSight = new(0, -2000, 0);

    // From the blueprint. "Default" is the look of the chosen card.
    private SceneItem _gameModeLock = null!, _gameModeEffect = null!, _bgEffect = null!, _lockEffect = null!;
    private LabelWidget _gameModeName = null!, _gameModeDescription = null!;
    private SpriteWidget _gameModeSprite = null!, _gameModeRhombus = null!, _gameModeCard = null!;
    private ChessPieceVisualWDGT _rankedChessPiece = null!;
    private Animator _elementAnimator = null!, _shakeAnimator = null!;
    private WidgetTable _nameLockTable = null!;
    private Transform _movingAnimContainer = null!;
    private Color _titleDefault, _titleHide, _descriptionDefault, _descriptionHide, _figureDefault, _figureHide;
    private Color _rhombusDefault, _rhombusHide, _cardDefault, _cardHide;
    private string _rhombusSpriteCasual = "", _rhombusSpriteRanked = "", _rhombusSpriteRush = "", _rhombusSpriteInactive = "";
    private float appearDelay, shakeDelay, _delayFromFinishBarToLockEffect, _delayFromLockEffectToChoseRankedMode;
    private float chosenScale = 1.000446f, unchosenScale = 0.9057761f;

    private ModeType _currentGameMode;
    private Action<GameModeElement>? _onChoseMode;

    /// <summary>
    /// Setting it redraws nothing; Reset must follow.
    /// </summary>
    public bool IsChosen { get; set; }
    public bool IsLocked => GameModeUtils.ModeIsLocked(_currentGameMode);

    /// <summary>The mode is open, and the player has not seen its lock burst yet.</summary>
    public bool NeedShowUnlock => _currentGameMode switch
    {
        ModeType.Rush => GameModeUtils.ShouldShowRushUnlock(),
        ModeType.Ranked => GameModeUtils.RankedUnlockIsUnseen,
        _ => false,
    };

    /// <summary>
    /// An override's own text wins; otherwise the mode's standard name is used.
    /// </summary>
    public static string GetModeTitle(ModeType mode) => OverriddenText("#mode_id_", mode) ?? GameModeUtils.GetLocalizedModeNameByType(mode);

    public static string GetModeDescription(ModeType mode) =>
        OverriddenText("#mode_id_description_", mode)
        ?? Localization.Localize("#mode_type_description_" + mode.ToString().ToLowerInvariant());

    public ModeType GetGameMode() => _currentGameMode;

    public void Init(ModeType mode, Action<GameModeElement> onChoseMode)
    {
        _currentGameMode = mode;
        _onChoseMode = onChoseMode;
        _gameModeName.Text = GetModeTitle(mode);
        _gameModeDescription.Text = GetModeDescription(mode);
        Reset();
        // Only the Ranked card has a league, so the chess piece is hidden on the others.
        var league = mode == ModeType.Ranked ? LeagueDataHelper.GetLeague(LeagueModule.instance.CurLeagueNum) : null;
        _rankedChessPiece.Owner.SetActive(league != null);
        if (league != null)
            _rankedChessPiece.ShowBigSprite(league, scaleToWidth: true, moveToConfigPosition: true);
    }

    /// <summary>Draws the card as chosen or not.</summary>
    public void Reset()
    {
        // Done before the early return, because the lock can change while the chosen look stays
        // the same.
        CheckLockState();
        // The effect's active state doubles as the record of the look last drawn. If it already
        // matches, the colours stay and the animator gets no repeated trigger.
        if (_gameModeEffect.ActiveSelf == IsChosen)
            return;
        _gameModeName.Color = IsChosen ? _titleDefault : _titleHide;
        _gameModeName.EffectStyle = IsChosen ? LabelEffect.Outline : LabelEffect.None;
        _gameModeDescription.Color = IsChosen ? _descriptionDefault : _descriptionHide;
        _gameModeSprite.Color = IsChosen ? _figureDefault : _figureHide;
        _gameModeRhombus.Color = IsChosen ? _rhombusDefault : _rhombusHide;
        _gameModeCard.Color = IsChosen ? _cardDefault : _cardHide;
        _gameModeRhombus.SpriteName = IsChosen ? GetRhombusSprite() : _rhombusSpriteInactive;
        _gameModeEffect.SetActive(IsChosen);
        _bgEffect.SetActive(IsChosen);
        // An inactive card skips the trigger; Appear passes the chosen state to the animator when
        // the card is next shown.
        if (Owner.ActiveInHierarchy)
            _elementAnimator.SetTrigger(IsChosen ? Choose : Unchoose);
    }

    /// <summary>Shows the lock, and records a mode that has opened, with its rewards.</summary>
    public void CheckLockState()
    {
        ShowLock();
        // The recorded state is checked first, so UnlockMode is called only for a mode that is
        // open but not yet recorded as such.
        if (!IsLocked && !LeagueModule.instance.GetModeMatchesInfo(_currentGameMode).is_unlocked)
            LeagueModule.instance.UnlockMode(_currentGameMode);
    }

    public void OnClick()
    {
        if (IsChosen)
            return;
        if (IsLocked)
            FlyText.ShowNotice(LocalizationUtils.ApplyEndings(GetLockText()));
        else
            _onChoseMode?.Invoke(this);
    }

    /// <summary>
    /// Waits, plays the burst over the lock, redraws the lock under it, waits again and calls back
    /// last. The lock vanishes in the middle only if the unlock no longer counts as unseen by then,
    /// since NeedShowUnlock keeps it drawn.
    /// </summary>
    public IEnumerator ShowUnlockCoroutine(Action callback)
    {
        yield return Wait.Seconds(_delayFromFinishBarToLockEffect);
        _lockEffect.Transform.Position = _gameModeLock.Transform.Position;
        _lockEffect.SetActive(true);
        ShowLock();
        yield return Wait.Seconds(_delayFromLockEffectToChoseRankedMode);
        _lockEffect.SetActive(false);
        callback();
    }

    /// <summary>The unlock's animation calls it at its end.</summary>
    public void OnUnlockAnimationEnded()
    {
        // Must come before CheckLockState: while Rush's unlock counts as unseen, the lock would be
        // drawn again.
        GameModeUtils.SetRushUnlockSeen();
        _elementAnimator.Play(InitState, 0, 1);
        CheckLockState();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(Owner, OnClick);

    protected override void OnEnabled()
    {
        var scale = IsChosen ? chosenScale : unchosenScale;
        // Kept off until Appear, so that the animator doesn't drive the card while its starting
        // scale and position are set and the delay runs.
        _elementAnimator.Enabled = false;
        Transform.LocalScale = new(scale, scale, 1);
        _movingAnimContainer.LocalPosition = OutOfSight;
        RunRoutine(Appear());
    }

    /// <summary>
    /// The card may be hidden between the two waits of ShowUnlockCoroutine, while the burst is on.
    /// </summary>
    protected override void OnDisabled() => _lockEffect.SetActive(false);

    /// <summary>A battle pass may replace Rush with a mode of its own.</summary>
    private static string? OverriddenText(string keyStart, ModeType mode)
    {
        // -1 stands for no override, and modes other than Rush get it without asking the battle
        // pass.
        var id = mode == ModeType.Rush ? BattlePassUtils.GetCurrentModeOverride() : -1;
        var key = keyStart + id.ToString(CultureInfo.InvariantCulture);
        // With override 7 the title key is "#mode_id_7". If the texts lack that key, the result is
        // null and the callers use the standard text.
        return id != -1 && Localization.instance.HasKey(key) ? Localization.Localize(key) : null;
    }

    private IEnumerator Appear()
    {
        _nameLockTable.Reposition();
        yield return Wait.Seconds(appearDelay);
        _elementAnimator.Enabled = true;
        _elementAnimator.SetBool(Chosen, IsChosen);
        _shakeAnimator.Play("Hover", 0, shakeDelay);
        // No callback means that Init has not run, so the mode is not yet known to be the right
        // one.
        if (_onChoseMode != null)
            CheckUnlock();
    }

    private void CheckUnlock()
    {
        if (!NeedShowUnlock)
            return;
        _elementAnimator.SetTrigger(UnlockTrigger);
        if (_currentGameMode == ModeType.Rush)
            Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.RushUnlocked);
    }

    private void ShowLock()
    {
        // An open mode keeps its lock until the unlock has been seen, so that the animation has a
        // lock to burst.
        _gameModeLock.SetActive(IsLocked || NeedShowUnlock);
        // The name shares its table with the lock, so it must be laid out again when the lock
        // comes or goes.
        _nameLockTable.Reposition();
    }

    /// <summary>
    /// Reset asks for this only on a chosen card, so an unsupported mode throws only once it is
    /// chosen.
    /// </summary>
    private string GetRhombusSprite() => _currentGameMode switch
    {
        ModeType.Casual => _rhombusSpriteCasual,
        ModeType.Ranked => _rhombusSpriteRanked,
        ModeType.Rush => _rhombusSpriteRush,
        _ => throw new NotSupportedException($"Game mode {_currentGameMode} not supported!"),
    };

    private string GetLockText()
    {
        var conditions = GameModeUtils.GetMode(_currentGameMode)?.LockData ?? [];
        // The newbie flow decides which condition counts as progress: its steps, or games played.
        var counted = Constants.use_newbie_flow ? UnlockType.min_newbieflow_step : UnlockType.min_mode_games_played;
        // While the counted condition is unmet, Ranked uses the key "#ranked_mode_locked", and
        // with 3 steps left "%val%" becomes "3". Otherwise the text describes the first lock among
        // the conditions.
        return conditions.Any(condition => condition.Type == counted && !condition.IsUnlocked())
            ? Localization.Localize($"#{_currentGameMode}_mode_locked".ToLowerInvariant())
                .Replace("%val%", GameModeUtils.StepsToUnlockRanked.ToString(CultureInfo.InvariantCulture))
            : UnlockDataUtils.FirstLockDescr(conditions);
    }
}
