/*
 * Measures what a large widget screen costs when it opens, when it rests and when one item moves
 * in or out. Run starts the engine on the headless host, sets up camera and root, and has
 * MakeScreen build a template that is not placed under the root. Each opening clones the template
 * beneath the root, so one template serves all rounds. The measurements share one engine, which is
 * therefore started first and shut down last.
 */
using System.Diagnostics;
using Enginekit;
using Enginekit.Platform.Headless;

namespace Benchmarks.Engine;

/// <summary>A screen of the widget toolkit with 300 elements: buttons with labels that differ.</summary>
public sealed class InterfaceSuite : Suite
{
    private const int Elements = 300;
    private const float Frame = 1 / 60f;

    public override void Run()
    {
        Enginekit.Engine.Start(new HeadlessHost(), new());
        new SceneItem("Camera").Add<Camera>().Owner.Add<WidgetEventCamera>();
        var root = new SceneItem("Root").Add<UIRoot>();
        var screen = MakeScreen();

        // The first openings teach the machine's compiler; the letters are drawn anew each time.
        var best = double.MaxValue;
        for (var i = 0; i < 30; i++)
        {
            GlyphPages.Empty();
            var start = Stopwatch.GetTimestamp();
            var open = Blueprint.Clone(screen, root.Transform);
            Enginekit.Engine.Step(Frame);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // The clock has been read by now. The clone goes and one more frame passes, so that
            // the next opening doesn't pay for this removal.
            SceneObject.DestroyNow(open);
            Enginekit.Engine.Step(Frame);
        }
        Report("open a screen of 300 elements", best, "ms", 16);
        Report("letters drawn for it", GlyphPages.Count, "", 1000);

        Blueprint.Clone(screen, root.Transform);
        Takes("a frame of that screen at rest", static () => Enginekit.Engine.Step(Frame), 800);
        Allocates("memory for such a frame", static () => Enginekit.Engine.Step(Frame));
        var pooled = new SceneItem("Pooled", root.Owner);
        var on = false;
        Takes("a frame in which an item comes or goes", () =>
        {
            // One move for each call: the first takes the item out of the root, the second puts it
            // back, and so on.
            pooled.Transform.SetParent((on = !on) ? null : root.Transform, keepWorld: false);
            Enginekit.Engine.Step(Frame);
        }, 800);
        Enginekit.Engine.Shutdown();
    }

    private static SceneItem MakeScreen()
    {
        var font = Font.BuiltIn("Roboto-Black");
        var picture = new Texture(64, 64);
        var screen = new SceneItem("Screen", null, null, active: true);
        screen.AddQuietly(typeof(Panel));
        // Each turn adds two elements, a button and its label, so 150 turns make 300.
        for (var i = 0; i < Elements / 2; i++)
        {
            var button = new SceneItem($"Button {i}", screen, null, active: true);
            // Fifteen columns 70 apart and ten rows 60 apart, centred on the origin: button 0 lies
            // at (-490, -270), button 149 at (490, 270).
            button.Transform.LocalPosition = new(i % 15 * 70 - 490, i / 15 * 60 - 270, 0);
            var back = (TextureWidget)button.AddQuietly(typeof(TextureWidget));
            (back.Texture, back.Width, back.Height) = (picture, 66, 56);
            ((BoxCollider)button.AddQuietly(typeof(BoxCollider))).Size = new(66, 56, 0);
            var label = (LabelWidget)new SceneItem("Label", button, null, active: true).AddQuietly(typeof(LabelWidget));
            (label.BitmapFont, label.Text, label.Width, label.FontSize) = (font, $"{(char)('A' + i % 26)}{(char)('a' + i % 25)} {i}", 60, 12 + i % 5 * 2);
            (label.EffectStyle, label.Depth) = (LabelEffect.Outline, 1);
        }
        return screen;
    }
}
