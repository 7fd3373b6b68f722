/*
 * Opens every puzzle level that has a solution, pictures it and closes it again. Level 1 also goes
 * through Win, which solves it, fights and leaves the result window before Walk closes the puzzle.
 */
using Tactorix.Meta.Results.Matches;
using Tactorix.Meta.Tutorial.Puzzles;

namespace Tactorix.Tools.Tours;

/// <summary>Each level of the puzzle as it is given; the first also solved, in its fight, and won.</summary>
internal sealed class PuzzleTour : Tour
{
    protected override void Walk()
    {
        // Levels count from 1, so the length itself is included: three solutions give levels 1, 2
        // and 3.
        for (var level = 1; level <= PuzzleShortcuts.Solutions.Length; level++)
        {
            PuzzleWindow.ShowPuzzleWindow("seating", $"{level}", null, null, null, [], fromNewbieFlow: false);
            Game.UntilSeating();
            Look($"{level}");
            if (level == 1)
                Win();
            PuzzleWindow.instance.Close();
            Game.Rest();
        }
    }

    private void Win()
    {
        Game.SolvePuzzle(1);
        Look("solved");
        Game.Click("Frame/Page/Seating/Fight");
        Game.Rest(4);
        Look("fight");
        Game.Until(MatchCompletedWindow.IsInstantiatedAndShown, frame: 0.2f);
        Game.Rest(2);
        Look("seating");
        MatchCompletedWindow.instance.OnCreativeContinue();
        Game.Rest();
    }
}
