/*
 * Translates an EffectsState into the keywords, blend factors and properties of materials.
 * ApplyToMaterial writes the whole state, while ApplyParameterChangeToMaterial writes the one
 * value that a change names. Both use the enumeration value as an index into an array of property
 * ids, which are looked up once when the class is initialised.
 */
namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>Writes the state of a skeleton's effects into materials.</summary>
public static class EffectsStateExtensions
{
    private const string Premultiplied = "PREMULTIPLIED_ALPHA_CLIPPING";

    /// <summary>
    /// None has no entry, so with it every keyword in this table is switched off.
    /// </summary>
    private static readonly (EffectType Effect, string Keyword)[] EffectKeywords =
    [
        (EffectType.Frozen, "FROZEN_ON"),
        (EffectType.GrayScale, "GRAYSCALE_ON"),
        (EffectType.DarkScale, "DARKSCALE_ON"),
        (EffectType.Gold, "GOLD_ON"),
        (EffectType.MixedGold, "MIXEDGOLD_ON"),
        (EffectType.White, "WHITE_ON"),
    ];

    // Each in the order of its enumeration.
    private static readonly int[] FloatIds = Ids("_Value1", "_Value2", "_Alpha", "_Distortion", "_EffectAmount");
    private static readonly int[] ColorIds = Ids("_Color", "_Color2");
    private static readonly int[] VectorIds = Ids("_Zoom");
    private static readonly int[] TextureIds = Ids("_MainTex2");
    private static readonly int SrcBlendId = Shader.PropertyId("_SrcBlend"), DstBlendId = Shader.PropertyId("_DstBlend");

    public static void ApplyToMaterials(this EffectsState state, ReadOnlySpan<Material> materials)
    {
        foreach (var material in materials)
            state.ApplyToMaterial(material);
    }

    public static void ApplyToMaterial(this EffectsState state, Material material)
    {
        // Keywords that don't match are switched off explicitly, because a material may still
        // carry the last effect: going from Frozen to Gold turns FROZEN_ON off and GOLD_ON on.
        foreach (var (effect, keyword) in EffectKeywords)
            material.SetKeyword(keyword, effect == state.Effect);
        // On for the factors 1 and 10, which the state has before an effect and after its end.
        // Begin sets 5 and 10, so the keyword is off during an effect.
        material.SetKeyword(Premultiplied, state is { SrcBlendMode: EffectsState.One, DstBlendMode: EffectsState.OneMinusSrcAlpha });
        material.Set(SrcBlendId, state.SrcBlendMode);
        material.Set(DstBlendId, state.DstBlendMode);
        // The state keeps its parameters after an effect ends. Without this return, the colour of
        // a finished Gold effect would still be written to _Color.
        if (state.Effect == EffectType.None)
            return;
        // Only parameters stored since the effect began are written; the material keeps its own
        // values for the others.
        foreach (var (parameter, texture) in state.Textures)
            material.Set(TextureIds[(int)parameter], texture);
        foreach (var (parameter, color) in state.Colors)
            material.Set(ColorIds[(int)parameter], color);
        foreach (var (parameter, number) in state.Floats)
            material.Set(FloatIds[(int)parameter], number);
        foreach (var (parameter, vector) in state.Vectors)
            material.Set(VectorIds[(int)parameter], vector);
    }

    public static void ApplyParameterChangeToMaterials(
        this EffectsState state, EffectChangeParameter change, ReadOnlySpan<Material> materials)
    {
        foreach (var material in materials)
            state.ApplyParameterChangeToMaterial(change, material);
    }

    public static void ApplyParameterChangeToMaterial(this EffectsState state, EffectChangeParameter change, Material material)
    {
        // The parameter must already be in the state, as the indexers throw for a missing key. The
        // manager's setters ensure this by storing before they raise the event.
        switch (change.EffectParameterType)
        {
            case EffectParameterType.Color:
                material.Set(ColorIds[(int)change.ParameterColor], state.Colors[change.ParameterColor]);
                break;
            case EffectParameterType.Float:
                material.Set(FloatIds[(int)change.ParameterFloat], state.Floats[change.ParameterFloat]);
                break;
            case EffectParameterType.Vector:
                material.Set(VectorIds[(int)change.ParameterVector], state.Vectors[change.ParameterVector]);
                break;
            case EffectParameterType.Texture:
                material.Set(TextureIds[(int)change.ParameterTexture], state.Textures[change.ParameterTexture]);
                break;
        }
    }

    private static int[] Ids(params string[] names) => [.. names.Select(Shader.PropertyId)];
}
