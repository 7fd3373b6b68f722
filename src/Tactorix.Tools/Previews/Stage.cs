using System.Numerics;
using Enginekit.Platform.Sdl;
using Tactorix.Assets.Packages;

namespace Tactorix.Tools.Previews;

/// <summary>An empty scene with a camera that zooms in on its contents.</summary>
internal sealed class Stage(SdlHost host)
{
    private static readonly Color32 Ground = new(0xc9, 0xb7, 0x9a);

    private Camera _camera = null!;

    /// <summary>The parent of what is shown.</summary>
    public SceneItem Root { get; private set; } = null!;

    /// <summary>Off for things that bring their own camera.</summary>
    public bool Fits { get; set; }

    /// <summary>Pixels for a unit, counted from the top left corner; without it the picture is filled.</summary>
    public float? Scale { get; set; }

    /// <summary>Frames of a sixtieth of a second that pass before the picture is taken.</summary>
    public int Frames { get; set; }

    /// <summary>Stops what would otherwise continue after the picture. Runs once, before the stage is cleared.</summary>
    public Action? OnClear { get; set; }

    public void Clear()
    {
        OnClear?.Invoke();
        OnClear = null;
        foreach (var root in Scenes.Active!.Roots.ToList())
            SceneObject.DestroyNow(root);
        while (Scenes.Count > 1)
        {
            Scenes.Unload(Scenes.At(1));
            Step();
        }
        Root = new("Stage");
        Root.Add<UIRoot>();
        Root.Add<Panel>(); // widgets show on a panel only
        _camera = new SceneItem("Camera") { Tag = "MainCamera" }.Add<Camera>();
        _camera.Clear = Ground;
        _camera.OrthoSize *= 20;
        Fits = true;
        Scale = null;
        Frames = 30;
    }

    /// <summary>Writes a name below something.</summary>
    public void Label(string text, Vector3 at)
    {
        var label = new SceneItem("Label", Root).Add<LabelWidget>();
        label.BitmapFont = Resources.Load<Font>("Fonts/Body");
        label.FontSize = 26;
        label.Overflow = LabelOverflow.Resize;
        label.Color = new Color(0.17f, 0.07f, 0.22f);
        label.Text = text;
        label.Transform.LocalPosition = at;
    }

    /// <summary>Lets the frames pass and brings the camera into place.</summary>
    public void Settle()
    {
        _camera.Enabled = Fits;
        for (var i = 0; i < Frames; i++)
            Step();
        if (Scale is { } scale)
        {
            _camera.OrthoSize = host.Height / 2f / scale;
            _camera.Transform.Position = new(host.Width / 2f / scale, -host.Height / 2f / scale, 0);
        }
        for (var i = 0; i < 3 && Fits && Scale == null; i++) // from far away first, then nearer and more exactly
        {
            if (FindDrawn() is not { } seen)
                return;
            var (from, to) = (_camera.ScreenToWorld(new(seen.Min, 0)), _camera.ScreenToWorld(new(seen.Max, 0)));
            var size = to - from;
            _camera.Transform.Position = (from + to) / 2 * new Vector3(1, 1, 0);
            _camera.OrthoSize = MathF.Max(size.Y, size.X * host.Height / host.Width) / 2 * 1.1f;
            Engine.Step(0);
        }
        Engine.Step(0); // letters are drawn sharp once their size has settled
    }

    private void Step()
    {
        host.Present();
        Engine.Step(1 / 60f);
        LocalPackages.Await(); // the picture is the same however long it takes
    }

    /// <summary>The part of the window, from the bottom left, that shows anything but the background.</summary>
    private Rect? FindDrawn()
    {
        var (width, height) = (host.Width, host.Height);
        var pixels = new byte[width * height * 4];
        host.Gpu.Capture(width, height, pixels);
        var (min, max) = (new Vector2(width, height), Vector2.Zero);
        for (var i = 0; i < width * height; i++)
        {
            if (new Color32(pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2]) == Ground)
                continue;
            var at = new Vector2(i % width, height - 1 - i / width);
            (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at + Vector2.One));
        }
        return max == Vector2.Zero ? null : Rect.FromMinMax(min, max);
    }
}
