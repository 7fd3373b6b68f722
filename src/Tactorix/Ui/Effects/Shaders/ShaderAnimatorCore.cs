namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Base of animators that change the parameters of a shader effect on a <see cref="ShaderAnimation"/>.</summary>
public abstract class ShaderAnimatorCore
{
    private ShaderAnimation? _target;
    private bool _canUseWithAsianFonts;

    public virtual void Animate()
    {
    }

    internal void Attach(ShaderAnimation target, bool canUseWithAsianFonts) =>
        (_target, _canUseWithAsianFonts) = (target, canUseWithAsianFonts);

    // The target may be destroyed while a tween still runs.
    protected void SetShader(string name) => _target.Live()?.ApplyShader(name, _canUseWithAsianFonts);
    protected void SetParameter(string name, float value) => _target.Live()?.SetMaterialParameter(name, value);
    protected void SetParameter(string name, Color value) => _target.Live()?.SetMaterialParameter(name, value);
    protected void ResetEffect() => _target.Live()?.ResetEffects();
}
