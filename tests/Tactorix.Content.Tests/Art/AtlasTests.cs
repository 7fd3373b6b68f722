/*
 * Follows drawings through the DrawStep and the AtlasStep to sprites that the engine loads. Build
 * writes a drawing into the folder "in", runs the steps, insists that nothing was reported, starts
 * the engine on "out" and loads the atlas. The test of mistakes stops after Run and reads the
 * report instead. The folder and the report belong to one test, and Dispose shuts down the engine
 * before it deletes the folder that the engine was started on.
 */
using System.Numerics;
using Enginekit.Platform.Headless;
using SkiaSharp;
using Tactorix.Content.Art;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Art;

/// <summary>From a drawing to the sprites that the game gets.</summary>
public sealed class AtlasTests : IDisposable
{
    private readonly TempFolder _folder = new();
    private readonly Report _report = new();

    [Fact]
    public void Sprites_keep_their_place_in_the_frame_they_were_drawn_in()
    {
        var atlas = Build("ui/sheet", """
            <g id="dot" data-box="20,0,40,40"><path d="M30 5h20v10h-20z" fill="#f00"/></g>
            <g id="crown" data-box="20,20,40,40"><path d="M20 10h40v50h-40z" fill="#00f"/></g>
            <g id="frame" data-box="60,0,30,30" data-slice="4,5,6,7"><path d="M62 2h26v26h-26z" fill="#0f0"/></g>
            """);

        var dot = atlas.GetSprite("dot")!;
        Assert.Equal(new Vector2(40, 40), dot.Size);
        // The middle of the frame is (40, 20) and y turns to point up. The path from (30, 5) to
        // (50, 15) thus covers x from -10 to 10 and y from 5 to 15, before the half unit is added.
        Assert.Equal(new Rect(-10.5f, 4.5f, 21, 11), dot.LocalRect); // half a unit more on each side, for smooth edges
        Assert.Equal(SKColors.Red, ColorAtMiddle(dot));

        var crown = atlas.GetSprite("crown")!;
        Assert.Equal(new Vector2(40, 40), crown.Size);
        // The path begins at y = 10, which is 30 above the middle of the frame at 40.
        Assert.Equal(30.5f, crown.LocalRect.Max.Y); // it extends beyond its frame

        var frame = atlas.GetSprite("frame")!;
        // A sprite with slices keeps its whole frame, although its path leaves 2 units free on
        // each side, since its borders are measured from the edge of the frame.
        Assert.Equal(new Rect(-15, -15, 30, 30), frame.LocalRect);
        // The border holds the first, fourth, third and second number of data-slice, each doubled.
        Assert.Equal(new Vector4(8, 14, 12, 10), frame.Border);
    }

    [Fact]
    public void Parts_of_a_figure_hang_at_their_joints()
    {
        var atlas = Build("monsters/radlin", """
            <g id="head" data-parent="root" data-pivot="25,25"><path d="M10 10h30v30h-30z"/></g>
            <g id="eyes_closed" data-parent="head" display="none"><path d="M20 20h10v5h-10z"/></g>
            """);
        // Without a box the picture of 100 x 50 is the frame, so (25, 25) is a quarter across and
        // half way up.
        Assert.Equal(new Vector2(0.25f, 0.5f), atlas.GetSprite("head")!.Pivot);
        // A part without a pivot takes the place of its parent's joint. It becomes a sprite even
        // though the drawing hides it.
        Assert.Equal(new Vector2(0.25f, 0.5f), atlas.GetSprite("eyes_closed")!.Pivot);
    }

    [Theory]
    [InlineData("<g id='a' data-box='1,2,3'/>", "art/ui/sheet.svg: \"1,2,3\" should be four numbers")]
    [InlineData("<g id='a'></svg>", "art/ui/sheet.svg:1: ")]
    [InlineData("<g id='a'><path d='M0 0h9v9z' filter='url(#toy)'/></g>", "art/ui/sheet.svg: nothing is called \"toy\"; what all drawings share stands between")]
    [InlineData("<g id='a'><path d='M0 0h9v9z'/><use href='#boot'/></g>", "art/ui/sheet.svg: nothing is called \"boot\"; ")]
    public void Mistakes_are_told_with_their_file(string groups, string expected)
    {
        Write("ui/sheet", groups);
        Run();
        // Only the beginning is compared, so the rest of a message may change. Single also makes
        // sure that one mistake is not reported twice.
        Assert.StartsWith(expected, Assert.Single(_report.Errors).ToString());
    }

    public void Dispose()
    {
        Engine.Shutdown();
        _folder.Dispose();
    }

    private SpriteAtlas Build(string name, string groups)
    {
        Write(name, groups);
        Run();
        Assert.Empty(_report.Mistakes);
        Engine.Start(new HeadlessHost(), new() { ContentFolder = _folder["out"] });
        // Drawings below "ui/" go into one atlas called "ui", while any other drawing has an atlas
        // of its own name.
        return Resources.Load<SpriteAtlas>("Atlases/" + (name.StartsWith("ui/") ? "ui" : name))!;
    }

    private void Write(string name, string groups)
    {
        // The shared style is empty here, which is why a filter like "toy" cannot be found in
        // these tests.
        _folder.Write("in/art/style.svg", "<svg/>");
        _folder.Write($"in/art/{name}.svg", $"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 50'>{groups}</svg>");
    }

    private void Run() =>
        _folder.Build(_report, new DrawStep(), new AtlasStep());

    private SKColor ColorAtMiddle(Sprite sprite)
    {
        using var page = SKBitmap.Decode(_folder["out/resources/Atlases/ui.1.png"]);
        // The rectangle counts y from the bottom of the page and the bitmap counts it from the
        // top.
        return page.GetPixel((int)sprite.Rect.Center.X, page.Height - 1 - (int)sprite.Rect.Center.Y);
    }
}
