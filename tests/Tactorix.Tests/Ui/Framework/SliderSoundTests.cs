/*
 * Counts the audio sources that play before and after a slider moves, to see whether the move was
 * heard. The sources belong to a copy of the SoundManager blueprint made for each test, which is
 * why the built content folder is used.
 */
using Tactorix.Assets.Sounds;
using Tactorix.Ui.Framework.SmallControls;

namespace Tactorix.Tests.Ui.Framework;

public sealed class SliderSoundTests : GameTest
{
    private readonly SoundManager _sounds;

    public SliderSoundTests() => _sounds = Blueprint.Clone(Resources.Load<SoundManager>("Blueprints/SoundManager")!);

    protected override string ContentFolder => BuiltContent.Folder;

    /// <summary>
    /// The slider stands at 1 when the sound is added. From there 0.92 is only 0.08 away, but 0.85
    /// is 0.15 away and ticks. The drop to 0.1 is a jump, silent but taken as the new starting
    /// point, so 0.15 is too near to tick.
    /// </summary>
    [Theory]
    [InlineData(0.95f, 0.92f, false)]
    [InlineData(0.95f, 0.85f, true)] // counted from the last tick
    [InlineData(0.1f, 0.15f, false)]
    public void A_slider_ticks_with_each_tenth_but_not_for_a_jump(float first, float second, bool ticks)
    {
        var slider = Place<WidgetSlider>();
        slider.Value = 1;
        slider.Owner.Add<UISliderSound>();
        Frames(1);
        var before = Playing();
        slider.Value = first;
        slider.Value = second;
        Assert.Equal(ticks ? 1 : 0, Playing() - before);
    }

    [Fact]
    public void A_canvas_slider_plays_its_sound_only_after_a_visible_move()
    {
        Frames(1);
        var (bar, before) = (new UISliderSoundCNVS(), Playing());
        // A value 0.0007 below 1 stays silent, and one 0.0014 below is heard.
        bar.TryPlaySound(0.9993f);
        Assert.Equal(before, Playing());
        bar.TryPlaySound(0.9986f);
        Assert.Equal(before + 1, Playing());
    }

    private int Playing()
    {
        var sources = new List<AudioSource>();
        _sounds.GetAllInChildren(sources, inactive: false);
        return sources.Count(source => source.IsPlaying);
    }
}
