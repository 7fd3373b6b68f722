using System.Numerics;
using Enginekit.Platform;
using Enginekit.Platform.OpenGl;
using Enginekit.Platform.Sdl;

namespace Tactorix.Tools.Light;

/// <summary>What a moment of the game costs the machine.</summary>
/// <param name="Frame">Milliseconds of processor time, all threads but the compiler's.</param>
/// <param name="WholeFrame">The same when nothing can stay of the frame before, as while the camera moves.</param>
/// <param name="Floor">The same for a bare window, measured in turns with it.</param>
/// <param name="Windows">How many times the window's area is filled.</param>
internal readonly record struct Weight(
    double Frame, double WholeFrame, double Floor, double Megabytes, double PictureMegabytes, double Windows);

/// <summary>Weighs frames against the floor: a window that shows one picture, drawn as a plain program would.</summary>
internal sealed class Scales(SdlHost host)
{
    private const int Frames = 7;
    private const double Megabyte = 1 << 20;

    private static readonly int[] Quad = [0, 1, 2, 0, 2, 3];

    /// <summary>
    /// The middle one of some frames, since other threads may be at work. Game and floor take turns, since the machine's speed changes.
    /// </summary>
    public Weight Weigh(Action frame)
    {
        Cost(frame); // its pictures are decoded
        var megabytes = Environment.WorkingSet / Megabyte;
        var picture = NewPicture();
        List<double> frames = [], floors = [], wholes = [];
        host.Lean.Calls.Filled = 0;
        for (var i = 0; i < Frames; i++)
        {
            frames.Add(Cost(frame));
            floors.Add(FloorCost(picture));
        }
        var filled = host.Lean.Calls.Filled / Frames / host.Width / host.Height;
        for (var i = 0; i < 3; i++)
        {
            host.Lean.Trimmer.ForgetWindow();
            wholes.Add(Cost(Engine.Draw));
        }
        host.Card.DropTexture(picture);
        return new(
            Median(frames), Median(wholes), Median(floors), megabytes, host.Lean.Pages.OnCard.Sum(page => page.Bytes) / Megabyte, filled);
    }

    public Weight WeighFloor()
    {
        var picture = NewPicture();
        var cost = Median([.. Enumerable.Range(0, 5 * Frames).Select(_ => FloorCost(picture))]);
        var megabytes = Environment.WorkingSet / Megabyte;
        host.Card.DropTexture(picture);
        return new(cost, cost, cost, megabytes, 0, 1);
    }

    /// <summary>The largest pictures that the card holds.</summary>
    public string NamePictures() => string.Join(", ", host.Lean.Pages.OnCard.OrderByDescending(page => page.Bytes).Take(5)
        .Select(page => $"{page.File?.Name ?? "made"} {page.Bytes / Megabyte:0}"));

    private static double Median(List<double> costs) => costs.Order().ElementAt(costs.Count / 2);

    private static GpuVertex Corner(float x, float y) =>
        new() { Position = new(x * 2 - 1, y * 2 - 1, 0, 1), Uv = new Vector2(x, y), Color = Color.White };

    private uint NewPicture()
    {
        using var memory = new PixelMemory(host.Width * host.Height * 4);
        var pixels = memory.GetSpan();
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = i % 4 == 3 ? byte.MaxValue : (byte)(i / 7);
        return host.Card.AddTexture(host.Width, host.Height, pixels, levels: 1, Gl.Rgba, Gl.Rgba);
    }

    private double FloorCost(uint picture)
    {
        host.Card.DrawDirectly(true);
        var cost = Cost(() =>
        {
            host.Card.Clear(Color.Black);
            host.Card.Draw(
                [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], Quad,
                [new(0, Quad.Length, picture, 0, 0, Needs.Picture | Needs.Blending)]);
        });
        host.Card.DrawDirectly(false);
        return cost;
    }

    private double Cost(Action frame)
    {
        var compiling = CompilerThread.ProcessorTime;
        var before = Environment.CpuUsage.TotalTime;
        frame();
        host.Present();
        var all = Environment.CpuUsage.TotalTime - before;
        compiling = CompilerThread.ProcessorTime - compiling;
        // The time for compiling is less than nothing if that thread has ended.
        return (all - (compiling > default(TimeSpan) ? compiling : default)).TotalMilliseconds;
    }
}
