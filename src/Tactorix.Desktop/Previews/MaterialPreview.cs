/*
 * Lays out one copy of the same figure for each entry of Looks, in a labelled grid. Show gives
 * every copy a material of its own, built from the entry's shader, keyword and Set action, while
 * the texture comes from the figure's original material. A new look needs only a new entry in the
 * table.
 */
using System.Numerics;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Desktop.Previews;

/// <summary>One figure in every look that the materials can give it.</summary>
internal sealed class MaterialPreview : IPreviewKind
{
    private const int Columns = 6;
    private static readonly Vector2 Cell = new(330, 370);

    /// <summary>
    /// An empty keyword means that the shader alone makes the look. Set runs after the keyword is
    /// switched and fills in the shader's properties.
    /// </summary>
    private static readonly (string Name, string Shader, string Keyword, Action<Material> Set)[] Looks =
    [
        ("plain", "Rigkit/Skeleton", "", _ => { }),
        ("frozen", "Rigkit/Skeleton", "FROZEN_ON", m => Frozen(m)),
        ("dark scale", "Rigkit/Skeleton", "DARKSCALE_ON", m => m.Set("_EffectAmount", 0.8f)),
        ("gray scale", "Rigkit/Skeleton", "GRAYSCALE_ON", m => m.Set("_EffectAmount", 1f)),
        ("gold", "Rigkit/Skeleton", "GOLD_ON", m => Gold(m, new(0.525f, 0.505f, 0.392f), 0.9f)),
        ("mixed gold", "Rigkit/Skeleton", "MIXEDGOLD_ON", m => Gold(m, new(1, 0.8f, 0.3f), 2)),
        ("white", "Rigkit/Skeleton", "WHITE_ON", _ => { }),
        ("stone", "SprFx/Standard/StoneFX", "", m => m.Set("_Distortion", 1f)),
        ("wood", "SprFx/Standard/WoodFX", "", m => m.Set("_Distortion", 1f)),
        ("sand", "SprFx/Standard/SandFX", "", m => m.Set("_Distortion", 1f)),
        ("white flash, half way", "SprFx/Standard/WhiteFX", "", m => m.Set("_Distortion", 0.5f)),
        ("gold flash, half way", "SprFx/Standard/GoldFX", "", m => m.Set("_Distortion", 0.5f)),
        ("blink, half way", "MyEffects/GlobalBlink", "", m => Blink(m)),
        ("blink across", "MyEffects/GlobalBlinkHorisontal", "", m => Blink(m)),
    ];

    public (string, string) Help => ("materials", "a figure in every look that the materials can give it");

    public bool Show(string name, Stage stage)
    {
        // The name must match exactly, and without the skeleton nothing is shown.
        if (name != "materials" || Resources.Load<SkeletonDataAsset>("Animations/brockwyn/SkeletonData") is not { } asset)
            return false;
        for (var i = 0; i < Looks.Length; i++)
        {
            var look = Looks[i];
            // Fills rows from left to right and downwards: "wood", index 8, goes to column 2 of
            // row 1, at (660, -370). The 14 looks take two full rows and two places of a third.
            var at = new Vector3(i % Columns * Cell.X, -(i / Columns) * Cell.Y, 0);
            var figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(asset);
            figure.Transform.SetParent(stage.Root.Transform, keepWorld: false);
            figure.Transform.LocalPosition = at;
            // A new material for each figure keeps one look's values from reaching the others. The
            // skeleton's texture must be carried over, as a material made from a shader alone
            // lacks it. Each shader name in the table has to be one that Find knows.
            var material = new Material(Shader.Find(look.Shader)!) { MainTexture = figure.meshRenderer.SharedMaterial!.MainTexture };
            material.SetKeyword(look.Keyword, look.Keyword.Length > 0);
            look.Set(material);
            figure.meshRenderer.Material = material;
            stage.Label(look.Name, at - new Vector3(0, 25, 0));
        }
        return true;
    }

    /// <summary>
    /// Besides its numbers this look needs a second texture, which is loaded by name.
    /// </summary>
    private static void Frozen(Material m)
    {
        m.Set("_MainTex2", Resources.Load<Texture>("_sprFx_FrozenTXT"));
        m.Set("_Value1", 0.7f);
        m.Set("_Value2", 1f);
        m.Set("_Zoom", new Vector4(2, 2, 2, 0));
    }

    /// <summary>
    /// Serves two looks that differ in keyword, colour and strength: "gold" passes 0.9 and "mixed
    /// gold" 2.
    /// </summary>
    private static void Gold(Material m, Color color, float distortion)
    {
        m.Set("_Color", color);
        m.Set("_Distortion", distortion);
    }

    /// <summary>
    /// Both blink shaders get the same values, so their two pictures differ only by the shader.
    /// </summary>
    private static void Blink(Material m)
    {
        m.Set("_Distortion", 0.5f);
        m.Set("_Size", 0.3f);
        m.Set("_Color2", Color.White);
    }
}
