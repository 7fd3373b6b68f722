using System.Globalization;
using System.Numerics;
using Enginekit.Platform.Headless;
using Tactorix.Journey;
using Tactorix.Journey.Fights;
using Tactorix.Journey.Map;
using Tactorix.Match;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Results.Matches;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Dialogs;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Meta.Tutorial.Engine;
using Tactorix.Meta.Tutorial.Film;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Tools.Gallery;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Tools.Newcomers;

internal enum Habit
{
    None,

    /// <summary>Closes the game at every step of every lesson, as a crash would.</summary>
    Leaving,

    /// <summary>Loses the connection at every step of every lesson, and presses the error window's button.</summary>
    Stumbling,

    /// <summary>Buys and moves only what the hand points at, and fails every puzzle once.</summary>
    Losing,

    /// <summary>Presses random things before each expected step.</summary>
    Fidgeting,

    /// <summary>Turns back once at every step of every lesson.</summary>
    Returning,

    /// <summary>Gives the window another shape at every step of every lesson.</summary>
    Resizing,
}

/// <summary>
/// A scripted new player who reads nothing: it follows the hand's clicks and drags, taps through dialogs, and otherwise does what
/// most players would. It has arrived when all first lessons are completed.
/// </summary>
/// <param name="look">Gets the name of each moment that is worth a picture.</param>
internal sealed class Newcomer(ServedGame game, Habit habit, Action<string> look)
{
    private const float Frame = 0.1f, Patience = 40 * 60; // of the game's seconds, for something new
    private const int CampaignFights = 3, MostFights = 8; // then the run has failed
    private const float Hesitation = 6; // seconds without a hint before an own attempt

    private static readonly (int, int)[] Shapes = [(1280, 720), (1280, 800), (960, 720), (1680, 720)];

    private readonly HashSet<string> _seen = [], _left = [];
    private readonly Random _random = new(game.Seed);
    private DateTime _progress;
    private float _idle;
    private int _leaves, _fights;
    private string? _window;
    private ClickingPlayer? _player;
    private ScriptedInput? _hand;

    public static TutorialController Lessons => (TutorialController)Locator.Require<ITutorialController>();

    public static bool IsThere => Locator.GetService<ITutorialController>() is TutorialController lessons
        && lessons.AllTutorialsCompleted() && !lessons.IsTutorialActive;

    /// <summary>The lesson and its step, or nothing.</summary>
    public static string Place
    {
        get
        {
            if (Locator.GetService<ITutorialController>() is not TutorialController { ActiveTutorial: { } lesson } lessons)
                return "";
            var step = lesson.Steps.TakeWhile(step => !ReferenceEquals(step, lessons.TutorialFlowController.CurrentStep)).Count();
            return $"{lesson.Id}-{step + 1}";
        }
    }

    /// <summary>Prepares for fights as well as the server's computer players.</summary>
    public bool IsSkilled { get; init; }

    /// <summary>Since the window opened; null before.</summary>
    public TimeSpan? FirstFriendPlaced { get; private set; }

    /// <summary>From the first start of the game on.</summary>
    public void Walk()
    {
        var opened = game.Now;
        game.Start();
        _progress = game.Now;
        while (!IsThere)
        {
            game.Check(game.Now < _progress.AddSeconds(Patience), $"The newcomer is lost at {Place}, {ServedGame.TopWindow.Live()?.Name}");
            Indulge();
            Move();
            if (FirstFriendPlaced == null && Player?.GetParticipant().GetArmy().Count > 0)
                FirstFriendPlaced = game.Now - opened;
        }
    }

    /// <summary>Plays the current lesson or match to its end, but no longer than this.</summary>
    public void Walk(TimeSpan time)
    {
        var end = game.Now + time;
        while (!game.HasQuit && game.Now < end
            && (Lessons.IsTutorialActive || Locator.GetService<IBattleController>()?.GetCurrentMatch() != null))
            Move();
    }

    private static IParticipantController? Player =>
        Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetParticipants().GetLocalParticipantController();

    private static T? Shown<T>()
        where T : SceneNode => SceneItem.FindNode<T>().Live() is { Owner.ActiveInHierarchy: true } node ? node : null;

    private static TutorialHandElement? PointingHand()
    {
        var hands = new List<TutorialHandElement>();
        SceneItem.FindNodes(hands);
        return hands.Find(hand => hand.Owner.ActiveInHierarchy && hand.IsPointing);
    }

    private void Indulge()
    {
        if (game.HasQuit || habit == Habit.Leaving && Place.Length > 0 && _left.Add(Place))
            game.Start();
        if (habit == Habit.Stumbling && Place.Length > 0 && _left.Add(Place))
            Stumble();
        if (habit == Habit.Returning && Place.Length > 0 && _left.Add(Place))
        {
            game.Rest();
            game.Back();
            game.Rest();
        }
        if (habit == Habit.Resizing && Place.Length > 0 && _left.Add(Place))
        {
            var window = (HeadlessHost)game.Host;
            (window.Width, window.Height) = Shapes[_left.Count % Shapes.Length];
            game.Rest();
        }
        if (habit != Habit.Fidgeting || !LoadingScreen.IsShown && _random.Next(4) > 0)
            return;
        if (_random.Next(5) == 0)
            game.Hand.Press(Key.Escape);
        else
            game.Hand.Click(new Vector2(_random.Next(Screen.Width), _random.Next(Screen.Height)));
        game.Rest(0.3f);
    }

    private void Move()
    {
        if (game.HasQuit)
            return;
        if (NetworkErrorWindow.IsInstantiatedAndShown())
            game.Check(false, "The game shows an error");
        if (LoadingScreen.IsShown || FadeManager.FadeContinues
            || CloudsManager.CloudsContinues || Shown<VideoclipPlayerController>() != null)
            Wait();
        else if (Shown<TutorialTrailHandElement>().Live() is { } trail)
            Drag(trail);
        else if (PointingHand().Live() is { } hand)
            Press(hand);
        else if (Shown<PressCatcher>() != null)
            Listen();
        else
            GoOn();
    }

    private void Stumble()
    {
        MvlClient.instance.HandleError(MvlError.MobileNetworkError);
        game.Rest(0.2f + _random.NextSingle() * 3);
        game.UntilStarted(() => game.Click(NetworkErrorWindow.Instance.Transform.Child("Frame/Restart")!.Owner));
    }

    private void Wait()
    {
        game.Rest(Frame, Frame);
        _idle += Frame;
    }

    private void Look(string what)
    {
        _idle = 0;
        if (!_seen.Add(what))
            return;
        _progress = game.Now;
        game.Rest(1); // everything has popped up
        look(what);
    }

    private void Press(SceneNode hand)
    {
        Look(Place);
        if (!hand.Owner.ActiveInHierarchy)
            return;
        game.Click(ServedGame.PlaceOf(hand.Owner));
        game.Rest(0.5f);
    }

    private void Listen()
    {
        Look(Place);
        game.Click(new Vector2(Screen.Width / 2f, Screen.Height / 2f));
        game.Rest(0.5f);
    }

    /// <summary>Watches the hand once, then does the same.</summary>
    private void Drag(TutorialTrailHandElement trail)
    {
        Look(Place);
        var way = new List<Vector2>();
        for (var i = 0; i < 60 && trail.Owner.ActiveInHierarchy; i++)
        {
            way.Add(ServedGame.PlaceOf(trail.Owner));
            game.Check(
                Shown<DialogElement>().Live() is not { } words || !BoxOf(words).Intersects(BoxOf(trail)),
                $"The hand covers the words of {Place}");
            game.Step();
        }
        var (end, start) = way.Zip(way.Skip(1)).MaxBy(step => Vector2.Distance(step.First, step.Second)); // it goes slowly, and jumps back
        game.Hand.Drag(start, end, frames: 20);
        game.Until(() => game.Hand.IsIdle);
        game.Rest(0.5f);

        static Bounds BoxOf(SceneNode node)
        {
            var box = WidgetTools.AbsoluteBounds(node.Transform);
            return box with { Center = box.Center with { Z = 0 } };
        }
    }

    private void GoOn()
    {
        if (_window != ServedGame.TopWindow.Live()?.Name)
        {
            _window = ServedGame.TopWindow.Live()?.Name;
            _idle = 0;
        }
        switch (ServedGame.TopWindow.Live())
        {
            case PuzzleWindow when !MatchCompletedWindow.IsInstantiatedAndShown():
                Seat();
                break;
            case MainWindow when ButtonListener.AllButtonsInteractive && _idle > Hesitation:
                Look("hub");
                game.Click("Interface/BottomRight/Play");
                break;
            case MainWindow:
            case UnlockMonsterWindow when _idle <= 2:
                Wait();
                break;
            case UnlockMonsterWindow: // also between a match and its cards
                Leave();
                break;
            default:
                if (Locator.GetService<IBattleController>()?.GetCurrentMatch() != null || ClickingPlayer.IsResultShown)
                    PlayMatch();
                else if (ServedGame.TopWindow.Live() != null && _idle > 2)
                    Leave();
                else
                    Wait();
                break;
        }
    }

    private void Seat()
    {
        Look("puzzle");
        game.UntilSeating();
        var level = Locator.Require<INewbieFlowModule>().GetCurrentNewbieFlowData().Level;
        var isCareless = habit == Habit.Losing && _left.Add($"puzzle {level}");
        if (!isCareless)
            game.SolvePuzzle(int.Parse(level, CultureInfo.InvariantCulture));
        game.FightPuzzle();
        if (isCareless)
            game.Click("Sheet/Repeat/Again");
    }

    private void PlayMatch()
    {
        if (_hand != game.Hand)
        {
            _hand = game.Hand;
            _player = new(game.Hand, game.Seed, hasty: false, helped: true, skilled: IsSkilled);
        }
        if ((_idle > 3 || !Lessons.IsTutorialActive) && (habit != Habit.Losing || ClickingPlayer.IsResultShown))
            _player!.Play();
        Wait();
    }

    /// <summary>Closes windows that ask for nothing.</summary>
    private void Leave()
    {
        Look(ServedGame.TopWindow.Live()?.Name ?? "nothing");
        if (ServedGame.TopWindow.Live() is SectorView
            && Locator.Require<IJourneyModule>().BeatenCount < CampaignFights && _fights < MostFights)
            Tap("Buttons/Fight");
        else if (ServedGame.TopWindow.Live() is StartFightView && _fights++ < MostFights)
            Tap("Frame/Fight");
        else if (_leaves++ % 2 == 0)
            game.Back();
        else
            game.Click(new Vector2(Screen.Width / 2f, 2));
        game.Rest();
    }

    /// <summary>Presses a button of the top window even if a tooltip lies over it, which the press closes.</summary>
    private void Tap(string path) => game.Click(ServedGame.PlaceOf(ServedGame.TopWindow!.Transform.Child(path)!.Owner));
}
