using System.Collections;

namespace Tactorix.Ui.Framework.Motion;

public static class AnimatorUtils
{
    /// <summary>
    /// Resolved once the animator has entered the state and the state's time has passed, whether or not it has moved on by then.
    /// Rejected if the animator is destroyed before it gets there, or has not got there when <see cref="Waits.Patience"/> is over.
    /// </summary>
    public static IPromise WaitForAnimationEnd(Animator animator, int stateHash)
    {
        var ended = new Deferred();
        Initializer.instance.RunRoutine(Steps());
        return ended;

        IEnumerator Steps()
        {
            var giveUp = Time.Now + Waits.Patience;
            while (animator == null || animator.Current(0).ShortNameHash != stateHash)
            {
                if (animator == null || Time.Now > giveUp)
                {
                    ended.Reject();
                    yield break;
                }
                yield return null;
            }
            yield return Wait.Seconds(animator.Current(0).Length);
            ended.Resolve();
        }
    }

    /// <summary>Seconds; 0 if the animator has no such clip.</summary>
    public static float GetAnimationLength(Animator animator, string name)
    {
        if (animator.Controller != null)
        {
            foreach (var clip in animator.Controller.Clips)
            {
                if (clip.Name == name)
                    return clip.Length;
            }
        }
        return 0;
    }
}
