/*
 * Measures frames with 20,000 sprites, first at rest, then with every one turned before the step.
 * FillScreen makes the sprites and returns their transforms, which TurnAndFrame uses. The draw
 * calls are counted last, over a single frame.
 */
using System.Numerics;
using Enginekit.Platform.Headless;

namespace Benchmarks.Engine;

/// <summary>What drawing costs the processor; the GPU draws nothing here.</summary>
public sealed partial class EngineSuite
{
    private const int Sprites = 20_000, Pages = 4;

    private void DrawSprites()
    {
        var host = new HeadlessHost();
        Enginekit.Engine.Start(host, new());
        new SceneItem("Camera").Add<Camera>();
        var all = FillScreen();
        Takes("20,000 sprites from 4 pages, at rest", Frame, 4000, runs: 20);
        Takes("20,000 sprites from 4 pages, all turning", TurnAndFrame, 4000, runs: 20);
        Allocates("20,000 sprites: memory", TurnAndFrame);
        // Clears what the measurements added up, so that the count belongs to the one frame that
        // follows. Four pages in a row need 4 calls, and passing to the second buffer one more,
        // which is the limit of 5.
        host.Gpu.Reset();
        Frame();
        Report("draw calls for 3 page changes, 2 buffers", host.Gpu.DrawCalls, "calls", Pages + 1);
        Enginekit.Engine.Shutdown();

        void TurnAndFrame()
        {
            foreach (var sprite in all)
                sprite.LocalEuler = new(0, 0, Time.Now * 10);
            Frame();
        }

        static void Frame() => Enginekit.Engine.Step(1 / 60f);
    }

    private static Transform[] FillScreen()
    {
        var pages = Enumerable.Range(0, Pages).Select(_ => new Texture(256, 256)).ToArray();
        var all = new Transform[Sprites];
        for (var i = 0; i < Sprites; i++)
        {
            var sprite = new SceneItem("Sprite").Add<SpriteRenderer>();
            sprite.Sprite = Sprite.Create(pages[i % Pages], new(i % 8 * 32, 0, 32, 32), new(0.5f, 0.5f), 1);
            // Neighbours in creation order lie on different pages; sorting by page brings each
            // page's sprites together, where otherwise nearly every sprite would change the page.
            sprite.SortingOrder = i % Pages;
            sprite.Color = new(1, 1, 1, 0.5f);
            // 200 columns and 100 rows, 5 apart, from (-500, -250) to (495, 245).
            sprite.Transform.LocalPosition = new Vector3(i % 200 * 5 - 500, i / 200 * 5 - 250, 0);
            all[i] = sprite.Transform;
        }
        return all;
    }
}
