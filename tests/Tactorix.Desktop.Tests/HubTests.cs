/*
 * Opens the mock-up of the hub without a window and steps it by hand at 60 frames a second. One
 * test measures what a minute of standing still allocates, the other presses each button and
 * watches its label go down and up. A press or release takes effect only with the next
 * Engine.Step, so each is followed by one.
 */
using System.Reflection;
using Enginekit.Platform.Headless;

namespace Tactorix.Desktop.Tests;

public sealed class HubTests
{
    private const float Frame = 1 / 60f;
    private const int Minute = 60 * 60; // frames

    [Fact]
    public void A_minute_on_the_hub_allocates_nothing_per_frame()
    {
        Assembly.Load("Tactorix"); // its scene names components of the game
        var host = new HeadlessHost();
        Engine.Start(host, new() { ContentFolder = BuiltContent.Folder, Scenes = ["MockUpHub"] });
        try
        {
            // Two seconds of warm-up, so that what is created at the start isn't counted.
            for (var i = 0; i < 120; i++)
                Engine.Step(Frame);
            var play = SceneItem.Find("Hub")!.Transform.Child("Bottom/Play")!.Owner;
            // Counts this thread alone, the one that steps the engine.
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Minute; i++)
                Engine.Step(Frame);
            // The limit is 3600 / 10 = 360 bytes for the whole minute; a single object of 24 bytes
            // per frame would come to 86,400.
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, Minute / 10); // a list may still grow once

            // Shows that the measured hub was alive: a scene that didn't react would allocate
            // nothing either.
            var face = play.GetInChildren<SpriteWidget>()!;
            var at = Camera.Main!.WorldToScreen(play.Transform.Position);
            host.Press(new(at.X, at.Y));
            Engine.Step(Frame);
            Assert.Equal("button_green_down", face.SpriteName);
        }
        finally
        {
            Engine.Shutdown();
        }
    }

    [Fact]
    public void Every_button_sinks_with_what_lies_on_it()
    {
        Assembly.Load("Tactorix");
        var host = new HeadlessHost();
        Engine.Start(host, new() { ContentFolder = BuiltContent.Folder, Scenes = ["MockUpHub"] });
        try
        {
            Engine.Step(Frame);
            var buttons = new List<BoxCollider>();
            SceneItem.Find("Hub")!.GetAllInChildren(buttons, inactive: false);
            // The number guards against a search that finds too few; it changes with the buttons
            // of the scene.
            Assert.Equal(16, buttons.Count);
            foreach (var button in buttons)
            {
                // A button without a label is judged by its first child. The resting place is
                // noted before the press.
                var label = button.Owner.GetInChildren<LabelWidget>() is { } text ? text.Transform : button.Transform[0];
                var (up, at) = (label.Position, Camera.Main!.WorldToScreen(button.Transform.ToWorld(button.Center)));
                host.Press(new(at.X, at.Y));
                Engine.Step(Frame);
                Assert.True(label.Position.Y < up.Y, $"{button.Owner.Name} stays up.");
                host.Release();
                Engine.Step(Frame);
                Assert.Equal(up.Y, label.Position.Y, 0.001f);
            }
        }
        finally
        {
            Engine.Shutdown();
        }
    }
}
