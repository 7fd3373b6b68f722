using System.Numerics;
using Tactorix.Battle.Screens.Campaign;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Journey;
using Tactorix.Journey.Fights;
using Tactorix.Journey.Map;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Results.Matches;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Meta.Tutorial.Engine;
using Tactorix.Meta.Tutorial.Film;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Startup;
using Tactorix.Tools.Gallery;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Tools.Newcomers;

/// <summary>
/// A new player who reads nothing: he presses where the hand points, drags as it does, taps when somebody speaks, and otherwise does what
/// everybody would. He is there when all first lessons are behind him.
/// </summary>
/// <param name="look">Told the name of each moment that is worth a picture.</param>
internal sealed class Newcomer(ServedGame game, Action<string> look)
{
    private const float Frame = 0.1f, Patience = 40 * 60; // of the game's seconds, for something new
    private const int CampaignFights = 3;
    private const float Hesitation = 6; // seconds without a hint, before he tries by himself

    private readonly HashSet<string> _seen = [];
    private DateTime _progress;
    private float _idle;
    private int _leaves;
    private string? _window;
    private ClickingPlayer? _player;
    private ScriptedInput? _hand;

    public static TutorialController Lessons => (TutorialController)Locator.GetService<ITutorialController>()!;

    public static bool IsThere => Locator.GetService<ITutorialController>() is TutorialController lessons && lessons.AllTutorialsCompleted() && !lessons.IsTutorialActive;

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

    /// <summary>Runs before each of his moves.</summary>
    public Action? BeforeMove { get; set; }

    public void Walk()
    {
        _progress = game.Now;
        while (!IsThere)
        {
            game.Check(game.Now < _progress.AddSeconds(Patience), $"The newcomer is lost at {Place}, {ServedGame.TopWindow.Live()?.Name}");
            BeforeMove?.Invoke();
            Move();
        }
    }

    private static T? Shown<T>()
        where T : SceneNode => SceneItem.FindNode<T>().Live() is { Owner.ActiveInHierarchy: true } node ? node : null;

    private void Move()
    {
        if (NetworkErrorWindow.IsInstantiatedAndShown())
            game.Check(false, "The game shows an error");
        if (LoadingScreen.IsShown || FadeManager.FadeContinues || CloudsManager.CloudsContinues || Shown<VideoclipPlayerController>() != null)
            Wait();
        else if (Shown<TutorialTrailHandElement>().Live() is { } trail)
            Drag(trail);
        else if (Shown<TutorialHandElement>().Live() is { } hand)
            Press(hand);
        else if (Shown<PressCatcher>() != null)
            Listen();
        else
            GoOn();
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
            game.Step();
        }
        var (end, start) = way.Zip(way.Skip(1)).MaxBy(step => Vector2.Distance(step.First, step.Second)); // it goes slowly, and jumps back
        game.Hand.Drag(start, end, frames: 20);
        game.Until(() => game.Hand.IsIdle);
        game.Rest(0.5f);
    }

    private void GoOn()
    {
        if (_window != ServedGame.TopWindow.Live()?.Name)
            (_window, _idle) = (ServedGame.TopWindow.Live()?.Name, 0);
        switch (ServedGame.TopWindow.Live())
        {
            case PuzzleWindow when !MatchCompletedWindow.IsInstantiatedAndShown():
                Look("puzzle");
                game.SolvePuzzle(int.Parse(Locator.GetService<INewbieFlowModule>()!.GetCurrentNewbieFlowData().Level));
                game.FightPuzzle();
                break;
            case MainWindow when ButtonListener.AllButtonsInteractive && _idle > Hesitation:
                Look("hub");
                game.Click("Interface/BottomRight/Play");
                break;
            case MainWindow:
                Wait();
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

    private void PlayMatch()
    {
        if (_hand != game.Hand)
            (_hand, _player) = (game.Hand, new(game.Hand, game.Seed, hasty: false, helped: true));
        if (_idle > 3 || !Lessons.IsTutorialActive)
            _player!.Play();
        Wait();
    }

    /// <summary>What wants nothing is closed.</summary>
    private void Leave()
    {
        Look(ServedGame.TopWindow.Live()?.Name ?? "nothing");
        if (ServedGame.TopWindow.Live() is SectorView && Locator.GetService<IJourneyModule>()!.BeatenCount < CampaignFights)
            game.Click("Buttons/Fight");
        else if (ServedGame.TopWindow.Live() is StartFightView)
            game.Click("Frame/Fight");
        else if (_leaves++ % 2 == 0)
            game.Back();
        else
            game.Click(new Vector2(Screen.Width / 2f, 2));
        game.Rest();
    }
}
