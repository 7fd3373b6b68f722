/*
 * Binds the pooled picture to a unit and releases it again. Init has to come first: it detaches
 * the former unit, clears its state, subscribes to the new one and builds the figure. SetState
 * then switches between the preparation and the fight display. Dispose unsubscribes, settles the
 * death promise and pushes the picture to the pool; OnDestroyed does the same without the push.
 * The flag _isDisposed guards against a second return and stops late callbacks.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Effects.Skills;
using Tactorix.Battle.View.Units.Overlays;
using Tactorix.Match;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Battle.View.Units;

/// <summary>
/// The pooled picture of one monster in a match, on the board or in the hand. Its animations take as long as the actions of the fight,
/// whose own clock ends them.
/// </summary>
[DefaultBlueprint("Blueprints/BattleBlueprints/FightMonster")]
public sealed partial class BattleUnitAnimator : TweenedObject, IUnitAnimator
{
    public const float AnimationStartScale = 0.5f;

    /// <summary>
    /// Already resolved and shared by the animations that do not hold up the caller.
    /// </summary>
    private static readonly IPromise Shown = new Deferred().Resolve();

    // From the blueprint.
    private Panel mainPanel = null!;
    private Panel overlayPanel = null!;
    private Panel shadowSpritePanel = null!;
    private AnimatedMonster monsterAnimation = null!;
    private SceneItem shadow = null!;
    private SideRing sideRing = null!;
    private SceneItem overlayContainer = null!;
    private SceneItem scaleContainer = null!;
    private Transform hangingContainer = null!;
    private SceneItem rotatableContainer = null!;
    private SceneItem nonRotatableEffectContainer = null!;
    private SceneItem rotatableEffectContainer = null!;
    private UnitSynergyGlowController synergyScaleContainer = null!;
    private FightUnitInfo fightInfo = null!;
    private PrepareUnitInfo prepareInfo = null!;
    private SkillIconController skillIconController = null!;
    private Transform effectPosTransform = null!;
    private Vector3 scaleContainerDefaultPosition;

    /// <summary>
    /// Kept in fields because unsubscribing needs the same delegate as subscribing; a new lambda
    /// would not match.
    /// </summary>
    private readonly Action<double> _noteMight;
    private readonly Action<StatusSkillType> _showSilence, _hideSilence;
    private IAnimationInfoProvider _animationInfo = null!;
    private ITimeProvider _timeProvider = null!;
    private IBattlefieldVisual _battlefieldVisual = null!;
    private IModeDataProvider? _currentMode;
    /// <summary>
    /// The monster subscribed to. It is remembered so that StopWatching detaches from this object
    /// even if the unit's data has been replaced.
    /// </summary>
    private MonsterData? _watchedMonster;
    private Deferred _deathDeferred = new();
    private bool _deathResolved;
    /// <summary>
    /// True until Init, so Dispose does nothing on a picture that has no unit yet.
    /// </summary>
    private bool _isDisposed = true;

    public BattleUnitAnimator()
    {
        _noteMight = change => _lastMightBonus = change;
        _showSilence = status => ShowSilence(status, true);
        _hideSilence = status => ShowSilence(status, false);
        // The target is read when the event comes, so one dictionary serves all attacks.
        _onBlow = new() { [MEELE_HIT_EVENT] = () => AnimateHitEffect(_attackTarget) };
        _onShot = new() { [RANGED_FIRED_EVENT] = MeasureShootPosition };
    }

    public enum State
    {
        Prepare = 0,
        Fight = 1,
    }

    /// <summary>The current unit; null before the first.</summary>
    public IFieldUnit? Unit { get; private set; }

    public Transform transform => Transform;

    public Transform effectPos => effectPosTransform;

    public Vector3 center => effectPosTransform.Position;

    public SceneItem OverlayContainer => overlayContainer;

    private IEffectManager? Effects => _effects.Value;

    public void Init(
        IFieldUnit unit, IAnimationInfoProvider animationInfo, ITimeProvider timeProvider,
        IBattlefieldVisual fieldVisual, IModeDataProvider? modeDataProvider, int panelDepth)
    {
        // Must happen before Watch replaces the unit, or the handlers would stay on the former
        // one.
        StopWatching();
        StopAllTweens();
        _currentMode = modeDataProvider;
        _isDisposed = false;
        _deathResolved = false;
        // Each unit gets its own promise, since the former one has normally been resolved by
        // Dispose.
        _deathDeferred = new();
        _animationInfo = animationInfo;
        _timeProvider = timeProvider;
        _battlefieldVisual = fieldVisual;
        ForgetFormerUnit();
        Watch(unit);
        // Set before SetCarried, which assigns it to the main panel. With panelDepth 3 the figure
        // is at 6 and its shadow at -7, so shadows lie below figures for depths from 0 up.
        _restingDepth = 2 * panelDepth;
        SetCarried(false);
        shadowSpritePanel.Depth = -2 * panelDepth - 1;
        RemoveEffects();
        UpdateVisualData(null, null);
        ComputeAttackTimes();
        SetOverlayPosition();
        PrepareProjectile();
        monsterAnimation.ResetEffects();
        foreach (var name in AppearanceEffects)
            Effects?.LoadEffect(name, 1);
    }

    /// <summary>
    /// Null keeps the current animation info, and a null state is derived from whether the unit is
    /// in battle. It may be called again for the same unit to rebuild the figure.
    /// </summary>
    public void UpdateVisualData(State? state, IAnimationInfoProvider? animationInfo)
    {
        _animationInfo = animationInfo ?? _animationInfo;
        ShowFigure();
        SetState(state ?? (Unit!.GetController().InBattle() ? State.Fight : State.Prepare));
    }

    public void StartBattle()
    {
        SetState(State.Fight);
        // The action times are read again here, as they may differ from those at Init.
        ComputeAttackTimes();
    }

    /// <summary>Call it when the picture is moved into the hand, possibly from the board.</summary>
    public void PrepareForHand()
    {
        SetState(State.Prepare);
        skillIconController.Dispose();
    }

    public void SetState(State state)
    {
        prepareInfo.Owner.SetActive(state == State.Prepare);
        fightInfo.Owner.SetActive(state == State.Fight);
        // The ring marks the side only in a fight.
        sideRing.Show(state == State.Fight ? Unit!.GetSide() : ArmySide.NoSide);
        if (state == State.Prepare)
        {
            // The display that is hidden gives up the unit before the other one takes it.
            fightInfo.Dispose();
            prepareInfo.Init(Unit!, _currentMode);
        }
        else
        {
            prepareInfo.Dispose();
            fightInfo.Init(Unit!, _currentMode);
        }
    }

    /// <summary>Returns false if the picture has been returned to its pool or shows another monster.</summary>
    public bool Shows(IFieldUnit? unit) => !_isDisposed && unit != null && Unit?.GetData()?.MonsterUid == unit.GetData()?.MonsterUid;

    public IPromise GetDeathPromise() => _deathDeferred;

    public void Dispose()
    {
        // The comparison of this with null can hold only through an overloaded operator.
        if (_isDisposed || this == null)
            return;
        // Set before the cleanup, so that a handler of the death promise that calls Dispose again
        // returns at once.
        _isDisposed = true;
        StopWatching();
        // Whoever waits for the death is released even if the unit did not die.
        ResolveDeath();
        prepareInfo.Dispose();
        fightInfo.Dispose();
        synergyScaleContainer.SetSynergyHighlighted(false);
        StopAllTweens();
        _projectileAnimation?.Dispose();
        RemoveEffects();
        skillIconController.Dispose();
        // Comes last, because the picture may be given to another unit from then on.
        InstantiateHelper.Push(this);
    }

    protected override void OnDestroyed()
    {
        _isDisposed = true; // a destroyed picture must not be returned to the pool
        StopAllTweens();
        StopWatching();
        ResolveDeath();
    }

    /// <summary>Resets everything that belongs to the previous unit.</summary>
    private void ForgetFormerUnit()
    {
        _appliedShaders.Clear();
        _alphaOverrides.Clear();
        _attackEffectOverrides.Clear();
        _projectileAnimationOverrides.Clear();
        _activeEffects.Clear();
        _lastMightBonus = null;
        _displayStreak = false;
        _attackTarget = null;
        // Makes the next shot measure the bone of the new figure.
        _shootPositionOffset = Vector3.Zero;
    }

    private void Watch(IFieldUnit unit)
    {
        Unit = unit;
        // A unit may come without data. Then there are no might changes or monster sounds.
        _watchedMonster = unit.GetData()?.MonsterData;
        if (_watchedMonster != null)
            _watchedMonster.OnMightChange += _noteMight;
        unit.OnStatusAdded += _showSilence;
        unit.OnStatusRemoved += _hideSilence;
    }

    /// <summary>
    /// Leaves Unit set, so it can run again in Init after Dispose; removing a handler that is
    /// already gone does nothing.
    /// </summary>
    private void StopWatching()
    {
        if (Unit == null)
            return;
        if (_watchedMonster != null)
            _watchedMonster.OnMightChange -= _noteMight;
        _watchedMonster = null;
        Unit.OnStatusAdded -= _showSilence;
        Unit.OnStatusRemoved -= _hideSilence;
        // The removal event no longer arrives, so the silence colour is reset here. The display
        // may be missing when the picture is being destroyed.
        if (fightInfo != null)
            fightInfo.SetSilenceBarColor(false);
    }

    private void ShowSilence(StatusSkillType status, bool isSilenced)
    {
        if (status == StatusSkillType.Silence)
            fightInfo.SetSilenceBarColor(isSilenced);
    }

    private void ShowFigure()
    {
        synergyScaleContainer.UpdateSynergyHighlighted();
        // Undoes a fade left from the former unit.
        SetFade(1);
        overlayContainer.SetActive(true);
        Turn(Unit!.GetSide() == ArmySide.Right ? FacingLeft : FacingRight);
        scaleContainer.Transform.LocalPosition = scaleContainerDefaultPosition;
        // A monster scale of 1.2 gives 0.6, and a unit without data gets 0.5.
        var scale = (Unit.GetData()?.MonsterData.animationScale ?? 1) * AnimationStartScale;
        monsterAnimation.Transform.LocalScale = new(scale, scale, 1);
        // Alpha, idle animation and height need an initialized figure, so they wait for this
        // callback. The panel's alpha is read then, in case a fade has begun meanwhile.
        monsterAnimation.Init(_animationInfo.GetAnimationName(), () =>
        {
            monsterAnimation.ApplyAlpha(mainPanel.Alpha);
            monsterAnimation.AnimateIdleLooped();
            MeasureHeight();
        });
        // The effect name "world:x" becomes "world_x"; names without the prefix stay unchanged.
        _attackAnimation = new EffectAnimationTarget(_animationInfo.GetHitEffect().Replace("world:", "world_"));
    }

    private void ResolveDeath()
    {
        if (_deathResolved)
            return;
        // Set before resolving, so that a handler leading back here does not resolve it twice.
        _deathResolved = true;
        _deathDeferred.Resolve();
    }
}
