/*
 * Plays an attack as a glide of the body inside its container, while the unit itself stays in its
 * cell. AnimateAttackPrepare starts the leg away from the target; OnFrame advances it through
 * MoveBody, which calls Strike for the forward leg once the first has ended. AnimateAttackCooldown
 * or AnimateResetPosition then sends the body home. All legs share the one glide _body, so each
 * start replaces the leg before it. The durations come from ComputeAttackTimes, which has to run
 * before the first attack.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Effects.Projectiles;

namespace Tactorix.Battle.View.Units;

// An attack only moves the body: back, forwards, and home again when the fight ends the attack.
public sealed partial class BattleUnitAnimator
{
    private const string MEELE_HIT_EVENT = "hit", RANGED_FIRED_EVENT = "fire";
    /// <summary>
    /// Local distance from the rest position up to which AnimateResetPosition leaves the body
    /// alone.
    /// </summary>
    private const float PositionShiftEpsilon = 1;

    /// <summary>
    /// Handed to hit effects as their promise. Nothing in this class settles it, so it gives them
    /// no signal to end.
    /// </summary>
    private static readonly IPromise Endless = new Deferred();

    private readonly Dictionary<string, Action> _onBlow, _onShot;
    private readonly List<IProjectileAnimation> _projectileAnimationOverrides = [];
    private readonly List<ISkillAnimation> _attackEffectOverrides = [];
    private readonly SkillParameters _hitParameters = new();
    private ISkillAnimation _attackAnimation = null!; // set by Init
    private IProjectileAnimation? _projectileAnimation;
    private string _projectileName = "";
    private IFieldUnit? _attackTarget;
    private Glide _body;
    private Vector3 _blow; // the body's position during the strike
    /// <summary>
    /// False only during the first leg. It tells MoveBody whether the end of a glide must lead to
    /// Strike.
    /// </summary>
    private bool _isDrawnBack;
    /// <summary>
    /// From the unit's position to the shooting bone. Zero means not measured yet.
    /// </summary>
    private Vector3 _shootPositionOffset;
    private float attackPrepareDuration, attackAnimDuration, attackActivateDuration, attackDelay, attackBackTime;

    private bool IsRanged => FightUtils.AttackRange(Unit!) > 1;

    /// <summary>
    /// The returned promise is already resolved, so the caller does not wait for the glide. Arrive
    /// has to precede StopAllTweens: it puts the unit in its final cell, whereas stopping alone
    /// would leave it between cells, and the aim below is measured from that position.
    /// </summary>
    public IPromise AnimateAttackPrepare(IFieldUnit target)
    {
        FinishFade();
        Arrive();
        StopAllTweens();
        _attackTarget = target;
        RotateToTarget(target.GetPosition());
        var home = scaleContainerDefaultPosition;
        var aim = _battlefieldVisual.GetCellPosition(target.GetPosition()) - Transform.Position;
        // Normalizing a zero vector would give NaN, so with no distance to the target the body
        // simply stays at home.
        var direction = aim == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(aim);
        // A ranged unit only recoils and returns to its rest position. A melee unit lunges along
        // the aim by a share of the distance between the two cells.
        _blow = IsRanged
            ? home
            : home
                + direction * FightUtils.GetDistanceByGeometry(Unit!.GetPosition(), target.GetPosition()) * Times.meleeDistanceFromTarget;
        _isDrawnBack = false;
        _body.Start(home, home - direction * Times.preMovementAmount, attackPrepareDuration, Times.attackChargeEase);
        PlaySound(_watchedMonster?.staticData.attackSound);
        return Shown;
    }

    public IPromise AnimateAttackActivate(IFieldUnit target)
    {
        // A projectile needs time to fly, so an activation of zero length shows none, and no hit
        // effect either.
        if (IsRanged && attackActivateDuration > 0)
            AnimateAttackProjectile(target);
        return Shown;
    }

    public IPromise AnimateAttackCooldown()
    {
        GoHome(attackDelay);
        return Shown;
    }

    public void AnimateResetPosition()
    {
        if (Vector3.Distance(scaleContainer.Transform.LocalPosition, scaleContainerDefaultPosition) <= PositionShiftEpsilon)
            return;
        // This also ends a running move or turn, not only the attack.
        StopAllTweens();
        GoHome(0);
    }

    public void ReplaceProjectileAnimation(IProjectileAnimation newAnimation, IPromise promise) =>
        Replace(_projectileAnimationOverrides, newAnimation, promise);

    public void ReplaceAttackEffect(ISkillAnimation replaceAnimation, IPromise promise) =>
        Replace(_attackEffectOverrides, replaceAnimation, promise);

    /// <summary>Adds an override until the promise settles. The newest active one is used.</summary>
    private static void Replace<T>(List<T> overrides, T newOne, IPromise promise)
    {
        // Added before the callback is registered, so that a callback run at once would find it.
        // If the list has been cleared for a new unit, the late removal finds nothing.
        overrides.Add(newOne);
        promise.Always(() => overrides.Remove(newOne));
    }

    /// <summary>
    /// Splits two action times into two parts each. With prepare 0.5 and a share of 0.4, the body
    /// draws back for 0.2 and strikes for 0.3. With recovery 1 and a delay factor of 1.5, the clamp
    /// gives a wait of 0.9 and a return of 0.1, so a positive recovery leaves time for both.
    /// </summary>
    private void ComputeAttackTimes()
    {
        var prepare = _animationInfo.GetTimingByActionType(BattleActionType.AttackPrepare);
        var recovery = _animationInfo.GetTimingByActionType(BattleActionType.AttackRecovery);
        attackPrepareDuration = prepare * Times.preMovementDuration;
        attackAnimDuration = prepare - attackPrepareDuration;
        attackActivateDuration = _animationInfo.GetTimingByActionType(BattleActionType.AttackActivate);
        attackDelay = recovery * Math.Clamp(Times.attackPerformDelay, 0.1f, 0.9f);
        attackBackTime = recovery - attackDelay;
    }

    private void MoveBody(float passed)
    {
        var goesOn = _body.Step(passed);
        // Applied before Strike, which starts its leg from this position.
        scaleContainer.Transform.LocalPosition = _body.Now;
        if (!goesOn && !_isDrawnBack)
            Strike();
    }

    /// <summary>
    /// The animation's events call back during this leg: a melee hit shows the hit effect, a shot
    /// measures the bone while the figure is in its shooting pose.
    /// </summary>
    private void Strike()
    {
        _isDrawnBack = true;
        if (IsRanged)
            monsterAnimation.AnimateRangedShoot(attackAnimDuration, _onShot);
        else
            monsterAnimation.AnimateMeleeHit(attackAnimDuration, _onBlow);
        _body.Start(
            scaleContainer.Transform.LocalPosition, _blow, attackAnimDuration, IsRanged ? Times.attackChargeEase : Times.attackPerformEase);
    }

    private void GoHome(float delay)
    {
        _isDrawnBack = true;
        _body.Start(scaleContainer.Transform.LocalPosition, scaleContainerDefaultPosition, attackBackTime, Times.backToPlaceEase, delay);
    }

    private void PrepareProjectile()
    {
        var name = _animationInfo.GetProjectileName();
        if (name == _projectileName)
            return;
        _projectileName = name;
        // An empty name means no projectile of its own; only an override can then be shown.
        _projectileAnimation = name.Length > 0 ? new ProjectileAnimation(name, ProjectileAnimation.ProjectileType.Sprite) : null;
    }

    private void AnimateAttackProjectile(IFieldUnit target)
    {
        var projectile = _projectileAnimationOverrides.Count > 0 ? _projectileAnimationOverrides[^1] : _projectileAnimation;
        if (projectile == null)
            return;
        // Normally the fire event has measured it already. This covers an activation that comes
        // first.
        if (_shootPositionOffset == Vector3.Zero)
            MeasureShootPosition();
        var to = target.GetAnimator() is BattleUnitAnimator picture && picture != null
            ? picture.center
            : _battlefieldVisual.GetCellPosition(target.GetPosition());
        // The hit effect waits for the projectile to land, unlike in melee, where the animation's
        // event triggers it.
        projectile.AnimateProjectile(Transform.Parent!, Transform.Position + _shootPositionOffset, to, attackActivateDuration)
            .Done(() => AnimateHitEffect(target));
    }

    private void MeasureShootPosition()
    {
        // Otherwise the offset stays zero: this shot starts at the unit's position and the next
        // one measures again.
        if (monsterAnimation.Inited)
            _shootPositionOffset = monsterAnimation.GetShootBonePosition() - Transform.Position;
    }

    private void AnimateHitEffect(IFieldUnit? target)
    {
        // A projectile may land after the picture was returned to its pool, and the target is
        // cleared when a new unit is set.
        if (_isDisposed || target == null)
            return;
        var hit = _hitParameters.GetFieldUnits();
        // The parameters are reused for all hits, so the previous target has to go first.
        hit.Clear();
        hit.Add(target);
        var effect = _attackEffectOverrides.Count > 0 ? _attackEffectOverrides[^1] : _attackAnimation;
        effect.Animate(Endless, Unit!, _hitParameters, 0);
        PlaySound(_watchedMonster?.staticData.hitSound);
    }
}
