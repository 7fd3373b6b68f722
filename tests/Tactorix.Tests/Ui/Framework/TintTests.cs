/*
 * Checks effects that change a look for a while and must then restore it: faded widgets, and
 * trails that are switched off when an effect is used again. Between them stands the lookup of
 * named colours, read from an asset that the test writes itself. The restoring tests change the
 * state more than once or under way, so that a helper which remembers the changed state instead of
 * the first one fails.
 */
using Tactorix.Ui.Effects.Trails;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Tests.Ui.Framework;

public sealed class TintTests : ControlTest
{
    [Fact]
    public void Dimmed_widgets_find_their_colours_again_also_when_counted_meanwhile()
    {
        // The widget lies in an inactive item, so GetIcons has to gather inactive children as
        // well.
        var fade = Make<WidgetFade>("<node type='WidgetFade'/><item name='Off' active='false'><node type='Widget'/></item>");
        var widget = fade.GetInChildren<Widget>(inactive: true)!;
        fade.GetIcons();
        fade.SetFaded(true);
        Assert.Equal(new(0.5f, 0.5f, 0.5f, 0.8f), widget.Color);
        // Counting while faded must not take the dimmed 0.5 for the true colour, or the widget
        // would stay grey afterwards.
        fade.RecountColors();
        fade.SetFaded(false);
        Assert.Equal(Color.White, widget.Color);
    }

    [Fact]
    public void Of_two_colours_with_one_name_the_first_counts()
    {
        File.WriteAllText(
            Path.Combine(Directory.CreateDirectory(Path.Combine(ContentFolder, "resources")).FullName, "HubColors.xml"),
            "<asset type='SOHubColoring'><HubColors><e Tag='a' Color='#ff0000'/><e Tag='a' Color='#00ff00'/><e Tag='b' Color='#0000ff'/></HubColors></asset>");
        Assert.Equal(Color.Red, HubColors.GetColor("a"));
        Assert.Equal(Color.White, HubColors.GetColor("?"));
        // Names are counted once, so "b" is second with index 1, whereas blue is the third entry
        // and has colour index 2. An unknown name gives 0 as well, the same index as "a".
        Assert.Equal(1, HubColors.GetTagIndex("b"));
        Assert.Equal(0, HubColors.GetTagIndex("?"));
        Assert.Equal(2, HubColors.GetColorIndexIfAny(Color.Blue));
        Assert.Equal(0, HubColors.GetColorIndexIfAny(Color.Green));
    }

    [Fact]
    public void Trails_of_a_used_effect_come_back_after_four_frames()
    {
        var trail = Make<TrailRenderer>(
            "<node type='TrailDisableHelper'/><item name='Tail'><node type='TrailRenderer' time='0.7'/></item>");
        var effect = trail.Transform.Parent!.Owner;
        Assert.True(trail.Enabled);
        Assert.Equal(0.7f, trail.time);
        // The second round begins while the trail is still off with time 0. Had the helper saved
        // that 0 as the trail's own time, 0.7 could not come back below.
        for (var i = 0; i < 2; i++)
        {
            effect.SetActive(false);
            effect.SetActive(true);
            Frames(1);
            Assert.False(trail.Enabled);
            Assert.Equal(0, trail.time);
        }
        Frames(4);
        Assert.True(trail.Enabled);
        Assert.Equal(0.7f, trail.time);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Particles_get_back_only_the_trails_that_they_had(bool had)
    {
        var particles = Place<ParticleSystem>();
        particles.trails.Enabled = had;
        particles.Owner.Add<ParticleTrailHelper>();
        // The trails go off as soon as the helper is added, with no frame between. Their former
        // state returns later, so trails that were off stay off.
        Assert.False(particles.trails.Enabled);
        Frames(2);
        Assert.Equal(had, particles.trails.Enabled);
    }
}
