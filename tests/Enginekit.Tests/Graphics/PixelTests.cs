/*
 * Checks rendering by comparing colours read back from real frames. The constructor starts an
 * engine on the fixture's window with a camera that clears to blue, and Dispose shuts the engine
 * down while the window stays open. A test builds its scene, often through Paint, and then calls
 * Draw, which steps the engine once and returns a lookup into the captured pixels. A lookup keeps
 * the bytes of its own frame, so after a change to the scene Draw has to be called again.
 */
using System.Numerics;

namespace Enginekit.Tests.Graphics;

/// <summary>Draws in a real window and looks at the pixels. One unit is one pixel; (0, 0) is the middle.</summary>
public sealed class PixelTests : IClassFixture<WindowFixture>, IDisposable
{
    private const int Width = SharedWindow.PixelsWide, Height = SharedWindow.PixelsHigh;
    private readonly SharedWindow _host;

    public PixelTests(WindowFixture fixture)
    {
        _host = fixture.Window;
        // Without a screen the shared window has no host behind it, so the engine could not use
        // it.
        if (ScreenFact.Missing)
            return; // the tests are skipped
        Engine.Start(_host, new());
        var camera = new SceneItem("Camera").Add<Camera>();
        // Half the height of the view in units: 50 units up and 50 down cover the 100 pixels,
        // which makes one unit one pixel.
        camera.OrthoSize = Height / 2f;
        // The expected colours count on this blue: where nothing covers it, 255 remains in the
        // blue channel.
        camera.Clear = new Color(0, 0, 1);
    }

    public void Dispose() => Engine.Shutdown();

    [ScreenFact]
    public void Colours_mix_by_their_opacity_and_alpha_0_adds_light()
    {
        Paint(new(-90, -10, 20, 20), (painter, place, rect) => painter.Rectangle(place, rect, default, new Color(1, 0, 0).Premultiplied()));
        // Premultiplied, this is (0.5, 0, 0, 0.5): red gives 128, and half of the background's
        // blue stays, 127.
        Paint(new(-60, -10, 20, 20), (painter, place, rect) =>
            painter.Rectangle(place, rect, default, new Color(1, 0, 0, 0.5f).Premultiplied()));
        // Alpha 0 takes nothing away from the background, so 100 and 200 are added to its (0, 0,
        // 255).
        Paint(new(-30, -10, 20, 20), (painter, place, rect) => painter.Rectangle(place, rect, default, new Color32(100, 200, 0, 0)));
        var seen = Draw();
        Assert.Equal(new(255, 0, 0), seen(-80, 0));
        Assert.Equal(new(128, 0, 127), seen(-50, 0));
        Assert.Equal(new(100, 200, 255), seen(-20, 0));
        // The rectangles reach up to y = 10, so this pixel shows the bare background.
        Assert.Equal(new(0, 0, 255), seen(-80, 12));
    }

    [ScreenFact]
    public void A_sprite_stands_upright_on_its_pivot_and_turns_counter_clockwise()
    {
        var picture = new Texture(2, 2);
        picture.SetPixels([Color.Red, Color.Green, Color.White, Color.Black]); // the bottom row first
        picture.Apply();
        var sprite = new SceneItem("Sprite").Add<SpriteRenderer>();
        sprite.Sprite = Sprite.Create(picture, new(0, 0, 2, 2), new(0, 0), 0.05f); // 40 units wide
        var seen = Draw();
        // The pivot puts the lower left corner at (0, 0), and each texel is 20 units wide, so 4
        // and 36 fall into different texels.
        Assert.Equal(
            [Color.Red, Color.Green, Color.White, Color.Black], new Color32[] { seen(4, 4), seen(36, 4), seen(4, 36), seen(36, 36) });
        sprite.Transform.LocalEuler = new(0, 0, 90);
        // A quarter turn counter-clockwise takes (x, y) to (-y, x): the bottom row, seen before at
        // (4, 4) and (36, 4), now stands at (-4, 4) and (-4, 36).
        seen = Draw();
        Assert.Equal([Color.Red, Color.Green], new Color32[] { seen(-4, 4), seen(-4, 36) });
    }

    [ScreenFact]
    public void Clips_cut_to_the_pixel_lie_inside_each_other_and_fade_when_soft()
    {
        Paint(new(-100, -50, 200, 100), (painter, place, rect) =>
        {
            painter.PushClip(place, new(-80, -40, 60, 80));
            // The two clips overlap from x = -60 to -20 and from y = -20 to 40. The checks take
            // the last pixel outside and the first inside at each of these edges.
            painter.PushClip(place, new(-60, -20, 100, 100));
            painter.Use(null);
            painter.Rectangle(place, rect, default, Color.White);
            painter.PopClip();
            painter.PopClip();
            // The last argument is the width of the soft edge: opacity climbs from 0 at x = 0 to 1
            // at x = 40.
            painter.PushClip(place, new(0, -50, 80, 100), new(40, 0));
            painter.Use(null);
            painter.Rectangle(place, rect, default, Color.White);
            painter.PopClip();
        });
        var seen = Draw();
        Assert.Equal([false, true, true, false], new[] { seen(-61, 0), seen(-60, 0), seen(-21, 0), seen(-20, 0) }.Select(c => c.R == 255));
        Assert.Equal(
            [false, true, true, false], new[] { seen(-50, -21), seen(-50, -20), seen(-50, 39), seen(-50, 40) }.Select(c => c.R == 255));
        // The middle of pixel 20 gives 20.5 / 40 of 255, about 131, and that of pixel 10 about 67;
        // the ranges leave room for rounding.
        Assert.InRange(seen(20, 0).R, 125, 135);
        Assert.InRange(seen(10, 0).R, 60, 72);
    }

    [ScreenFact]
    public void A_panel_clips_the_sprites_below_it_too()
    {
        var panel = new SceneItem("Panel").Add<Panel>();
        panel.ClipRegion = new(0, 0, 40, 200); // middle and size
        var picture = new Texture(1, 1);
        picture.SetPixels([Color.White]);
        foreach (var parent in (SceneItem?[])[panel.Owner, null])
        {
            // The item in between makes the sprite a grandchild of the panel, so a clip that
            // reached direct children alone would fail here.
            var sprite = new SceneItem("Sprite", new SceneItem("Between", parent)).Add<SpriteRenderer>();
            sprite.Sprite = Sprite.Create(picture, new(0, 0, 1, 1), new(0.5f, 0.5f), 0.02f); // 50 units wide
            sprite.Transform.Position = new(parent == null ? 60 : 20, 0, 0);
        }
        var seen = Draw();
        // The panel's clip ends at x = 20. Its sprite spans -5 to 45 and is cut there, so 22 is
        // dark; the free sprite spans 35 to 85 and is seen whole, at 40 and 80.
        Assert.Equal([255, 255, 0, 255, 255], new[] { 0, 19, 22, 40, 80 }.Select(x => (int)seen(x, 0).R));
    }

    [ScreenFact]
    public void Effects_change_the_colour_and_keep_the_opacity()
    {
        var gray = new Material(Shader.Find("Widgets/TransparentColoured")!);
        gray.SetKeyword("GRAYSCALE_ON", true);
        gray.Set("_GrayscaleEffectAmount", 1f);
        var white = new Material(Shader.Find("SprFx/Standard/WhiteFX")!);
        white.Set("_Distortion", 1f);
        Paint(new(-90, -10, 20, 20), (painter, place, rect) => painter.Rectangle(place, rect, default, Color.Red), gray);
        Paint(
            new(-60, -10, 20, 20),
            (painter, place, rect) => painter.Rectangle(place, rect, default, new Color(1, 0, 0, 0.5f).Premultiplied()), white);
        var seen = Draw();
        // Full red turns to grey with the usual luma weight: 255 * 0.299 is 76.
        Assert.Equal(new(76, 76, 76), seen(-80, 0));
        // The red has become white at the same half opacity: 128 in each channel, plus the 127 of
        // blue that shines through.
        Assert.Equal(new(128, 128, 255), seen(-50, 0));
        white.Set("_Distortion", 0f);
        // The material is changed after a frame was drawn with it, and the next frame has to show
        // the new value.
        Assert.Equal(new(128, 0, 127), Draw()(-50, 0));
    }

    [ScreenFact]
    public void More_effects_than_rows_are_drawn_all_the_same()
    {
        for (var i = 0; i < 300; i++)
        {
            var fill = new Material(Shader.Find("Widgets/TransparentColoured")!);
            fill.SetKeyword("FILLCOLOR_ON", true);
            // The index is spread over two channels because a byte ends at 255: 299 becomes red 43
            // and blue 1. Each square thus has its own colour, and a mixed-up material shows.
            fill.Set("_FillColor", new Color32((byte)(i % 256), 0, (byte)(i / 256)));
            fill.Set("_FillColorAmount", 1f);
            Paint(
                new(-100 + i % 100 * 2, -50 + i / 100 * 2, 2, 2),
                (painter, place, rect) => painter.Rectangle(place, rect, default, Color.White), fill);
        }
        var seen = Draw();
        for (var i = 0; i < 300; i++)
            Assert.Equal(new((byte)(i % 256), 0, (byte)(i / 256)), seen(-100 + i % 100 * 2, -50 + i / 100 * 2));
    }

    [ScreenFact]
    public void A_blink_crosses_the_whole_sprite()
    {
        var blink = new Material(Shader.Find("MyEffects/GlobalBlinkHorisontal")!);
        blink.Set("_Color2", Color.White);
        blink.Set("_Size", 0.2f);
        var sprite = new SceneItem("Sprite").Add<SpriteRenderer>();
        sprite.Sprite = Sprite.Create(new Texture(1, 1), new(0, 0, 1, 1), new(0.5f, 0.5f), 0.01f); // 100 units wide
        // The sprite is black, so the red that is read below comes from the blink alone.
        sprite.Sprite.Texture.SetPixels([new(0, 0, 0)]);
        sprite.SharedMaterial = blink;
        var brightest = new List<int>();
        foreach (var share in (float[])[0.2f, 0.5f, 0.8f])
        {
            blink.Set("_Distortion", share);
            var seen = Draw();
            brightest.Add(Enumerable.Range(-50, 100).MaxBy(x => (int)seen(x, -49).R));
        }
        // The answers may be up to 11 pixels off. The last expected place, 57, lies beyond the
        // final pixel at 49, so 46 to 49 pass.
        Assert.Equal([-42, 12, 57], brightest.Select(x => x), (a, b) => Math.Abs(a - b) < 12);
    }

    [ScreenFact]
    public void Sectors_beyond_the_current_one_lie_in_mist()
    {
        var where = new Texture(2, 1); // sector 3 on the left, 4 on the right
        where.SetPixels([new(48, 0, 0), new(64, 0, 0)]);
        var map = new Material(Shader.Find("Maps/Sectors")!);
        map.Set("_MainTex2", where);
        map.Set("_CurrentSector", 3);
        Paint(new(-50, -50, 100, 100), (painter, place, rect) => painter.Rectangle(place, rect, new(0, 1, 1, 0), Color.Red), map);
        var seen = Draw();
        Assert.Equal(Color.Red, (Color)seen(-40, 0));
        // Sector 4 lies beyond the current sector 3, so the right half, painted pure red, must
        // show much blue.
        Assert.True(seen(40, 0).B > 150);
        map.Set("_CurrentSector", 4);
        Assert.Equal(Color.Red, (Color)Draw()(40, 0));
    }

    [ScreenFact]
    public void Noise_differs_from_place_to_place_and_moves()
    {
        var noise = new Material(Shader.Find("Particles/Noise")!);
        noise.Set("_Noise_ST", new Vector4(0.2f, 0.2f, 0, 0.9f));
        Paint(
            new(-50, -50, 100, 100),
            (painter, place, rect) => painter.Rectangle(place, rect, new(0, 1, 1, 0), new Color32(255, 0, 0, 0)), noise);
        var row = Enumerable.Range(-50, 100).ToArray();
        var seen = Draw();
        var before = row.Select(x => (int)seen(x, 0).R).ToList();
        // The row must vary by at least 60 in all, while neighbours may differ by 40 at most.
        Assert.InRange(before.Max() - before.Min(), 60, 255);
        Assert.All(before.Zip(before.Skip(1)), pair => Assert.InRange(Math.Abs(pair.First - pair.Second), 0, 40)); // patches, no grain
        // Thirty steps of 1/60 give the pattern half a second to move.
        for (var i = 0; i < 30; i++)
            seen = Draw();
        Assert.NotEqual(before, row.Select(x => (int)seen(x, 0).R));
    }

    [ScreenFact]
    public void Any_number_of_sprites_reaches_the_screen()
    {
        const int many = 20_000; // more corners than one buffer takes
        // The rectangle given here goes unused; the loop places one of its own on each of the 200
        // * 100 pixels.
        Paint(new(0, 0, 1, 1), (painter, place, rect) =>
        {
            for (var i = 0; i < many; i++)
                painter.Rectangle(
                    place, new(i % Width - Width / 2, i / Width - Height / 2, 1, 1), default, new Color32(255, (byte)(i % 7), 0));
        });
        Draw();
        var seen = Draw();
        // Green repeats every 7 pixels and 200 is no multiple of 7, so neighbours differ along a
        // row and between rows, and a shifted batch is noticed.
        for (var i = 0; i < many; i++)
            Assert.Equal(new(255, (byte)(i % 7), 0), seen(i % Width - Width / 2, i / Width - Height / 2));
    }

    [ScreenFact]
    public void The_window_can_be_copied_after_a_camera_has_drawn()
    {
        Texture? copy = null;
        Paint(new(-100, -50, 100, 100), (painter, place, rect) => painter.Rectangle(place, rect, default, Color.Red));
        // The copy has to be made inside this callback: after the frame, Screen.Capture throws, as
        // the last check shows.
        Camera.All[0].AfterRender += () => copy = Screen.Capture();
        Draw();
        var pixels = copy!.GetPixels();
        // The rectangle covers the left half, so a row begins red and ends in the blue of the
        // background.
        Assert.Equal([new(255, 0, 0), new(0, 0, 255)], new[] { pixels[0], pixels[Width - 1] });
        Assert.Throws<InvalidOperationException>(Screen.Capture);
    }

    /// <summary>
    /// Adds a node that binds the material and then calls draw, with the node's own matrix and the
    /// given rectangle. This happens anew when a frame is drawn, so material values set between two
    /// calls of Draw take effect.
    /// </summary>
    private static void Paint(Rect rect, Action<Painter, Matrix4x4, Rect> draw, Material? material = null)
    {
        var painted = new SceneItem("Painted").Add<Painted>();
        painted.Action = painter =>
        {
            painter.Use(material);
            draw(painter, painted.Transform.LocalToWorld, rect);
        };
    }

    /// <summary>Draws one frame; the answer gives the colour of the pixel whose lower left corner lies at x, y.</summary>
    private Func<int, int, Color32> Draw()
    {
        // Presenting comes before the step, so the frame drawn by Step has not been presented yet
        // when it is captured.
        _host.Present();
        Engine.Step(1 / 60f);
        var pixels = new byte[Width * Height * 4];
        _host.Gpu.Capture(Width, Height, pixels);
        return (x, y) =>
        {
            // The captured rows run from the top down, four bytes a pixel: (0, 0) is row 49,
            // column 100, byte 39600. x must lie in -100 to 99 and y in -50 to 49; an x beyond
            // that can land in a neighbouring row unnoticed.
            var at = ((Height / 2 - 1 - y) * Width + x + Width / 2) * 4;
            return new(pixels[at], pixels[at + 1], pixels[at + 2]);
        };
    }
}
