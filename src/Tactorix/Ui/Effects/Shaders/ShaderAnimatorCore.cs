namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Moves the values of a shader effect on the object that it is attached to.</summary>
public abstract class ShaderAnimatorCore
{
    private ShaderAnimation? _target;
    private bool _canUseWithAsianFonts;

    public virtual void Animate()
    {
    }

    internal void Attach(ShaderAnimation target, bool canUseWithAsianFonts) => (_target, _canUseWithAsianFonts) = (target, canUseWithAsianFonts);

    // The object may go while a tween of the animator runs: then nothing is left to change.
    protected void SetShader(string name) => _target.Live()?.ApplyShader(name, _canUseWithAsianFonts);
    protected void SetParameter(string name, float value) => _target.Live()?.SetMaterialParameter(name, value);
    protected void SetParameter(string name, Color value) => _target.Live()?.SetMaterialParameter(name, value);
    protected void ResetEffect() => _target.Live()?.ResetEffects();
}
