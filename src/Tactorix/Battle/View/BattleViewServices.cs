/*
 * Registers a factory for the effect manager with the locator, and then ties each animation key to
 * a function that creates the matching skill animation. The battle's visual controller later gets
 * the effect manager from the locator to unload its pools when a fight is over.
 */
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.View.Effects;
using Tactorix.Battle.View.Effects.Skills;

namespace Tactorix.Battle.View;

/// <summary>Registers the services of the battle view.</summary>
public static class BattleViewServices
{
    /// <summary>Called when the game starts, and again after each restart.</summary>
    public static void Register()
    {
        Locator.Register<IEffectManager>(() => new EffectManager());
        RegisterSkillAnimations();
    }

    private static void RegisterSkillAnimations()
    {
        // The key selects the class, and the name goes to its constructor, so one key can serve
        // many animations that differ only in their name. A new kind of animation needs its own
        // line here.
        AnimationFactory.Register("sound", name => new SoundAnimation(name));
        AnimationFactory.Register("shot_fly", name => new ShotFlyAnimation(name));
        AnimationFactory.Register("effect_field", name => new EffectAnimationField(name));
        AnimationFactory.Register("effect_self", name => new EffectAnimationSelf(name));
        AnimationFactory.Register("effect_target", name => new EffectAnimationTarget(name));
        AnimationFactory.Register("freeze", name => new FreezeAnimation(name));
        AnimationFactory.Register("shield", name => new ShieldAnimation(name));
        AnimationFactory.Register("alpha", name => new AlphaAnimation(name));
        AnimationFactory.Register("animation_self", name => new RigkitSkillAnimation(name));
        AnimationFactory.Register("buff_self", name => new BuffAnimationSelf(name));
        AnimationFactory.Register("buff_target", name => new BuffAnimationTarget(name));
        AnimationFactory.Register("replace_shot_fly", name => new ReplaceProjectileAnimation(name));
        AnimationFactory.Register("replace_attack_effect", name => new ReplaceAttackEffectAnimation(name));
        AnimationFactory.Register("one_time_icon", name => new OneTimeIconAnimation(name));
    }
}
