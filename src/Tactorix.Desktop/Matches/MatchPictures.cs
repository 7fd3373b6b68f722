using Enginekit.Platform.Raylib;
using Tactorix.Foundation.Services;
using Tactorix.Match;

namespace Tactorix.Desktop.Matches;

/// <summary>Saves what is worth a look in a match: every phase, the first drags, the merges, and the second fight in windows of other shapes.</summary>
internal sealed class MatchPictures(RaylibHost host)
{
    private const float PhaseDelay = 0.75f; // a phase needs a moment to show itself
    private const int DragFrame = 11, MostDrags = 12, ResizedRound = 2;

    private static readonly float[] MergeMoments = [0.55f, 1.05f, 1.5f];

    private readonly List<(float At, Action Do)> _planned = [];
    private IParticipantController? _player;
    private PhaseType _phase = PhaseType.Empty;
    private int _pictures, _held, _drags;

    /// <summary>A picture will soon be taken, or the window resized.</summary>
    public bool IsBusy => _planned.Exists(step => step.At < Time.Now + 0.5f);

    /// <summary>Called after each frame, before it is presented.</summary>
    public void Look()
    {
        if (Locator.GetService<IBattleController>()?.GetCurrentMatch() is { } match)
            Follow(match);
        _held = Input.PrimaryHeld ? _held + 1 : 0;
        if (_held == DragFrame && _drags++ < MostDrags)
            Save("Drag");
        foreach (var step in _planned.FindAll(step => step.At <= Time.Now))
        {
            _planned.Remove(step);
            step.Do();
        }
    }

    private void Follow(IMatch match)
    {
        if (_player == null && (_player = match.GetParticipants().GetLocalParticipantController()) != null)
            _player.OnMergeMonsters += (_, _, _, _) => Array.ForEach(MergeMoments, seconds => After(seconds, () => Save("Merge")));
        var phase = match.GetTurnController().GetCurrentPhase()?.PhaseType ?? PhaseType.Empty;
        if (phase == _phase)
            return;
        _phase = phase;
        After(phase == PhaseType.Battle ? 4 * PhaseDelay : PhaseDelay, () => Save(phase.ToString()));
        if (phase == PhaseType.Battle && match.GetTurnController().GetCurrentRound()?.GetRoundNumber() == ResizedRound)
            TryShapes();
    }

    private void TryShapes()
    {
        var (width, height, at) = (host.Width, host.Height, 4f);
        foreach (var other in (int[])[height * 4 / 3, height * 16 / 10, height * 21 / 9, width])
        {
            After(at++, () => host.Resize(other, height));
            After(at - 0.5f, () => Save($"Resized{other}"));
        }
    }

    private void After(float seconds, Action act) => _planned.Add((Time.Now + seconds, act));

    private void Save(string name) => GameWindow.Save(host, Path.Combine("build", "preview", "match", $"{++_pictures:000}_{name}.png"));
}
