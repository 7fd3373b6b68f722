namespace Tactorix.Events.Views;

/// <summary>The lock over a lot that is not open yet, and its breaking.</summary>
public sealed class LockVisualizer : SceneNode
{
    private static readonly int ChainLotItemAnimationTrigger = Animator.Hash("ChainLotItemAnimation");

    // From the blueprint.
    private Animator breakAnimation = null!;
    private ParticleSystem explosionEffect = null!;

    private Action? _onAnimationEndAction;

    /// <param name="onAnimationEnd">Runs once: when the lock is broken, or is put back before.</param>
    public void PlayAnimation(Action onAnimationEnd)
    {
        _onAnimationEndAction = onAnimationEnd;
        breakAnimation.Play(ChainLotItemAnimationTrigger);
    }

    /// <summary>The animation calls it.</summary>
    public void AnimationEndEvent()
    {
        var onEnd = _onAnimationEndAction;
        _onAnimationEndAction = null;
        onEnd?.Invoke();
    }

    /// <summary>Puts the lock back, out of sight.</summary>
    public void SetInitialState()
    {
        explosionEffect.Stop();
        explosionEffect.Owner.SetActive(false);
        AnimationEndEvent();
        breakAnimation.Rebind();
        Owner.SetActive(false);
    }
}
