using Enginekit.Platform.Headless;
using Tactorix.Ui.Effects.Skeletons;

namespace Benchmarks.Engine;

/// <summary>The busiest moment of a battle, with the real figures: all of them strike at once under changing bars and labels.</summary>
public sealed partial class EngineSuite
{
    private const int Bars = 40;

    private void FightWithEverybody()
    {
        Enginekit.Engine.Start(new HeadlessHost(), new() { ContentFolder = Path.Combine("build", "content") });
        new SceneItem("Camera").Add<Camera>().Orthographic = false;
        var assets = new List<SkeletonDataAsset>();
        Resources.LoadAll("Animations/", assets);
        for (var i = 0; i < Figures; i++)
        {
            var figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(assets[i % assets.Count]);
            figure.Loop = true;
            figure.AnimationName = i % 2 == 0 ? "hit" : "walking";
            figure.Transform.LocalPosition = new(i % 8, i / 8, 300 + i);
            if (i % 4 == 0)
                figure.Effects!.ApplyGrayScale(1);
        }
        var panel = new SceneItem("Bars").Add<Panel>();
        var bars = Enumerable.Range(0, Bars).Select(_ => new SceneItem("Bar", panel.Owner).Add<SpriteWidget>()).ToArray();
        foreach (var bar in bars)
            (bar.Atlas, bar.SpriteName, bar.Shape) = (Resources.Load<WidgetAtlas>("Atlases/Interface"), "bar_fill", SpriteShape.Filled);
        var turn = 0;
        Takes($"battle frame: {Figures} figures, {Bars} widgets", Frame, 4000);
        Allocates("battle frame: memory", Frame);
        Enginekit.Engine.Shutdown();

        void Frame()
        {
            turn++;
            for (var i = 0; i < Bars; i++)
            {
                bars[i].FillAmount = (turn + i) % 100 / 100f;
                bars[i].Transform.LocalPosition = new(i, turn % 10, 0);
            }
            Enginekit.Engine.Step(1 / 60f);
        }
    }
}
