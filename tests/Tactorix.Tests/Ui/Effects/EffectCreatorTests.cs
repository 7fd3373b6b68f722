/*
 * Checks how effects are loaded, created beneath a parent, sorted above windows and shown where
 * the player taps. The constructor writes small effect files and lists them in an EffectsLoader,
 * which can fetch them over several frames. EffectCreator makes nothing until its Init has run;
 * after that an effect that is not loaded yet is fetched on demand. The tap test goes through the
 * MouseEffectListener, which chooses the effect itself.
 */
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Tests.Ui.Effects;

public sealed class EffectCreatorTests : GameTest
{
    private readonly EffectsLoader _loader;

    public EffectCreatorTests()
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources", EffectsLoader.ResourcesPath)).FullName;
        foreach (var name in new[] { "Stars_Effect", "Tap_Effect", "Tap_Locked_Effect" })
            File.WriteAllText(Path.Combine(folder, name + ".xml"), $"<item name='{name}'><item name='Spark'/></item>");
        Place<Initializer>();
        _loader = Place<EffectsLoader>();
        // Missing_Effect is listed without a file on purpose: it must neither throw nor keep the
        // loading from finishing.
        _loader.EffectFiles = ["Stars_Effect", "Missing_Effect", "Tap_Effect", "Tap_Locked_Effect"];
    }

    [Fact]
    public void Effects_load_one_by_one_and_what_is_late_is_taken_at_once()
    {
        var parent = new SceneItem("Parent") { Layer = 5 };
        EffectCreator.CreateEffect("Stars_Effect", parent, default); // too early: nothing happens
        _loader.CreateResourceRequests();
        // Stops about halfway, so that Init meets a list of which part is still to come.
        while (EffectsLoader.LoadProgress < 0.5f)
            Frames(1);
        Assert.False(EffectCreator.IsReady);
        EffectCreator.Init();
        SceneItem? made = null;
        EffectCreator.CreateEffect("Tap_Effect", parent, new(1, 2, 3), lifeTime: 1, loadedCallback: effect => made = effect);
        EffectCreator.CreateEffect("Missing_Effect", parent, default);
        // One child, from Tap_Effect: the missing effect made nothing, and the call that came too
        // early was not made up for later.
        Assert.Equal(1, parent.Transform.ChildCount);
        Assert.Equal("Tap_Effect", made!.Name);
        // The layer of the parent reaches the children of the effect too, not just its root.
        Assert.Equal(5, made.Transform[0].Owner.Layer);
        Assert.Equal(new(1, 2, 3), made.Transform.LocalPosition);
        // A name that was never listed is an error of the caller, unlike a listed one whose file
        // is absent.
        Assert.Throws<ArgumentException>(() => EffectCreator.CreateEffect("Unlisted", parent, default));
        // The lifetime of 1 s is 60 frames; the rest is slack for the removal.
        Frames(70);
        Assert.Equal(0, parent.Transform.ChildCount);
        Assert.True(EffectsLoader.isDone);
        Assert.Equal(1f, EffectsLoader.LoadProgress);
    }

    [Theory]
    [InlineData("Panel", "Depth")]
    [InlineData("Canvas", "_order")]
    public void An_effect_is_drawn_over_the_window_that_it_belongs_to(string type, string order)
    {
        var folder = Path.Combine(ContentFolder, "resources");
        // Replaces the file from the constructor, which must happen before Init loads it.
        File.WriteAllText(
            Path.Combine(folder, EffectsLoader.ResourcesPath, "Stars_Effect.xml"),
            "<item><item><node type='ParticleRenderer' SortingOrder='1'/></item></item>");
        File.WriteAllText(Path.Combine(folder, "Window.xml"), $"<item><node type='{type}' {order}='900'/><item name='Icon'/></item>");
        var icon = Blueprint.Clone(Resources.Load<SceneItem>("Window")!).Transform[0].Owner;
        EffectCreator.Init();
        EffectCreator.CreateEffect("Stars_Effect", icon, default);
        Frames(2);
        // The window's 900 and the renderer's own 1 make 901, so 902 demands a further step above
        // the window. The upper bound keeps the effect from rising far beyond it.
        Assert.InRange(icon.GetInChildren<ParticleRenderer>()!.SortingOrder, 902, 1500);
    }

    [Theory]
    [InlineData(true, "Tap_Effect")]
    [InlineData(false, "Tap_Locked_Effect")]
    public void A_tap_is_answered_where_it_falls(bool interactive, string effect)
    {
        EffectCreator.Init();
        var camera = new SceneItem("UI_Camera").Add<Camera>();
        var listener = Place<MouseEffectListener>();
        ButtonListener.SetAllButtonsInteractive(interactive);
        Host.Press(new(50, 60));
        Frames(5);
        var shown = Assert.Single(Enumerable.Range(0, listener.Transform.ChildCount).Select(i => listener.Transform[i]));
        Assert.Equal(effect, shown.Owner.Name);
        // The way back through the camera must end at the pressed point, which checks the
        // conversion from screen to world without knowing the camera's scale.
        var seen = camera.WorldToScreen(shown.Position);
        Assert.Equal((50, 60), (MathF.Round(seen.X), MathF.Round(seen.Y)));
    }
}
