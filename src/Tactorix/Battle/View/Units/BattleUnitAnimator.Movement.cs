/*
 * Moves a unit between cells and turns its figure. AnimateMove and AnimateJump go through SetOut,
 * which stops what is running and starts the glides _way and _turn. OnFrame advances these, the
 * attack's _body and the swing of a carried unit. GoOn applies each step of the way and, after a
 * walk, starts the short delay that ends in the idle state.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Settings;

namespace Tactorix.Battle.View.Units;

// Movement between cells.
public sealed partial class BattleUnitAnimator
{
    private const float FacingRight = 0, FacingLeft = 180;
    private const float HaltAfter = 0.08f; // delay, so that a unit does not stop between two cells

    private Glide _way, _turn;
    private bool _facingRight = true;
    private bool _isJump;
    /// <summary>
    /// Seconds until the idle state; zero if none is pending. A new move clears it, so the walk
    /// goes on without a break.
    /// </summary>
    private float _halt;
    private Vector3 _shadowPlace;

    public Facing facing => _facingRight ? Facing.Right : Facing.Left;

    private static SOTimeDebugController Times => TimeDebugController.instance;

    public IPromise AnimateMove(BattlePosition targetPosition)
    {
        SetOut(targetPosition, BattleActionType.Move, Times.monsterMoveEase);
        // A walk in progress is not restarted, which keeps a chain of moves fluent.
        if (monsterAnimation.currentAnimation is not (MonsterAnimationType.Moving or MonsterAnimationType.Transition))
            monsterAnimation.ToMovingState();
        return Shown;
    }

    public IPromise AnimateJump(BattlePosition targetPosition)
    {
        SetOut(targetPosition, BattleActionType.Jump, JumpSettings.Shared.animationEase);
        // Set after SetOut, because StopAllTweens in there clears it.
        _isJump = true;
        return Shown;
    }

    /// <summary>
    /// Leaves the unit wherever it is. The shadow is put back because an interrupted jump would
    /// leave it shifted down.
    /// </summary>
    public override void StopAllTweens()
    {
        base.StopAllTweens();
        _way.Stop();
        _turn.Stop();
        _body.Stop();
        _halt = 0;
        _isJump = false;
        if (shadow != null)
            shadow.Transform.LocalPosition = _shadowPlace;
    }

    protected override void OnCreated() => _shadowPlace = shadow.Transform.LocalPosition;

    protected override void OnFrame()
    {
        var passed = Time.Delta;
        if (_turn.IsRunning)
        {
            _turn.Step(passed);
            Turn(_turn.Now.Y);
        }
        if (_way.IsRunning)
            GoOn(passed);
        else if (_halt > 0 && (_halt -= passed) <= 0)
            monsterAnimation.ToIdleState();
        // Independent of the way, since it moves the body within the unit.
        if (_body.IsRunning)
            MoveBody(passed);
        Hang(passed);
    }

    private void SetOut(BattlePosition cell, BattleActionType action, Ease ease)
    {
        FinishFade();
        StopAllTweens();
        // An attack cut short by the stop would otherwise leave the body off its place during the
        // walk.
        scaleContainer.Transform.LocalPosition = scaleContainerDefaultPosition;
        RotateToTarget(cell);
        _way.Start(Transform.Position, _battlefieldVisual.GetCellPosition(cell), _animationInfo.GetTimingByActionType(action), ease);
    }

    /// <summary>Completes the movement. After a long frame the fight may be ahead of the picture.</summary>
    private void Arrive()
    {
        // An infinite step takes the glide to its end, so the unit lands exactly in its cell.
        if (_way.IsRunning)
            GoOn(float.PositiveInfinity);
    }

    private void GoOn(float passed)
    {
        var arrived = !_way.Step(passed);
        // The height rises and falls linearly: at a quarter of the way it is 0.25 times the
        // multiplier, at half 0.5, and on arrival 0 again.
        var height = _isJump ? GetHeightPos(_way.Done) : 0;
        SetPosition(_way.Now + new Vector3(0, height, 0));
        shadow.Transform.LocalPosition = _shadowPlace - new Vector3(0, height, 0); // the shadow stays on the ground
        if (!arrived)
            return;
        // A jump does not start the moving animation, so there is no walk to end.
        if (!_isJump)
            _halt = HaltAfter;
        _isJump = false;
    }

    /// <summary>Height of the jump, with its peak in the middle.</summary>
    private static float GetHeightPos(float share) => MathF.Min(share, 1 - share) * JumpSettings.Shared.heightMultiplier;

    /// <summary>Turns towards the cell. The direction stays for cells above or below.</summary>
    private void RotateToTarget(BattlePosition cell)
    {
        var column = Unit!.GetPosition().x;
        if (cell.x == column)
            return;
        _facingRight = cell.x > column;
        // Starts from the present angle, so a turn that was interrupted continues without a jerk.
        var (now, wanted) = (rotatableContainer.Transform.LocalEuler.Y, _facingRight ? FacingRight : FacingLeft);
        if (MathF.Abs(now - wanted) > 0.01f)
            _turn.Start(new(0, now, 0), new(0, wanted, 0), Times.rotateTime, Times.rotateEase);
    }

    private void Turn(float degrees) => rotatableContainer.Transform.LocalEuler = new(0, degrees, 0);

    /// <summary>Completes the appearance immediately when the unit has to act.</summary>
    private void FinishFade()
    {
        if (_currentTween is { IsActive: true })
            _currentTween.Complete();
    }
}
