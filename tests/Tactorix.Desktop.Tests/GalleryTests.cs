/*
 * Makes a test case of each gallery scene and plays it without a window. The loop presses on
 * whenever the player rests, then steps the engine, waits for packages and lets the player judge
 * the frame, in this order. Failed checks of the player and errors from the log end up in one
 * list, which must be empty.
 */
using Enginekit.Platform.Headless;
using Tactorix.Assets.Packages;
using Tactorix.Tools.Gallery;

namespace Tactorix.Desktop.Tests;

public sealed class GalleryTests
{
    private const float Frame = 1 / 60f, Longest = 60;

    public static TheoryData<string> Scenes => [.. GalleryScene.All.Select(t => t.Name)];

    /// <summary>Plays every scene to its end as a person would click through it.</summary>
    [Theory]
    [MemberData(nameof(Scenes))]
    public void Every_gallery_scene_passes_its_checks(string name)
    {
        var hand = new ScriptedInput(new HeadlessHost());
        Engine.Start(hand, new() { ContentFolder = BuiltContent.Folder });
        try
        {
            var errors = new List<string>();
            Log.Received += (text, _, type) =>
            {
                if (type is not (LogType.Log or LogType.Warning))
                    errors.Add(text);
            };
            var scene = (GalleryScene)Activator.CreateInstance(GalleryScene.All.Single(t => t.Name == name))!;
            var player = new GalleryPlayer(scene, hand);
            for (var time = 0f; !player.IsAtEnd; time += Frame)
            {
                // Time is counted over the whole scene, not per step: 60 seconds are 3600 frames.
                // The caption tells where it got stuck.
                Assert.True(time < Longest, $"\"{player.Caption}\" doesn't come to an end.");
                if (player.IsResting)
                    player.Step();
                Engine.Step(Frame);
                LocalPackages.Await(); // they come on another thread, and these frames take no time
                player.Pass(Frame);
            }
            // A scene without steps would reach its end at once and pass.
            Assert.NotEmpty(scene.Steps);
            // A scene may provoke an error on purpose; only messages that contain its LogsError
            // are forgiven.
            errors.RemoveAll(e => scene.LogsError != null && e.Contains(scene.LogsError));
            errors.InsertRange(0, player.Failures);
            Assert.True(errors.Count == 0, string.Join('\n', errors));
        }
        finally
        {
            Engine.Shutdown();
            FreshServices.Make();
        }
    }
}
