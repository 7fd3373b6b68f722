/*
 * Constructs a shader animator from the caller's settings, attaches it to the target and starts it
 * at once, so callers receive one that has already been told to animate.
 */
namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Starts shader effects on objects.</summary>
public static class AnimatorsAdapter
{
    public static MaterializationAnimator AnimateMaterialization(
        this ShaderAnimation target, MaterialType type, float duration = 1, Ease ease = Ease.Linear, float endValue = 1) =>
        Start(target, new MaterializationAnimator(type, duration, ease, endValue), canUseWithAsianFonts: true);

    internal static GlobalBlinkAnimator AnimateBlink(
        this ShaderAnimation target, float size, Color color, Curve curve, bool isLooped, bool isHorisontal) =>
        Start(target, new GlobalBlinkAnimator(size, color, curve, isLooped, isHorisontal), canUseWithAsianFonts: false);

    /// <summary>
    /// The type parameter lets each caller get its own animator type back without a cast.
    /// </summary>
    private static T Start<T>(ShaderAnimation target, T animator, bool canUseWithAsianFonts)
        where T : ShaderAnimatorCore
    {
        // Attach before starting: the animator is built without the target and Animate takes no
        // argument, so only this call links the two.
        target.AttachShaderAnimator(animator, canUseWithAsianFonts);
        animator.Animate();
        return animator;
    }
}
