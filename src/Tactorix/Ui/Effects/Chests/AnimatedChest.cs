using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Battle.View.Units;

namespace Tactorix.Ui.Effects.Chests;

/// <summary>A living chest on a screen: it waits, hops, opens. An opening that is cut short by another animation never calls back.</summary>
public sealed class AnimatedChest : LoadedFigure
{
    private const string OPEN_EMPTY_ANIMATION_NAME = "idle_empty", IDLE_JUMP_ANIMATION_NAME = "idle_jump", IDLE_OPEN_ANIMATION_NAME = "idle_open",
        OPEN_EFFECT_ANIMATION_NAME = "open", OPEN_EMPTY_EFFECT_ANIMATION_NAME = "open2";

    private readonly OneTimeAction _onUpdate = new(); // callers are never called from inside the skeleton's own update

    /// <summary>Ends all animations, and calls back nobody who waits: for a chest that will serve somebody else.</summary>
    public void Abandon()
    {
        StopWaiting();
        ClearAll();
        _onUpdate.Set(null);
    }

    public void AnimateEmptyLooped() => Play(OPEN_EMPTY_ANIMATION_NAME, loop: true, Times.chestIdleAnimMultiplier);

    /// <summary>Empty, and at rest after one move.</summary>
    public void AnimateEmpty() => Play(OPEN_EMPTY_ANIMATION_NAME, loop: false, Times.chestIdleAnimMultiplier);

    public void AnimateIdleJump() => Play(IDLE_JUMP_ANIMATION_NAME, loop: true, Times.chestIdleAnimMultiplier);

    public void AnimateIdleOpen() => Play(IDLE_OPEN_ANIMATION_NAME, loop: true, Times.chestIdleOpenAnimMultiplier);

    /// <summary>Opens, and stays open with its treasure.</summary>
    public void AnimateOpen(Action? onComplete = null) => Open(OPEN_EFFECT_ANIMATION_NAME, speed: 1, AnimateIdleOpen, onComplete);

    /// <summary>Opens and gives all away; what follows is the caller's to say.</summary>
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
