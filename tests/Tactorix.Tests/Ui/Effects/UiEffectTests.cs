/*
 * Checks pooled interface effects, icons flying to a counter, and trails flying to a target.
 * Blueprints and presets are written as XML into the content folder before the code that loads
 * them runs. For trails a small effect manager is registered with Locator; it counts what is lent
 * and given back. Several tests destroy an owner halfway and require that the callbacks still
 * arrive, since callers wait for them.
 */
using System.Numerics;
using Tactorix.Battle.View;
using Tactorix.Ui.Effects.Flights;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Effects.Trails;

namespace Tactorix.Tests.Ui.Effects;

public sealed class UiEffectTests : GameTest
{
    public UiEffectTests()
    {
        Write(
            "Blueprints/Effects/Bank/fx_glow",
            "<item name='fx_glow'><node type='ParticleRenderer' SortingOrder='2'/><node type='UIEffect' isChild='true'/></item>");
        Write($"Blueprints/Effects/{UiEffectManager.FoilEffectWdgtName}", "<item name='foil'/>");
        Place<Initializer>();
    }

    public override void Dispose()
    {
        // The manager is reached through static members, so effects it holds would otherwise carry
        // over into the next test.
        UiEffectManager.Reset();
        base.Dispose();
    }

    [Fact]
    public void An_effect_is_shown_once_and_comes_back_to_its_pool()
    {
        var panel = Place<Panel>();
        panel.Depth = 10;
        SceneItem? shown = null;
        UiEffectManager.SetEffectOnParent("fx_glow", "/Bank/", panel.Owner, ref shown, resetEffectPosition: true);
        var first = shown!;
        // The reference is already filled, so the shown effect is kept and the different folder
        // makes no difference.
        UiEffectManager.SetEffectOnParent("fx_glow", "/elsewhere/", panel.Owner, ref shown, resetEffectPosition: true);
        Assert.Same(first, shown);
        Frames(1);
        // The panel's 10 and the renderer's 2 make 12, and the order follows when the depth
        // changes to 20.
        Assert.Equal(12, first.Get<ParticleRenderer>()!.SortingOrder);
        panel.Depth = 20;
        Frames(1);
        Assert.Equal(22, first.Get<ParticleRenderer>()!.SortingOrder);

        UiEffectManager.PushEffect(panel.Owner, ref shown);
        Assert.Null(shown);
        Assert.Equal(0, panel.Transform.ChildCount);
        // The pushed effect comes back as the same instance, although no folder is given this
        // time.
        Assert.Same(first, UiEffectManager.GetEffect("fx_glow", ""));
        Assert.Null(UiEffectManager.GetEffect("fx_none", "/"));
        ExpectLogged("Blueprint is NULL for effect fx_none");
        ExpectLogged("UiEffectManager create effect exception!");

        Assert.True(UiEffectManager.ContainsEffect(UiEffectManager.FoilEffectWdgtName, "/"));
        UiEffectManager.DisposeAll();
        // With no pool left to return to, the effect is destroyed instead of being kept.
        UiEffectManager.PushEffect(first); // its pool has gone
        Frames(1);
        Assert.True(first == null);
        Assert.NotNull(UiEffectManager.GetBlueprintEffect(UiEffectManager.FoilEffectWdgtName));
    }

    /// <summary>
    /// The pairs 4 and 5, and 100 and 101, lie on either side of a step, so a shifted boundary
    /// fails here.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(4, 1)]
    [InlineData(5, 2)]
    [InlineData(100, 5)]
    [InlineData(101, 6)]
    [InlineData(145, 7)]
    [InlineData(10_000, 12)]
    public void More_icons_stand_for_more_but_never_a_crowd(int amount, int icons) =>
        Assert.Equal(icons, ResourceFlyController.GetPartsCount(amount));

    [Fact]
    public void A_counter_hears_of_a_flight_whose_window_has_gone()
    {
        Write("Blueprints/UIElements/ResourceFlyEffect", """
            <item><node type='Panel'/><node type='ResourceFlyEffect' Example='@Example'/><item name='Example'><node type='SpriteWidget'/></item></item>
            """);
        Place<ResourceFlyController>();
        var (window, heard) = (new SceneItem("Window").Transform, new List<string>());
        ResourceFlyController.ShowEffect(
            "coin", 3, default, new(100, 0, 0), new ResourceFlyEffectPreset(), () => heard.Add("all"), () => heard.Add("first"), window);
        Frames(20);
        // The flight loses its parent before it is over. Both callbacks must still come, once each
        // and with the first arrival before the last.
        SceneObject.DestroyNow(window.Owner);
        Frames(60);
        Assert.Equal(["first", "all"], heard);
    }

    [Fact]
    public void Trails_swing_to_their_left_and_tell_when_the_last_has_arrived()
    {
        // The first curve swings out by 10 at 0.25 and ends at 0.5; the second is flat and ends at
        // 1. With two trails, one therefore arrives earlier than the other.
        Write("TrailPresets/test", """
            <asset type='TrailPreset' trailEffect='trail' reachDestinationEffect='end' effectSpace='Battle3D' inputPointSpace='Battle3D' targetPointSpace='Battle3D' cycleCurves='true'>
              <traectoryCurves><e><key t='0' v='0'/><key t='0.25' v='10'/><key t='0.5' v='0'/></e><e><key t='0' v='0'/><key t='1' v='0'/></e></traectoryCurves>
            </asset>
            """);
        var effects = new Effects();
        Locator.Register<IEffectManager>(effects);
        var (parent, arrived) = (new SceneItem("Parent").Transform, false);
        new TrailAnimation("test", 1).Animate([new(0, 0, 0), new(0, 0, 0)], new(100, 0, 0), parent).Done(() => arrived = true);
        Frames(21);
        // Both trails fly along X, so left means a higher Y, and the highest trail is the one with
        // the bent curve. Halfway it should be at 50 with the full swing of 10.
        var bent = effects.Lent.MaxBy(trail => trail.Transform.Position.Y)!.Transform.Position;
        Assert.InRange(Vector3.Distance(bent, new(50, 10, 0)), 0, 1);
        Frames(40);
        // One trail is back but the other is still flying, so the promise has to wait.
        Assert.False(arrived);
        Assert.Equal(1, effects.Back);
        Frames(10);
        Assert.True(arrived);
        Assert.Equal(2, effects.Back);
        Assert.Equal("end", effects.Lent[^1].Name);

        arrived = false;
        new TrailAnimation("test", 1).Animate([new(0, 0, 0)], new(100, 0, 0), parent).Done(() => arrived = true);
        // Without its parent the flight cannot finish normally, but the promise must still resolve
        // or whoever waits for it would hang.
        SceneObject.DestroyNow(parent.Owner); // the match ends meanwhile
        Frames(80);
        Assert.True(arrived);
    }

    private void Write(string path, string xml)
    {
        var file = Path.Combine(ContentFolder, "resources", path + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, xml);
    }

    /// <summary>
    /// Records effects instead of pooling them. GetEffect makes a new item on each call, so Lent
    /// also keeps the order of requests; PushEffect only counts, which leaves returned trails in
    /// place for a test to inspect.
    /// </summary>
    private sealed class Effects : IEffectManager
    {
        public List<SceneItem> Lent { get; } = [];

        public int Back { get; private set; }

        public IPromise LoadEffect(string effectName, int startPoolSize) => new Deferred().Resolve();

        public SceneItem? GetEffect(string effectName, bool useDummy)
        {
            Lent.Add(new(effectName));
            return Lent[^1];
        }

        public void PushEffect(SceneItem? effect) => Back++;

        public void UnloadPool(string effectName)
        {
        }

        public void UnloadAllPools()
        {
        }
    }
}
