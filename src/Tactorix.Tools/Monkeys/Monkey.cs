using System.Numerics;
using System.Text.RegularExpressions;
using Enginekit.Platform.Headless;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Config.Texts;
using Tactorix.Config.Tutorials;
using Tactorix.Economy.Offers;
using Tactorix.Match;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Engine;
using Tactorix.Startup;
using Tactorix.Tools.Newcomers;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Tools.Monkeys;

/// <summary>
/// Tries the whole game with random input: hasty clicks, drags, keys, resizes, pauses, jumps of the clock and a server that dies. It
/// prefers what it has pressed least, and so reaches all windows.
/// </summary>
/// <param name="tell">
/// Gets each fault: the game logged an error, there was no way home, client and server disagreed, or a new start changed something.
/// </param>
internal sealed partial class Monkey(ServedGame game, int seed, Action<string> tell)
{
    private const int ActionsBetweenWaysHome = 250;
    // Seconds: a match that is won takes more than half an hour.
    private const float LongestInAWindow = 40, LongestWayHome = 180, ShortLead = 60, LongLead = 45 * 60;

    private static readonly (int, int)[] Sizes = [(1280, 720), (1920, 1080), (960, 720), (2560, 1080), (640, 360), (700, 900)];
    private static readonly string[] Words = ["Marmalade", "<b>[ff0000]%x%</b>", "-1", "tea@example.org", "Чай ☕", new('w', 300)];
    private static readonly Key[] Keys = Enum.GetValues<Key>();

    /// <summary>Lists and tooltips close at a click beside them.</summary>
    private static readonly Pressable Beside = new("a corner/Outside", Vector2.One);

    private readonly Random _random = new(seed);
    private readonly Dictionary<string, int> _presses = [];
    private readonly Queue<string> _lastDeeds = [];
    private readonly Newcomer _guide = new(game, Habit.None, _ => { }) { IsSkilled = true };
    private IMatch? _match;
    private bool _isLineCut;
    private DateTime _started = game.Now;

    /// <summary>The windows that were opened.</summary>
    public SortedSet<string> Reached { get; } = [];

    private HeadlessHost Window => (HeadlessHost)game.Host;

    private Vector2 Anywhere => new(_random.Next(Screen.Width), _random.Next(Screen.Height));

    private static string Place =>
        NetworkErrorWindow.IsInstantiatedAndShown() ? nameof(NetworkErrorWindow) : ServedGame.TopWindow.Live()?.Name ?? "no window";

    private static ITutorialData? Lesson => (Locator.GetService<ITutorialController>() as TutorialController)?.ActiveTutorial;

    private static bool IsHome => !LoadingScreen.IsShown && !NetworkErrorWindow.IsInstantiatedAndShown()
        && (ServedGame.TopWindow.Live() is BattlefieldWindow or BattleShopWindow
            || MainWindow.IsInstantiatedAndFocused() && ButtonListener.AllButtonsInteractive);

    /// <summary>Call it while the game runs. After a fault the game is restarted, and the run continues.</summary>
    public void Play(int actions)
    {
        game.Stepped += LookAround;
        for (var action = 1; action <= actions; action++)
        {
            try
            {
                Act();
                Finish(_random.Next(8) == 0 ? _random.Next(40) : _random.Next(5));
                if (IsAtNewMatch() && !_isLineCut && _random.Next(3) > 0)
                    FollowGuide(LongLead);
                if (action % ActionsBetweenWaysHome == 0 || action == actions)
                    GoHome();
                Check(game.Errors.Count == 0, "An error");
            }
            catch (InvalidOperationException fault)
            {
                tell($"with seed {seed} at action {action}. {fault.Message}");
                game.Errors.Clear();
                StartAgain();
            }
        }
    }

    private void Act()
    {
        switch (_random.Next(1000))
        {
            case < 2:
                CutLine();
                break;
            case < 7:
                var hours = Math.Pow(10_000, _random.NextDouble()) / 10; // up to six weeks, which end every season
                Note($"{hours:0.0} hours pass");
                game.Skip(TimeSpan.FromHours(hours));
                break;
            case < 15:
                Pause();
                break;
            case < 25:
                (Window.Width, Window.Height) = Sizes[_random.Next(Sizes.Length)];
                Note($"resize to {Window.Width} x {Window.Height}");
                break;
            case < 60:
                Press(Key.Escape);
                break;
            case < 80:
                Press(Keys[_random.Next(Keys.Length)]);
                break;
            case < 100:
                Note("type");
                game.Hand.Type(Words[_random.Next(Words.Length)]);
                break;
            case < 200:
                game.Hand.Drag(Aim("drag"), _random.Next(2) == 0 ? Anywhere : Aim("to"), _random.Next(1, 15));
                break;
            case < 260:
                Note("click anywhere");
                game.Hand.Click(Anywhere);
                break;
            case < 380:
                var at = Aim("double click");
                game.Hand.Click(at);
                game.Hand.Click(at);
                break;
            default:
                game.Hand.Click(Aim("click"));
                break;
        }
    }

    private void Press(Key key)
    {
        Note($"key {key}");
        game.Hand.Press(key);
    }

    private void Pause()
    {
        Note("pause");
        Window.Minimised = true;
        Window.Focused = false;
        game.Step();
        game.Skip(TimeSpan.FromSeconds(_random.Next(120)));
        Window.Minimised = false;
        Window.Focused = true;
    }

    /// <summary>Until the game has restarted, it may log errors about that, but no exception.</summary>
    private void CutLine()
    {
        var isOrderly = game.HasServer && _random.Next(2) == 0; // the game starts a dead one again by itself
        Note(isOrderly ? "the server stops" : "the server dies");
        if (isOrderly)
            game.StopServer();
        else
            game.KillServer();
        _isLineCut = game.AllowsErrors = true;
    }

    /// <summary>Lets the hand do its work and some more frames pass.</summary>
    private void Finish(int frames)
    {
        while (!game.HasQuit && (!game.Hand.IsIdle || frames-- > 0))
            game.Step(0.05f);
        if (game.HasQuit)
            StartAgain();
        if (_isLineCut && game.HasServer && !LoadingScreen.IsShown && !NetworkErrorWindow.IsInstantiatedAndShown())
            _isLineCut = game.AllowsErrors = false;
    }

    private void LookAround()
    {
        if (UiServices.HasScreens)
            Reached.UnionWith(WindowManager.GetOppenedWindows());
    }

    private void StartAgain(bool showsPopups = true)
    {
        Note("the game is started again");
        game.ShowsPopups = showsPopups;
        game.Start();
        _started = game.Now;
        _isLineCut = game.AllowsErrors = false;
    }

    private Vector2 Aim(string deed)
    {
        var targets = Pressable.FindAll();
        if (targets.Count == 0)
            return Anywhere;
        var target = targets.MinBy(target => (1 + _presses.GetValueOrDefault(target.Path)) * Reluctance(target) / _random.NextDouble())!;
        _presses[target.Path] = _presses.GetValueOrDefault(target.Path) + 1;
        Note($"{deed} {target.Path}");
        return target.At;
    }

    /// <summary>
    /// Behind a fight lie windows that nothing else opens, and the Travel Fund is offered for two weeks only, which jumps of the clock end.
    /// </summary>
    private static float Reluctance(Pressable target) => WayOut().IsMatch(target.Path) ? 2 : RareWay().IsMatch(target.Path) ? 0.2f : 1;

    /// <summary>By the screens' own buttons: first what looks like a way out, then the others in turn.</summary>
    private void GoHome()
    {
        LeaveWindows();
        if (_isLineCut)
            StartAgain();
        game.CheckAgreement();
        CompareWithNewStart();
        FollowGuide(ShortLead);
    }

    /// <summary>Finds what the running game has failed to update, or shows without having saved it.</summary>
    private void CompareWithNewStart()
    {
        var season = _started.Month;
        var dealt = DealWhatIsDue();
        if (ReportAtHub() is not { } before)
            return;
        game.Language = Localization.instance.currentLanguage;
        StartAgain(showsPopups: false); // they may give something
        var after = ReportAtHub();
        game.ShowsPopups = true;
        if (after == null || season != _started.Month || DealWhatIsDue() > dealt.AddSeconds(1))
            return; // quests or offers are others, or another season has brought another league, and with it other bonuses and gifts
        var changes = before.Except(after).Select(line => $"- {line}").Concat(after.Except(before).Select(line => $"+ {line}")).ToList();
        Check(changes.Count == 0, $"A new start changes this:\n{string.Join('\n', changes.Take(20))}\n");
    }

    /// <summary>Only a start deals what has been unlocked since the last renewal. Returns when the newest quests and offers were dealt.</summary>
    private DateTime DealWhatIsDue()
    {
        LeaveWindows();
        var quests = Locator.Require<IQuestModule>();
        foreach (var metatype in new[] { QuestMetatype.Daily, QuestMetatype.Weekly })
            quests.GenerateNewQuestsByMetatype(metatype, null);
        return Locator.Require<IBundleGroupsController>().ActualGroups.Values.Select(group => group.SaveData.started_at)
            .Where(start => start <= game.Now) // some wait for their turn
            .Append(quests.GetLastUpdateTime(QuestMetatype.Daily)).Max();
    }

    /// <summary>Null in a match. A start also returns to one whose line was lost.</summary>
    private List<string>? ReportAtHub()
    {
        LeaveWindows();
        game.Rest(32, 0.5f); // until all is saved; and after a jump of the clock, the game may need 30 seconds to see what is due
        return IsHome && ServedGame.TopWindow.Live() is MainWindow ? PlayerReport.Write() : null;
    }

    private void LeaveWindows()
    {
        var (start, since, place, tried) = (game.Now, game.Now, Place, new Dictionary<string, int>());
        var lesson = Lesson;
        while (!IsHome)
        {
            if (lesson != Lesson)
            {
                lesson = Lesson;
                tried.Clear(); // a lesson may have kept the ways out closed
            }
            if (place != Place || LoadingScreen.IsShown)
            {
                place = Place;
                since = game.Now;
            }
            Check(
                (game.Now - since).TotalSeconds < LongestInAWindow && (game.Now - start).TotalSeconds < LongestWayHome,
                $"No way home from {Place}");
            if (Pressable.FindAll()
                .Append(Beside)
                .MinBy(target => tried.GetValueOrDefault(Place + target.Path) - (WayOut().IsMatch(target.Path) ? 2.5 : 0)) is { } target)
            {
                tried[Place + target.Path] = tried.GetValueOrDefault(Place + target.Path) + 1;
                if (WayOut().IsMatch(target.Path))
                    Finish(30); // some windows can't be closed before they have opened
                Note($"on the way home, {target.Path}");
                game.Hand.Click(target.At);
            }
            Finish(4);
        }
    }

    private bool IsAtNewMatch()
    {
        var before = _match;
        _match = Locator.GetService<IBattleController>()?.GetCurrentMatch();
        return _match != null && _match != before;
    }

    /// <summary>Random clicks complete no lesson and hardly a match, so for a while it follows the guide.</summary>
    private void FollowGuide(float seconds)
    {
        Note("a guide takes over");
        _guide.Walk(TimeSpan.FromSeconds(seconds));
        Finish(0);
    }

    private void Note(string deed)
    {
        Log.Info($"Monkey in {Place}: {deed}");
        _lastDeeds.Enqueue($"{Place}: {deed}");
        if (_lastDeeds.Count > 15)
            _lastDeeds.Dequeue();
    }

    private void Check(bool holds, string otherwise)
    {
        if (!holds)
            game.Check(false, $"{otherwise}. The last deeds:\n  {string.Join("\n  ", _lastDeeds)}");
    }

    [GeneratedRegex(@"/(Close|Back|Ok|Continue|Restart|Stay|Skip|Outside)\w*$", RegexOptions.IgnoreCase)]
    private static partial Regex WayOut();

    [GeneratedRegex("/(Fight|Play|Ranked|GemFund)$")]
    private static partial Regex RareWay();
}
