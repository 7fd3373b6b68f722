using System.Numerics;
using Tactorix.Ui.Effects.Cameras;
using Tactorix.Ui.Effects.DevTools;
using Tactorix.Ui.Effects.Lifetimes;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Effects.Particles.Actions;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Effects.Sowing;

namespace Tactorix.Tests.Ui.Effects;

/// <summary>The components that only blueprints use.</summary>
public sealed class SceneEffectTests : GameTest
{
    private const string Fountain = """
        <node type="ParticleSystem"><main Loop="true" StartLifetime="9" StartSpeed="10~20"/><emission Rate="60"/></node>
        <node type="ParticleRenderer" SortingOrder="2"/>
        """;

    /// <summary>
    /// A template for string.Format: the first slot fills Is2D, the second the attributes of the
    /// entry that sows Dot. The path runs 100 along X with handles of 60 and 10, so equal steps of
    /// the curve's parameter would not be equal distances.
    /// </summary>
    private const string Way = """
        <node type="Spline" Is2D="{0}"><_nodes><e Position="0 0" Handle="60 0"/><e Position="100 0" Handle="10 0"/></_nodes></node>
        <node type="ItemSower"><SowData><e scale="2"/><e blueprint="@Dot" {1}/></SowData></node>
        <item name="Dot"><node type="Panel"/></item>
        """;

    [Fact]
    public void An_effect_follows_its_controls_and_its_panel_and_is_left_as_it_was_made()
    {
        var panel = Make<Panel>($"""
            <node type="Panel" Depth="10"/>
            <item name="Glow" scale="2"><node type="EffectAnimator" _scale="0.5" _sortingOrder="3"/><item name="Layer">{Fountain}</item></item>
            """);
        var (effect, system, renderer) =
            (panel.GetInChildren<EffectAnimator>()!, panel.GetInChildren<ParticleSystem>()!, panel.GetInChildren<ParticleRenderer>()!);
        Frames(5);
        // Scale 1 is the item's 2 times the effect's 0.5; order 15 is the panel's 10, the effect's
        // 3 and the renderer's own 2.
        AssertLook(scale: 1, order: 15);
        var bounds = effect.GetSortingOrderEffectBounds();
        Assert.Equal(12, bounds.a);
        Assert.Equal(12, bounds.b);

        // With instant application off, alpha 0.5 reaches the start colour while a living particle
        // keeps 255. Switching it on changes living particles too: half of 255 is cut to 127.
        effect.ApplyAlphaToParticlesInstantly = false;
        effect.Alpha = 0.5f;
        panel.Depth = 20;
        Frames(1);
        Assert.Equal(0.5f, system.main.StartColor.ColorMax.A);
        Assert.Equal(255, Oldest());
        Assert.Equal(25, renderer.SortingOrder);
        effect.ApplyAlphaToParticlesInstantly = true;
        Assert.Equal(127, Oldest());

        // Without the panel the order is 3 + 2 = 5. Had the applied 25 been taken for the
        // original, it would be 28.
        effect.IsChild = false; // reads the effect again, and must not take its own changes for the original values
        AssertLook(scale: 1, order: 5);
        // The pushed action now works alone: scale and order are back at the item's 2 and the
        // renderer's 2, and the effect's 0.5 goes into the speed instead, turning 10~20 into 5~10.
        effect.UseActions(actions => actions.PushAction(new MainModuleScaleAction(system)));
        AssertLook(scale: 2, order: 2);
        Assert.Equal(new MinMaxCurve(5, 10), system.main.StartSpeed with { CurveMultiplier = 1 });

        effect.Enabled = false;
        effect.Scale = 3;
        AssertLook(scale: 2, order: 2);
        Assert.Equal(1, system.main.StartColor.ColorMax.A);
        Assert.Equal(255, Oldest());
        Assert.Equal(new MinMaxCurve(10, 20), system.main.StartSpeed);

        void AssertLook(float scale, int order)
        {
            Assert.Equal(scale, system.Transform.LossyScale.X);
            Assert.Equal(order, renderer.SortingOrder);
        }

        int Oldest()
        {
            var living = new Particle[1];
            system.GetParticles(living);
            return living[0].StartColor.A;
        }
    }

    /// <summary>
    /// Halves the position reached at full scale and compares it with the one reached at half
    /// scale. Gravity, force and velocity are set as well, so they have to scale along with the
    /// speed, and so does the layer's offset of 30.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_effect_of_half_the_size_throws_its_particles_half_as_far(bool inWorld)
    {
        var effect = Make<EffectAnimator>($"""
            <node type="EffectAnimator"/>
            <item name="Layer" pos="30 0">
              <node type="ParticleSystem">
                <main InWorld="{inWorld}" StartLifetime="9" StartSpeed="100" Gravity="50"/><emission Rate="60"/><shape Arc="0"/>
                <forceOverLifetime X="40"/><velocityOverLifetime X="10"/>
              </node>
            </item>
            """);
        var system = effect.GetInChildren<ParticleSystem>()!;
        Assert.Equal(0, Vector3.Distance(Reach(1) / 2, Reach(0.5f)), 0.01f);

        Vector3 Reach(float scale)
        {
            effect.Owner.SetActive(false);
            effect.Scale = scale;
            effect.Owner.SetActive(true);
            Frames(40);
            var living = new Particle[1];
            system.GetParticles(living);
            return inWorld ? living[0].Position : Vector3.Transform(living[0].Position, system.Transform.LocalToWorld);
        }
    }

    /// <summary>
    /// Spacing 10 on a length of 100 gives 100 / 10 + 1 = 11 things, whatever count is asked for;
    /// counted, five things lie 100 / (5 - 1) = 25 apart.
    /// </summary>
    [Theory]
    [InlineData("spacing='10'", 11, 10)]
    [InlineData("counted='true'", 5, 25)]
    public void Things_lie_evenly_along_a_path_whose_handles_are_uneven(string kind, int count, float gap)
    {
        var sower = Make<ItemSower>(string.Format(Way, true, kind));
        // The second sowing replaces the first: the counted case ends with 5 things and not 8. The
        // extra child counted below is Dot itself, from which the copies are made.
        sower.Sow(3);
        sower.Sow(5);
        Frames(1);
        Assert.Equal(count + 1, sower.Transform.ChildCount);
        Assert.All(sower.GetItems<Panel>().Index(), dot => Assert.Equal(dot.Index * gap, dot.Item.Transform.LocalPosition.X, 0.1f));
    }

    [Fact]
    public void A_long_path_gets_as_many_things_as_were_asked_for()
    {
        var sower = Make<ItemSower>(string.Format(Way, true, "counted='true'").Replace("100 0", "9000 700", StringComparison.Ordinal));
        // On a long, slanted path rounding can push the last step just past the end and lose a
        // thing, so many divisions are tried. A count of 1 has no gap to divide by.
        foreach (var count in Enumerable.Range(1, 30))
        {
            sower.Sow(count);
            Assert.Equal(count, sower.GetItems<Panel>().Count);
        }
    }

    [Theory]
    [InlineData("spacing='0'")]
    [InlineData("counted='true'")]
    public void A_sowing_that_would_never_end_is_refused(string kind) =>
        Assert.Throws<ArgumentException>(() => Make<ItemSower>(string.Format(Way, true, kind)).Sow(0));

    [Fact]
    public void A_seed_gives_one_row_and_all_of_it_appears_in_slow_frames_too()
    {
        var sower = Make<ItemSower>(
            string.Format(Way, false, "spacing='2' spacingRange='3' scaleRange='1' offsetRange='5' isRandomYaw='true'"));
        Assert.Equal(Row(), Row());
        sower.AnimateAppear();
        Frames(8, dt: 0.2f);
        Assert.All(sower.GetItems<Panel>(), dot =>
        {
            Assert.True(dot.Owner.ActiveSelf);
            Assert.Equal(1, dot.Alpha);
        });

        List<Matrix4x4> Row()
        {
            sower.Sow();
            return sower.GetItems<Panel>().ConvertAll(dot => dot.Transform.LocalToWorld);
        }
    }

    [Fact]
    public void A_programme_plays_its_chains_until_a_newer_one_takes_the_skeleton()
    {
        Puppet.Load(ContentFolder);
        var figure = Make<SkeletonAnimation>("""
            <node type="SkeletonAnimation" skeletonDataAsset="res:Puppet" timeScale="2"/>
            <node type="AnimationSequence" skeletonAnimation="@Effect">
              <animationSequence><e AnimationChain="hit idle" loopLast="true"/><e delay="1" AnimationChain="hit" waitForLast="true"/><e delay="1" AnimationChain="hit"/></animationSequence>
            </node>
            <item name="Newer" active="false">
              <node type="AnimationSequence" skeletonAnimation="@Effect"><animationSequence><e delay="0.2" AnimationChain="idle"/></animationSequence></node>
            </item>
            """);
        // The elements are evaluated from left to right, so the frames add up to 20, 40, 85 and
        // 100. Hit gives way to a looping idle until a delayed hit takes over.
        Assert.Equal(["hit", "idle", "idle", "hit"], [After(20), After(20), After(45), After(15)]);
        // The newer sequence starts when its item becomes active and plays idle after its delay.
        // The last 200 frames leave time for the older one's remaining hit, which would show if it
        // still had the skeleton.
        figure.Transform[0].Owner.SetActive(true);
        Assert.Equal(["hit", "idle", "idle"], [After(8), After(10), After(200)]);
        ExpectLogged("animation has stopped");

        string After(int frames)
        {
            Frames(frames);
            return figure.AnimationName!;
        }
    }

    [Fact]
    public void An_effect_that_is_hidden_while_it_fades_in_stays_hidden()
    {
        var effect = Make<AnimatedEffect>(Fountain + """
            <node type="ParticleAnimatedAlpha" particleSystems="@Effect" particleSystemsDefaultAlpha="1"/>
            <node type="AnimatedEffect" _particleAnimatedAlpha="@Effect"/>
            """);
        var fade = effect.Get<ParticleAnimatedAlpha>()!;
        effect.Show(animated: true);
        Frames(5);
        Assert.Equal(0, fade.alpha);
        Frames(30);
        Assert.InRange(fade.alpha, 0.3f, 0.9f);
        // Hiding at once must also stop the running fade, or alpha would climb again during the
        // next 60 frames.
        effect.Hide(animated: false);
        Frames(60);
        Assert.Equal(0, fade.alpha);
    }

    /// <summary>
    /// In the first and third cases duration and lifetime add up: 0.1 + 1.25 = 1.35, within 0.08 of
    /// 1.4, and 0.1 + 1.15 = 1.25. A looping system has no last particle, so there a time limit has
    /// to end it.
    /// </summary>
    [Theory]
    [InlineData("type='AutoDestructParticleEffect'", "Duration='0.1' StartLifetime='1.25'", 1.4f)]
    [InlineData("type='AutoDestructParticleEffect'", "Loop='true'", 5.2f)]
    [InlineData("type='ReturnAfterLastParticle'", "Duration='0.1' StartLifetime='1.15'", 1.25f)]
    [InlineData("type='SM_destroyThisTimed' destroyTime='2'", "Loop='true'", 2)]
    public void An_effect_ends_after_its_particles_or_its_time(string end, string main, float seconds)
    {
        var effect = Make<SelfReturningEffect>($"""<node type="ParticleSystem"><main {main}/><emission Rate="60"/></node><node {end}/>""");
        effect.Owner.SetActive(false); // as its pool parks it
        effect.Owner.SetActive(true);
        var start = Time.Now;
        // A destroyed effect compares equal to null, which ends the loop; the limit of 9 stops it
        // if the effect stays alive.
        while (effect != null && Time.Now < 9)
            Frames(1, dt: 0.001f);
        Assert.Equal(seconds, Time.Now - start, 0.08f);
    }

    [Fact]
    public void A_cameras_fog_holds_for_it_alone()
    {
        var (seen, scenes) = (new List<Fog?>(), new Fog(Color.White, 1, FogMode.Exponential));
        Fog.Current = scenes;
        var cameras = new[] { Place<Camera>(), Place<Camera>(), Place<Camera>() };
        var own = cameras[0].Owner.Add<CameraFog>();
        own.fog = true;
        own.fogDensity = 0.01f;
        own.fogMode = FogMode.Linear;
        cameras[1].Owner.Add<CameraFog>();
        // The third camera has no fog component and sees the scene's fog only if the two before it
        // put that back after rendering. The second has a CameraFog with its defaults, which means
        // no fog.
        foreach (var camera in cameras)
            camera.BeforeRender += () => seen.Add(Fog.Current);
        Frames(1);
        Assert.Equal([new Fog(Color.Gray, 0.01f, FogMode.Linear), null, scenes], seen);
    }

    [Fact]
    public void The_display_averages_what_it_has_and_warns_of_slow_frames()
    {
        var names = new[] { "fpsLabel", "averageFpsText", "minFpsText", "frameTimeText", "memoryText" };
        var display = Make<PerformanceDisplay>(
            $"<node type='PerformanceDisplay' {string.Join(' ', names.Select(name => $"{name}='@{name}'"))}/>"
                + string.Concat(names.Select(name => $"<item name='{name}' size='9 9'><node type='CanvasText'/></item>")));
        var texts = new List<CanvasText>();
        display.GetAllInChildren(texts, inactive: false);
        // The average is frames over time: 32 frames of 1/64 and 32 of 1/32 take 1.5 seconds, and
        // 64 / 1.5 = 42.67 is shown as 43. The mean of the two rates would be 48.
        Frames(32, dt: 1 / 64f);
        Frames(33, dt: 1 / 32f);
        Assert.Equal(["32", "43", "32"], texts.Take(3).Select(text => text.Text));
        Assert.Equal(Color.Red, texts[0].Color);
        Assert.Equal(
            [Color.White, Color.Yellow, Color.Red],
            new[] { 55, 52, 50 }.Select(fps => new PerformanceDisplay.ParamValidator().GetFpsColor(fps, 60)));
    }

    private T Make<T>(string nodes)
        where T : SceneNode
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources")).FullName;
        File.WriteAllText(Path.Combine(folder, "Effect.xml"), $"<item name='Effect'>{nodes}</item>");
        return Blueprint.Clone(Resources.Load<T>("Effect")!);
    }
}
