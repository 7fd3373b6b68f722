/*
 * Names the shader effects and their parameters, and pairs a parameter with its type so that a
 * single event can report a change of a colour, float, vector or texture. The setters of
 * EffectsManager build an EffectChangeParameter, and EffectsStateExtensions switches on its type
 * to find the value and the material property.
 */
namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>The shader effect on a skeleton.</summary>
public enum EffectType
{
    None,
    Frozen,
    DarkScale,
    GrayScale,
    Gold,
    MixedGold,
    White,
}

public enum EffectParameterType : byte
{
    Color,
    Float,
    Vector,
    Texture,
}

public enum EffectParameterColor : byte
{
    Color,
    Color2,
}

/// <summary>
/// The numeric values are indexes into FloatIds in EffectsStateExtensions: EffectAmount is 4 and
/// "_EffectAmount" stands at index 4 there. A member added or moved here needs the same change
/// there.
/// </summary>
public enum EffectParameterFloat : byte
{
    Value1,
    Value2,
    Alpha,
    Distortion,
    EffectAmount,
}

public enum EffectParameterVector : byte
{
    Zoom,
}

public enum EffectParameterTexture : byte
{
    MainTex2,
}

/// <summary>Identifies one parameter. The type determines which of the other fields is used.</summary>
public readonly record struct EffectChangeParameter(
    EffectParameterType EffectParameterType,
    EffectParameterTexture ParameterTexture,
    EffectParameterVector ParameterVector,
    EffectParameterFloat ParameterFloat,
    EffectParameterColor ParameterColor)
{
    public EffectChangeParameter(EffectParameterTexture parameter)
        : this(EffectParameterType.Texture, parameter, default, default, default)
    {
    }

    public EffectChangeParameter(EffectParameterVector parameter)
        : this(EffectParameterType.Vector, default, parameter, default, default)
    {
    }

    public EffectChangeParameter(EffectParameterFloat parameter)
        : this(EffectParameterType.Float, default, default, parameter, default)
    {
    }

    public EffectChangeParameter(EffectParameterColor parameter)
        : this(EffectParameterType.Color, default, default, default, parameter)
    {
    }
}
