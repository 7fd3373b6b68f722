/*
 * Changes how units look or sound during a skill without placing effects. Tint and transparency
 * are tied to the skill's promise, while the custom animation receives the skill's time and the
 * sound is simply started. The string kept by the base class is a tint, a number, an animation or
 * a sound, depending on the class.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>Tints each target while the skill is active: "stun", "poison", or ice by default.</summary>
public sealed class FreezeAnimation(string freezeType) : SkillAnimationCore(freezeType)
{
    public override bool CanBeDebuffAnimation => true;

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        var type = EffectAnimationUtils.GetFreezeTypeByString(GetAnimationName());
        foreach (var picture in GetPictures(source, parameters))
        {
            // Identifies the unit shown now. If it dies and the picture is reused, the picture has
            // a different death promise when the skill ends, and the new unit keeps its own tint.
            var life = picture.GetDeathPromise();
            picture.ApplyFreezeShader(type);
            promise.Always(() =>
            {
                if (picture.GetDeathPromise() == life) // otherwise the picture shows another unit by now
                    picture.RemoveFreezeShader(type);
            });
        }
    }
}

/// <summary>Makes each target transparent while the skill is active.</summary>
public sealed class AlphaAnimation(string alpha) : SkillAnimationCore(alpha)
{
    /// <summary>
    /// The invariant culture makes "0.5" one half under any system language. Text that is not a
    /// number throws here, in construction, and not in Animate.
    /// </summary>
    private readonly float _alpha = float.Parse(alpha, CultureInfo.InvariantCulture);

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        foreach (var picture in GetPictures(source, parameters))
            picture.ApplyAlpha(promise, _alpha);
    }
}

/// <summary>An animation of the skill's user.</summary>
public sealed class RigkitSkillAnimation(string animationName) : SkillAnimationCore(animationName)
{
    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time) =>
        GetPicture(source)?.AnimateCustom(GetAnimationName(), time);
}

public sealed class SoundAnimation(string sound) : SkillAnimationCore(sound)
{
    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time) =>
        AudioLibrary.FightSounds.PlayFightSound(GetAnimationName());
}
