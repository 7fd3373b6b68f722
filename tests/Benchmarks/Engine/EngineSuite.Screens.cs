/*
 * Compares the two interface toolkits by opening the same kind of screen in each. OpenScreen
 * builds a template with the given button maker, clones it repeatedly to find the quickest
 * opening, then leaves one clone standing to measure frames at rest and frames in which an item
 * changes its parent. The makers differ only in toolkit, spacing and styling; both take their
 * labels from TextOf and share one picture and one font.
 */
using System.Diagnostics;

namespace Benchmarks.Engine;

public sealed partial class EngineSuite
{
    private const int Elements = 300;
    private const float FrameTime = 1 / 60f;

    /// <summary>A screen of 300 elements in either toolkit: buttons with labels that differ.</summary>
    private void OpenScreens()
    {
        OpenScreen("widgets", typeof(Panel), MakeWidgetButton);
        OpenScreen("canvas elements", typeof(Canvas), MakeCanvasButton);
    }

    private void OpenScreen(string kind, Type top, Action<SceneItem, int> makeButton)
    {
        Start();
        var camera = new SceneItem("Camera").Add<Camera>();
        camera.Owner.Add<WidgetEventCamera>();
        camera.Owner.Add<EventSystem>();
        var root = new SceneItem("Root").Add<UIRoot>();
        // The template has no parent of its own; the clones measured below are put under the root.
        var screen = new SceneItem("Screen", null, null, active: true);
        screen.AddQuietly(top);
        // Each button counts as two elements, its back and its label, so 150 buttons make the 300.
        for (var i = 0; i < Elements / 2; i++)
            makeButton(screen, i);

        // The first openings include compiling; the letters are drawn again each time.
        var best = double.MaxValue;
        for (var i = 0; i < 30; i++)
        {
            GlyphPages.Empty();
            var start = Stopwatch.GetTimestamp();
            var open = Blueprint.Clone(screen, root.Transform);
            // Part of the measured time, since work left to the first frame belongs to the opening
            // too. The step after the destruction is outside it, so clearing up does not burden
            // the next round.
            Enginekit.Engine.Step(FrameTime);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            SceneObject.DestroyNow(open);
            Enginekit.Engine.Step(FrameTime);
        }
        Report($"open a screen of {Elements} {kind}", best, "ms", 16);
        Report("letters drawn for it", GlyphPages.Count, "", 1000);

        // The clones of the loop are gone, so another is needed for the frames at rest to have a
        // screen in them.
        Blueprint.Clone(screen, root.Transform);
        Takes("a frame of that screen at rest", static () => Enginekit.Engine.Step(FrameTime), 800);
        Allocates("memory for such a frame", static () => Enginekit.Engine.Step(FrameTime));
        var pooled = new SceneItem("Pooled", root.Owner);
        var on = false;
        Takes("a frame in which an item comes or goes", () =>
        {
            // The first call takes the item out to no parent, the next puts it back under the
            // root, and so on: each measured frame holds exactly one change.
            pooled.Transform.SetParent((on = !on) ? null : root.Transform, keepWorld: false);
            Enginekit.Engine.Step(FrameTime);
        }, 800);
        Enginekit.Engine.Shutdown();
    }

    private static void MakeWidgetButton(SceneItem screen, int i)
    {
        var button = new SceneItem($"Button {i}", screen, null, active: true);
        // Fifteen to a row: button 32 is in column 2 of row 2, at (2 * 70 - 490, 2 * 60 - 270) =
        // (-350, -150).
        button.Transform.LocalPosition = new(i % 15 * 70 - 490, i / 15 * 60 - 270, 0);
        var back = (TextureWidget)button.AddQuietly(typeof(TextureWidget));
        back.Texture = Picture;
        back.Width = 66;
        back.Height = 56;
        ((BoxCollider)button.AddQuietly(typeof(BoxCollider))).Size = new(66, 56, 0);
        var label = (LabelWidget)new SceneItem("Label", button, null, active: true).AddQuietly(typeof(LabelWidget));
        label.BitmapFont = Letters;
        label.Text = TextOf(i);
        label.Width = 60;
        // Runs through 12, 14, 16, 18 and 20, so letters are needed in five sizes.
        label.FontSize = 12 + i % 5 * 2;
        label.EffectStyle = LabelEffect.Outline;
        label.Depth = 1;
    }

    private static void MakeCanvasButton(SceneItem screen, int i)
    {
        var button = (CanvasImage)new SceneItem($"Button {i}", screen, null, active: true).AddQuietly(typeof(CanvasImage));
        button.Rect.AnchoredPosition = new(i % 15 * 100 - 700, i / 15 * 80 - 360);
        button.Rect.SizeDelta = new(94, 74);
        button.Sprite = Sprite.Create(Picture);
        var label = (CanvasText)new SceneItem("Label", button.Item, null, active: true).AddQuietly(typeof(CanvasText));
        label.Font = Letters;
        label.Text = TextOf(i);
        label.FontSize = 17 + i % 5 * 3;
        // A material for each label, so that setting the outline leaves the font's own material as
        // it is.
        var look = new Material(Letters.Material);
        look.Set("_OutlineColor", Color.Black);
        look.Set("_OutlineWidth", 0.1f);
        label.FontSharedMaterial = look;
    }

    /// <summary>
    /// The number makes each text unique, while the letters vary: 27 gives "Bc 27", as 27 % 26 = 1
    /// and 27 % 25 = 2.
    /// </summary>
    private static string TextOf(int i) => $"{(char)('A' + i % 26)}{(char)('a' + i % 25)} {i}";

    private static Texture Picture { get; } = new(64, 64);

    private static Font Letters { get; } = Font.BuiltIn("Roboto-Black")!;
}
