/*
 * Builds the routines that bring reward cells in or take them out one by one. Show and Hide share
 * Play and only swap the two animator states and choose their own times; the caller has to run the
 * routine that they return.
 */
using System.Collections;
using Tactorix.Economy.Rewards.Cards;

namespace Tactorix.Events.BattlePass.Strip.Layouts;

/// <summary>Lets the cells of a layout come and go one after another. Blueprints fill it.</summary>
public sealed class RewardCellsMotion
{
    /// <summary>A state of the cells' animator, as is the next.</summary>
    public string ShowAnimation { get; set; } = "";

    public string HideAnimation { get; set; } = "";

    public float ShowAnimationDelay { get; set; }

    public float ShowAnimationInterval { get; set; }

    public float HideAnimationDelay { get; set; }

    public float HideAnimationInterval { get; set; }

    internal IEnumerator Show(IEnumerable<RewardItemVisualWdgt> cells) =>
        Play(cells, HideAnimation, ShowAnimation, ShowAnimationDelay, ShowAnimationInterval);

    internal IEnumerator Hide(IEnumerable<RewardItemVisualWdgt> cells) =>
        Play(cells, ShowAnimation, HideAnimation, HideAnimationDelay, HideAnimationInterval);

    private static IEnumerator Play(IEnumerable<RewardItemVisualWdgt> cells, string from, string to, float delay, float interval)
    {
        // Hidden cells are left out, so they cost no interval. The list is fixed when the routine
        // starts.
        var animators = cells.Where(cell => cell.Owner.ActiveSelf).Select(cell => cell.Get<Animator>()!).ToList();
        // Time 1 is the end of a state, so the cells jump to where the opposite motion would have
        // left them. With a delay of 0.2 and an interval of 0.1, three cells then start at 0.2,
        // 0.3 and 0.4 seconds.
        animators.ForEach(animator => animator.Play(from, layer: 0, time: 1));
        yield return Wait.Seconds(delay);
        foreach (var animator in animators)
        {
            animator.Play(to, layer: 0);
            yield return Wait.Seconds(interval);
        }
    }
}
