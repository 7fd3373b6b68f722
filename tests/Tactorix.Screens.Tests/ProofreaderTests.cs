/*
 * Starts the engine on a headless host, puts one label on the gallery stage and checks what the
 * proofreader complains about after reading it. Each case runs in a new instance of the class, and
 * Dispose takes the engine down and renews the services between cases.
 */
using Enginekit.Platform.Headless;
using Tactorix.Tools.Gallery;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests;

public sealed class ProofreaderTests : IDisposable
{
    private readonly Proofreader _reader = new();

    public void Dispose()
    {
        Engine.Shutdown();
        FreshServices.Make();
    }

    [Theory]
    [InlineData("Tea is ready", LabelOverflow.Clip, 0, "")]
    [InlineData("Tea is ready, and so is the cake", LabelOverflow.Clip, 0, "is cut")]
    [InlineData("Serviettenringschublade", LabelOverflow.ResizeHeight, 0, "breaks inside a word")]
    [InlineData("A cup of tea, and your friends are back on their feet. Or two cups, and a slice of cake.", LabelOverflow.Shrink, 0, "is shrunk")]
    [InlineData("T\ne\na\n,\nt\no\no", LabelOverflow.Shrink, 0, "overflows its box")]
    [InlineData("Tea is ready, and so is the cake", LabelOverflow.Resize, 500, "leaves the screen")]
    [InlineData("Tea ☕", LabelOverflow.Clip, 0, "lacks the glyph ☕")]
    [InlineData("#tea_time", LabelOverflow.Clip, 0, "raw #tea_time")]
    [InlineData("%val% cups", LabelOverflow.Clip, 0, "raw %val%")]
    [InlineData("2 cup|,s", LabelOverflow.Clip, 0, "raw p|,s")]
    public void The_proofreader_finds_each_kind_of_fault(string text, LabelOverflow overflow, float x, string fault)
    {
        var hand = new ScriptedInput(new HeadlessHost());
        Engine.Start(hand, new() { ContentFolder = BuiltContent.Folder });
        var label = new GalleryStage(hand).Note("", x, 0);
        label.Overflow = overflow;
        // Font size and box are the same in each case, so only the text, the overflow mode and x
        // decide which fault appears.
        label.FontSize = 20;
        label.Width = 140;
        label.Height = 30;
        label.Text = text;
        _reader.Read("here");
        // A case that names no fault tolerates none; the others look for one matching message and
        // let further ones pass.
        if (fault.Length == 0)
            Assert.Empty(_reader.Faults);
        else
            Assert.Contains(_reader.Faults, found => found.Contains(fault));
    }
}
