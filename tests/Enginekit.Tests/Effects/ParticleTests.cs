/*
 * Plays a small particle effect with fixed time steps and checks counts, places, sizes and colours
 * against values worked out from its settings. Most tests clone the effect from XML, take the
 * child that emits the sparks and step until its burst at 0.1 seconds has come. The last test uses
 * a trail instead and measures what reaches the graphics device.
 */
namespace Enginekit.Tests.Effects;

public class ParticleTests : EngineTest
{
    /// <summary>
    /// The numbers below depend on these: the root lasts 0.5 seconds, while the child emits 5
    /// sparks at 0.1 that live for 1 second. An arc and a direction of 0 send them all along x at
    /// speed 10, so their places can be foretold.
    /// </summary>
    private const string Effect = """
        <item>
          <node type="ParticleSystem"><main Duration="0.5"/></node>
          <item name="sparks">
            <node type="ParticleSystem">
              <main Duration="0.2" StartLifetime="1" StartSpeed="10" StartSize="2" MaxParticles="8" StartColor="#FF8000"/>
              <emission Rate="0"><Bursts><e Time="0.1" Count="5"/></Bursts></emission>
              <shape Arc="0" Direction="0"/>
              <colorOverLifetime Color="0:#FFFFFF 1:#FFFFFF00"/>
            </node>
            <node type="ParticleRenderer"/>
          </item>
        </item>
        """;

    [Fact]
    public void An_effect_plays_when_it_is_enabled_and_ends_when_all_of_it_has()
    {
        var root = NewEffect();
        var sparks = root.Transform[0].Get<ParticleSystem>()!;
        Frames(1, 0.05f);
        Assert.Equal(0, sparks.ParticleCount);
        // The time is now 0.15, just past the burst.
        Frames(2, 0.05f);
        Assert.Equal(5, sparks.ParticleCount);
        Assert.True(root.IsAlive());
        Frames(16, 0.05f);
        // At 0.95 the root's own 0.5 seconds are over, but the sparks live until about 1.1. Five
        // more frames lead to 1.2, when they are gone as well.
        Assert.True(root.IsAlive());
        Assert.False(root.IsAlive(children: false));
        Frames(5, 0.05f);
        Assert.False(root.IsAlive());
        Assert.False(sparks.IsPlaying);

        root.Owner.SetActive(false);
        // Enabling starts the effect from the beginning, so the burst comes again after three
        // frames.
        root.Owner.SetActive(true);
        Frames(3, 0.05f);
        Assert.Equal(5, sparks.ParticleCount);
        Assert.True(root.IsAlive());
        root.Pause();
        // Five seconds would outlast the sparks if their time went on.
        Frames(100, 0.05f);
        Assert.Equal(5, sparks.ParticleCount);
        Assert.False(sparks.IsPlaying);
        root.Play();
        // Stopping ends the emission but lets living sparks run out, for which the 1.5 seconds
        // below are enough.
        root.Stop();
        Frames(30, 0.05f);
        Assert.False(root.IsAlive());
    }

    [Theory]
    [InlineData(false, 2 * 10 * 0.4f + 100)]
    [InlineData(true, 2 * 10 * 0.4f)] // in the world they stay behind
    public void Particles_follow_their_item_or_stay_in_the_world(bool inWorld, float x)
    {
        var sparks = NewEffect().Transform[0].Get<ParticleSystem>()!;
        sparks.main.InWorld = inWorld;
        sparks.Transform.LocalScale = new(2, 2, 2); // speed and size follow the scale
        Frames(3, 0.05f);
        sparks.Transform.Position = new(100, 0, 0);
        Frames(7, 0.05f);
        var particles = new Particle[8];
        Assert.Equal(5, sparks.GetParticles(particles));
        // The burst is 0.4 seconds old after ten frames. In the world, a spark's place is 2 * 10 *
        // 0.4 = 8 already; in the item's space it is 4, which the scale and the move turn into
        // 108.
        var place = inWorld ? particles[0].Position : sparks.Transform.ToWorld(particles[0].Position);
        Assert.Equal(x, place.X, 0.01);
        // Sizes follow the same rule: in the world the scale is part of the size, in the item's
        // space it is left out.
        Assert.Equal(inWorld ? 4 : 2, sparks.SizeOf(particles[0]));
    }

    [Fact]
    public void An_effect_that_is_enabled_before_it_is_placed_leaves_no_particles_on_the_way()
    {
        var sparks = NewEffect().Transform[0].Get<ParticleSystem>()!;
        sparks.main.InWorld = true;
        sparks.Transform.Position = new(100, 0, 0);
        Frames(1, 0.15f);
        Assert.Equal(5, sparks.ParticleCount);
        // The effect was enabled at the origin. In one frame of 0.15 seconds a spark flies 1.5
        // units at most, so any that started on the way to 100 would lie outside this range.
        Assert.All(sparks.Particles[..5].ToArray(), spark => Assert.InRange(spark.Position.X, 100, 102));
    }

    [Fact]
    public void Living_particles_can_be_coloured_anew()
    {
        var sparks = NewEffect().Transform[0].Get<ParticleSystem>()!;
        Frames(3, 0.05f);
        var particles = new Particle[8];
        var count = sparks.GetParticles(particles);
        Assert.Equal(new Color32(255, 128, 0), particles[0].StartColor);
        particles[0].StartColor = new(0, 0, 255, 100);
        sparks.SetParticles(particles, count);
        Frames(9, 0.05f);
        var seen = sparks.ColorOf(sparks.Particles[0]);
        Assert.Equal(1, seen.B);
        // The alpha of 100 / 255 is 0.39, and after half of the lifetime the gradient leaves half
        // of it, about 0.2.
        Assert.Equal(0.2f, MathF.Round(seen.A, 1)); // half way to nothing
    }

    [Fact]
    public void A_cut_trail_draws_no_streak()
    {
        new SceneItem("Camera").Add<Camera>();
        var widest = 0f;
        Host.Gpu.Watch = (corners, _, _) =>
        {
            // Measures how far any corner lies from the first one across the screen. It keeps the
            // largest value of all frames, so it must be set back before a new measurement.
            foreach (var corner in corners)
                widest = MathF.Max(
                    widest, MathF.Abs(corner.Position.X / corner.Position.W - corners[0].Position.X / corners[0].Position.W));
        };
        var trail = new SceneItem("Trail").Add<TrailRenderer>();
        Frames(3);
        trail.Transform.Position = new(0.5f, 0, 0);
        Frames(1);
        Assert.True(widest > 0, "a moved item leaves a band");
        trail.Transform.Position = new(-0.5f, 0, 0);
        widest = 0;
        // Clearing has to follow the move, so that the trail begins anew at the place where the
        // item is now.
        trail.Clear();
        Frames(3);
        Assert.Equal(0, widest);
    }

    private ParticleSystem NewEffect() => Blueprint.Clone(Load<ParticleSystem>("Effect", Effect)!);
}
