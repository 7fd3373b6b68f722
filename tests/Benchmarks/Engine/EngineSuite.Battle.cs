using System.Numerics;
using System.Text;
using Enginekit.Platform.Headless;

namespace Benchmarks.Engine;

/// <summary>The busiest moment of a fight: a full board that moves, effects everywhere, the interface around it.</summary>
public sealed partial class EngineSuite
{
    private const int Particles = 500, Widgets = 40, EffectsAtOnce = 20;

    private void FightWithEffects()
    {
        Start();
        new SceneItem("Camera").Add<Camera>();
        var page = new Texture(64, 64);
        var data = SkeletonReader.Read("figure", Encoding.UTF8.GetBytes(Figure()));
        var material = new Material(Shader.Find("Rigkit/Skeleton")!) { MainTexture = page };
        foreach (var region in data.Skins[0].Regions.Values)
            region.Show(Sprite.Create(page), material);
        for (var i = 0; i < Figures; i++)
            new SceneItem("figure").Add<Poser>().Begin(data, material);
        for (var i = 0; i < EffectsAtOnce; i++)
            MakeFountain(page);
        var panel = new SceneItem("panel", new SceneItem("root").Add<UIRoot>().Owner).Add<Panel>();
        for (var i = 0; i < Widgets; i++)
            MakeWidgetButton(panel.Owner, i);
        for (var i = 0; i < 200; i++)
            Enginekit.Engine.Step(FrameTime);
        var living = new List<ParticleSystem>();
        SceneItem.FindNodes(living);
        Report("particles that are missing", Math.Max(0, Particles - living.Sum(s => s.ParticleCount)), "", 25);
        Takes($"a fight: {Figures} figures, {Particles} particles, {Widgets} buttons", static () => Enginekit.Engine.Step(FrameTime), 4000);
        Allocates("memory for such a frame", static () => Enginekit.Engine.Step(FrameTime));
        Enginekit.Engine.Shutdown();
    }

    /// <summary>25 particles at any time, with all that an effect may use.</summary>
    private static void MakeFountain(Texture page)
    {
        var system = new SceneItem("fountain").Add<ParticleSystem>();
        (system.main.Loop, system.main.StartLifetime, system.main.StartSpeed, system.main.Gravity) = (true, 1, new(50, 90), 200);
        system.emission.Rate = Particles / EffectsAtOnce;
        system.colorOverLifetime = new() { Color = new Gradient([new(0, Color.White), new(1, Color.Red)]) };
        system.sizeOverLifetime = new() { Size = new Curve(new(0, 1), new(0.3f, 2), new CurveKey(1, 0)) };
        system.rotationOverLifetime = new() { Z = new(-90, 90) };
        system.limitVelocityOverLifetime = new() { Drag = 1 };
        system.trails = new();
        system.Owner.Add<ParticleRenderer>().Sprites = [Sprite.Create(page)];
    }

    private sealed class Poser : SceneNode
    {
        private readonly SkeletonMeshBuilder _mesh = new();
        private Skeleton _skeleton = null!;
        private AnimationState _state = null!;

        public void Begin(SkeletonData data, Material material)
        {
            (_skeleton, _state) = (new(data), new(new(data)));
            _state.SetAnimation(0, "idle", true);
            Owner.Add<MeshFilter>().SharedMesh = _mesh.Mesh;
            Owner.Add<MeshRenderer>().SharedMaterial = material;
        }

        protected override void OnLateFrame()
        {
            _state.Update(Time.Delta);
            _state.Apply(_skeleton);
            _skeleton.UpdateWorldTransform();
            _mesh.Build(_skeleton, default, Color.White);
        }
    }
}
