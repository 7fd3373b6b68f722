/*
 * Covers the screen and frees it again, here by two states of an animator. Both tweens come from
 * Play, which activates the animator's item, starts the state and returns a sequence that lasts as
 * long as that state's animation. The end callback hangs on this sequence, not on the animator.
 */
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Ui.Framework.Windows.Covers;

/// <summary>Covers the screen and frees it again.</summary>
public interface IFadeAnimator
{
    void SetInitialState();

    /// <summary>Covers the screen. The returned tween is already running.</summary>
    Tween FadeInTween(Action? onFadeIn);

    Tween FadeOutTween(Action? onFadeOut);

    void Pause();

    void Hide();

    void Show();
}

/// <summary>Covers the screen by an animator's states.</summary>
public sealed class AnimatorFade(Animator animator) : IFadeAnimator
{
    /// <summary>
    /// Freeing the screen plays this state and covering plays the one ending in Out, not the
    /// reverse.
    /// </summary>
    private const string CloudsAnim = "CloudAnim";
    private const string CloudsAnimOut = "CloudAnimOut";

    public Tween FadeInTween(Action? onFadeIn) => Play(CloudsAnimOut, onFadeIn);

    public Tween FadeOutTween(Action? onFadeOut) => Play(CloudsAnim, onFadeOut);

    public void SetInitialState()
    {
    }

    public void Pause()
    {
    }

    public void Hide() => animator.Owner.SetActive(false);

    public void Show() => animator.Owner.SetActive(true);

    private Tween Play(string state, Action? onEnd)
    {
        // Hide deactivates the item, so it must be active again before the state starts.
        Show();
        animator.Play(state);
        var sequence = new Sequence().AppendInterval(AnimatorUtils.GetAnimationLength(animator, state));
        return onEnd == null ? sequence : sequence.OnComplete(onEnd);
    }
}
