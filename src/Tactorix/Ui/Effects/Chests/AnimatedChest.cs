using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Battle.View.Units;

namespace Tactorix.Ui.Effects.Chests;

/// <summary>An animated chest on a screen. If another animation interrupts an opening, its callback does not run.</summary>
public sealed class AnimatedChest : LoadedFigure
{
    private const string OPEN_EMPTY_ANIMATION_NAME = "idle_empty",
        IDLE_JUMP_ANIMATION_NAME = "idle_jump", IDLE_OPEN_ANIMATION_NAME = "idle_open",
        OPEN_EFFECT_ANIMATION_NAME = "open", OPEN_EMPTY_EFFECT_ANIMATION_NAME = "open2";

    private readonly OneTimeAction _onUpdate = new(); // callbacks run in the next frame, never inside the skeleton's update

    /// <summary>Stops loading and all animations without running pending callbacks. For chests that go back to a pool.</summary>
    public void Abandon()
    {
        StopWaiting();
        ClearAll();
        _onUpdate.Set(null);
    }

    public void AnimateEmptyLooped() => Play(OPEN_EMPTY_ANIMATION_NAME, loop: true, Times.chestIdleAnimMultiplier);

    /// <summary>Plays the empty animation once and stops.</summary>
    public void AnimateEmpty() => Play(OPEN_EMPTY_ANIMATION_NAME, loop: false, Times.chestIdleAnimMultiplier);

    public void AnimateIdleJump() => Play(IDLE_JUMP_ANIMATION_NAME, loop: true, Times.chestIdleAnimMultiplier);

    public void AnimateIdleOpen() => Play(IDLE_OPEN_ANIMATION_NAME, loop: true, Times.chestIdleOpenAnimMultiplier);

    /// <summary>Plays the opening, then loops the open idle animation.</summary>
    public void AnimateOpen(Action? onComplete = null) => Open(OPEN_EFFECT_ANIMATION_NAME, speed: 1, AnimateIdleOpen, onComplete);

    /// <summary>Plays the opening that ends empty. No idle animation follows.</summary>
    public void AnimateEmptyOpen(Action? onComplete, float speed) => Open(OPEN_EMPTY_EFFECT_ANIMATION_NAME, speed, null, onComplete);

    protected override void OnFrame() => _onUpdate.Execute();

    private void Open(string animation, float speed, Action? rest, Action? onComplete)
    {
        if (Skeleton?.AnimationState is not { } state)
        {
            Log.Error($"AnimatedChest potential nullref skeletonAnimation == null ? {Skeleton == null}", this);
            onComplete?.Invoke();
            return;
        }
        if (Play(animation, loop: false, Times.chestOpenAnimMultiplier) is { } opening)
            opening.End += _ => _onUpdate.Set(rest + onComplete);
        else
            _onUpdate.Set(rest + onComplete);
        state.TimeScale = speed;
    }
}
