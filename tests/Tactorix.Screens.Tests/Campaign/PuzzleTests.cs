/*
 * Tests the seating puzzle from its rules up to its place in the campaign. The levels are read
 * from the page that the game itself loads and are fought out in the simulation, without a screen.
 * Another test plays a puzzle cell by clicks, and the rest look at the layers between: preloading
 * in PuzzleWindow, handing the level to the page through PuzzleBridge, and the life of a web view.
 * For the last, RecordingHost takes the place of the device's web view and notes the calls that
 * reach it.
 */
using Tactorix.Assets.Loaders;
using Tactorix.Journey;
using Tactorix.Journey.Map;
using Tactorix.Journey.Puzzles;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Meta.Tutorial.Puzzles.Seating;
using Tactorix.Startup.WebViews;

namespace Tactorix.Screens.Tests.Campaign;

public sealed class PuzzleTests : ScreenTest
{
    [Fact]
    public void Each_level_loses_as_given_and_is_won_as_its_hint_says()
    {
        var html = "";
        var game = Game;
        game.Await(PuzzleAssetLoader.Instance.LoadPuzzleAsset("seating", async: true).Done(page => html = page.Text));
        var levels = SeatingLevel.ReadAll(html);
        Assert.Equal(7, levels.Count);
        foreach (var (i, level) in levels.Index())
        {
            var plan = new SeatingPlan(level);
            // The given plan has to lose, or the level would need no move. The moves of the hint
            // are then made on the same plan, in their order.
            Assert.False(IsWon(plan, frame: 1), $"Level {i + 1} is won as it is given");
            foreach (var (from, to) in PuzzleShortcuts.Solutions[i])
                plan.Move(from, to);
            // Two frame lengths, because the outcome must not depend on how finely the time is
            // cut.
            Assert.True(IsWon(plan, frame: 1) && IsWon(plan, frame: 0.013f), $"Level {i + 1} is lost by its solution");
        }

        static bool IsWon(SeatingPlan plan, float frame)
        {
            var fight = new SeatingFight(plan);
            fight.Start();
            // A fight has to be decided within 60 seconds. If it isn't, IsWon is still null and
            // reading its value throws, so the test fails instead of taking it for a defeat.
            for (var time = 0f; fight.IsWon == null && time < 60; time += frame)
                fight.Advance(frame);
            return fight.IsWon!.Value;
        }
    }

    [Fact]
    public void A_puzzle_cell_is_lost_tried_again_and_won_by_clicks()
    {
        Game.WinCampaign(14);
        Game.OpenMap();
        Game.Click("Buttons/Fight");
        Game.UntilShown<MergeTacticStartView>();
        Game.Rest();
        Game.Click("Frame/Fight");
        Game.UntilSeating();
        Game.Back(); // leads nowhere

        // Fought without a move, so the puzzle is lost and cell 5 stays the current one.
        Game.FightPuzzle();
        Assert.Equal(5, Locator.Require<IJourneyModule>().CurrentCell.Id);
        Game.Click("Sheet/Repeat/Again");
        Game.SolvePuzzle(3);
        Game.FightPuzzle();
        Assert.Equal(6, Locator.Require<IJourneyModule>().CurrentCell.Id);

        // The condition clicks as well: each half second it presses a fixed point until the
        // windows after the win have given way to the map.
        Game.Until(() =>
        {
            if (ServedGame.TopWindow is not SectorView)
                Game.Click(new System.Numerics.Vector2(640, 60));
            return ServedGame.TopWindow is SectorView;
        }, frame: 0.5f);
        Assert.False(PuzzleWindow.instance.IsPreloaded);
        Game.CheckAgreement();
    }

    [Fact]
    public void Preloads_wait_for_each_other_and_fail_together()
    {
        Game.Allow("riddle");
        Game.Allow("Can't play level 99");
        var window = PuzzleWindow.instance;
        var ends = new List<string>();
        Preload("", "1");
        Preload("seating", "1");
        Preload("seating", "2");
        Game.Until(() => ends.Count == 3);
        // Kept to see that asking again for the same puzzle and level uses the same view.
        var view = window.WebView;
        Preload("seating", "2");
        Assert.Same(view, window.WebView);
        Preload("riddle", "1");
        Preload("riddle", "2");
        Game.Until(() => ends.Count == 6);
        Preload("seating", "99");
        Game.Until(() => ends.Count == 7);
        // The ends come in the order of the requests, although failures lie between them. Both
        // requests for the missing page fail, and a level that can't be played fails too, although
        // its page exists.
        Assert.Equal([" 1 failed", "seating 1", "seating 2", "seating 2", "riddle 1 failed", "riddle 2 failed", "seating 99 failed"], ends);
        Assert.False(window.IsPreloaded);
        Assert.False(window.IsPreloading);

        void Preload(string name, string level) =>
            window.PreloadPuzzle(name, level).Done(() => ends.Add($"{name} {level}")).Fail(() => ends.Add($"{name} {level} failed"));
    }

    [Theory]
    [InlineData("<head></head><head>", "3", "<head><script>window.sentParams={level:3}</script></head><head>")]
    [InlineData("<p>", "}</script>\"", """<script>window.sentParams={level:"}\u003C/script\u003E\u0022"}</script><p>""")]
    public void The_level_reaches_the_page_as_a_value(string page, string level, string expected) =>
        Assert.Equal(expected, PuzzleBridge.WithLevel(page, level));

    [Fact]
    public void A_closed_web_view_is_reopened_only_by_loading_and_subscribing()
    {
        _ = Game;
        var host = new RecordingHost();
        DeviceServices.WebViews = host;
        var view = new WebViewModule().GetWebView();
        var loaded = new Deferred();
        // Subscribed twice on purpose: the one script below has to come back as two echoes, while
        // the page is created once.
        view.OnMessageFromView(host.Calls.Add);
        view.OnMessageFromView(host.Calls.Add);
        view.LoadHtml("page", loaded);
        view.LoadHtml("page", new());
        Assert.False(BaseDeferred.IsPending(loaded));
        Assert.True(view.ShowWebView(fadeIn: false, 2, null));
        view.EvalJs("echo");

        view.CloseWebView();
        // After closing, showing is refused and the script and the hiding are dropped without a
        // trace in the list. Only the loading after them creates a page again.
        Assert.False(view.ShowWebView(fadeIn: true, 2, null));
        view.EvalJs("lost");
        view.HideWebView(fadeOut: true, 2, null);
        view.LoadUrl("address");
        Assert.Equal(["create", "page", "page", "show 0", "echo", "echo", "hide 0", "dispose", "create", "address"], host.Calls);
    }

    /// <summary>
    /// Host and page in one object, so that the creation and all later calls stand in one list in
    /// their true order.
    /// </summary>
    private sealed class RecordingHost : IWebViewHost, IWebPage
    {
        public event Action? Finished;

        public event Action<string>? Message;

        public List<string> Calls { get; } = [];

        public IWebPage Create(Transform area)
        {
            Calls.Add("create");
            return this;
        }

        public void Load(string url) => Calls.Add(url);

        public void LoadHtml(string html)
        {
            Calls.Add(html);
            // Raised within the call, so the deferred of the load is no longer pending when
            // LoadHtml returns.
            Finished?.Invoke();
        }

        /// <summary>
        /// Sends the script back as a message instead of noting it, so a script shows in the list
        /// only through its subscribers.
        /// </summary>
        public void Run(string script) => Message?.Invoke(script);

        public void Show(float fadeSeconds, Action? done) => Calls.Add($"show {fadeSeconds}");

        public void Hide(float fadeSeconds, Action? done) => Calls.Add($"hide {fadeSeconds}");

        public void Dispose() => Calls.Add("dispose");
    }
}
