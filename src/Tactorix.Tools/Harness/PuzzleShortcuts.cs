using Tactorix.Meta.Results.Matches;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Meta.Tutorial.Puzzles.Seating;

namespace Tactorix.Tools.Harness;

/// <summary>Plays the puzzle "seating" with the pointer.</summary>
internal static class PuzzleShortcuts
{
    /// <summary>For each level, the moves between places that its hint suggests.</summary>
    public static readonly (int From, int To)[][] Solutions =
    [
        [(3, 0), (3, 1), (4, 2)],
        [(2, 0), (3, 1)],
        [(4, 3), (4, 0)],
        [(7, 1), (6, 2), (4, 3)],
        [(2, 4)],
        [(4, 2), (2, 0), (4, 1), (5, 2), (6, 3), (6, 2), (7, 1)],
        [(5, 2), (3, 0), (4, 1), (5, 3), (6, 4)],
    ];

    /// <summary>Waits until friends can be moved.</summary>
    public static SeatingBoard UntilSeating(this ServedGame game)
    {
        var board = game.UntilShown<PuzzleWindow>().GetInChildren<SeatingBoard>(inactive: true)!;
        game.Until(() => board.IsSeating && ServedGame.TopWindow is PuzzleWindow);
        game.Rest(0.5f);
        return board;
    }

    public static void SolvePuzzle(this ServedGame game, int level)
    {
        var board = game.UntilSeating();
        foreach (var (from, to) in Solutions[level - 1])
            game.Drag(board.Plates[from], board.Plates[to]);
        game.Rest();
    }

    /// <summary>Starts the fight and waits for its result.</summary>
    public static MatchCompletedWindow FightPuzzle(this ServedGame game)
    {
        game.Click("Frame/Page/Seating/Fight");
        game.Until(MatchCompletedWindow.IsInstantiatedAndShown, frame: 0.2f);
        game.Rest(2);
        return MatchCompletedWindow.instance;
    }
}
