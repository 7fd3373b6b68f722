/*
 * Leads animated figures through fading in, idling, taps, a cheer and an enlarged view. Arrange
 * places the figures at once but only records the steps and checks, which GalleryPlayer runs later
 * in the order listed. A step's seconds pass before the check behind it runs, so each check sees a
 * chosen moment of an animation, and each step starts from what the former left.
 */
using Tactorix.Battle.View.Units;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Tools.Gallery.Effects;

/// <summary>Friends and a host on a canvas.</summary>
public sealed class LivingFigures : EffectsScene
{
    protected override void Arrange()
    {
        var (radish, stove, host, still) = (Place(-555), Place(-185), Place(185), Place(555));
        Step("they come", () =>
        {
            // The allowed animations are set from the Done callback of SetAnimation. The checks
            // below expect isRanged to decide the first tap: "hit" for radish, "rangehit" for
            // stove.
            radish.SetAnimation("Radlin", showAnimated: true, manualShow: false).Done(() => radish.InitAllowedAnimations(isRanged: false));
            stove.SetAnimation("toastwing", showAnimated: true, manualShow: false).Done(() => stove.InitAllowedAnimations(isRanged: true));
            host.SetAnimation("brockwyn", showAnimated: true, manualShow: false, "walking");
            still.SetAnimation("quilthorn", showAnimated: false, manualShow: true);
        }, 0.1f);
        // Holds only in the middle of the fade, so the wait of 0.1 s before it must stay short.
        Check("fading in", () => radish.Graphic.Color.A is > 0 and < 1);
        Step("there they are", stove.AnimateIdleLooped, 0.9f);
        Check("fully seen", () => radish.Graphic.Color.A == 1);
        Check("each in his loop", () => (Plays(radish), Plays(stove), Plays(host)) == ("idle", "idle_fly", "walking"));
        Check("but for the still one", () => still.Graphic.Freeze);
        // Each round is one tap, so the order of the pairs is the order in which ShowNextAnimation
        // must bring the animations.
        foreach (var (near, far) in ((string, string)[])[("hit", "rangehit"), ("win", "win"), ("damage", "damage")])
        {
            Step("a tap", () => Array.ForEach([radish, stove], figure => figure.ShowNextAnimation()), 0.2f);
            Check("shows the next thing that he can", () => (Plays(radish), Plays(stove)) == (near, far));
            Step("afterwards", () => { }, 0.8f);
            Check("he rests as before", () => (Plays(radish), Plays(stove)) == ("idle", "idle_fly"));
        }
        Step("the still one cheers", () => still.AnimateByType(MonsterAnimationType.Victory), 0.3f);
        Check("and moves for it", () => Plays(still) == "win" && !still.Graphic.Freeze);
        var large = Place(150, -300, 2.45f);
        // Hidden until its own step, which hides the others except radish.
        large.Owner.SetActive(false);
        Step("one of them in a large view", () =>
        {
            Array.ForEach([stove, host, still], figure => figure.Owner.SetActive(false));
            large.Owner.SetActive(true);
            large.SetAnimation("radlin_big", showAnimated: true, manualShow: false);
        }, 1.5f);
        Check("beside his small self", () => Plays(large) == "idle");
    }

    /// <summary>
    /// Null when there is no animation state or track 0 is empty, so a check then fails instead of
    /// throwing.
    /// </summary>
    private static string? Plays(AnimatedCNVSMonster figure) => figure.Graphic.AnimationState?.GetCurrent(0)?.Animation.Name;

    private AnimatedCNVSMonster Place(float x, float y = -150, float scale = 1.4f)
    {
        var figure = Stage.Lay("Figure", x, y);
        figure.LocalScale = new(scale);
        return figure.Get<AnimatedCNVSMonster>()!;
    }
}
