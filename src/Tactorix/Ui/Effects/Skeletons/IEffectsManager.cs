using System.Numerics;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>Lays one shader effect over a skeleton. A new effect replaces the last one and its parameters.</summary>
public interface IEffectsManager
{
    /// <summary>Frozen, with the usual pattern of ice.</summary>
    void AnimateFrozen2();

    void AnimateFrozen(Texture? texture, Color color, float intensity);

    /// <summary>Thaws within half a second, then resets the effects.</summary>
    void AnimateUnfrozen();

    void ApplyDarkScale(float power, float alpha);
    void ApplyGrayScale(float power);
    void AnimateGold();
    void ApplyMixedGold(Color color);
    void ApplyWhite();
    void ResetEffects();

    /// <summary>Parameters that were never set read as zero or null.</summary>
    float GetParameterFloat(EffectParameterFloat parameter);
    void SetParameterFloat(EffectParameterFloat parameter, float value);
    Color GetParameterColor(EffectParameterColor parameter);
    void SetParameterColor(EffectParameterColor parameter, Color value);
    Vector4 GetParameterVector(EffectParameterVector parameter);
    void SetParameterVector(EffectParameterVector parameter, Vector4 value);
    Texture? GetParameterTexture(EffectParameterTexture parameter);
    void SetParameterTexture(EffectParameterTexture parameter, Texture? value);
}
