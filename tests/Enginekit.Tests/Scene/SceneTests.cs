/*
 * Checks scenes as they load and unload, and what nodes hear when the window changes or the engine
 * ends. Loading and unloading are only asked for by a call and take effect in a later frame, so
 * the tests check the state before and after Frames. Settings names three scenes, which can be
 * loaded by index or by name.
 */
namespace Enginekit.Tests;

public class SceneTests : EngineTest
{
    protected override EngineSettings Settings => new() { Scenes = ["Start", "Main", "Fight"] };

    [Fact]
    public void An_item_created_while_the_engine_shuts_down_does_not_outlive_it()
    {
        SceneItem? late = null;
        new SceneItem("last").Add<Recorder>().On = call =>
        {
            if (call == "destroyed")
                (late = new("late")).Persist();
        };
        Engine.Shutdown();
        // Both halves are needed: the item equals null because it was destroyed, and the reference
        // shows that the callback did create it.
        Assert.True(late! == null && !ReferenceEquals(late, null));
    }

    [Fact]
    public void The_main_scene_stays_active_and_unloading_spares_what_persists()
    {
        Recorder.Take();
        var old = new SceneItem("old").Add<Recorder>();
        var kept = new SceneItem("kept");
        kept.Persist();
        var start = Scenes.Active!;
        var loading = Scenes.LoadAdditive(1);
        Assert.False(loading.IsDone);
        Frames(1);
        Assert.True(loading.IsDone);
        Scenes.LoadAdditive("Fight");
        Frames(1);
        // Loading "Main" made it active, while "Fight", loaded after it, does not take over.
        Assert.Equal("Main", Scenes.Active!.Name);
        Assert.Equal(3, Scenes.Count);

        Scene? gone = null;
        Scenes.Unloaded += s => gone = s;
        Recorder.Take();
        Scenes.Unload(start);
        // Unload leaves the scene's items alive until the next frame.
        Assert.True(old != null);
        Frames(1);
        Assert.EndsWith("old:disabled old:destroyed", Recorder.Take());
        Assert.Same(start, gone);
        Assert.True(old == null);
        Assert.True(kept != null);
        // New items go into the active scene.
        Assert.Equal("Main", new SceneItem("new").Scene!.Name);
        Assert.Equal(2, Scenes.Count);
    }

    [Fact]
    public void The_window_tells_focus_pause_and_the_end()
    {
        var listener = new SceneItem("a").Add<Listener>();
        Host.Focused = false;
        // Two frames without focus must give one message: only changes are told.
        Frames(2);
        Host.Minimised = true;
        Frames(1);
        Host.Minimised = false;
        Frames(1);
        Engine.Quit();
        // This step tells the nodes of the end and destroys them; its false says that the engine
        // is over.
        Assert.False(Engine.Step(0));
        Assert.Equal("focus False, pause True, pause False, quit, destroyed", string.Join(", ", listener.Heard));
    }

    [Fact]
    public void Quitting_cancels_running_loads()
    {
        var loader = new SceneItem("a").Add<LateLoader>();
        Engine.Quit();
        Engine.Step(0);

        // The load began inside the quit callback of the step before. Another step must not
        // complete it.
        Assert.False(Engine.Step(1));

        Assert.False(loader.Loading!.IsDone);
    }

    private sealed class LateLoader : SceneNode
    {
        public Loading? Loading { get; private set; }

        /// <summary>
        /// Starts the load at the last possible moment, when the engine is already quitting.
        /// </summary>
        protected override void OnAppQuit() => Loading = Scenes.LoadAdditive("Fight");
    }

    private sealed class Listener : SceneNode
    {
        public List<string> Heard { get; } = [];

        protected override void OnAppFocusChanged(bool focused) => Heard.Add($"focus {focused}");

        protected override void OnAppPause(bool paused) => Heard.Add($"pause {paused}");

        protected override void OnAppQuit() => Heard.Add("quit");

        protected override void OnDestroyed() => Heard.Add("destroyed");
    }
}
