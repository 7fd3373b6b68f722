/*
 * Checks fonts described by XML, the release of memory held by font faces, and pictures that texts
 * refer to by key. Descriptions are written or loaded through the helpers of the base class and
 * then looked up by resource path, as a running program would do.
 */
using Enginekit.Platform;

namespace Enginekit.Tests.Text;

public sealed class FontTests : EngineTest
{
    [Fact]
    public void A_description_names_a_face_and_looks()
    {
        var font = Load<Font>(
            "Fonts/Title",
            """<asset type="Font" face="Roboto-Black"><look name="Inked" outline="#2b1238" width="0.1" lip="0.05"/></asset>""")!;
        Assert.Same(font, Resources.Load<Font>("Fonts/Title"));
        Assert.Equal("Title", font.Name);
        Assert.Equal("Inked", font.Material.Name);
        Assert.Same(font.Texture, font.Material.MainTexture);
        // Widths in a look are fractions of the text size: 0.1 x 20 = 2 for the outline and 0.05 x
        // 20 = 1 downwards for the lip.
        var outline = Outline.Of(font.Material, 20);
        Assert.Equal(2, outline.Width);
        Assert.Equal(-1, outline.Offset.Y);
        Assert.Equal("2B1238", outline.Color.ToHex());
        Assert.True(new TextBlock { Font = font, Text = "a" }.Size2D.X > 0);
    }

    [Fact]
    public void Fonts_that_are_no_longer_used_take_no_memory()
    {
        const int Size = 4 << 20;
        var file = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Fonts", "Roboto-Black.ttf"));
        // Padding the file to 4 MiB makes a face that stays in memory easy to see in the working
        // set.
        Array.Resize(ref file, Size);
        var care = new HeapCare();
        // A first round settles one-time costs before the measurement. If the 20 faces after it
        // each kept 4 MiB, that would be 80 MiB, twice the allowed 40.
        UseFonts(2);
        var before = Environment.WorkingSet;
        UseFonts(20);
        Assert.True(Environment.WorkingSet - before < 10 * Size);

        void UseFonts(int count)
        {
            for (var i = 0; i < count; i++)
            {
                Draw();
                care.Collect();
                // Memory outside the managed heap may be freed only by finalizers, so the loop
                // waits for them before it reads the next face.
                GC.WaitForPendingFinalizers();
            }
        }

        // Reading the face in a method of its own leaves no reference to it in the loop that
        // collects.
        void Draw() => Assert.NotNull(FontFace.Read(file)!.PathOf(5, size: 12));
    }

    [Fact]
    public void Texts_name_the_pictures_of_a_resource()
    {
        Write("resources/Fonts/InlinePictures.xml", """<asset type="InlinePictureSet"><Pictures><e key="no"/></Pictures></asset>""");
        // The key counts as known although its entry has no picture.
        Assert.True(InlinePictures.TryGet("no", out _));
        Assert.False(InlinePictures.TryGet("yes", out _));
    }
}
