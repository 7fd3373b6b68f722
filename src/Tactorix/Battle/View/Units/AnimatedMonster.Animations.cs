/*
 * Starts, replaces and ends the skeleton's clips and reports when a one-shot clip is over. A
 * request usually stops the running clip, plays the new one on track 0 and stores the state in
 * _currentAnimation, which later requests consult: a dead figure, for example, ignores attacks.
 * When a one-shot clip ends, its callback notifies the listeners and sets a flag, and OnFrame
 * reads that flag to start idling or walking. Events inside a clip run the actions that an attack
 * has registered. Listeners and event actions belong to one clip, so they must be set after Reset,
 * which removes them.
 */
using Tactorix.Battle.View.Settings;

namespace Tactorix.Battle.View.Units;

public sealed partial class AnimatedMonster
{
    private const string IDLE_NAME = "idle", FLYING_NAME = "idle_fly",
        MELEE_HIT_NAME = "hit", DAMAGED_NAME = "damage", DEATH_NAME = "death",
        VICTORY_NAME = "win", RANGED_SHOT_NAME = "rangehit", MOVING_NAME = "walking", TO_MOVE_TRANSITION = "transition",
        TO_IDLE_TRANSITION = "transition_back", STAND_NAME = "stand", ANGRY_NAME = "angry", SAD_NAME = "sad", SMILE_NAME = "smile",
        AMAZE_NAME = "amaze", GLOOMY_NAME = "gloomy";

    /// <summary>
    /// Actions of the current attack by event name. An entry is removed when its event arrives, so
    /// a repeated event does nothing.
    /// </summary>
    private readonly Dictionary<string, Action> _eventsDelegates = [];
    private readonly Action<TrackEntry> _finish, _rest, _walk;
    /// <summary>
    /// Decides which requests are accepted. Damage and custom clips leave it unchanged, so a figure
    /// that is hit while idle still counts as idle.
    /// </summary>
    private MonsterAnimationType _currentAnimation;
    /// <summary>
    /// Requests for a later moment: OnFrame carries out the first two, and Rest pauses the idle
    /// clip if the third is set.
    /// </summary>
    private bool _shouldLaunchIdle, _shouldLaunchMoving, _shouldFreezeIdle;
    /// <summary>
    /// True while the damage clip plays, which _currentAnimation does not show.
    /// </summary>
    private bool _hittedLock;
    private bool _pausedState;
    private bool _flying;

    public AnimatedMonster()
    {
        // Created once, because a fight starts many animations.
        _finish = _ => Finish();
        // These two only set a flag, so the next clip starts in OnFrame and not within the end
        // callback of the old one.
        _rest = _ => _shouldLaunchIdle = true;
        _walk = _ => _shouldLaunchMoving = true;
    }

    /// <summary>Raised when a one-shot animation has ended. The listeners are then removed.</summary>
    public event Action? OnAnimationCompleted;

    public MonsterAnimationType currentAnimation => _currentAnimation;

    /// <summary>A requested pause, delayed until the figure is idle.</summary>
    public bool PausedState
    {
        get => _pausedState;
        set
        {
            _pausedState = value;
            if (!value)
                _shouldFreezeIdle = false;
            // A pause requested during an attack waits: the attack ends, OnFrame calls Rest, and
            // Rest pauses the new idle clip. Resuming takes effect at once in any state.
            if (!value || _currentAnimation == MonsterAnimationType.Idle)
                PauseAnimation(value);
            else
                _shouldFreezeIdle = true;
        }
    }

    public bool Flying
    {
        get => forceFlying || _flying;
        set
        {
            _flying = value;
            if (Skeleton is { Valid: true } skeleton && skeleton.AnimationName is IDLE_NAME or FLYING_NAME)
                AnimateIdleLooped();
        }
    }

    /// <summary>
    /// Init sets the state back to Idle, which makes the figure usable for the next unit.
    /// </summary>
    private bool IsDead => _currentAnimation == MonsterAnimationType.Death;

    /// <summary>True for dead figures and during a skill, when other animations are ignored.</summary>
    private bool IsHeld => IsDead || _currentAnimation == MonsterAnimationType.Skill;

    public void AnimateIdleLooped() => Rest(FindIdle());

    /// <summary>Loops the first of these animations that the figure has.</summary>
    public void AnimateIdleLooped(IReadOnlyList<string> priorityAnimations)
    {
        // The order of the list is the priority; if the skeleton has none of the names, the normal
        // idle clip is used.
        foreach (var name in priorityAnimations)
        {
            if (Has(name))
            {
                Rest(name);
                return;
            }
        }
        AnimateIdleLooped();
    }

    public void AnimateMovingLooped()
    {
        if (IsHeld)
            return;
        Reset();
        // A skeleton without a walking clip glides in its idle pose, but its state is still
        // Moving.
        Play(Has(MOVING_NAME) ? MOVING_NAME : IDLE_NAME, loop: true, Times.movingAnimMultiplier);
        _currentAnimation = MonsterAnimationType.Moving;
    }

    /// <summary>Plays the start of walking, then loops walking.</summary>
    public void ToMovingState() => Pass(TO_MOVE_TRANSITION, _walk);

    /// <summary>Plays the end of walking, then becomes idle.</summary>
    public void ToIdleState() => Pass(TO_IDLE_TRANSITION, _rest);

    /// <summary>Plays a melee attack. The event "hit" is raised after the given seconds.</summary>
    /// <param name="onHitEvents">Actions for the events of the animation. Each runs once.</param>
    public void AnimateMeleeHit(float duration, Dictionary<string, Action> onHitEvents, Action? onAnimation = null) =>
        Attack(MonsterAnimationType.MeleeHit, MELEE_HIT_NAME, duration, onHitEvents, onAnimation);

    /// <summary>Plays a ranged attack. The event "fire" is raised after the given seconds.</summary>
    public void AnimateRangedShoot(float duration, Dictionary<string, Action> onHitEvents) =>
        Attack(MonsterAnimationType.RangedShot, RANGED_SHOT_NAME, duration, onHitEvents, null);

    /// <summary>Plays the damage animation if the figure is idle; otherwise runs the callback immediately.</summary>
    public void AnimateHitted(Action? onAnimation = null)
    {
        // The callback runs even when no clip can be shown, so a caller that waits for it is not
        // held up by a busy, paused or hidden figure.
        if (_currentAnimation != MonsterAnimationType.Idle || Skeleton is not { Paused: false, Valid: true }
            || !Owner.ActiveInHierarchy || !Has(DAMAGED_NAME))
        {
            onAnimation?.Invoke();
            return;
        }
        _eventsDelegates.Clear();
        OnAnimationCompleted = onAnimation;
        // A second hit during the clip does not restart it; the newest callback has already
        // replaced the earlier one and runs at the end.
        if (_hittedLock)
            return; // it already plays
        _hittedLock = true;
        _shouldLaunchIdle = false;
        // Reset would be wrong here, as it would remove the callback and the lock that were just
        // set.
        ClearAll();
        Play(DAMAGED_NAME, loop: false, Times.damageAnimMultiplier * TimeDebugController.totalTimeMultiplier).End += _finish;
    }

    /// <summary>Plays the death animation. The figure keeps the last pose until it is initialised again.</summary>
    /// <param name="instant">Shows the last frame immediately.</param>
    public void AnimateDeath(Action? onAnimation = null, bool instant = false)
    {
        // Without a clip the state does not become Death, so the figure still accepts other
        // animations.
        if (!Owner.ActiveInHierarchy || !Has(DEATH_NAME))
        {
            onAnimation?.Invoke();
            return;
        }
        // Death overrides a pause, whether active or still waiting; a paused skeleton would never
        // reach the last pose.
        _pausedState = false;
        _shouldFreezeIdle = false;
        PauseAnimation(false);
        _eventsDelegates.Clear();
        _shouldLaunchIdle = false;
        _shouldLaunchMoving = false;
        OnAnimationCompleted = onAnimation;
        ClearAll();
        // Must be set before the clip ends, because Finish checks it to keep the figure from
        // becoming idle again.
        _currentAnimation = MonsterAnimationType.Death;
        var entry = Play(DEATH_NAME, loop: false, Times.deathAnimMultiplier * TimeDebugController.totalTimeMultiplier);
        entry.End += _finish;
        // The end listener is attached before the jump, so the completion is still reported
        // through Finish.
        if (instant)
            entry.Time = entry.EndTime;
    }

    /// <summary>Resolves when the animation has ended. A looped one never resolves.</summary>
    public IPromise AnimateVictory(bool loop) => AnimateMonster(MonsterAnimationType.Victory, loop);

    /// <summary>
    /// RepeatLater lets the figure idle between two victories.
    /// </summary>
    public void AnimateVictoryWithIdle() => AnimateVictory(true);

    /// <summary>Plays the animation once, or repeatedly with a pause.</summary>
    public IPromise AnimateMonster(MonsterAnimationType type, bool loop)
    {
        var done = new Deferred();
        var name = GetAnimationNameByType(type);
        // A figure that cannot play the clip returns a resolved promise, so that callers do not
        // wait for it.
        if (_isDestroyed || !Owner.ActiveInHierarchy || !Has(name))
            return done.Resolve();
        _eventsDelegates.Clear();
        _shouldLaunchIdle = false;
        ClearAll();
        _currentAnimation = type;
        // Not looped even if a loop is requested, since RepeatLater needs the end of each run to
        // insert the pause.
        var entry = Play(name, loop: false, GetCurrentAnimationMultiplier(type) * TimeDebugController.totalTimeMultiplier);
        if (loop)
        {
            entry.End += _ => RepeatLater(type);
            return done;
        }
        // Added to the listeners already present instead of replacing them. If Reset removes them
        // before the clip ends, the promise stays pending.
        OnAnimationCompleted += () => done.Resolve();
        entry.End += _finish;
        return done;
    }

    /// <param name="duration">Duration that the animation is scaled to, in seconds; 0 keeps its own.</param>
    public void AnimateCustom(string animation, float duration)
    {
        if (!Owner.ActiveInHierarchy)
            return;
        if (!Has(animation))
        {
            Log.Error($"Failed to animate {animation} on {CurrentAnimation}", this);
            return;
        }
        Reset();
        PauseAnimation(false);
        // Without a duration the clip runs at speed 1. A clip of 2 seconds with a duration of 0.5
        // runs at speed 4.
        Play(animation, animation == IDLE_NAME, duration > 0 ? GetTimeScale(duration, animation, useEventTime: false) : 1).End += _finish;
    }

    protected override void OnFrame()
    {
        if (_shouldLaunchIdle)
        {
            AnimateIdleLooped();
            _shouldLaunchIdle = false;
            // Cleared only after Rest has read it; clearing it earlier would lose the waiting
            // pause.
            _shouldFreezeIdle = false;
        }
        // Handled after idling, so walking wins if both were requested. While the figure is held,
        // the request is dropped.
        if (_shouldLaunchMoving)
        {
            AnimateMovingLooped();
            _shouldLaunchMoving = false;
        }
    }

    /// <summary>Stops the current animation without notifying its listeners.</summary>
    public void ClearAll()
    {
        if (Skeleton?.AnimationState is not { } state)
            return;
        // Removed before the tracks are cleared, so that a clip that is cut off cannot call Finish
        // or request the next state.
        state.RemoveEndListeners(0);
        state.ClearTracks();
    }

    private static string GetAnimationNameByType(MonsterAnimationType type)
    {
        switch (type)
        {
            case MonsterAnimationType.Idle: return IDLE_NAME;
            case MonsterAnimationType.MeleeHit: return MELEE_HIT_NAME;
            case MonsterAnimationType.Damaged: return DAMAGED_NAME;
            case MonsterAnimationType.Death: return DEATH_NAME;
            case MonsterAnimationType.Victory: return VICTORY_NAME;
            case MonsterAnimationType.RangedShot: return RANGED_SHOT_NAME;
            case MonsterAnimationType.Moving: return MOVING_NAME;
            case MonsterAnimationType.Transition: return TO_MOVE_TRANSITION;
            case MonsterAnimationType.Stand: return STAND_NAME;
            case MonsterAnimationType.Angry: return ANGRY_NAME;
            case MonsterAnimationType.Sad: return SAD_NAME;
            case MonsterAnimationType.Smile: return SMILE_NAME;
            case MonsterAnimationType.Amaze: return AMAZE_NAME;
            case MonsterAnimationType.Gloomy: return GLOOMY_NAME;
            default:
                MyUtil.ThrowExceptionOnDevOrLogError($"{type} animationType doesnt implemented)");
                // Skill, for example, has no clip name here. Where the call above only logs, the
                // first allowed type, Damaged, is used; it has a case, so the recursion ends after
                // one step.
                return GetAnimationNameByType(AllowedAnimations[0]);
        }
    }

    /// <summary>
    /// Attack does not use this, because it derives its speed from the requested duration. Types
    /// without a setting keep the clip's own speed.
    /// </summary>
    private static float GetCurrentAnimationMultiplier(MonsterAnimationType type) => type switch
    {
        MonsterAnimationType.Idle => Times.idleAnimMultiplier,
        MonsterAnimationType.Damaged => Times.damageAnimMultiplier,
        MonsterAnimationType.Death => Times.deathAnimMultiplier,
        MonsterAnimationType.Victory => Times.victoryAnimMultiplier,
        MonsterAnimationType.Moving => Times.movingAnimMultiplier,
        MonsterAnimationType.Transition => Times.movingTransitionMultiplier,
        _ => 1,
    };

    private string FindIdle() => Has(FLYING_NAME) ? FLYING_NAME : IDLE_NAME;

    /// <summary>
    /// False as long as no skeleton is loaded, so callers treat that like a missing clip.
    /// </summary>
    private bool Has(string name) => Skeleton?.Skeleton?.Data.FindAnimation(name) != null;

    private void Rest(string name)
    {
        // Only death blocks idling; a skill does not, unlike for walking and attacks.
        if (IsDead)
            return;
        Reset();
        // Set even if the clip is missing, so that the figure accepts hits and pauses as an idle
        // one.
        _currentAnimation = MonsterAnimationType.Idle;
        if (!Has(name))
            return;
        var entry = Play(name, loop: true, Times.idleAnimMultiplier);
        if (_isFresh)
            entry.Time = EngineRandom.Float(0, entry.Animation.Duration); // so that units do not move in step
        _isFresh = false;
        if (_shouldFreezeIdle)
            PauseAnimation(true);
    }

    /// <summary>Plays the transition to the next state, or changes immediately if there is none.</summary>
    private void Pass(string transition, Action<TrackEntry> then)
    {
        if (IsHeld)
            return;
        if (!Has(transition))
        {
            // Null is allowed because _rest and _walk ignore their argument. They set a flag, so
            // the current clip runs on until OnFrame.
            then(null!);
            return;
        }
        Reset();
        // Reset leaves this flag alone. An earlier walking request would otherwise cut off the
        // transition in the next frame.
        _shouldLaunchMoving = false;
        Play(transition, loop: false, Times.movingTransitionMultiplier).End += then;
        _currentAnimation = MonsterAnimationType.Transition;
    }

    private void Attack(MonsterAnimationType type, string name, float duration, Dictionary<string, Action> onHitEvents, Action? onAnimation)
    {
        if (IsHeld)
            return;
        if (!Inited)
        {
            // Show runs the stored attack once the skeleton is loaded, and the state is checked
            // again then. A new Init discards it.
            _onLoadedAnimation.Set(() => Attack(type, name, duration, onHitEvents, onAnimation));
            return;
        }
        // Calculated before Reset, so that a missing clip leaves the current one running.
        var speed = GetTimeScale(duration, name, useEventTime: true);
        if (speed < 0)
            return;
        Reset();
        _shouldLaunchMoving = false;
        PauseAnimation(false);
        OnAnimationCompleted = onAnimation;
        // Copied, since OnAnimationEvent removes entries and must not change the caller's
        // dictionary.
        foreach (var (animationEvent, action) in onHitEvents)
            _eventsDelegates[animationEvent] = action;
        Play(name, loop: false, speed).End += _finish;
        _currentAnimation = type;
    }

    /// <summary>
    /// Needs a loaded skeleton. Loop and speed are set on the skeleton itself, so they are replaced
    /// with every clip.
    /// </summary>
    private TrackEntry Play(string name, bool loop, float speed)
    {
        var skeleton = Skeleton!;
        skeleton.Loop = loop;
        skeleton.TimeScale = speed;
        return skeleton.AnimationState!.SetAnimation(0, name, loop);
    }

    /// <summary>
    /// Drops the listeners without calling them. New listeners and event actions must therefore be
    /// set afterwards.
    /// </summary>
    private void Reset()
    {
        _eventsDelegates.Clear();
        _shouldLaunchIdle = false;
        OnAnimationCompleted = null;
        _hittedLock = false;
        ClearAll();
    }

    /// <summary>Called when a one-shot animation has ended. The figure becomes idle in the next frame, unless it is dead.</summary>
    private void Finish()
    {
        _hittedLock = false;
        _shouldLaunchIdle = !IsDead;
        // Copied and cleared before the call, so that a listener can start another animation with
        // its own listeners. The idle flag is set earlier for the same reason: the new animation
        // can clear it.
        var told = OnAnimationCompleted;
        OnAnimationCompleted = null;
        told?.Invoke();
    }

    private void RepeatLater(MonsterAnimationType type)
    {
        if (_currentAnimation != type)
            return;
        // Only victory idles during the pause; the other types keep their state.
        _shouldLaunchIdle = type == MonsterAnimationType.Victory;
        Initializer.WaitForProcedure(Times.idleTimeInterval, () =>
        {
            // Idle is accepted because victory has switched to it. Any other state, such as an
            // attack or death, ends the loop.
            if (!_isDestroyed && _currentAnimation is var now && (now == type || now == MonsterAnimationType.Idle))
                AnimateMonster(type, true);
        });
    }

    /// <summary>
    /// Returns the speed at which the animation, or its first event, takes the given seconds, or -1 if there is no such animation.
    /// </summary>
    private float GetTimeScale(float targetDuration, string name, bool useEventTime)
    {
        if (Skeleton?.Skeleton?.Data.FindAnimation(name) is not { } animation)
        {
            Log.Error($"Cant find {name} anim for {CurrentAnimation}", this);
            return -1;
        }
        // If the first event is at 0.6 seconds and should come after 0.3, the speed is 2, and a
        // clip of 1 second ends after 0.5. The minimum of 0.01 avoids a division by zero.
        return (useEventTime ? animation.FirstEventTime : animation.Duration) / MathF.Max(targetDuration, 0.01f);
    }

    private void OnAnimationEvent(TrackEntry entry, string name)
    {
        // Removed before it runs, so an action may register a new one under the same name.
        if (_eventsDelegates.Remove(name, out var action))
            action();
    }
}
