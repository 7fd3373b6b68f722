/*
 * Builds a crowded battle from real content and measures the time and memory of one frame.
 * Figures, bars and particle fountains are set up once, then run until the particles have settled.
 * After that the local Frame changes every bar and steps the engine, and both measurements call
 * it. The engine is started here with the content folder, since the animations and atlases are
 * loaded from it, and is shut down at the end.
 */
using System.Numerics;
using Enginekit.Platform.Headless;
using Tactorix.Ui.Effects.Skeletons;

namespace Benchmarks.Engine;

/// <summary>The busiest moment of a battle, with the real figures: all of them strike at once under changing bars and labels.</summary>
public sealed partial class EngineSuite
{
    private const int Bars = 40, Fountains = 20, ParticlesEach = 25;

    private void FightWithEverybody()
    {
        Enginekit.Engine.Start(new HeadlessHost(), new() { ContentFolder = Path.Combine("build", "content") });
        new SceneItem("Camera").Add<Camera>().Orthographic = false;
        var assets = new List<SkeletonDataAsset>();
        Resources.LoadAll("Animations/", assets);
        // Must come before the figures are made, as every second one plays "hit". At least one
        // asset has to remain, or the modulo below divides by zero.
        assets.RemoveAll(asset => asset.GetSkeletonData(quiet: false)!.FindAnimation("hit") == null); // chests
        for (var i = 0; i < Figures; i++)
        {
            var figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(assets[i % assets.Count]);
            figure.Loop = true;
            figure.AnimationName = i % 2 == 0 ? "hit" : "walking";
            // Eight to a row, each at its own depth: figure 10 stands at (2, 1, 310).
            figure.Transform.LocalPosition = new(i % 8, i / 8, 300 + i);
            // Makes 8 of the 32 figures gray, so the frame mixes both looks.
            if (i % 4 == 0)
                figure.Effects!.ApplyGrayScale(1);
        }
        var panel = new SceneItem("Bars").Add<Panel>();
        var bars = Enumerable.Range(0, Bars).Select(_ => new SceneItem("Bar", panel.Owner).Add<SpriteWidget>()).ToArray();
        foreach (var bar in bars)
        {
            bar.Atlas = Resources.Load<WidgetAtlas>("Atlases/Interface");
            bar.SpriteName = "bar_fill";
            bar.Shape = SpriteShape.Filled;
        }
        var fountains = Enumerable.Range(0, Fountains).Select(i => MakeFountain(new(i % 8, i / 8, 290))).ToArray();
        var turn = 0;
        // 200 frames of 1/60 s are about 3.3 s, well over the particles' lifetime of 1, so the
        // count read next is a settled one.
        for (var i = 0; i < 200; i++)
            Frame();
        var particles = fountains.Sum(f => f.ParticleCount);
        Takes($"battle frame: {Figures} figures, {Bars} widgets, {particles} particles", Frame, 4000);
        Allocates("battle frame: memory", Frame);
        Enginekit.Engine.Shutdown();

        void Frame()
        {
            turn++;
            for (var i = 0; i < Bars; i++)
            {
                // Gives each bar a new fill every frame, offset by its index: at turn 150, bar 30
                // gets 180 % 100 = 80, so 0.8. The f keeps the division from being done in whole
                // numbers.
                bars[i].FillAmount = (turn + i) % 100 / 100f;
                bars[i].Transform.LocalPosition = new(i, turn % 10, 0);
            }
            Enginekit.Engine.Step(1 / 60f);
        }
    }

    /// <summary>Uses all that an effect may use, and has the same number of particles at any time.</summary>
    private static ParticleSystem MakeFountain(Vector3 place)
    {
        var system = new SceneItem("Fountain").Add<ParticleSystem>();
        system.Transform.LocalPosition = place;
        system.main.Loop = true;
        // Together with the steady rate of ParticlesEach, a fixed lifetime keeps the number of
        // living particles level; a random one would make it waver.
        system.main.StartLifetime = 1;
        system.main.StartSpeed = new(1, 2);
        system.main.Gravity = 2;
        system.emission.Rate = ParticlesEach;
        system.colorOverLifetime = new() { Color = new Gradient([new(0, Color.White), new(1, Color.Red)]) };
        system.sizeOverLifetime = new() { Size = new Curve(new(0, 1), new(0.3f, 2), new(1, 0)) };
        system.rotationOverLifetime = new() { Z = new(-90, 90) };
        system.limitVelocityOverLifetime = new() { Drag = 1 };
        system.trails = new();
        system.Owner.Add<ParticleRenderer>().Sprites = [Resources.Load<SpriteAtlas>("Atlases/fx")!.GetSprite("fx_star")!];
        return system;
    }
}
