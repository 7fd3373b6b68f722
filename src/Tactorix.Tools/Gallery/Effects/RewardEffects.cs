/*
 * Plays the effects around a reward: a throbbing chest, a sown path, a card that shakes and turns
 * white, a glow, a faded podium and a camera shake. All of them come from one blueprint and are
 * looked up by component type. Checks in the middle of an effect prove that it runs, and later
 * ones that position, scale and alpha have returned to their resting values.
 */
using System.Numerics;
using Tactorix.Ui.Effects.Chests;
using Tactorix.Ui.Effects.DevTools;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Effects.Shaders;
using Tactorix.Ui.Effects.Sowing;

namespace Tactorix.Tools.Gallery.Effects;

/// <summary>Glow, flash, throb, cheer and a way of crumbs.</summary>
public sealed class RewardEffects : EffectsScene
{
    protected override void Arrange()
    {
        var all = Stage.Use("Blueprints/DevTools/Rewards", 0, 0);
        var (glow, card, ready) =
            (all.GetInChildren<AnimatedEffect>()!, all.GetInChildren<ShakePanelAndWhite>()!, all.GetInChildren<EventChestAnimation>()!);
        // The card's place is taken before any step runs, as the later checks compare the shaken
        // card with it.
        var (way, podium, place) = (all.GetInChildren<ItemSower>()!, all.GetInChildren<EffectAnimator>()!, card.Transform.LocalPosition);
        glow.Hide(animated: false);
        Step("a chest is ready", () => ready.Active = true, 0.4f);
        Check("throbs", () => ready.Transform.LocalScale.X > 1.1f);
        Step("the way to it", way.AnimateAppear, 0.6f);
        // The first crumb is well visible while the last is still inactive, which holds only part
        // of the way through.
        Check("comes bit by bit", () => way.GetItems<Widget>() is var crumbs && crumbs[0].Alpha > 0.5f && !crumbs[^1].Owner.ActiveSelf);
        Step("a card becomes better", () => card.Animate(() => glow.Show(animated: true)), 0.5f);
        Check("shakes and turns white", () => card.Transform.LocalPosition != place && card.Get<Panel>()!.Effect != null);
        Step("and shines", () => { }, 2.5f);
        Check("where it was", () =>
            card.Transform.LocalPosition == place && card.Get<Panel>()!.Effect == null && glow.Get<ParticleAnimatedAlpha>()!.alpha == 1);
        Step("a smaller, paler podium", () => (podium.Scale, podium.Alpha) = (0.6f, 0.5f), 0.5f);
        Step("all is taken", () =>
        {
            glow.Hide(animated: true);
            ready.Active = false;
            var shake = all.Add<CameraShakeTester>();
            shake.shake_id = "rumble";
            shake.Shake();
        }, 1);
        // The shake must leave the root where Use put it, at 0, 0, hence the comparison with zero.
        Check("and comes to rest", () =>
            glow.Get<ParticleAnimatedAlpha>()!.alpha == 0 && ready.Transform.LocalScale == Vector3.One
            && all.Transform.LocalPosition == Vector3.Zero);
    }
}
