using Enginekit.Platform.Sdl;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Match;

namespace Tactorix.Tools.Matches;

/// <summary>
/// Saves pictures of matches: the lobby, every phase and summary, the first drags and merges, the second fight in windows of other
/// shapes, and what follows the end.
/// </summary>
internal sealed class MatchPictures
{
    private const float Delay = 0.75f; // things need a moment to show themselves
    private const int DragFrame = 11, MostDrags = 4, ResizedRound = 2;

    private static readonly float[] MergeMoments = [0.55f, 1.05f, 1.5f];

    private readonly SdlHost _host;
    private readonly string _folder;
    private readonly List<(float At, Action Do)> _planned = [];
    private readonly HashSet<string> _shown = [];
    private readonly HashSet<int> _mergedGrades = [];
    private IParticipantController? _player;
    private PhaseType _phase = PhaseType.Empty;
    private int _pictures, _held, _drags, _round;

    /// <param name="folder">Loses the pictures of the last time.</param>
    public MatchPictures(SdlHost host, string folder)
    {
        _host = host;
        _folder = folder;
        foreach (var old in Directory.CreateDirectory(folder).GetFiles("*.png"))
            old.Delete();
    }

    /// <summary>How many matches have been seen to their end.</summary>
    public int Ends { get; private set; }

    /// <summary>A preparation has been seen since the last end.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>Called after each frame, before it is presented.</summary>
    public void Look()
    {
        if (Locator.GetService<IBattleController>()?.GetCurrentMatch() is { } match)
            Follow(match);
        Notice("Lobby", LobbyWindow.IsInstantiatedAndShown(), Delay / 2);
        Notice("Summary", SessionWindow.IsInstantiatedAndShown(), Delay);
        if (Notice("End", ScreenMatch.IsOver && _phase != PhaseType.Empty, 2 * Delay)) // the hub is also shown before the first match
            After(2 * Delay, () => (Ends, HasBegun, _round, _phase) = (Ends + 1, false, 0, PhaseType.Empty));
        _held = Input.PrimaryHeld ? _held + 1 : 0;
        if (_held == DragFrame && _drags++ < MostDrags)
            Save("Drag");
        foreach (var step in _planned.FindAll(step => step.At <= Time.Now))
        {
            _planned.Remove(step);
            step.Do();
        }
    }

    /// <summary>Plans a picture of something that has just appeared. Returns whether it has.</summary>
    private bool Notice(string name, bool isShown, float delay)
    {
        if (!isShown)
            _shown.Remove(name);
        if (!isShown || !_shown.Add(name))
            return false;
        After(delay, () => Save(name));
        return true;
    }

    private void Follow(IMatch match)
    {
        if (match.GetParticipants().GetLocalParticipantController() is { } player && player != _player)
            (_player = player).OnMergeMonsters += (merged, _, _, _) => ShowMerge(merged.MonsterData.starGrade);
        var phase = match.GetTurnController().GetCurrentPhase()?.PhaseType ?? PhaseType.Empty;
        if (phase == _phase || phase == PhaseType.Empty)
            return;
        _phase = phase;
        _round = match.GetTurnController().GetCurrentRound()?.GetRoundNumber() ?? 0;
        After(phase == PhaseType.Battle ? 4 * Delay : Delay, () =>
        {
            Save(phase.ToString());
            HasBegun |= phase == PhaseType.Prepare;
        });
        if (phase == PhaseType.Battle && _round == ResizedRound && Ends == 0)
            TryShapes();
    }

    private void ShowMerge(int grade)
    {
        if (_mergedGrades.Add(grade))
            Array.ForEach(MergeMoments, seconds => After(seconds, () => Save($"Merge{grade}")));
    }

    private void TryShapes()
    {
        var (width, height, at) = (_host.Width, _host.Height, 4f);
        foreach (var other in (int[])[height * 4 / 3, height * 16 / 10, height * 21 / 9, width])
        {
            After(at++, () => _host.Resize(other, height));
            After(at - 0.5f, () => Save($"Resized{other}"));
        }
    }

    private void After(float seconds, Action act) => _planned.Add((Time.Now + seconds, act));

    private void Save(string name)
    {
        if (Engine.DrawsOnDemand)
        {
            _host.Present();
            Engine.Draw();
        }
        GameWindow.Save(_host, Path.Combine(_folder, $"{++_pictures:000}_Match{Ends + 1}_Round{_round:00}_{name}.png"));
    }
}
