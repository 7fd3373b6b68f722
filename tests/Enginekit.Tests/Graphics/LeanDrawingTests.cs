/*
 * Draws to a real window and checks that leaving out hidden or unchanged areas saves work without
 * changing the picture. Tests build scenes of generated pictures, step the engine and look at
 * three things: the filled area, the captured pixels and the number of decodings. To get a picture
 * to compare with, they switch the trimmer off for one frame, draw the same scene in full and
 * switch it on again. Without a screen nothing is started and the tests are skipped.
 */
using System.Numerics;
using Enginekit.Platform;
using Enginekit.Platform.Lean;
using Enginekit.Platform.Sdl;
using SkiaSharp;

namespace Enginekit.Tests.Graphics;

/// <summary>What the real window leaves out must not be missed. One unit is one pixel; (0, 0) is the middle.</summary>
public sealed class LeanDrawingTests : IDisposable
{
    private const int Width = 330, Height = 203; // no whole number of tiles

    private readonly SdlHost _host = null!;
    /// <summary>
    /// The fixed seed gives the same scenes in every run. One call more or less changes all that
    /// follow.
    /// </summary>
    private readonly Random _random = new(3);
    /// <summary>
    /// Counts how often a picture's data is opened, less the one time that each needs for its size.
    /// </summary>
    private int _decodings;

    public LeanDrawingTests()
    {
        if (ScreenFact.Missing)
            return; // the tests are skipped
        Engine.Start(_host = new("Test", Width, Height), new());
        var camera = new SceneItem("Camera").Add<Camera>();
        // Half of the height in units equals half of it in pixels, which makes one unit one pixel.
        camera.OrthoSize = Height / 2f;
        camera.Clear = new Color(0, 0, 1);
    }

    public void Dispose() => Engine.Shutdown();

    [ScreenFact]
    public void A_restless_scene_looks_as_if_all_of_it_were_drawn_in_every_frame()
    {
        Texture[] pictures = [Picture(256, hasHole: false), Picture(256, hasHole: true), Picture(32, hasHole: true)];
        var gray = new Material(Shader.Find("Widgets/TransparentColoured")!);
        gray.SetKeyword("GRAYSCALE_ON", true);
        var panel = new SceneItem("Panel").Add<Panel>();
        var sprites = Enumerable.Range(0, 18).Select(i => Show(pictures[i % 3], i % 4 == 0 ? panel.Owner : null)).ToList();
        // This is number 16, which also lies in the panel, so the changing material and the
        // clipping meet in one sprite.
        sprites[^2].SharedMaterial = gray;
        sprites.ForEach(Toss);
        for (var round = 0; round < 40; round++)
        {
            // Each of the three frames is drawn after its changes, as the loop's last step, so the
            // capture below shows the newest state.
            for (var frame = 0; frame < 3; frame++, Draw())
            {
                Toss(sprites[_random.Next(sprites.Count)]);
                if (_random.Next(3) == 0)
                    gray.Set("_GrayscaleEffectAmount", _random.NextSingle());
                if (_random.Next(3) == 0)
                    panel.ClipRegion = new(_random.Next(-50, 50) + 0.3f, 0.3f, _random.Next(40, 300), 150);
            }
            var lean = Capture();
            // Nothing moves between the two captures, so any difference comes from the trimming.
            _host.Lean.Trimmer.IsOn = false;
            Draw();
            _host.Lean.Trimmer.IsOn = true;
            var whole = Capture();
            // Compares red, green and blue but not alpha; a pixel is wrong if one of them is more
            // than 8 off.
            var wrong = Enumerable.Range(0, Width * Height)
                .Count(at => Enumerable.Range(at * 4, 3).Any(i => Math.Abs(lean[i] - whole[i]) > 8));
            Assert.True(wrong <= 8, $"{wrong} pixels differ in round {round}"); // the middle of a pixel may lie just on a slanted edge
            Draw();
        }
    }

    [ScreenFact]
    public void Hidden_and_unchanged_areas_are_not_drawn_again()
    {
        var behind = Show(Picture(256, hasHole: true));
        // At twice its size this solid picture is 512 wide and covers the whole window, so the one
        // behind it must not cost anything.
        Show(Picture(256, hasHole: false)).Transform.LocalScale = new(2);
        var front = Show(Picture(32, hasHole: true));
        Draw();
        // The covering picture fills the window once. The small one adds at most 32 * 32 of 66990
        // pixels, about 0.015.
        Assert.InRange(Draw(() => _host.Lean.Trimmer.ForgetWindow()), 1, 1.02);
        Assert.Equal(0, Draw(() => behind.Transform.Position = new(20, 0, 0)));
        // A small move has to redraw the old and the new place of the front picture, and little
        // else.
        Assert.InRange(Draw(() => front.Transform.Position = new(3, 0, 0)), 0.02, 0.08);
    }

    [ScreenFact]
    public void What_stands_still_behind_a_veil_is_not_drawn_for_what_moves_before_it()
    {
        List<SpriteRenderer> behind = [.. Enumerable.Range(0, 4).Select(_ => Show(Picture(256, hasHole: true)))];
        behind.ForEach(sprite => sprite.Transform.LocalScale = new(1.5f));
        // One white pixel, scaled to 1000 units and tinted half clear, covers the window but lets
        // the scene behind show through.
        var white = new Texture(1, 1);
        white.SetPixels([Color.White]);
        white.Apply();
        var veil = Show(white);
        veil.Transform.LocalScale = new(1000);
        veil.Color = new(0.1f, 0, 0.3f, 0.6f);
        var before = Show(Picture(256, hasHole: true));
        double Turn() => Draw(() => before.Transform.LocalEuler += new Vector3(0, 0, 10));
        double Fade()
        {
            veil.Color = veil.Color with { A = veil.Color.A - 0.02f };
            return Turn();
        }

        Turn();
        // The cost while what lies behind is still drawn along. Two frames later, with nothing
        // changed there, it has to be halved at least.
        var whole = Turn();
        Turn();
        Assert.InRange(Turn(), 0.1, whole / 2);
        Check();
        for (var round = 0; round < 10; round++)
        {
            // One to four frames pass between this change and the check, so the picture is
            // compared at different moments after a disturbance.
            behind[round % 4].Transform.Position = new(round * 10, 0, 0);
            for (var frame = 0; frame <= round % 4; frame++)
                Turn();
            Check();
        }
        Fade();
        // A veil that changes must itself be filled over the whole window, hence at least 1, but
        // the sprites behind it have to be saved still.
        Assert.InRange(Fade(), 1, whole - 0.5);
        Check();

        veil.Enabled = before.Enabled = false;
        Turn();
        veil.Enabled = true;
        Assert.InRange(Turn(), 1, 1.1); // the scene that it falls on is there already
        Check();

        void Check()
        {
            var lean = Capture();
            _host.Lean.Trimmer.IsOn = false;
            Draw();
            _host.Lean.Trimmer.IsOn = true;
            // Counts single bytes, not pixels. The two turns after it let the trimmed drawing
            // settle again before the test goes on.
            Assert.InRange(lean.Zip(Capture()).Count(pair => Math.Abs(pair.First - pair.Second) > 8), 0, 24);
            Turn();
            Turn();
        }
    }

    [ScreenFact]
    public void Pictures_are_held_only_while_and_as_large_as_they_are_seen()
    {
        var large = Show(Picture(3600, hasHole: false));
        var small = Show(Picture(256, hasHole: true));
        // Its left edge lies at 872, far outside the window, so it must not be decoded at all.
        Show(Picture(256, hasHole: false)).Transform.Position = new(1000, 0, 0);
        small.Transform.LocalScale = new(0.25f);
        Draw();
        var before = Capture();
        Engine.Step(5); // however long a frame takes
        Engine.Step(5);
        // Time alone must not drop what is still seen: two frames of five seconds leave both
        // pictures as they are.
        Assert.Equal(2, _decodings);
        Assert.Equal([PageLevels.Full, PageLevels.Smaller], Held());

        large.Enabled = false;
        small.Transform.LocalScale = Vector3.One;
        for (var i = 0; i < 10; i++)
            Engine.Step(0.3f);
        // After three seconds out of sight the large picture is gone. The small one, now at full
        // size, has been loaded with all its levels.
        Assert.Equal([PageLevels.All], Held());

        large.Enabled = true;
        small.Transform.LocalScale = new(0.25f);
        Draw();
        // The two new decodings are the small picture's full size and the large one's return;
        // shrinking the small one again needs none.
        Assert.Equal(4, _decodings);
        Assert.True(before.Zip(Capture()).All(pair => Math.Abs(pair.First - pair.Second) <= 2));
    }

    [ScreenFact]
    public void A_closed_window_shows_what_it_had_covered_without_decoding_it_again()
    {
        Show(Picture(2100, hasHole: false));
        var window = Show(Picture(1000, hasHole: false));
        window.Transform.LocalScale = new(3);
        Draw();
        // The first picture is covered for three seconds but still enabled, so it has to be kept,
        // unlike a disabled one.
        for (var i = 0; i < 10; i++)
            Engine.Step(0.3f);
        window.Enabled = false;
        Draw();
        Assert.Equal(2, _decodings);
    }

    private static SpriteRenderer Show(Texture picture, SceneItem? parent = null)
    {
        var renderer = new SceneItem("Sprite", parent).Add<SpriteRenderer>();
        renderer.Sprite = Sprite.Create(picture, new(0, 0, picture.Width, picture.Height), new(0.5f), 1);
        return renderer;
    }

    /// <summary>
    /// Leaves out pages that do not come from a picture file.
    /// </summary>
    private IEnumerable<PageLevels> Held() => _host.Lean.Pages.OnCard.Where(page => page.File != null).Select(page => page.Held);

    private void Toss(SpriteRenderer sprite)
    {
        var at = sprite.Transform;
        at.Position = new(_random.Next(-160, 160) + 0.23f, _random.Next(-100, 100) + 0.23f, 0);
        // About half of the sprites stay upright, so that straight and slanted edges both occur.
        at.LocalEuler = new(0, 0, _random.Next(2) * _random.Next(360));
        at.LocalScale = new Vector3(_random.Next(2) * 2 - 1, 1, 1) * (_random.Next(1, 5) * 0.3f);
        sprite.Color = _random.Next(4) == 0 ? new(1, 0.5f, 1, 0.6f) : Color.White;
    }

    /// <summary>Smooth colours; with a hole, an empty middle and empty corners.</summary>
    private Texture Picture(int side, bool hasHole)
    {
        using var bitmap = new SKBitmap(side, side);
        using var canvas = new SKCanvas(bitmap);
        using var shade = SKShader.CreateLinearGradient(
            default, new(side, side / 2), [SKColors.Red, SKColors.Yellow, SKColors.Green], SKShaderTileMode.Clamp);
        // The ring reaches from 5/24 to 11/24 of the side, which leaves the middle and the corners
        // empty. Without a hole, a disc with the side as its radius covers even the corners.
        using var paint = new SKPaint { Shader = shade, IsAntialias = true, IsStroke = hasHole, StrokeWidth = side / 4f };
        canvas.Clear();
        canvas.DrawCircle(side / 2f, side / 2f, hasHole ? side / 3f : side, paint);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        // The stream may be opened long after the bitmap is gone, so it needs bytes of its own.
        var bytes = png.ToArray();
        _decodings--; // its size is read first
        return new(PictureFile.Open("picture", () =>
        {
            // Pictures may be opened on several threads at once, which a plain increment would
            // miscount.
            Interlocked.Increment(ref _decodings);
            return new MemoryStream(bytes);
        })!, readable: false);
    }

    /// <returns>How many times the window's area was filled.</returns>
    private double Draw(Action? change = null)
    {
        change?.Invoke();
        _host.Lean.Calls.Filled = 0;
        Engine.Step(1 / 60f);
        return _host.Lean.Calls.Filled / (Width * Height);
    }

    private byte[] Capture()
    {
        var pixels = new byte[Width * Height * 4];
        _host.Gpu.Capture(Width, Height, pixels);
        return pixels;
    }
}
