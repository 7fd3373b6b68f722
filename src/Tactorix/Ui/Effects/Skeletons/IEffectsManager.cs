using System.Numerics;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>Applies a shader effect to a skeleton. A new effect replaces the last one and its parameters.</summary>
public interface IEffectsManager
{
    /// <summary>Applies the frozen effect with the default ice texture.</summary>
    void AnimateFrozen2();

    void AnimateFrozen(Texture? texture, Color color, float intensity);

    /// <summary>Fades the ice out within half a second, then resets the effects.</summary>
    void AnimateUnfrozen();

    void ApplyDarkScale(float power, float alpha);
    void ApplyGrayScale(float power);
    void AnimateGold();
    void ApplyMixedGold(Color color);
    void ApplyWhite();
    void ResetEffects();

    /// <summary>Returns zero or null for parameters that were never set.</summary>
    float GetParameterFloat(EffectParameterFloat parameter);
    void SetParameterFloat(EffectParameterFloat parameter, float value);
    Color GetParameterColor(EffectParameterColor parameter);
    void SetParameterColor(EffectParameterColor parameter, Color value);
    Vector4 GetParameterVector(EffectParameterVector parameter);
    void SetParameterVector(EffectParameterVector parameter, Vector4 value);
    Texture? GetParameterTexture(EffectParameterTexture parameter);
    void SetParameterTexture(EffectParameterTexture parameter, Texture? value);
}
