/*
 * Runs the first scene on a headless engine and follows it frame by frame: the picture brightens,
 * stays for a while and is replaced by the loading screen in "Main". The same run checks that of
 * two marked items only the first outlives the change of scene.
 */
using Enginekit.Platform.Headless;
using Tactorix.Desktop;
using Tactorix.Startup;
using Tactorix.Startup.Screens;

namespace Tactorix.Screens.Tests.Startup;

public sealed class FirstSceneTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tactorix").FullName;

    public FirstSceneTests() => Engine.Start(
        new HeadlessHost(), Play.Settings(["First", "Main"]) with { ContentFolder = BuiltContent.Folder, DataFolder = _folder });

    public void Dispose()
    {
        Engine.Shutdown();
        FreshServices.Make();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void It_brightens_rests_and_gives_way_to_the_loading_screen()
    {
        // This task never completes.
        GameProgram.Begin(() => new TaskCompletionSource<Uri>().Task, null);
        var (first, kept, twin) = (SceneItem.FindNode<FirstSceneHandler>()!, Marked(), Marked());
        // Each step halves the distance to 1: 0.5, 0.75, 0.875 and so on. After 0.984375 the
        // seventh goes straight to 1.
        Assert.Equal([0.5f, 0.75f, 0.875f, 0.9375f, 0.96875f, 0.984375f, 1], Enumerable.Range(0, 7).Select(_ =>
        {
            Engine.Step(0.1f);
            return first.loadingScreen.Color.R;
        }));

        var frames = 0;
        // A destroyed component compares equal to null, so the loop ends when the scene is gone;
        // the limit of 100 keeps a stuck scene from hanging the test.
        for (; first != null && frames < 100; frames++)
            Engine.Step(0.1f);

        Assert.InRange(frames, 20, 23);
        Assert.True(LoadingScreen.IsShown);
        Assert.Equal("Main", Scenes.Active!.Name);
        Assert.True(kept != null);
        Assert.True(twin == null);
    }

    private static DoNotDestroyAndSingleInstance Marked() => new SceneItem("Only one").Add<DoNotDestroyAndSingleInstance>();
}
