/*
 * Draws one figure fifteen times in a grid, each with another look and its name below. Show
 * numbers the entries of Effects and Looks in one run. Effects work through the figure's own
 * effects object, while Looks swap its whole material in Change, with Blink setting the values
 * that the two blink shaders share.
 */
using System.Numerics;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Tools.Previews;

/// <summary>One figure in every look that the materials can give it.</summary>
internal sealed class MaterialPreview : IPreviewKind
{
    /// <summary>
    /// Eight effects and seven looks fill two rows of six and leave three for the last.
    /// </summary>
    private const int Columns = 6;
    private static readonly Vector2 Cell = new(330, 370);

    /// <summary>Effects as fights lay them over a figure.</summary>
    private static readonly (string Name, Action<IEffectsManager> Apply)[] Effects =
    [
        ("plain", _ => { }),
        ("frozen", e => e.AnimateFrozen(Resources.Load<Texture>("_sprFx_FrozenTXT"), Color.Black, 1)),
        ("frozen, second way", e => e.AnimateFrozen2()),
        ("dark scale", e => e.ApplyDarkScale(0.8f, 0)),
        ("gray scale", e => e.ApplyGrayScale(1)),
        ("gold", e => e.AnimateGold()),
        ("mixed gold", e => e.ApplyMixedGold(new(1, 0.8f, 0.3f))),
        ("white", e => e.ApplyWhite()),
    ];

    /// <summary>Shaders that objects of the screens change into for a moment.</summary>
    private static readonly (string Name, string Shader, Action<Material> Set)[] Looks =
    [
        ("stone", "SprFx/Standard/StoneFX", m => m.Set("_Distortion", 1f)),
        ("wood", "SprFx/Standard/WoodFX", m => m.Set("_Distortion", 1f)),
        ("sand", "SprFx/Standard/SandFX", m => m.Set("_Distortion", 1f)),
        ("white flash, half way", "SprFx/Standard/WhiteFX", m => m.Set("_Distortion", 0.5f)),
        ("gold flash, half way", "SprFx/Standard/GoldFX", m => m.Set("_Distortion", 0.5f)),
        ("blink, half way", "MyEffects/GlobalBlink", m => Blink(m)),
        ("blink across", "MyEffects/GlobalBlinkHorisontal", m => Blink(m)),
    ];

    /// <summary>
    /// The class keeps the interface's empty SheetsOf, so the word adds no sheets to "--all".
    /// </summary>
    public (string, string) Help => ("materials", "a figure in every look that the materials can give it");

    public bool Show(string name, Stage stage)
    {
        // A skeleton that does not load also gives false, so the command then reports the name as
        // unknown.
        if (name != "materials" || Resources.Load<SkeletonDataAsset>("Animations/brockwyn/SkeletonData") is not { } asset)
            return false;
        for (var i = 0; i < Effects.Length + Looks.Length; i++)
        {
            // Rows grow downwards, hence the minus: entry 8 has column 2 and row 1, which is (660,
            // -370).
            var at = new Vector3(i % Columns * Cell.X, -(i / Columns) * Cell.Y, 0);
            var figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(asset);
            figure.Transform.SetParent(stage.Root.Transform, keepWorld: false);
            figure.Transform.LocalPosition = at;
            stage.Label(i < Effects.Length ? Effects[i].Name : Looks[i - Effects.Length].Name, at - new Vector3(0, 25, 0));
            if (i < Effects.Length)
                Effects[i].Apply(figure.Effects!);
            else
                Change(figure, Looks[i - Effects.Length]);
        }
        return true;
    }

    /// <summary>
    /// Replaces the figure's material by a new one with the look's shader.
    /// </summary>
    private static void Change(SkeletonAnimation figure, (string Name, string Shader, Action<Material> Set) look)
    {
        // The texture has to be read from the figure's present material before that is replaced,
        // or the new shader would have no drawing to work on.
        var material = new Material(Shader.Find(look.Shader)!) { MainTexture = figure.meshRenderer.SharedMaterial!.MainTexture };
        look.Set(material);
        figure.meshRenderer.Material = material;
    }

    private static void Blink(Material m)
    {
        m.Set("_Distortion", 0.5f);
        m.Set("_Size", 0.3f);
        m.Set("_Color2", Color.White);
    }
}
