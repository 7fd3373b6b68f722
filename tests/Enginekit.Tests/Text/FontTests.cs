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
        var outline = Outline.Of(font.Material, 20);
        Assert.Equal(2, outline.Width);
        Assert.Equal(-1, outline.Offset.Y);
        Assert.Equal("2B1238", outline.Color.ToHex());
        Assert.True(new TextBlock { Font = font, Text = "a" }.Size2D.X > 0);
    }

    [Fact]
    public void Texts_name_the_pictures_of_a_resource()
    {
        Write("resources/Fonts/InlinePictures.xml", """<asset type="InlinePictureSet"><Pictures><e key="no"/></Pictures></asset>""");
        Assert.True(InlinePictures.TryGet("no", out _));
        Assert.False(InlinePictures.TryGet("yes", out _));
    }
}
