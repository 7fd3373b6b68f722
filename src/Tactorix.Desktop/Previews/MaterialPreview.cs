using System.Numerics;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Desktop.Previews;

/// <summary>A figure under each of the effects that a material can have.</summary>
internal sealed class MaterialPreview : IPreviewKind
{
    private const string Prefix = "materials/";
    private const int Columns = 6;

    private static readonly Action<IEffectsManager>[] Effects =
    [
        _ => { },
        e => e.AnimateFrozen2(),
        e => e.AnimateFrozen(Resources.Load<Texture>("_sprFx_FrozenTXT"), Color.Black, 1),
        e => e.ApplyDarkScale(1, 0),
        e => e.ApplyGrayScale(1),
        e => e.AnimateGold(),
        e => e.ApplyMixedGold(new(1, 0.85f, 0.4f)),
        e => e.ApplyWhite(),
    ];

    private static readonly string[] Shaders = ["SprFx/Standard/StoneFX", "SprFx/Standard/WoodFX", "SprFx/Standard/SandFX", "SprFx/Standard/WhiteFX", "SprFx/Standard/GoldFX", "MyEffects/GlobalBlink", "MyEffects/GlobalBlinkHorisontal"];

    public (string, string) Help => ("materials/radlin", "a figure under each effect of its material");

    public bool Show(string name, Stage stage)
    {
        if (!name.StartsWith(Prefix, StringComparison.Ordinal) || Resources.Load<SkeletonDataAsset>($"Animations/{name[Prefix.Length..]}/SkeletonData") is not { } asset)
            return false;
        foreach (var apply in Effects)
            apply(Place(asset, stage).Effects!);
        foreach (var shader in Shaders)
        {
            var figure = Place(asset, stage);
            var material = new Material(Shader.Find(shader)!) { MainTexture = figure.meshRenderer.SharedMaterial!.MainTexture };
            material.Set("_Distortion", 0.6f);
            material.Set("_Size", 0.3f);
            material.Set("_Color2", Color.White);
            figure.meshRenderer.Material = material;
        }
        stage.Frames = 1;
        return true;
    }

    private static SkeletonAnimation Place(SkeletonDataAsset asset, Stage stage)
    {
        var i = stage.Root.Transform.ChildCount;
        var figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(asset);
        figure.Transform.SetParent(stage.Root.Transform, keepWorld: false);
        figure.Transform.LocalPosition = new Vector3(i % Columns * 240, -i / Columns * 250, 0);
        figure.AnimationName = "stand";
        return figure;
    }
}
