/*
 * Keeps the effect of a skeleton as a state and reports changes through three events. Each effect
 * method calls Begin, which stops a running thaw and clears the old parameters, then stores the
 * new ones and raises EffectApplyEvent last, so that listeners read a complete state. The single
 * setters raise ChangeParameterEvent instead, and ResetEffects ends the effect. Thawing joins the
 * two: a tween drives a setter and finishes with ResetEffects.
 */
using System.Numerics;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>Holds the shader effect of one skeleton. The renderer subscribes to its events and updates its materials.</summary>
public class EffectsManager : IEffectsManager
{
    private const string FrozenKey = "FrozenNoZoom";
    private const float ThawTime = 0.5f;

    /// <summary>
    /// May still refer to a tween that has ended, since only StopThawing sets it back to null.
    /// </summary>
    private Tween? _commonTween;

    /// <summary>Resources loaded by effects, shared by all managers.</summary>
    public static Dictionary<string, object?> AnimationCache { get; } = [];

    public event Action<EffectsManager>? EffectApplyEvent;
    public event Action<EffectsManager, EffectChangeParameter>? ChangeParameterEvent;
    public event Action<EffectsManager>? ResetEffectsEvent;

    public EffectsState State { get; } = new();

    public EffectType GetEffect() => State.Effect;

    public virtual void AnimateFrozen2() => Freeze(FrozenTexture(), Color.Black, 1, new(10, 1.5f, 1, 0));

    public virtual void AnimateFrozen(Texture? texture, Color color, float intensity) => Freeze(texture, color, intensity, new(2, 2, 2, 0));

    /// <summary>
    /// The tween reads its start from left and writes each step to left and Value2 together, so
    /// each step raises ChangeParameterEvent. The effect stays Frozen until the tween completes.
    /// </summary>
    public virtual void AnimateUnfrozen()
    {
        StopThawing();
        var left = 1f;
        _commonTween = Tween.Float(() => left, value => SetParameterFloat(EffectParameterFloat.Value2, left = value), 0, ThawTime)
            .OnComplete(ResetEffects);
    }

    public virtual void ApplyDarkScale(float power, float alpha)
    {
        Begin(EffectType.DarkScale);
        State.Floats[EffectParameterFloat.Alpha] = alpha;
        State.Floats[EffectParameterFloat.EffectAmount] = power;
        EffectApplyEvent?.Invoke(this);
    }

    public virtual void ApplyGrayScale(float power)
    {
        Begin(EffectType.GrayScale);
        State.Floats[EffectParameterFloat.Alpha] = 0;
        State.Floats[EffectParameterFloat.EffectAmount] = power;
        EffectApplyEvent?.Invoke(this);
    }

    public virtual void AnimateGold()
    {
        Begin(EffectType.Gold);
        State.Colors[EffectParameterColor.Color] = new(0.525f, 0.505f, 0.392f, 0);
        State.Floats[EffectParameterFloat.Alpha] = 0;
        State.Floats[EffectParameterFloat.Distortion] = 0.9f;
        EffectApplyEvent?.Invoke(this);
    }

    public virtual void ApplyMixedGold(Color color)
    {
        Begin(EffectType.MixedGold);
        State.Colors[EffectParameterColor.Color] = color;
        State.Floats[EffectParameterFloat.Alpha] = 0;
        State.Floats[EffectParameterFloat.Distortion] = 2;
        EffectApplyEvent?.Invoke(this);
    }

    public virtual void ApplyWhite()
    {
        Begin(EffectType.White);
        EffectApplyEvent?.Invoke(this);
    }

    public virtual void ResetEffects()
    {
        // The state must end before the event: a listener that writes it into materials then finds
        // None and the blend factors 1 and 10.
        State.End();
        ResetEffectsEvent?.Invoke(this);
    }

    /// <summary>
    /// Values stay readable after ResetEffects, because the state ends without clearing them; the
    /// next effect clears them.
    /// </summary>
    public virtual float GetParameterFloat(EffectParameterFloat parameter) => State.Floats.GetValueOrDefault(parameter);

    public virtual void SetParameterFloat(EffectParameterFloat parameter, float value)
    {
        // Stored before the event, because the listener looks the value up in the state by its
        // key, and a missing key would throw.
        State.Floats[parameter] = value;
        ChangeParameterEvent?.Invoke(this, new(parameter));
    }

    public virtual Color GetParameterColor(EffectParameterColor parameter) => State.Colors.GetValueOrDefault(parameter);

    public virtual void SetParameterColor(EffectParameterColor parameter, Color value)
    {
        State.Colors[parameter] = value;
        ChangeParameterEvent?.Invoke(this, new(parameter));
    }

    public virtual Vector4 GetParameterVector(EffectParameterVector parameter) => State.Vectors.GetValueOrDefault(parameter);

    public virtual void SetParameterVector(EffectParameterVector parameter, Vector4 value)
    {
        State.Vectors[parameter] = value;
        ChangeParameterEvent?.Invoke(this, new(parameter));
    }

    public virtual Texture? GetParameterTexture(EffectParameterTexture parameter) => State.Textures.GetValueOrDefault(parameter);

    public virtual void SetParameterTexture(EffectParameterTexture parameter, Texture? value)
    {
        State.Textures[parameter] = value;
        ChangeParameterEvent?.Invoke(this, new(parameter));
    }

    private static Texture? FrozenTexture()
    {
        // The type pattern matches only a non-null reference, so the comparison with null can be
        // true only through an operator of SceneObject, as for a destroyed object; such an entry
        // is loaded again. A load that returned null is cached too and is not repeated.
        if (!AnimationCache.TryGetValue(FrozenKey, out var found) || found is SceneObject known && known == null)
            AnimationCache[FrozenKey] = found = Resources.Load<Texture>("_sprFx_FrozenTXT");
        return found as Texture;
    }

    /// <summary>
    /// Writes to the dictionaries directly instead of using the setters, so that listeners get one
    /// event for the whole effect. Value2 takes the intensity and is the value that thawing lowers
    /// to 0.
    /// </summary>
    private void Freeze(Texture? texture, Color color, float intensity, Vector4 zoom)
    {
        Begin(EffectType.Frozen);
        State.Textures[EffectParameterTexture.MainTex2] = texture;
        State.Colors[EffectParameterColor.Color2] = color;
        State.Floats[EffectParameterFloat.Alpha] = 0;
        State.Floats[EffectParameterFloat.Value1] = 0.7f;
        State.Floats[EffectParameterFloat.Value2] = intensity;
        State.Vectors[EffectParameterVector.Zoom] = zoom;
        EffectApplyEvent?.Invoke(this);
    }

    /// <summary>
    /// Must come first in an effect method, since it empties the dictionaries and would discard
    /// values stored before it.
    /// </summary>
    private void Begin(EffectType effect)
    {
        StopThawing(); // its end would reset the new effect
        State.Begin(effect);
    }

    private void StopThawing()
    {
        _commonTween?.Kill();
        _commonTween = null;
    }
}
