/*
 * Follows a recipe in YAML through the build to a particle system that the engine plays. Build
 * writes one small drawing and the recipe, then runs the steps for drawings, atlases and effects
 * in this order, so that the effects find their sprites. The first test starts the engine on the
 * result and steps through it, the second reads only the report.
 */
using Enginekit.Platform.Headless;
using Tactorix.Content.Art;
using Tactorix.Content.Effects;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Art;

/// <summary>From a recipe to an effect that the engine plays.</summary>
public sealed class EffectTests : IDisposable
{
    private readonly TempFolder _folder = new();
    private readonly Report _report = new();

    public void Dispose()
    {
        Engine.Shutdown();
        _folder.Dispose();
    }

    [Fact]
    public void A_recipe_becomes_an_effect_that_lasts_as_long_as_its_layers()
    {
        Build("""
            ring: { sprite: dot, life: 0.4, size: 10 }
            sparks: { sprite: dot, count: 3, at: 0.2, life: 0.5~0.9, speed: 10~20, grow: 1 2 0, tint: "#ff0000 #00ff00", fade: 1 0.5 }
            """);
        Assert.Empty(_report.Mistakes);
        Engine.Start(new HeadlessHost(), new() { ContentFolder = _folder["out"] });
        var effect = Blueprint.Clone(Resources.Load<ParticleSystem>("Blueprints/Effects/battle/hit")!);
        // The layer that ends last decides: the sparks begin at 0.2 and live up to 0.9, and the
        // ring is over at 0.4.
        Assert.Equal(1.1f, effect.main.Duration, 0.001f);
        // Each layer is a child of the effect, in the order of the recipe.
        var (ring, sparks) = (effect.Transform[0].Get<ParticleSystem>()!, effect.Transform[1].Get<ParticleSystem>()!);
        // 13 steps make about 0.217 seconds, just after the sparks begin and well before the ring
        // ends.
        for (var i = 0; i < 13; i++)
            Engine.Step(1 / 60f);
        Assert.Equal(1, ring.ParticleCount);
        Assert.Equal(3, sparks.ParticleCount);
        // Half way through its life a spark is midway between red and green, and its alpha midway
        // between 1 and 0.5.
        Assert.Equal(new Color(0.5f, 0.5f, 0, 0.75f), sparks.colorOverLifetime.Color.At(0.5f, 0), (a, b) =>
            MathF.Abs(a.R - b.R) + MathF.Abs(a.G - b.G) + MathF.Abs(a.A - b.A) < 0.02f);
        // 73 steps in all make about 1.217 seconds, which is past the duration of 1.1.
        for (var i = 0; i < 60; i++)
            Engine.Step(1 / 60f);
        Assert.False(effect.IsAlive());
    }

    [Fact]
    public void Mistakes_are_told_with_their_line()
    {
        Build("""
            ring: { sprite: dott, life: 0.4 }
            sparks: { sprite: dot, live: 1 }
            """);
        // Both mistakes must come out of a single run, in the order of the lines, so the first one
        // may not end the reading.
        Assert.Equal(
            [
                "effects/battle/hit.yaml:1: there is no sprite \"dott\" in art/fx; did you mean dot?",
                "effects/battle/hit.yaml:2: sparks: effects know no \"live\"; did you mean life?",
            ],
            _report.Errors.Select(e => e.ToString()));
    }

    private void Build(string recipe)
    {
        _folder.Write("in/art/style.svg", "<svg/>");
        // The id "dot" of the group, not the name of the file, is what recipes call the sprite.
        _folder.Write(
            "in/art/fx/dots.svg",
            """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16"><g id="dot"><path d="M2 2h12v12h-12z"/></g></svg>""");
        _folder.Write("in/effects/battle/hit.yaml", recipe);
        _folder.Build(_report, new DrawStep(), new AtlasStep(), new EffectStep());
    }
}
