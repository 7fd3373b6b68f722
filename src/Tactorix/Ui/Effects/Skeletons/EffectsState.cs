using System.Numerics;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>The current effect of one skeleton. Only its manager changes it.</summary>
public sealed class EffectsState
{
    public const int One = 1, SrcAlpha = 5, OneMinusSrcAlpha = 10; // the materials' numbers of the blend factors

    public EffectType Effect { get; internal set; }
    public int SrcBlendMode { get; internal set; } = One;
    public int DstBlendMode { get; internal set; } = OneMinusSrcAlpha;

    internal Dictionary<EffectParameterFloat, float> Floats { get; } = [];
    internal Dictionary<EffectParameterColor, Color> Colors { get; } = [];
    internal Dictionary<EffectParameterTexture, Texture?> Textures { get; } = [];
    internal Dictionary<EffectParameterVector, Vector4> Vectors { get; } = [];

    internal void Begin(EffectType effect)
    {
        Effect = effect;
        SrcBlendMode = SrcAlpha;
        DstBlendMode = OneMinusSrcAlpha;
        Floats.Clear();
        Colors.Clear();
        Textures.Clear();
        Vectors.Clear();
    }

    /// <summary>Keeps the parameters until another effect replaces them.</summary>
    internal void End()
    {
        Effect = EffectType.None;
        SrcBlendMode = One;
        DstBlendMode = OneMinusSrcAlpha;
    }
}
